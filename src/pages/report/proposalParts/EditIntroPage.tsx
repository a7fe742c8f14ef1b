import {StyleSheet} from 'react-native';
import {type PersonalCard, personalCard} from '../../../core/api/reports';
import {list, text as textShape} from '../../../core/api/shapes';
import {Colors} from '../../../core/Colors';
import {Text} from '../../../tessara/Text';
import {IntroEditView} from './IntroEditView';
import {type ProposalParams, savePart} from './savePart';

type Params = ProposalParams & {
  /** The one text that is corrected, and its place in the card. */
  value: string[];
  index: number;
};

/** Edits what managers say about themselves on their card. It consists of several short texts. */
export class EditIntroPage extends IntroEditView<PersonalCard, Params> {
  override pageTitle = this.isEdit ? '编辑简介' : '添加个人简介';
  protected override data = personalCard(this.getParam('data'));
  protected override formalValue = this.isEdit ? (list(textShape)(this.getParam('value')) ?? []) : [''];
  override state = {value: this.formalValue, page: 0};
  protected override textInputHeight = 180;
  protected override maxLength = 100;
  protected override words = {done: '保存', next: '继续添加', refusal: '简介中不能有特殊字符'};

  protected override get hasNext() {
    return !this.isEdit;
  }

  protected override withText({introduction = [], ...card}: PersonalCard, text: string) {
    const index = this.getParam('index', 0);
    return {
      ...card,
      introduction: this.isEdit ? introduction.map((one, i) => (i === index ? text : one)) : [...introduction, text],
    };
  }

  protected override save(card: PersonalCard, shown: PersonalCard, saved: () => void) {
    savePart(this, 'card', card, shown, saved);
  }

  protected override renderTop() {
    return <Text style={styles.count}>已添加{this.data?.introduction?.length ?? 0}条简介</Text>;
  }
}

const styles = StyleSheet.create({count: {fontSize: 13, color: Colors.gray_9FA9BA}});
