import {createRef} from 'react';
import {Animated, Image, type ImageSourcePropType, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {titleBarHeight} from '../../../commonView/bars/FadingTitleBar';
import {
  type DingtouFundSetting,
  type DingtouHistoryRecord,
  type DingtouTemplate,
  dingtouTemplate,
  getDingTouHistory,
  getUserSetting,
  saveTemplate,
  TEMPLATE_NAME_TAKEN,
  updateUserSetting,
} from '../../../core/api/calculator';
import {saving} from '../../../core/asking/afterLost';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {MSG_REFRESH_DINGTOU_HISTORY, TEMPLATE_CHANGED, TEMPLATE_RENAMED} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {isSameId} from '../../../core/ids';
import * as StatIds from '../../../core/StatIds';
import {modifyLocalFirstOpenTag} from '../../../core/session';
import {BelowStatusBar} from '../../../tessara/BelowStatusBar';
import {FirstLoading} from '../../../tessara/FirstLoading';
import {onePx, statusBarHeight} from '../../../tessara/ScreenMetrics';
import {AnimatedText, Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {CalculatorSettingDialog} from '../CalculatorSettingDialog';
import {
  areSettingsKnown,
  flagOf,
  fundsOf,
  keepSettings,
  knownSettings,
  MOST_FUNDS,
  openExample,
  openResult,
  type Settings,
  withNumbers,
} from '../calculations';
import {DingtouFundCard} from '../DingtouFundCard';
import type {AddedFund} from '../SelectFundPage';
import {DingtouExampleCard} from './DingtouExampleCard';
import {DingtouHistoryItem} from './DingtouHistoryItem';
import {FirstUseGuide} from './FirstUseGuide';
import {SaveAndTemplateView} from './SaveAndTemplateView';

/** How long it takes to draw an added fund. Only then can the page scroll to it. */
const SCROLL_MS = 100;

/** How far the page must be scrolled until the title bar has its full colours. */
const FADE_HEIGHT = 75;
const CLEAR = 0.01;

type State = {
  funds: DingtouFundSetting[];
  /** Undefined until the server has answered. */
  history?: DingtouHistoryRecord[];
  settings: Settings;
  /** Whether the funds are saved in a template, without any change since. */
  isSaved: boolean;
  isBusy: boolean;
  isScrolled: boolean;
  showsGuide: boolean;
};

type Params = {
  /** A saved calculation to begin with. */
  data: DingtouTemplate;
};

/** Calculates what the user would have earned by buying one to four funds period by period. The server does the calculation. */
export class JisuanqiMainPage extends BasePage<State, Params> {
  private template = dingtouTemplate(this.getParam('data'));
  /** The template in which the funds were last saved. */
  private saved?: Pick<DingtouTemplate, 'templateId' | 'templateName'>;
  private scroll = createRef<ScrollView>();
  private barOpacity = new Animated.Value(CLEAR);
  private titleColor = this.barOpacity.interpolate({inputRange: [0, 1], outputRange: [Colors.white, '#242434']});
  private settingsDialog = createRef<CalculatorSettingDialog>();
  private saveDialog = createRef<SaveAndTemplateView>();

  override state: State = {
    funds: [...(this.template?.content ?? [])],
    settings: knownSettings(),
    isSaved: false,
    isBusy: false,
    isScrolled: false,
    ...(GlobalData.localData.is_first_info_dingTou ? {showsGuide: true, history: []} : {showsGuide: false}),
  };

  override getPageName() {
    return StatIds.PAGE_VENTARO_JISUANQI;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.listen(MSG_REFRESH_DINGTOU_HISTORY, this.loadHistory);
    this.listen(TEMPLATE_CHANGED, ({templateId, templateName}) => {
      const {saved} = this;
      if (isSameId(templateId, saved?.templateId) || isSameId(templateName, saved?.templateName)) {
        this.setState({isSaved: false});
      }
    });
    this.listen(TEMPLATE_RENAMED, (templateId, templateName) => {
      if (isSameId(templateId, this.saved?.templateId)) {
        this.saved = {templateId, templateName};
      }
    });
    this.loadSettings();
    // Behind the guide and after it, the user sees the example that it explains, not the history.
    if (!this.state.showsGuide) {
      this.loadHistory();
    }
  }

  override hasUnsaved() {
    const {funds, isSaved} = this.state;
    return funds.length > 0 && (!isSaved || this.saveDialog.current?.isShow() === true);
  }

  override askToLeave(leave: () => void) {
    this.showTwoBtnDialog('提示', '当前页面内容未保存是否离开', '取消', '确定', null, leave);
  }

  private loadSettings = this.need(
    () => !areSettingsKnown() && getUserSetting(),
    (stored) => {
      // The user may have chosen other settings before this answer has come.
      if (stored && !areSettingsKnown()) {
        const {show_together, start_date_is_first_pay} = stored;
        const settings = {showTogether: show_together === '1', startDateIsFirstPay: start_date_is_first_pay === '1'};
        keepSettings(settings);
        this.setState({settings});
      }
    },
  );

  private loadHistory = this.need(
    () => getDingTouHistory(),
    (history) => this.setState({history}),
    // The example is shown then. The history takes its place as soon as it comes.
    () => this.setState(({history = []}) => ({history})),
  );

  private setFunds(change: (funds: DingtouFundSetting[]) => DingtouFundSetting[], done?: () => void) {
    this.setState(({funds}) => ({funds: change(funds), isSaved: false}), done);
  }

  private takeFund = ({data, didEdit, index}: AddedFund) => {
    if (didEdit) {
      this.setFunds((funds) => funds.map((fund, i) => (i === index ? data : fund)));
    } else {
      this.setFunds(
        (funds) => [...funds, data],
        () => {
          const timer = setTimeout(() => this.scroll.current?.scrollToEnd(), SCROLL_MS);
          this.whenGone(() => clearTimeout(timer));
        },
      );
    }
  };

  private gotoSelectFund(eventId: string) {
    const {funds} = this.state;
    this.postEvent(eventId);
    if (funds.length >= MOST_FUNDS) {
      Toast.show(`最多添加${MOST_FUNDS}支基金`);
    } else {
      this.push('SelectFundPage', {didSelectData: funds, addFund: this.takeFund, currentSize: funds.length});
    }
  }

  private edit(fund: DingtouFundSetting, index: number) {
    this.postEvent(StatIds.ID_BIANJI);
    this.push('InvestmentCyclePage', {editAgain: true, selectData: {...fund, index}, addFund: this.takeFund});
  }

  private delete(fund: DingtouFundSetting) {
    this.postEvent(StatIds.ID_SHANCHU);
    this.showTwoBtnDialog(null, '确定删除该定投基金', '取消', '确定', null, () =>
      this.setFunds((funds) => funds.filter((one) => one !== fund)),
    );
  }

  private gotoTemplate = () => {
    this.postEvent(StatIds.ID_JISUAN_MOBAN);
    this.gotoPage('MyMobanPage');
  };

  private gotoSet = () => {
    this.postEvent(StatIds.ID_JISUAN_SHEZHI);
    this.settingsDialog.current?.show(this.state.settings);
  };

  private changeSettings = (settings: Settings) => {
    this.setState({settings, isSaved: false});
    keepSettings(settings);
    const {showTogether, startDateIsFirstPay} = settings;
    updateUserSetting({show_together: flagOf(showTogether), start_date_is_first_pay: flagOf(startDateIsFirstPay)});
  };

  /** The calculation as the server expects it. With the kind "1" it's saved as a template. */
  private calculation(kind: '0' | '1'): DingtouTemplate {
    const {funds, settings} = this.state;
    return {
      content: withNumbers(funds),
      showTogether: flagOf(settings.showTogether),
      startDateIsFirstPay: flagOf(settings.startDateIsFirstPay),
      mobanChecked: kind,
      preCreate: kind,
    };
  }

  /** Calculates without saving a template. */
  private gotoCaulate = () => {
    this.postEvent(StatIds.ID_JISUAN1);
    this.send({...this.calculation('0'), cover: 0}, (message) => Toast.show(message));
  };

  private keepAndTemplateShow = () => {
    this.postEvent(StatIds.ID_JISUAN2);
    this.saveDialog.current?.show(this.template?.templateName);
  };

  private save(templateName: string, cover: '0' | '1') {
    const {templateId} = this.template ?? {};
    const template = {...this.calculation('1'), templateId, templateName, cover};
    this.send(template, (message, code) => {
      if (code === TEMPLATE_NAME_TAKEN) {
        this.showTwoBtnDialog(
          null,
          '该模版名称已存在，是否覆盖?',
          '取消',
          '确定',
          null,
          () => this.save(templateName, '1'),
          false,
        );
      } else {
        Toast.show(message);
      }
    });
  }

  private async send(template: DingtouTemplate, refuse: (message: string, code: string | number | null) => void) {
    // The second of two quick taps may come when the result is opening already.
    if (this.state.isBusy || !this.isResume) {
      return;
    }
    this.setState({isBusy: true});
    const answer = await saving(saveTemplate(template), this.loadHistory);
    if (this.isUnmount) {
      return;
    }
    this.setState({isBusy: false});
    if (!answer.isSucc) {
      refuse(answer.data, answer.code);
      return;
    }
    const id = answer.data;
    if (template.mobanChecked === '1') {
      const {templateName} = template;
      if (template.cover === '1') {
        raiseEvent(TEMPLATE_CHANGED, {templateName});
      }
      this.saved = {templateId: id || template.templateId, templateName};
      // Without an id, the next save makes a new template.
      this.template = {...template, templateId: undefined};
      this.setState({isSaved: true});
      this.saveDialog.current?.hide();
    }
    if (this.isStillHere()) {
      // If the user has wanted to leave meanwhile, a question is still open. It would stand above the result.
      this.dimissDialog();
      const {showTogether} = this.state.settings;
      openResult(this.push, id || template.templateId, showTogether, fundsOf(template.content), true);
    }
  }

  private endGuide = (wantsExample: boolean) => {
    modifyLocalFirstOpenTag('is_first_info_dingTou');
    this.setState({showsGuide: false});
    if (wantsExample) {
      openExample(this.push);
    }
  };

  override renderPage() {
    const {funds, showsGuide, isBusy} = this.state;
    return (
      <View style={styles.page}>
        <ScrollView
          ref={this.scroll}
          scrollEventThrottle={16}
          onScroll={({nativeEvent}) => {
            const opacity = Math.min(Math.max(nativeEvent.contentOffset.y / FADE_HEIGHT, CLEAR), 1);
            this.barOpacity.setValue(opacity);
            const isScrolled = opacity > 0.5;
            if (isScrolled !== this.state.isScrolled) {
              this.setState({isScrolled});
            }
          }}
        >
          {this.renderTop()}
          {funds.length > 0 ? this.renderFunds() : this.renderHistory()}
        </ScrollView>
        {funds.length > 0 ? (
          <View style={styles.buttons}>
            <TouchableOpacity
              style={[styles.button, isBusy && styles.busy]}
              disabled={isBusy}
              accessibilityRole="button"
              onPress={this.keepAndTemplateShow}
            >
              <Text style={styles.saveText}>保存至模板后计算</Text>
            </TouchableOpacity>
            <TouchableOpacity
              style={[styles.button, styles.direct, isBusy && styles.busy]}
              disabled={isBusy}
              accessibilityRole="button"
              onPress={this.gotoCaulate}
            >
              <Text style={styles.directText}>{isBusy ? '计算中...' : '直接计算'}</Text>
            </TouchableOpacity>
          </View>
        ) : null}
        {this.renderBar()}
        {showsGuide ? <FirstUseGuide onEnd={this.endGuide} /> : null}
      </View>
    );
  }

  override renderPageDialog() {
    const {isBusy} = this.state;
    return (
      <>
        <CalculatorSettingDialog ref={this.settingsDialog} useModal callback={this.changeSettings} />
        <SaveAndTemplateView
          ref={this.saveDialog}
          useModal
          touchOutsideHide={!isBusy}
          isBusy={isBusy}
          onSave={(name) => this.save(name, '0')}
        />
      </>
    );
  }

  private renderBar() {
    const {isScrolled} = this.state;
    return (
      <BelowStatusBar height={44} style={styles.bar}>
        <Animated.View style={[styles.whiteBar, {opacity: this.barOpacity}]} />
        <TouchableOpacity
          style={styles.barIcon}
          accessibilityRole="button"
          accessibilityLabel="返回"
          onPress={() => this.pressLeftBackIcon()}
        >
          <Image source={isScrolled ? Images.icon_back : Images.icon_back_white} style={styles.arrow} />
        </TouchableOpacity>
        <AnimatedText style={[styles.barTitle, {color: this.titleColor}]}>
          {isScrolled ? '定投收益计算器' : ''}
        </AnimatedText>
        {isScrolled ? (
          <TouchableOpacity
            style={styles.barIcon}
            accessibilityRole="button"
            accessibilityLabel="添加定投基金"
            onPress={() => this.gotoSelectFund(StatIds.ID_TIANJIA2)}
          >
            <Image source={Images.tianjia} />
          </TouchableOpacity>
        ) : (
          <Image source={Images.dingtou_logo} style={styles.logo} />
        )}
      </BelowStatusBar>
    );
  }

  private renderTop() {
    return (
      <>
        <Image source={Images.dingtou_mian_bg} style={[styles.ground, {height: 236 + statusBarHeight()}]} />
        <View style={[styles.top, {paddingTop: titleBarHeight() + 12}]}>
          <Text style={styles.title}>定投收益计算器</Text>
          <Text style={styles.subTitle}>计算数据精确 · 支持多支基金</Text>
          <TouchableOpacity
            style={styles.add}
            accessibilityRole="button"
            onPress={() => this.gotoSelectFund(StatIds.ID_TIANJIA1)}
          >
            <Image source={Images.icon_search_gray} />
            <Text style={styles.addText}>添加定投基金</Text>
          </TouchableOpacity>
        </View>
        <View style={styles.entries}>
          <Entry icon={Images.icon_moban_black} text="模板" onPress={this.gotoTemplate} />
          <Entry icon={Images.shezhi} text="计算设置" onPress={this.gotoSet} />
        </View>
      </>
    );
  }

  private renderFunds() {
    return (
      <>
        <Text style={styles.heading}>已选基金</Text>
        {this.state.funds.map((fund, i) => (
          <DingtouFundCard
            key={fund.fundCode}
            item={fund}
            clickEdit={() => this.edit(fund, i)}
            clickDelete={() => this.delete(fund)}
          />
        ))}
      </>
    );
  }

  private renderHistory() {
    const {history} = this.state;
    if (!history) {
      return <FirstLoading />;
    }
    if (history.length === 0) {
      return <DingtouExampleCard navigate={this.push} />;
    }
    return (
      <>
        <Text style={styles.heading}>计算历史</Text>
        {history.map((record) => (
          <DingtouHistoryItem
            key={record.templateId}
            item={record}
            clickItem={() =>
              openResult(
                this.push,
                record.templateId,
                record.show_together,
                record.fund_list.map(({fund_code: code, fund_name: name}) => ({code, name})),
              )
            }
          />
        ))}
        <Text style={styles.end}>已显示全部内容</Text>
      </>
    );
  }
}

const Entry = ({icon, text, onPress}: {icon: ImageSourcePropType; text: string; onPress: () => void}) => (
  <TouchableOpacity style={styles.entry} accessibilityRole="button" onPress={onPress}>
    <Image source={icon} style={styles.entryIcon} />
    <Text style={styles.entryText}>{text}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
  },
  whiteBar: {
    ...StyleSheet.absoluteFill,
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E1E3EC,
  },
  barIcon: {width: 56, height: 44, alignItems: 'center', justifyContent: 'center'},
  arrow: {width: 22, height: 22},
  barTitle: {flex: 1, fontSize: 18, fontWeight: '500', textAlign: 'center'},
  logo: {marginRight: 16},
  ground: {position: 'absolute', top: 0, width: '100%'},
  top: {paddingHorizontal: 16},
  title: {fontSize: 24, fontWeight: 'bold', color: Colors.white},
  subTitle: {marginTop: 6, fontSize: 13, color: '#FFFFFFCC'},
  add: {
    height: 44,
    marginTop: 20,
    paddingHorizontal: 14,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  addText: {fontSize: 15, color: Colors.gray_9FA9BA},
  entries: {
    height: 56,
    margin: 16,
    marginBottom: 4,
    flexDirection: 'row',
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  entry: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8},
  entryIcon: {width: 20, height: 20, resizeMode: 'contain'},
  entryText: {fontSize: 15, color: Colors.black_262626},
  heading: {paddingHorizontal: 16, paddingVertical: 12, fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  end: {paddingVertical: 12, fontSize: 12, textAlign: 'center', color: Colors.gray_9FA9BA},
  buttons: {flexDirection: 'row', gap: 12, padding: 12, backgroundColor: Colors.white},
  button: {
    flex: 1,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 6,
    borderColor: Colors.blue_3377FF,
  },
  direct: {backgroundColor: Colors.blue_3377FF},
  busy: {opacity: 0.5},
  saveText: {fontSize: 15, color: Colors.blue_3377FF},
  directText: {fontSize: 15, color: Colors.white},
});
