import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {type KycDialog, queryClueList} from '../../core/api/visitorProfile';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import type {Id} from '../../core/ids';
import {shortName} from '../../core/texts/shortName';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {REQUEST_STATE_LOAD_SUCCESS} from '../../tessara/requestStates';
import {HistoryTalkRow} from './HistoryTalk/HistoryTalkRow';

type Params = {
  visitorId: Id;
  name: string;
  /** The dialogues that the screen before has loaded already, and how many pages they are. */
  data: KycDialog[];
  pageNum: number;
  /** The index of the last dialogue that the manager has read on the screen before. */
  startIndex: number;
};

/** All dialogues of a visitor. The list continues where the manager stopped reading on the screen before. */
export class AllHistoryTalkPage extends BasePage<{marked: number}, Params> {
  override pageTitle = '历史对话';
  override pageSubTitle = shortName(this.getParam('name', ''));
  override state = {marked: this.getParam('startIndex', -1)};

  private list = createRef<CommonListView<KycDialog>>();

  override componentDidMount() {
    super.componentDidMount();
    const rows = this.getParam('data', []);
    const list = this.list.current;
    if (rows.length === 0) {
      list?.refresh(true);
      return;
    }
    list?.updatePageNum(this.getParam('pageNum', 1));
    list?.updateData([...rows]);
    list?.updateState(REQUEST_STATE_LOAD_SUCCESS);
    list?.refresh(false, true);
  }

  private request: ListRequest<KycDialog> = (page, size, done) => {
    const visitorId = this.getParam('visitorId', '');
    if (!visitorId) {
      done(true, []);
      return;
    }
    queryClueList('', page, size, visitorId, (isSucc, answer) => {
      if (!done(isSucc, isSucc ? answer.dialogs : undefined) || !isSucc) {
        return;
      }
      if (page === 1) {
        this.setState({marked: -1});
      } else if (page === this.getParam('pageNum', 1) + 1 && this.state.marked > 0) {
        this.list.current?.scrollTo({index: this.state.marked, viewPosition: 0.4});
      }
    });
  };

  private open({clue_id}: KycDialog) {
    this.push('KYCChatDetailPage', {
      clue_id,
      visitor_id: this.getParam('visitorId'),
      name: this.pageSubTitle,
    });
  }

  override renderPage() {
    return (
      <View style={styles.page}>
        <CommonListView<KycDialog>
          ref={this.list}
          request={this.request}
          pageStart={1}
          separatorHeight={0}
          contentContainerStyle={styles.rows}
          showsVerticalScrollIndicator={false}
          renderItem={({item, index}) => (
            <HistoryTalkRow talk={item} isMarked={index === this.state.marked} onPress={() => this.open(item)} />
          )}
          emptyMsg="暂无相关内容"
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  rows: {paddingTop: 12},
});
