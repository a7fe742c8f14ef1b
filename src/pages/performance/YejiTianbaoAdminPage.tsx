import {createRef, type ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {ActionSheetDialog} from '../../commonView/sheets/ActionSheetDialog';
import {
  type MemberEntry,
  pushYejihuibaoTips,
  queryYejihuibaoReport,
  type ReportIndicator,
  type ReportTask,
} from '../../core/api/performance';
import type {Answer} from '../../core/api/request';
import {askBlocking} from '../../core/asking/askBlocking';
import {Colors} from '../../core/Colors';
import {CommonStyles} from '../../core/CommonStyles';
import {isLogin} from '../../core/GlobalData';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {watchReturn} from '../../tessara/watchReturn';
import {IndicatorList, MemberRow} from './IndicatorList';
import {IndicatorValueDialog} from './IndicatorValueDialog';
import {typedNumber} from './numberInput';
import {ReasonBottomDialog} from './ReasonBottomDialog';
import type {ReasonResult} from './RemarkReasonPage';
import {ReportFormPage} from './ReportFormPage';
import {SmallTag} from './SmallTag';
import {enterForMember, entriesFor, memberValue, noteReason, takeReported, typeTeamValue} from './teamReport';

/**
 * The leader's report on a team. For a member who hasn't reported, the leader can enter the values, send a reminder, or note a
 * reason.
 */
export class YejiTianbaoAdminPage extends ReportFormPage {
  protected canEdit = true;
  private sheet = createRef<ActionSheetDialog>();
  private reason = createRef<ReasonBottomDialog>();

  override componentDidMount() {
    super.componentDidMount();
    if (this.canEdit) {
      this.whenGone(watchReturn(() => this.refresh()));
    }
  }

  /** Whoever comes back to the app through a message finds another screen first. */
  override onResume(isInit: boolean) {
    super.onResume(isInit);
    if (this.canEdit) {
      this.refresh();
    }
  }

  /** Members go on reporting while the leader is away. */
  private refresh = this.need(
    () => this.canRenew && isLogin() && queryYejihuibaoReport(...this.key),
    (report) =>
      this.canRenew && this.setState(({huibaoData = []}) => ({huibaoData: this.withReported(huibaoData, report)})),
  );

  /** Whether nothing else goes by the figures shown: no editor, no save, and no question whether they have arrived. */
  private get canRenew() {
    const isKnown = this.data.report_submit !== undefined;
    return this.state.huibaoData !== undefined && isKnown && this.isResume && !this.isLoading;
  }

  private withReported(shown: ReportIndicator[], fresh: ReportIndicator[]) {
    return fresh.length > 0 && !this.hasEdit ? fresh : takeReported(shown, fresh);
  }

  /** Sent with the figures of before, the team's report would replace what members have reported since. */
  protected override async send(submit: boolean, shown: ReportIndicator[]): Answer {
    const fresh = await queryYejihuibaoReport(...this.key);
    if (!fresh.isSucc) {
      return fresh;
    }
    const huibaoData = this.withReported(shown, fresh.data);
    this.setState({huibaoData});
    return super.send(submit, huibaoData);
  }

  /** A member may have reported the value that is missing here. */
  protected override completeReport() {
    const report = super.completeReport();
    if (!report) {
      this.refresh();
    }
    return report;
  }

  override pressLeftBackIcon() {
    if (this.data.report_submit) {
      // Asks even if nothing was changed. Otherwise the user might think that leaving has handed the report in again.
      this.askToLeave(() => this.closePage());
    } else {
      super.pressLeftBackIcon();
    }
  }

  private gotoYejiDailu(member: MemberEntry) {
    this.gotoPage('YejiDailuPage', {
      data: {...this.data, report_submit: false},
      huibaoData: entriesFor(this.state.huibaoData ?? [], member),
      name: member.name,
      callback: (entries: ReportIndicator[]) => this.edit((report) => enterForMember(report, member, entries)),
    });
  }

  private gotoRemarkReason(member: MemberEntry, {index_id}: ReportIndicator) {
    this.gotoPage('RemarkReasonPage', {
      reason: member.reason ?? '',
      callback: (reason: ReasonResult) => this.edit((report) => noteReason(report, member, index_id, reason)),
    });
  }

  private pushTips({staff_id, dept_id}: MemberEntry) {
    const {date, plan_id} = this.data as ReportTask;
    askBlocking(
      this,
      () => pushYejihuibaoTips(staff_id, dept_id, date, plan_id),
      () => Toast.show('推送成功'),
    );
  }

  /** Offers what the leader can do about a member. A reason can only be noted for a value that the member hasn't reported. */
  private showDailuBottomDialog(member: MemberEntry, indicator: ReportIndicator) {
    const {value, replace_value, reason} = member;
    const items = [
      {text: replace_value == null ? '业绩代录' : '修改业绩代录'},
      {text: '推送提醒'},
      ...(value == null ? [{text: reason ? '修改未报送原因' : '备注未报送原因'}] : []),
    ];
    this.sheet.current?.showView(items, (index) => {
      if (index === 1) {
        this.pushTips(member);
        return;
      }
      this.hasEdit = true;
      if (index === 0) {
        this.gotoYejiDailu(member);
      } else {
        this.gotoRemarkReason(member, indicator);
      }
    });
  }

  private showValueDialog({index_id, value}: ReportIndicator) {
    this.showDialog(
      <IndicatorValueDialog
        value={typedNumber(value)}
        leftBtnClick={() => this.dimissDialog()}
        rightBtnClick={(typed) => {
          this.dimissDialog();
          if (typed !== undefined) {
            this.edit((report) => typeTeamValue(report, index_id, typed));
          }
        }}
      />,
    );
  }

  override getCustomDialogProps() {
    return {outsideCancel: false};
  }

  override renderPage() {
    return (
      <View style={CommonStyles.flexContainer}>
        <IndicatorList
          indicators={this.state.huibaoData ?? []}
          top={this.renderTopView()}
          canPressValue={this.canEdit}
          hasBand={(_indicator, isLast) => !(this.canEdit && isLast)}
          renderValue={(indicator) => this.renderSectionRightValue(indicator)}
          renderMember={(member, indicator) => this.renderItem(member, indicator)}
          empty={this.renderPending()}
        />
      </View>
    );
  }

  protected renderSectionRightValue(indicator: ReportIndicator): ReactNode {
    const value = typedNumber(indicator.value);
    return (
      <TouchableOpacity
        style={styles.action}
        accessibilityRole="button"
        accessibilityLabel={`修改${indicator.name} ${value ?? ''}`}
        onPress={() => this.showValueDialog(indicator)}
      >
        {value === null ? <Image source={Images.yjhv_edit} /> : <Text style={styles.teamValue}>{value}</Text>}
      </TouchableOpacity>
    );
  }

  protected renderItem(member: MemberEntry, indicator: ReportIndicator): ReactNode {
    const isMissing = memberValue(member) === null && !member.reason;
    return (
      <MemberRow name={member.name} tag={isMissing ? <SmallTag text="未报送" look="red" /> : null}>
        {this.renderItemRightViews(member, indicator)}
      </MemberRow>
    );
  }

  protected renderItemRightViews(member: MemberEntry, indicator: ReportIndicator): ReactNode {
    const {name, value, replace_value, reason} = member;
    const act = () => this.showDailuBottomDialog(member, indicator);
    if (replace_value != null && replace_value !== value) {
      return renderLink(String(replace_value), act);
    }
    if (value != null) {
      return <Text style={styles.value}>{value}</Text>;
    }
    if (reason) {
      return (
        <View style={styles.links}>
          {renderLink('查看', () => this.reason.current?.showWithText(reason))}
          {renderLink('修改', act)}
        </View>
      );
    }
    return (
      <TouchableOpacity
        style={styles.action}
        accessibilityRole="button"
        accessibilityLabel={`${name}未报送`}
        onPress={act}
      >
        <Image source={Images.yjhb_more} />
      </TouchableOpacity>
    );
  }

  override renderPageDialog(): ReactNode {
    return (
      <>
        <ActionSheetDialog ref={this.sheet} useModal showCancelBtn />
        <ReasonBottomDialog ref={this.reason} useModal />
      </>
    );
  }
}

const renderLink = (text: string, onPress: () => void) => (
  <TouchableOpacity style={styles.action} accessibilityRole="button" onPress={onPress}>
    <Text style={[styles.value, styles.link]}>{text}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  // Reaches to the edge of the screen, so that it is easy to hit.
  action: {
    minWidth: 44,
    height: 55,
    marginRight: -15,
    paddingLeft: 12,
    paddingRight: 15,
    alignItems: 'flex-end',
    justifyContent: 'center',
  },
  links: {flexDirection: 'row', gap: 15},
  teamValue: {fontSize: 16, color: Colors.blue_1379FF},
  value: {fontSize: 14, color: Colors.black_262626},
  link: {color: Colors.blue_1379FF},
});
