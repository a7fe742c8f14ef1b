import {createRef} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {type KycDialog, queryClueList} from '../../../core/api/visitorProfile';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {PageView} from '../../../core/PageView';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {REQUEST_STATE_LOAD_SUCCESS_NO_MORE_DATA} from '../../../tessara/requestStates';
import {Text} from '../../../tessara/Text';
import type {RecordTabProps} from '../ClientMarketingRecord/recordTabs';
import {HistoryTalkRow} from './HistoryTalkRow';

type Props = RecordTabProps & {
  /** The person's name, as the manager sees it. */
  name?: string;
};

/** A visitor's dialogues. The page around them scrolls, and calls `refresh` and `loadMore`. */
export class HistoryTalkList extends PageView<object, object, Props> {
  override isPage = false;

  private list = createRef<CommonListView<KycDialog>>();

  refresh() {
    this.list.current?.refresh();
  }

  loadMore() {
    this.list.current?.refresh(false, true);
  }

  private request: ListRequest<KycDialog> = (page, size, done, rows: KycDialog[]) => {
    const {visitorId, refreshFinish, canLoadMore, onGetData} = this.props;
    if (!visitorId) {
      refreshFinish();
      done(true, []);
      return;
    }
    queryClueList('', page, size, visitorId, (isSucc, answer) => {
      if (page === 1) {
        refreshFinish();
      }
      if (!isSucc) {
        done(false);
        return;
      }
      const {dialogs} = answer;
      const showHistory = answer.show_history === 'Y';
      const all = page === 1 ? dialogs : [...rows, ...dialogs];
      if (done(true, dialogs)) {
        if (!canLoadMore(page, showHistory)) {
          this.list.current?.updateState(REQUEST_STATE_LOAD_SUCCESS_NO_MORE_DATA);
        }
        onGetData({rows: all, page, showHistory});
      }
    });
  };

  private open({clue_id}: KycDialog) {
    const {visitorId: visitor_id, name} = this.props;
    this.push('KYCChatDetailPage', {clue_id, visitor_id, name});
  }

  override render() {
    return (
      <View style={styles.tab}>
        <CommonListView<KycDialog>
          ref={this.list}
          request={this.request}
          pageStart={1}
          scrollEnabled={false}
          enableFooterComponent
          separatorHeight={0}
          renderItem={({item}) => <HistoryTalkRow talk={item} onPress={() => this.open(item)} />}
          emptyView={
            <View style={styles.empty}>
              <Image source={Images.noData} />
              <Text style={styles.text}>暂无相关内容</Text>
            </View>
          }
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  tab: {paddingTop: 12},
  empty: {
    marginHorizontal: 10,
    paddingVertical: 60,
    alignItems: 'center',
    gap: 12,
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  text: {fontSize: 14, color: Colors.gray_9FA9BA},
});
