import {ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import type {PushTarget} from '../../core/messages/parsePushMessageData';
import type {ScreenName} from '../../core/navigation';
import {getTimeToDate} from '../../core/texts/relativeTimes';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

const REPORT = 'MorningReportPage';

/** From these screens the user returns to the summary; from all others, to the home tab. */
const READ_IN_PASSING: ScreenName[] = ['ZixunPage', REPORT];

/** The day of a time that comes as a date, in seconds or in milliseconds. Empty for anything else. */
const dayOf = (time: unknown) => {
  const text = String(time);
  return /^\d{4}-/.test(text) ? text.slice(0, 10) : /^\d{10,13}$/.test(text) ? getTimeToDate(text) : '';
};

type Params = {
  pageData: PushTarget;
};

/** A short summary of a push message, with a link to the screen that the message is about. */
export class MessageAbstractPage extends BasePage<object, Params> {
  override pageTitle = '推送摘要';

  private open = ({pageName, params = {}}: PushTarget) => {
    const wanted = READ_IN_PASSING.includes(pageName) ? params : {...params, gobackToFirstPage: true};
    this.gotoPage(pageName, wanted, params.needLogin, false, null, params.orgAuth);
  };

  override renderPage() {
    const target = this.getParam('pageData');
    if (!target) {
      return null;
    }
    const {abstract, isOrg, time} = target.summary ?? {};
    const isReport = target.pageName === REPORT;
    const day = isReport && dayOf(time);
    return (
      <ScrollView style={styles.page}>
        <View style={styles.card}>
          <View style={styles.head}>
            <View>
              <Text style={styles.heading}>{isReport ? (isOrg === true ? '机构早报' : '财经早报') : '摘要'}</Text>
              {day ? <Text style={styles.time}>更新于{day}</Text> : null}
            </View>
            <TouchableOpacity hitSlop={12} accessibilityRole="button" onPress={() => this.open(target)}>
              <Text style={styles.link}>{isReport ? '查看早报' : '查看详情'}</Text>
            </TouchableOpacity>
          </View>
          <Text style={styles.text}>{typeof abstract === 'string' ? abstract : ''}</Text>
        </View>
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  card: {margin: 12, paddingHorizontal: 16, borderRadius: 8, backgroundColor: Colors.white},
  head: {
    minHeight: 56,
    paddingVertical: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  heading: {fontSize: 17, fontWeight: '500', color: Colors.black_262626},
  time: {marginTop: 4, fontSize: 12, color: Colors.gray_999999},
  link: {fontSize: 14, color: Colors.blue_3377FF},
  text: {paddingVertical: 16, fontSize: 15, lineHeight: 24, color: Colors.black_666666},
});
