import {createRef} from 'react';
import {Animated, Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Fading, FadingTitleBar, titleBarHeight} from '../../../commonView/bars/FadingTitleBar';
import {
  createAnalysisReport,
  deleteAnalysisReport,
  getAnalysisReportHistoryList,
  type ReportKind,
  type ReportRecord,
} from '../../../core/api/reports';
import {deleting, saving} from '../../../core/asking/afterLost';
import {askBlocking} from '../../../core/asking/askBlocking';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {ORG_POWER_CHANGE} from '../../../core/EventNames';
import {GlobalData, hasFuncPermission, isLogin} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {isSameId} from '../../../core/ids';
import {deleteReportDir} from '../../../core/native/ZCJSReportModule';
import {ID_CHUANGJIAN, ID_DAORU, PAGE_VENTARO_JIJINJIANSHI} from '../../../core/StatIds';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {adjustScale, statusBarHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {openEditor, openReport} from '../open';
import {type KindInfo, reportKinds} from '../reportKinds';
import {reportNameOf} from '../reportName';
import {HistroyReportItem, reportCard} from './HistroyReportItem';
import {InputContentDialog} from './InputContentDialog';
import {KindCard} from './KindCard';
import {KindPager} from './KindPager';
import {DELETE_WIDTH, ReportDeleteBar} from './ReportDeleteBar';

const SHOWN = 10;
const DIAGNOSIS = reportKinds.findIndex(({type}) => type === 'report');

const mayPropose = () => hasFuncPermission('ZCJY') || GlobalData.isOpenJianYiShu;

type State = {
  /** Whether the institution may make proposals. Otherwise there are only diagnoses. */
  hasProposals: boolean;
  position: number;
  /** The latest reports of each kind: `SHOWN`, and one more if there are others. */
  records: Partial<Record<ReportKind, ReportRecord[]>>;
};

/** Where reports are created. Below is a list of the latest ones. */
export class ChiCangDiagnosisPage extends BasePage<State> {
  override state: State = {hasProposals: mayPropose(), position: mayPropose() ? 0 : DIAGNOSIS, records: {}};

  private list = createRef<CommonListView<ReportRecord>>();
  private dialog = createRef<InputContentDialog<KindInfo>>();
  private fade = new Animated.Value(0);
  /** The kinds whose list couldn't be loaded again. The reports shown for them may be out of date. */
  private failed = new Set<ReportKind>();

  override getPageName() {
    return PAGE_VENTARO_JIJINJIANSHI;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.postEvent(this.kind.eventId);
    this.listen(ORG_POWER_CHANGE, () => {
      // After a logout, and right after a login, the permissions aren't known. The chosen kind stays until they are.
      if (!isLogin() || !GlobalData.orgFuctionList) {
        return;
      }
      const hasProposals = mayPropose();
      this.setState({hasProposals});
      if (!hasProposals) {
        this.select(DIAGNOSIS);
      }
    });
  }

  /** Reports change on the screens that open from here. */
  override onResume(isInit: boolean) {
    if (!isInit && isLogin()) {
      this.list.current?.refresh();
    }
  }

  override hasUnsaved() {
    return this.dialog.current?.hasText() === true;
  }

  private get kind() {
    return reportKinds[this.state.position] as KindInfo;
  }

  /** Undefined until the reports of this kind have loaded once. */
  private get records() {
    return this.state.records[this.kind.type];
  }

  private keep(type: ReportKind, records: ReportRecord[]) {
    this.setState((state) => ({records: {...state.records, [type]: records}}));
  }

  private select = (position: number) => {
    if (position === this.state.position) {
      return;
    }
    // Removes the rows of the old kind. If some are still loading, they won't be shown either.
    this.list.current?.reset();
    this.setState({position}, () => {
      this.postEvent(this.kind.eventId);
      if (this.records) {
        this.list.current?.updateData(this.records.slice(0, SHOWN));
      }
      if (!this.records || this.failed.has(this.kind.type)) {
        this.list.current?.refresh();
      }
    });
  };

  private request: ListRequest<ReportRecord> = (page, _size, done) => {
    const {type} = this.kind;
    getAnalysisReportHistoryList(page, SHOWN + 1, type, (isSucc, records) => {
      if (isSucc) {
        this.failed.delete(type);
        this.keep(type, records);
      } else {
        this.failed.add(type);
      }
      done(isSucc, isSucc ? records.slice(0, SHOWN) : undefined);
    });
  };

  private lookAgain = () => this.list.current?.refresh();

  private create = (kind: KindInfo, typed: string) => {
    const name = reportNameOf(typed);
    if (!name) {
      return;
    }
    askBlocking(
      this,
      () => {
        this.dialog.current?.hide();
        return saving(createAnalysisReport(name, kind.type, null, null), this.lookAgain);
      },
      (id) => this.isStillHere() && openEditor(this.push, kind, id, name, false),
      (message) => {
        Toast.show(message);
        // If the session has ended, the dialog would cover the login page.
        if (this.isStillHere() && isLogin()) {
          this.dialog.current?.show(typed);
        }
      },
    );
  };

  private delete = ({report_id}: ReportRecord) => {
    const {type} = this.kind;
    askBlocking(
      this,
      () => deleting(deleteAnalysisReport([report_id], false, type), this.lookAgain),
      () => {
        Toast.show('删除成功');
        deleteReportDir(report_id);
        const left = (this.records ?? []).filter((record) => !isSameId(record.report_id, report_id));
        this.keep(type, left);
        this.list.current?.updateData(left.slice(0, SHOWN));
        this.list.current?.refresh();
      },
    );
  };

  private askForName = () => {
    this.postEvent(`${this.kind.eventId}.${ID_CHUANGJIAN}`);
    this.dialog.current?.show();
  };

  private importHoldings = () => {
    this.postEvent(`${this.kind.eventId}.${ID_DAORU}`);
    this.push('ChiCangClientPage');
  };

  override renderPage() {
    const {kind} = this;
    return (
      <View style={styles.page}>
        <CommonListView<ReportRecord>
          ref={this.list}
          request={this.request}
          initRefresh
          pageStart={1}
          enableLoadMore={false}
          enablePullTofresh={false}
          keyExtractor={({report_id}) => report_id}
          renderItem={({item}) => (
            <TouchableOpacity
              style={styles.row}
              activeOpacity={0.7}
              accessibilityRole="link"
              onPress={() => openReport(this.push, kind, item)}
            >
              <HistroyReportItem item={item} />
            </TouchableOpacity>
          )}
          separatorHeight={12}
          separatorColor={Colors.gray_F5F5F7}
          useSwipeList
          rightOpenValue={-DELETE_WIDTH}
          disableRightSwipe
          closeOnRowPress
          renderHiddenItem={(data, rowMap) => <ReportDeleteBar data={data} rowMap={rowMap} onRowDelete={this.delete} />}
          ListHeaderComponent={this.renderTop()}
          ListFooterComponent={this.renderFooter()}
          emptyMsg="暂无历史报告"
          onScroll={({nativeEvent}) => this.fade.setValue(Math.max(0, Math.min(1, nativeEvent.contentOffset.y / 75)))}
        />
        <FadingTitleBar title={kind.title} fade={this.fade} goBack={() => this.closePage()}>
          <View style={styles.logo}>
            <Fading fade={this.fade} white={<Image source={Images.ai_logo} />} dark={null} />
          </View>
        </FadingTitleBar>
      </View>
    );
  }

  private renderTop() {
    const {hasProposals, position} = this.state;
    return (
      <View style={[styles.top, {paddingTop: titleBarHeight()}]}>
        <Image
          source={Images.blue_main_bg}
          style={[styles.ground, {height: 233 + statusBarHeight()}]}
          resizeMode="stretch"
        />
        {hasProposals ? (
          <KindPager position={position} onSelect={this.select} renderCard={this.renderCard} />
        ) : (
          <View style={styles.alone}>{this.renderCard(this.kind)}</View>
        )}
        {this.renderHeading()}
      </View>
    );
  }

  private renderCard = (kind: KindInfo) => (
    <KindCard key={kind.type} kind={kind} onCreate={this.askForName} onImport={this.importHoldings} />
  );

  private renderHeading() {
    const {title} = this.kind;
    return (
      <View style={styles.heading}>
        <Text style={styles.history}>历史报告</Text>
        <Text style={styles.kind}>{title}</Text>
        {this.records?.length ? (
          <TouchableOpacity
            style={styles.all}
            accessibilityRole="button"
            onPress={() => this.push('ChiCangHistoryPage', {index: this.state.position})}
          >
            <Text style={styles.allText}>全部</Text>
            <Image source={Images.gray_right_arrow} />
          </TouchableOpacity>
        ) : null}
      </View>
    );
  }

  /** High enough that even a short list can scroll the blue background out of sight. */
  private renderFooter() {
    const {length} = this.records ?? [];
    return length ? (
      <View style={[styles.footer, {height: 102 + 48 * (SHOWN - Math.min(length, SHOWN))}]}>
        <Text style={styles.footerText}>{length > SHOWN ? '已显示最新十条记录' : '已显示全部内容'}</Text>
      </View>
    ) : null;
  }

  override renderPageDialog() {
    const {kind} = this;
    return (
      <InputContentDialog<KindInfo>
        ref={this.dialog}
        useModal
        title={kind.create.title}
        placeHolder={kind.create.placeHolder}
        rightTitle="创建"
        valueSize={16 * adjustScale}
        type={kind}
        surePress={this.create}
      />
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  top: {gap: 8},
  alone: {marginTop: 20},
  ground: {
    position: 'absolute',
    top: 0,
    width: '100%',
    backgroundColor: Colors.blue_3377FF,
  },
  row: {...reportCard, paddingHorizontal: 15},
  logo: {width: 94, height: 44, marginRight: 16, justifyContent: 'center'},
  heading: {height: 56, paddingLeft: 12, flexDirection: 'row', alignItems: 'center', gap: 8},
  history: {fontSize: 18, fontWeight: 'bold', color: Colors.black_262626},
  kind: {flex: 1, fontSize: 13, color: Colors.gray_9FA9BA},
  all: {height: 44, paddingHorizontal: 12, flexDirection: 'row', alignItems: 'center', gap: 4},
  allText: {fontSize: 14, color: Colors.gray_9FA9BA},
  footer: {paddingTop: 16, alignItems: 'center'},
  footerText: {fontSize: 12, color: Colors.gray_9FA9BA},
});
