import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {type CenterMessage, queryMessageCenter} from '../../core/api/app';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {CLEAR_NEW_MESSAGE} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {parsePushMessageData} from '../../core/messages/parsePushMessageData';
import {parseStored} from '../../core/StorageUtils';
import {getTimeDiff} from '../../core/texts/relativeTimes';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

/** Every push message that the user has got, the newest first. */
export class MessageCenterPage extends BasePage {
  override pageTitle = '消息中心';

  private request: ListRequest<CenterMessage> = (page, size, done, rows: CenterMessage[]) => {
    const before = page === 0 ? Math.floor(Date.now() / 1000) : rows.at(-1)?.time;
    queryMessageCenter(before, size, 'old', (isSucc, data) => {
      const messages = isSucc ? (data.list ?? []) : [];
      const [newest] = messages;
      if (done(isSucc, messages) && page === 0 && newest) {
        // It may have come since the tabs have last looked for new ones.
        raiseEvent(CLEAR_NEW_MESSAGE, newest.time);
      }
    });
  };

  private open({protocol}: CenterMessage) {
    const target = parsePushMessageData(parseStored(protocol));
    if (!target) {
      return;
    }
    const {pageName, params = {}, summary, reminder} = target;
    if (summary) {
      this.gotoPage('MessageAbstractPage', {pageData: target});
    } else if (reminder) {
      this.gotoPage('YejiSubmissionReminderPage', reminder, true, false, null, reminder.orgAuth);
    } else {
      this.gotoPage(pageName, params, true, false, null, params.orgAuth);
    }
  }

  override renderPage() {
    return (
      <View style={styles.page}>
        <CommonListView<CenterMessage>
          initRefresh
          enablePullTofresh
          enableLoadMore
          pageSize={20}
          separatorHeight={0}
          emptyMsg="暂无消息"
          request={this.request}
          renderItem={({item}) => (
            <TouchableOpacity style={styles.card} accessibilityRole="button" onPress={() => this.open(item)}>
              <Text style={styles.title} numberOfLines={2}>
                {item.title}
              </Text>
              <View style={styles.foot}>
                <Text style={styles.time}>{getTimeDiff(item.time * 1000)}</Text>
                <Text style={styles.time}>详情&gt;</Text>
              </View>
            </TouchableOpacity>
          )}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  card: {marginTop: 12, marginHorizontal: 12, borderRadius: 8, backgroundColor: Colors.white},
  // A margin in place of a padding: a browser would draw the beginning of a third line into a padding.
  title: {margin: 16, fontSize: 15, lineHeight: 22, color: Colors.black_262626},
  foot: {
    height: 40,
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
  },
  time: {fontSize: 13, color: Colors.gray_999999},
});
