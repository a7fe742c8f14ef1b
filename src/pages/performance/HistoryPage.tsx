/*
 * Lists past reports in a `DatedList`, which does the loading and the headings, while this screen
 * supplies the query and draws each row. Every row leads to the report's figures; one with a
 * submitted review leads to that as well.
 */
import {queryYejihuibaoHistoryList, type ReportHistoryItem} from '../../core/api/performance';
import {BasePage} from '../../core/BasePage';
import {NO_TIME, writeDate} from '../../core/texts/dates';
import {DatedList} from './DatedList';
import {REVIEW_COLOR, ReportRow, RowButton} from './ReportRow';
import {renderTianbaoStateView} from './SmallTag';

/** The reports of past days, with their reviews. */
export class HistoryPage extends BasePage {
  override pageTitle = '历史记录';

  /**
   * An arrow function, because `DatedList` calls it through its props and it still needs `this` to
   * open screens.
   */
  private renderItem = (report: ReportHistoryItem) => {
    const {type, report_id, review_id, review_submit, review_push_time} = report;
    // `review_submit` decides on both the text and the second button. If the time of publishing is
    // missing, `NO_TIME` takes its place.
    return (
      <ReportRow
        report={report}
        isTeam={type === 'T'}
        state={renderTianbaoStateView({report_submit: true})}
        review={
          review_submit
            ? `点评生成于：${review_push_time ? writeDate(new Date(review_push_time), 'MM.dd hh:mm') : NO_TIME}`
            : '未编辑点评'
        }
      >
        <RowButton text="查看数据" onPress={() => this.gotoPage('YejiDetaiPage', {isHistory: true, type, report_id})} />
        {review_submit ? (
          <RowButton
            text="查看点评"
            color={REVIEW_COLOR}
            onPress={() => this.push('YejiDianPingDetailPage', {data: {review_id, from: 'LSJL'}})}
          />
        ) : null}
      </ReportRow>
    );
  };

  override renderPage() {
    return <DatedList ask={queryYejihuibaoHistoryList} renderItem={this.renderItem} />;
  }
}
