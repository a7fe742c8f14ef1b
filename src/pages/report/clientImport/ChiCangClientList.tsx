import {createRef, type ReactNode} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../../commonView/people/Avatar';
import {SearchBox} from '../../../commonView/search/SearchBox';
import {type ClientListItem, type ClientListSection, queryClientList} from '../../../core/api/clients';
import {importClientData} from '../../../core/api/reports';
import {askBlocking} from '../../../core/asking/askBlocking';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {GOTO_ZICHAN_MAIN_PAGE} from '../../../core/EventNames';
import {type Id, isSameId} from '../../../core/ids';
import {hasUnsavedAbove} from '../../../core/openPages';
import {watchPeople} from '../../../core/people/people';
import {filterWord} from '../../../core/texts/filterWord';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {countReceivedIn} from '../../../tessara/countReceived';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {openEditor} from '../open';
import {kindOfType} from '../reportKinds';

type Props = {
  /** Takes the client who was chosen. Without it, what the client holds becomes a new diagnosis. */
  onPress?: (client: ClientListItem) => void;
  /** Gets the id of the new diagnosis. */
  onImport?: (reportId: Id) => void;
  /** Shows only what `search` finds, and nothing before the first search. */
  isSearch?: boolean;
  emptyView?: ReactNode;
};

const shownName = ({remark_name, name}: ClientListItem) => remark_name || name;

/** The clients who hold something. */
export class ChiCangClientList extends BasePage<object, object, Props> {
  override isPage = false;

  private list = createRef<CommonListView<ClientListItem>>();
  private word = '';
  /** The newest diagnosis that was made here, or in the search opened from here. */
  private importedId?: Id;

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(watchPeople(() => this.list.current?.isIDLE() || this.list.current?.refreshLoaded()));
    // The user has closed the finished report, and doesn't want to return to the choice of its client. While its editor stays, so does
    // the choice.
    this.listen(GOTO_ZICHAN_MAIN_PAGE, (id) => {
      if (isSameId(id, this.importedId) && !hasUnsavedAbove(this.props.navigation, this.route?.key)) {
        this.closePage();
      }
    });
  }

  private noteImport = (reportId: Id) => {
    this.importedId = reportId;
    this.props.onImport?.(reportId);
  };

  search(word: string) {
    this.word = word;
    this.list.current?.reset();
    if (word) {
      this.list.current?.refresh();
    }
  }

  private request: ListRequest<ClientListItem> = (page, size, done) =>
    queryClientList<ClientListSection>('N', page, size, this.word, (isSucc, sections) => {
      if (!isSucc) {
        done(false);
        return;
      }
      const holders = sections
        .map((section) => ({...section, data: section.data.filter(({portfolio_code}) => portfolio_code)}))
        .filter(({data}) => data.length > 0);
      done(true, holders, countReceivedIn(sections));
    });

  private importHoldings(client: ClientListItem) {
    const {name, sex = '', portfolio_code = ''} = client;
    const title = {F: '女士', M: '先生'}[sex] ?? '';
    const reportName = `${shownName(client).slice(0, 6)}${title}的基金诊断报告`;
    askBlocking(
      this,
      () => importClientData(sex, filterWord(name), portfolio_code),
      (id) => {
        this.noteImport(id);
        if (this.isStillHere()) {
          openEditor(this.push, kindOfType('report'), id, reportName);
        }
      },
    );
  }

  private use(client: ClientListItem) {
    const {onPress} = this.props;
    if (onPress) {
      onPress(client);
    } else {
      this.importHoldings(client);
    }
  }

  override renderPage() {
    const {onPress, isSearch = false, emptyView} = this.props;
    return (
      <View style={styles.page}>
        {isSearch ? null : (
          <SearchBox
            placeholder="搜索微信名/用户名"
            onPress={() => this.push('ChiCangClientSearchPage', {callBack: onPress, onImport: this.noteImport})}
          />
        )}
        <CommonListView<ClientListItem>
          ref={this.list}
          initRefresh={!isSearch}
          request={this.request}
          pageStart={1}
          useSectionList
          stickySectionHeadersEnabled
          renderSectionHeader={
            isSearch ? undefined : ({section}) => <Text style={styles.heading}>{section.title}</Text>
          }
          renderItem={({item, index}) => this.renderClient(item, index)}
          keyExtractor={({id}) => id}
          separatorHeight={0}
          emptyView={emptyView}
          emptyMsg="暂无持仓客户"
          keyboardShouldPersistTaps="handled"
        />
      </View>
    );
  }

  private renderClient(client: ClientListItem, index: number) {
    return (
      <View style={styles.row}>
        <Avatar image={client.image} size={40} />
        <View style={[styles.content, index > 0 && styles.line]}>
          <Text style={styles.name} numberOfLines={1}>
            {shownName(client)}
          </Text>
          <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={() => this.use(client)}>
            <Text style={styles.buttonText}>使用数据</Text>
          </TouchableOpacity>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  heading: {
    height: 24,
    paddingHorizontal: 16,
    lineHeight: 24,
    fontSize: 13,
    color: Colors.gray_9FA9BA,
    backgroundColor: Colors.gray_F5F5F7,
  },
  row: {paddingLeft: 16, flexDirection: 'row', alignItems: 'center', gap: 12},
  content: {flex: 1, height: 70, paddingRight: 16, flexDirection: 'row', alignItems: 'center', gap: 12},
  line: {borderTopWidth: onePx, borderTopColor: Colors.gray_E9E9E9},
  name: {flex: 1, fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  button: {
    width: 80,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 16,
    borderColor: Colors.blue_3377FF,
  },
  buttonText: {fontSize: 14, color: Colors.blue_3377FF},
});
