import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {queryYejihuibaoList, type ReportTask} from '../../../core/api/performance';
import {Colors} from '../../../core/Colors';
import {isLogin} from '../../../core/GlobalData';
import {hearNewDay} from '../../../core/hearNewDay';
import {isSameId} from '../../../core/ids';
import {PageView} from '../../../core/PageView';
import {NO_TIME, writeDate} from '../../../core/texts/dates';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {PopupView} from '../../../tessara/PopupView';
import type {RowInfo} from '../../../tessara/RowList';
import {DateHeader} from '../DatedList';
import {REVIEW_COLOR, ReportRow, RowButton} from '../ReportRow';
import {renderTianbaoStateView} from '../SmallTag';

const REPORT_PAGES = {P: 'YejiTianbaoPage', T: 'YejiTianbaoAdminPage', V: 'YejiViewSuperAdminPage'} as const;

const REPORT_KEYS = ['staff_id', 'dept_id', 'plan_id', 'date'] as const;

/** The reports that are due now, with what the user can do about each. */
export class YejiReportListContent extends PageView {
  override isPage = false;

  private list = createRef<CommonListView<ReportTask>>();
  private banner = createRef<PopupView>();

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(hearNewDay(() => this.list.current?.startAnew(true)));
  }

  /**
   * A push message may have opened a report, or a second list like this one, and the user may have changed something there. If a
   * screen that was opened from here has changed something, the list is loading already.
   */
  override onResume(isInit: boolean) {
    if (!isInit && isLogin() && !this.list.current?.isRunning) {
      this.list.current?.refresh(true);
    }
  }

  private request: ListRequest<ReportTask> = (_page, _size, done, held, isQuiet) =>
    queryYejihuibaoList((isSucc, tasks) => {
      // All tasks are of one day. If none come, the list keeps the ones that it has.
      const sections = isSucc && tasks[0] ? [{title: tasks[0].date, data: tasks}] : held;
      if (done(isSucc, sections, isSucc ? tasks.length : 0) && !isQuiet) {
        this.banner.current?.tellLoaded(isSucc);
      }
    });

  private openReport(task: ReportTask) {
    const pageName = REPORT_PAGES[task.type];
    if (pageName) {
      // The report's screen has just shown a message, so the list loads without one (`isQuiet`).
      const callback = () => this.list.current?.refresh(true);
      this.push(pageName, {data: {...task}, callback, callBackData: this.follow(task)});
    }
  }

  private openReview(task: ReportTask) {
    const callback = () => this.list.current?.refresh();
    this.push('AddCommentsPage', {deptData: {...task}, callback, callBackData: this.follow(task)});
  }

  /**
   * Returns a function that changes the row of a task at once. The user may open its report or review again before the list has
   * been loaded again.
   */
  private follow = (task: ReportTask) => (change: Partial<ReportTask>) => {
    // The list may have been loaded since, and have new rows for the same reports.
    const rows = this.list.current?.getSections().flatMap(({data}) => data) ?? [];
    const row = rows.find((one) => REPORT_KEYS.every((key) => isSameId(one[key], task[key])));
    if (row) {
      Object.assign(row, change);
      this.list.current?.updateView();
    }
  };

  override render() {
    return (
      <View style={styles.page}>
        <CommonListView<ReportTask>
          ref={this.list}
          initRefresh
          request={this.request}
          pageStart={1}
          enableLoadMore={false}
          useSectionList
          stickySectionHeadersEnabled
          separatorHeight={0}
          renderSectionHeader={({section}) => <DateHeader date={section.title} />}
          renderItem={this.renderItem}
        />
        <PopupView ref={this.banner} />
      </View>
    );
  }

  private renderItem = ({item: task, index, section}: RowInfo<ReportTask>) => {
    const levelBefore = section.data[index - 1]?.report_level;
    return (
      <>
        {levelBefore && levelBefore !== task.report_level ? <View style={styles.band} /> : null}
        <ReportRow
          report={task}
          isTeam={task.staff_id === 0}
          state={renderTianbaoStateView(task)}
          review={task.review_enable ? reviewState(task) : undefined}
        >
          {this.renderTianbaoBtn(task)}
          {task.review_enable ? this.renderDianpingBtn(task) : null}
        </ReportRow>
      </>
    );
  };

  private renderTianbaoBtn(task: ReportTask) {
    const isViewed = task.type === 'V';
    if (!isViewed && !task.report_enable) {
      return null;
    }
    const isChanged = !isViewed && task.report_submit;
    return (
      <RowButton
        text={isViewed ? '查看汇报' : isChanged ? '修改填报' : '填报'}
        isFilled={!isChanged}
        onPress={() => this.openReport(task)}
      />
    );
  }

  private renderDianpingBtn(task: ReportTask) {
    const isWritten = Boolean(task.review_submit || task.review_push_time || task.review_store_time);
    return (
      <RowButton
        text={isWritten ? '修改点评' : '点评'}
        color={REVIEW_COLOR}
        isFilled={!isWritten}
        onPress={() => this.openReview(task)}
      />
    );
  }
}

const reviewState = ({review_submit, review_push_time, review_store_time}: ReportTask) => {
  const at = (time?: number | null) => (time ? writeDate(new Date(time), 'MM.dd hh:mm') : NO_TIME);
  if (review_submit || review_push_time) {
    return `点评生成于：${at(review_push_time)}`;
  }
  return review_store_time ? `点评保存于：${at(review_store_time)}` : '未点评';
};

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  band: {height: 10, backgroundColor: Colors.gray_F5F5F7},
});
