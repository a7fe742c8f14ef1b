/*
 * Loads and shows lists of news, bulletins and manager changes for the chosen products and period.
 * The base class decides when to load: after each render it compares the filter's key with the
 * last one loaded, and starts the list anew if they differ and the list is in sight.
 * `CommonListView` then asks for pages through `request`, which calls the subclass's `ask`. A
 * subclass adds only its query and its row.
 */
import {Component, createRef, type ReactNode} from 'react';
import {YuqingNewsItem} from '../../../commonView/search/YuqingNewsItem';
import {
  type ManagerChangeRecord,
  queryFundManagerChange,
  queryInformationWarning,
  queryNegativeBulletin,
  type SentimentNewsRecord,
} from '../../../core/api/sentiment';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import type {SentimentSectionConfig} from '../../../core/products/sentimentConfigs';
import {ID_OPEN, ID_ZIXUN, PAGE_VENTARO_YUQING_JIJIN} from '../../../core/StatIds';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {Toast} from '../../../tessara/Toast';
import {FundManagerChangeItem} from './FundManagerChangeItem';
import {dateTypeOf, keyOf, type OpinionFilter} from './opinionQuery';

type Props = {
  config: SentimentSectionConfig;
  filter: OpinionFilter;
  /** The list loads only while it is in sight, and only if the filter has changed since it last loaded. */
  isInSight: boolean;
};

/** A list of news about products. */
abstract class OpinionList<Row> extends Component<Props> {
  protected pageSize = 20;
  private list = createRef<CommonListView<Row>>();
  /**
   * Undefined until the first load, so a list that is in sight when it mounts loads at once.
   */
  private loadedKey?: string;

  override componentDidMount() {
    this.follow();
  }

  override componentDidUpdate() {
    this.follow();
  }

  private follow() {
    const key = keyOf(this.props.filter);
    // If the filter goes from A to B while the list is hidden, nothing is loaded until it comes
    // into sight, and then only B. If it goes back to A before that, the old rows stay.
    if (this.props.isInSight && key !== this.loadedKey) {
      // Noted before the answer arrives. Otherwise, each render during the loading would start the
      // list again.
      this.loadedKey = key;
      this.list.current?.startAnew();
    }
  }

  /** The server's name for what the news are about. */
  protected get orgType() {
    const {type} = this.props.config;
    return type === 'fund' ? 'fundCompany' : type;
  }

  protected get codes() {
    // The codes 000310 and 000311 become "000310,000311". With no codes, the empty text becomes
    // `undefined`, so no codes are passed on.
    return this.props.filter.codes.join() || undefined;
  }

  protected abstract ask(page: number, size: number, answer: (isSucc: boolean, data: Row[] | string) => void): void;
  protected abstract renderRow(row: Row): ReactNode;

  /**
   * `ask` is looked up at each call, not here: the subclasses assign it as a field, which is set
   * only after the fields of this class.
   */
  private request: ListRequest<Row> = (page, size, done) =>
    this.ask(page, size, (isSucc, data) => {
      // `done` is called on failure too, with no rows, so that the list learns of it. Its result
      // decides whether the error is still worth a toast.
      if (done(isSucc, isSucc ? data : []) && !isSucc) {
        Toast.show(data as string);
      }
    });

  override render() {
    return (
      <CommonListView<Row>
        ref={this.list}
        request={this.request}
        pageStart={1}
        pageSize={this.pageSize}
        separatorHeight={8}
        separatorColor={Colors.gray_F5F5F7}
        emptyMsg="暂无内容"
        renderItem={({item}) => this.renderRow(item)}
      />
    );
  }
}

export class InformationWarningList extends OpinionList<SentimentNewsRecord> {
  protected ask: OpinionList<SentimentNewsRecord>['ask'] = (page, size, answer) => {
    const {isWarning, period} = this.props.filter;
    // Without the warning filter, no type is passed, so the query isn't narrowed to "NEG".
    const type = isWarning ? 'NEG' : undefined;
    queryInformationWarning(size, page, this.orgType, type, dateTypeOf(period), this.codes, answer);
  };

  protected renderRow(news: SentimentNewsRecord) {
    return (
      <YuqingNewsItem
        data={news}
        config={this.props.config}
        isWarning
        clickItem={() => postEvent(ID_ZIXUN, PAGE_VENTARO_YUQING_JIJIN)}
        clickMore={() => postEvent(ID_OPEN, PAGE_VENTARO_YUQING_JIJIN)}
      />
    );
  }
}

export class NegativeBulletinList extends OpinionList<SentimentNewsRecord> {
  /**
   * Replaces the 20 of the base class. `render` reads it after construction, so the list gets 10.
   */
  protected override pageSize = 10;

  protected ask: OpinionList<SentimentNewsRecord>['ask'] = (page, size, answer) => {
    const period = dateTypeOf(this.props.filter.period, true);
    // "NEG" is fixed here: unlike the list above, this one ignores the filter's `isWarning`.
    queryNegativeBulletin(size, page, this.orgType, 'NEG', period, this.codes, answer);
  };

  protected renderRow(bulletin: SentimentNewsRecord) {
    return <YuqingNewsItem data={bulletin} config={this.props.config} isWarning={false} />;
  }
}

export class FundManagerChangeList extends OpinionList<ManagerChangeRecord> {
  /**
   * Passes "fundCompany" whatever the section's type is, where the other lists use `orgType`.
   */
  protected ask: OpinionList<ManagerChangeRecord>['ask'] = (page, size, answer) =>
    queryFundManagerChange(size, page, 'fundCompany', dateTypeOf(this.props.filter.period), this.codes, answer);

  protected renderRow(change: ManagerChangeRecord) {
    return <FundManagerChangeItem manager={change} config={this.props.config} />;
  }
}
