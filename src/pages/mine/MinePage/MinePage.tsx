import {Image, type ImageSourcePropType, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {fetchUserInfo} from '../../../core/api/account';
import {queryUserTodayStat, type TodayStat} from '../../../core/api/marketing';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {refreshInstCertification} from '../../../core/checkInstCertification';
import {
  CLEAR_NEW_MESSAGE,
  GET_NEW_MESSAGE,
  MSG_HAS_NEW_VERSION_APP,
  MSG_LOGOUT,
  NEW_DAY,
  ORG_POWER_CHANGE,
  ORG_STATUS_CHANGE,
} from '../../../core/EventNames';
import {isPro} from '../../../core/environment';
import {raiseEvent} from '../../../core/events';
import {
  GlobalData,
  hasFuncPermission,
  hasNewVersion,
  INST_CHECK_DISABLED,
  INST_CHECK_FAIL,
  INST_CHECK_SUCC,
  INST_CHECKING,
  INST_INPUT,
  INST_SUBMIT_SUCC,
  isLogin,
} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {showMaidianWindow} from '../../../core/native/UserModule';
import type {ScreenName} from '../../../core/navigation';
import {ID_FANKUI, ID_SHEZHI, ID_XIAOXI, ID_YXZS_WODE, PAGE_VENTARO_WODE} from '../../../core/StatIds';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {MineHeader} from './MineHeader';
import {TodayCard} from './TodayCard';

const CERTIFICATION: Partial<Record<number, string>> = {
  [INST_INPUT]: '前往认证',
  [INST_CHECKING]: '已提交',
  [INST_SUBMIT_SUCC]: '已提交',
  [INST_CHECK_SUCC]: '已认证',
  [INST_CHECK_DISABLED]: '已认证',
  [INST_CHECK_FAIL]: '未通过',
};

/** Screens for developers. The production app doesn't show these rows. */
const DEVELOPER_ROWS = [
  {title: 'H5协议测试', pageName: 'H5ProtocolTestPage'},
  {title: '配置页面', pageName: 'ConfigPage'},
  {title: '测试用例页面', pageName: 'TestCasePage'},
] as const;

/** The user's own tab: their profile, today's figures, and the rows that open their settings. */
export class MinePage extends BasePage<{today?: TodayStat}> {
  override isPage = false;
  override state: {today?: TodayStat} = {};

  private loadToday = this.need(
    () => queryUserTodayStat(),
    (today) => this.setState({today}),
    ({data}) => Toast.show(data),
  );

  override componentDidMount() {
    super.componentDidMount();
    const redraw = () => this.forceUpdate();
    const shown = [GET_NEW_MESSAGE, ORG_POWER_CHANGE, ORG_STATUS_CHANGE, MSG_HAS_NEW_VERSION_APP];
    for (const event of shown) {
      this.listen(event, redraw);
    }
    this.listen(MSG_LOGOUT, () => this.setState({today: undefined}));
    this.listen(NEW_DAY, () => this.setState({today: undefined}));
    fetchUserInfo();
  }

  override getPageName() {
    return PAGE_VENTARO_WODE;
  }

  override onResume(isInit: boolean) {
    if (!isInit) {
      this.forceUpdate();
    }
    if (!isLogin()) {
      return;
    }
    this.loadToday();
    refreshInstCertification();
  }

  private openMessages = () => {
    this.postEvent(ID_XIAOXI);
    if (GlobalData.hasNewMessage) {
      GlobalData.hasNewMessage = false;
      raiseEvent(CLEAR_NEW_MESSAGE);
      this.forceUpdate();
    }
    this.gotoPage('MessageCenterPage', null, true);
  };

  private openAssistant = () => {
    if (isLogin()) {
      this.postEvent(ID_YXZS_WODE);
    }
    this.gotoPage('MAMainPage', null, true);
  };

  private renderRow(
    icon: ImageSourcePropType,
    title: string,
    pageName: ScreenName,
    eventId = '',
    note = '',
    hasDot = false,
  ) {
    const open = () => {
      this.postEvent(eventId);
      this.gotoPage(pageName, null, true);
    };
    return <MenuRow icon={icon} title={title} note={note} hasDot={hasDot} onPress={open} />;
  }

  override renderPage() {
    const certification = isLogin() ? CERTIFICATION[GlobalData.institution.type] : '';
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <MineHeader
          openProfile={() => this.gotoPage('PersonalCenterPage', null, true)}
          openMessages={this.openMessages}
        />
        <TodayCard today={this.state.today} onPress={this.openAssistant} />
        <View style={styles.menu}>
          {this.renderRow(Images.mine_product, '我的产品', 'MineProductPage')}
          {this.renderRow(Images.mine_organization_auth, '机构认证', 'JigouAuthPage', '', certification)}
          {this.renderRow(Images.mine_system_setup, '系统设置', 'SystemSetupPage', ID_SHEZHI, '', hasNewVersion())}
          {this.renderRow(Images.mine_feedback, '意见反馈', 'FeedbackPage', ID_FANKUI)}
          {hasFuncPermission('YJHB') ? this.renderRow(Images.mine_yeji_report, '业绩汇报', 'YejiWorkMainPage') : null}
        </View>
        {isPro() ? null : this.renderDeveloperRows()}
      </ScrollView>
    );
  }

  private renderDeveloperRows() {
    return (
      <View style={styles.menu}>
        <Text style={styles.hint}>以下项为非生产环境调试入口，生产环境不可见</Text>
        {DEVELOPER_ROWS.map(({title, pageName}) => (
          <MenuRow key={title} title={title} onPress={() => this.gotoPage(pageName)} />
        ))}
        <MenuRow title="埋点弹窗" onPress={showMaidianWindow} />
      </View>
    );
  }
}

type RowProps = {icon?: ImageSourcePropType; title: string; note?: string; hasDot?: boolean; onPress: () => void};

const MenuRow = ({icon, title, note, hasDot, onPress}: RowProps) => (
  <TouchableOpacity style={styles.row} accessibilityRole="button" onPress={onPress}>
    {icon ? <Image source={icon} /> : null}
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.note}>{note}</Text>
    {hasDot ? <View style={styles.dot} /> : null}
    <Image source={Images.gray_right_arrow} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  content: {paddingBottom: 24},
  menu: {marginTop: 12, backgroundColor: Colors.white},
  row: {
    height: 54,
    marginLeft: 16,
    paddingRight: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  title: {flex: 1, fontSize: 16, color: Colors.black_262626},
  note: {fontSize: 14, color: Colors.gray_999999},
  dot: {width: 8, height: 8, borderRadius: 4, backgroundColor: '#ff5b60'},
  hint: {padding: 16, fontSize: 12, color: Colors.red_FF3D33},
});
