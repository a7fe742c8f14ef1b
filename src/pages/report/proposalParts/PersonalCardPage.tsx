import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {PendingView} from '../../../commonView/lists/PendingView';
import {Avatar} from '../../../commonView/people/Avatar';
import {getModuleProposalData, type PersonalCard} from '../../../core/api/reports';
import {askFirst} from '../../../core/asking/askFirst';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {GAIN} from '../../../core/texts/money';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {FormRow, FormSection, FormValue} from '../clientForm/formRows';
import {AddTile, ItemActions} from '../itemViews';
import {forgetLost} from '../lostChanges';
import {type ProposalParams, proposalOf, savePart} from './savePart';

type State = {card?: PersonalCard; hasFailed: boolean};

/** How the manager presents themselves in a proposal. */
export class PersonalCardPage extends BasePage<State, ProposalParams> {
  override pageTitle = '个人名片信息';
  override state: State = {hasFailed: false};

  private proposal = proposalOf(this);

  override componentDidMount() {
    super.componentDidMount();
    if (this.proposal.reportId) {
      this.load();
    }
  }

  override getCustomDialogProps() {
    return {rightBtnColor: GAIN};
  }

  private load = () => {
    const {reportId, moduleType} = this.proposal;
    askFirst(
      this,
      () => getModuleProposalData(reportId, 'card', moduleType),
      // A proposal may have no card yet.
      ({proposal}) => this.take(proposal.personal_card ?? {image_url: '', personal_name: '', qr_code: ''}),
    );
  };

  /** Shows the card as the servers hold it. */
  private take = (card: PersonalCard) => {
    forgetLost(this.proposal.reportId, 'card');
    this.setState({card});
  };

  /** What all editors of the card are opened with. Each saves the whole card and hands it back; one for pictures, also the old one. */
  private editing(card: PersonalCard) {
    return {...this.proposal, data: card, callback: (changed: PersonalCard) => changed !== card && this.take(changed)};
  }

  private openPicture(card: PersonalCard, type: 'image_url' | 'qr_code', title: string) {
    this.push('UploadHeadPage', {...this.editing(card), headUrl: card[type], type, title, uploadChicang: true});
  }

  private delete(card: PersonalCard, index: number) {
    this.showTwoBtnDialog(null, '确定删除该简介', '取消', '删除', null, () => {
      const changed = {...card, introduction: card.introduction?.filter((_text, i) => i !== index)};
      savePart(this, 'card', changed, card, () => this.take(changed));
    });
  }

  override renderPage() {
    const {card, hasFailed} = this.state;
    if (!card) {
      return this.proposal.reportId ? <PendingView hasFailed={hasFailed} onRetry={this.load} /> : null;
    }
    const {image_url, personal_name, qr_code, introduction = []} = card;
    const add = () => this.push('EditIntroPage', {...this.editing(card), isEdit: false});
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <FormSection>
          <FormRow title="头像" onPress={() => this.openPicture(card, 'image_url', '头像')}>
            <Avatar image={image_url} size={32} />
          </FormRow>
          <FormRow title="姓名" onPress={() => this.push('EditNamePage', this.editing(card))}>
            <FormValue placeholder={personal_name} />
          </FormRow>
          <FormRow title="微信二维码" onPress={() => this.openPicture(card, 'qr_code', '微信二维码')}>
            {qr_code ? <Image source={{uri: qr_code}} style={styles.code} /> : <FormValue placeholder="请上传" />}
          </FormRow>
        </FormSection>
        <View style={styles.block}>
          <View style={styles.head}>
            <Text style={styles.title}>个人简介</Text>
            {introduction.length > 0 ? (
              <Text style={styles.add} accessibilityRole="button" onPress={add}>
                添加
              </Text>
            ) : null}
          </View>
          <Text style={styles.hint}>为了保证最终报告的美观度，建议分多条添加</Text>
          {introduction.map((text, index) => {
            const edit = () => this.push('EditIntroPage', {...this.editing(card), isEdit: true, value: [text], index});
            return (
              <View key={index} style={styles.item}>
                <TouchableOpacity accessibilityRole="button" onPress={edit}>
                  <Text style={styles.text}>{text}</Text>
                </TouchableOpacity>
                <View style={styles.line} />
                <ItemActions onEdit={edit} onDelete={() => this.delete(card, index)} />
              </View>
            );
          })}
          {introduction.length === 0 ? <AddTile text="添加简介" onPress={add} /> : null}
        </View>
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  content: {paddingVertical: 10},
  code: {width: 32, height: 32},
  block: {padding: 16, gap: 12, backgroundColor: Colors.white},
  head: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  title: {fontSize: 16, fontWeight: '600', color: Colors.black_262626},
  add: {paddingVertical: 4, fontSize: 14, color: Colors.blue_3377FF},
  hint: {fontSize: 13, color: Colors.gray_9FA9BA},
  item: {borderWidth: onePx, borderRadius: 8, borderColor: Colors.gray_E1E3EC},
  text: {padding: 12, fontSize: 14, lineHeight: 22, color: Colors.black_262626},
  line: {height: onePx, backgroundColor: Colors.gray_EFEFEF},
});
