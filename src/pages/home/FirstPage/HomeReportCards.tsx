import type {ReactNode} from 'react';
import {Image, type ImageSourcePropType, Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {urlWrapScheme} from '../../../core/addresses';
import {type DaxinCard, queryDaxinCard, queryReportCard, type ReportCard} from '../../../core/api/news';
import {MSG_LOGOUT, ZAOBAO_HEAD_TITLE_CHANGE} from '../../../core/EventNames';
import {Images} from '../../../core/Images';
import {PageView} from '../../../core/PageView';
import {ID_ZAOBAO, PAGE_VENTARO_INDEX} from '../../../core/StatIds';
import {writeDate} from '../../../core/texts/dates';
import {dateOf} from '../../../core/texts/relativeTimes';
import {ImageView} from '../../../tessara/ImageView';
import {Text} from '../../../tessara/Text';

const WEEKDAYS = ['星期日', '星期一', '星期二', '星期三', '星期四', '星期五', '星期六'];

const CARD_WIDTH = 309;

/** "3 / 12月 2026 星期四" */
export const formatCardDate = (text?: string) => {
  const date = text ? dateOf(text) : new Date();
  return [writeDate(date, 'd / M月 yyyy'), WEEKDAYS[date.getDay()]].filter(Boolean).join(' ');
};

/** What each card shows: undefined while it loads, null after a failure. */
type State = {report?: ReportCard | null; subscriptions?: DaxinCard | null};

/** Two cards side by side: the morning report, and what can be subscribed today. */
export class HomeReportCards extends PageView<State> {
  override isPage = false;
  override state: State = {};

  private refreshZaobao = this.need(
    queryReportCard,
    (report) => this.setState({report}),
    () => this.setState({report: null}),
  );
  private refreshDaxin = this.need(
    queryDaxinCard,
    (subscriptions) => this.setState({subscriptions}),
    () => this.setState({subscriptions: null}),
  );

  override componentDidMount() {
    super.componentDidMount();
    this.listen(ZAOBAO_HEAD_TITLE_CHANGE, () => this.refreshZaobao());
    // The report may belong to the institution of the user who has just signed out.
    this.listen(MSG_LOGOUT, () => this.setState({report: undefined}));
  }

  refresh() {
    this.refreshZaobao();
    this.refreshDaxin();
  }

  private goToMorningReport = () => {
    this.gotoPage('MorningReportPage', null, true);
    this.postEvent(ID_ZAOBAO, PAGE_VENTARO_INDEX);
  };

  private goToDaxin = () => this.gotoPage('DaXinRiLiPage');

  override render() {
    const {report, subscriptions} = this.state;
    const isOfInstitution = report?.org_type;
    return (
      <ScrollView
        horizontal
        pagingEnabled
        style={styles.strip}
        contentContainerStyle={styles.cards}
        showsHorizontalScrollIndicator={false}
      >
        <ReportCardFrame
          ground={isOfInstitution ? Images.bg_jigouzaobao : Images.bg_zaobao}
          title={isOfInstitution ? Images.jigouzaobao : Images.caijingzaobao}
          label={isOfInstitution ? '机构早报' : '财经早报'}
          date={report?.date}
          icon={isOfInstitution ? report.icon : ''}
          onPress={this.goToMorningReport}
        >
          {this.renderZaoBaoContent()}
        </ReportCardFrame>
        <ReportCardFrame
          ground={Images.bg_jinridaxin}
          title={Images.jinridaxin}
          label="今日打新"
          date={subscriptions?.date}
          onPress={this.goToDaxin}
        >
          {this.renderDaxinContent()}
        </ReportCardFrame>
      </ScrollView>
    );
  }

  private renderZaoBaoContent() {
    const {report} = this.state;
    if (report?.head_title || report?.org_type) {
      return (
        <Text style={styles.headTitle} numberOfLines={2}>
          {report.head_title?.trim()}
        </Text>
      );
    }
    return this.renderFailView(report === undefined ? '' : '新闻获取失败，请点击刷新！', () => {
      this.setState({report: undefined});
      this.refreshZaobao();
    });
  }

  private renderDaxinContent() {
    const {subscriptions} = this.state;
    if (!subscriptions) {
      return this.renderFailView(subscriptions === undefined ? '' : '打新信息获取失败，请点击刷新！', () => {
        this.setState({subscriptions: undefined});
        this.refreshDaxin();
      });
    }
    const {exist, stocks, bonds} = subscriptions;
    return (
      <View style={styles.daxin}>
        <View style={styles.advice}>
          <Text style={[styles.yi, exist && styles.yiToday]}>宜</Text>
          <Text style={[styles.rest, exist && styles.win]}>{exist ? '中签' : '养神'}</Text>
        </View>
        <View style={styles.divider} />
        <View style={styles.issues}>
          {exist && (stocks !== 0 || bonds !== 0) ? (
            <Text style={styles.counts}>
              新股：<Text style={styles.number}>{stocks}</Text>
              {'  新债：'}
              <Text style={styles.number}>{bonds}</Text>
            </Text>
          ) : (
            <Text style={styles.noIssues}>今日无打新</Text>
          )}
        </View>
      </View>
    );
  }

  /** A button that loads the card again. `failure` is empty while the card is still loading. */
  private renderFailView(failure: string, retry: () => void) {
    return (
      <Pressable style={styles.fail} onPress={retry} accessibilityRole="button" accessibilityLabel={failure || '刷新'}>
        <Image source={Images.icon_refresh} style={styles.failIcon} />
        <Text style={styles.failText}>{failure}</Text>
      </Pressable>
    );
  }
}

type FrameProps = {
  ground: ImageSourcePropType;
  title: ImageSourcePropType;
  label: string;
  /** Without a date, the card shows today's. */
  date?: string;
  icon?: string;
  onPress: () => void;
  children: ReactNode;
};

const ReportCardFrame = ({ground, title, label, date, icon, onPress, children}: FrameProps) => (
  <Pressable
    style={({pressed}) => [styles.card, pressed && styles.pressed]}
    onPress={onPress}
    // In a browser, a button can't contain another one, as the card does after a failure.
    accessibilityRole="link"
  >
    <View style={styles.header}>
      <Image source={ground} style={styles.ground} />
      <Image source={title} style={styles.title} accessibilityLabel={label} />
      <Text style={styles.date}>{formatCardDate(date)}</Text>
      {icon ? (
        // The empty `defImg` draws nothing in place of a missing logo.
        <ImageView
          source={{uri: urlWrapScheme(icon)}}
          defImg={{}}
          style={styles.icon}
          boundary={{maxWidth: 82, maxHeight: 16}}
        />
      ) : null}
    </View>
    <View style={styles.content}>{children}</View>
  </Pressable>
);

const styles = StyleSheet.create({
  strip: {height: 151, flexGrow: 0, backgroundColor: '#ffffff'},
  cards: {paddingRight: 16},
  card: {
    marginLeft: 16,
    width: CARD_WIDTH,
    height: 151,
    borderRadius: 8,
    borderWidth: 0.5,
    borderColor: '#ebebeb',
    overflow: 'hidden',
    backgroundColor: '#fffefc',
  },
  pressed: {opacity: 0.8},
  header: {height: 69, paddingTop: 15, paddingLeft: 11},
  ground: {position: 'absolute', left: 0, top: 0, width: CARD_WIDTH, height: 69},
  title: {width: 80, height: 20},
  date: {marginTop: 10, fontSize: 12, color: '#433b3a'},
  icon: {position: 'absolute', right: 10, top: 7},
  content: {height: 82, paddingHorizontal: 10, justifyContent: 'center'},
  headTitle: {fontSize: 16, lineHeight: 24, letterSpacing: 0.5, color: '#262626'},
  daxin: {height: 82, flexDirection: 'row'},
  advice: {width: 118, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6},
  yi: {
    width: 28,
    height: 28,
    lineHeight: 28,
    borderRadius: 14,
    overflow: 'hidden',
    fontSize: 16,
    fontWeight: 'bold',
    textAlign: 'center',
    color: '#ffffff',
    backgroundColor: '#d2d2d2',
  },
  yiToday: {backgroundColor: '#e93030'},
  rest: {fontSize: 18, color: '#666666'},
  win: {color: '#e93030'},
  divider: {width: 1, marginVertical: 12, backgroundColor: '#f0f0f0'},
  issues: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  counts: {fontSize: 16, color: '#1e2024'},
  number: {fontWeight: 'bold', color: '#e93030', fontFamily: 'QRKMoneyfont-Medium'},
  noIssues: {fontSize: 16, color: '#999999'},
  fail: {height: 82, alignItems: 'center', justifyContent: 'center', gap: 5},
  failIcon: {width: 20, height: 20},
  failText: {minHeight: 16, fontSize: 12, lineHeight: 16, color: '#666666'},
});
