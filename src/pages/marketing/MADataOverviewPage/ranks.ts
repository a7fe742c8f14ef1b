import {
  type ClueInterval,
  type NewVisitors,
  queryNewVisitorRankListData,
  queryVisitorActivityRankListData,
  queryVisitorComprehensiveRankListData,
  type RankListParams,
  type VisitorRankRow,
} from '../../../core/api/marketing';
import type {Callback} from '../../../core/api/requestTypes';
import {ID_7_DAYS, ID_30_DAYS, ID_HUOYUEDU, ID_TODAY, ID_XINKE, ID_ZONGHE} from '../../../core/StatIds';
import {asWritten, GAIN, translateCutRMB, withDecimals} from '../../../core/texts/money';
import {formatVisitDuration} from '../../../core/texts/relativeTimes';

type Cell = {text: string; color?: string; note?: string};

export type Column = {
  title: string;
  /** The servers' name for the column. Without one, the list can't be sorted by this column. */
  sort?: RankListParams['sort'];
  cellOf: (row: VisitorRankRow) => Cell;
};

export type Rank = {
  title: string;
  eventId: string;
  columns: Column[];
  /**
   * Whether the columns are wider than the screen together. The user can move them sideways, and sort them in descending order
   * only.
   */
  isWide?: boolean;
  /** The parameters of the first request. */
  usual: RankListParams;
  query: (
    page: number,
    size: number,
    params: RankListParams,
    callback: Callback<VisitorRankRow[] | NewVisitors>,
  ) => void;
};

type Interval = {date: string; interval: ClueInterval; eventId: string};

const TODAY: Interval = {date: '今日', interval: 'TODAY', eventId: ID_TODAY};

export const INTERVALS = [
  TODAY,
  {date: '近7日', interval: 'NEARLY_7D', eventId: ID_7_DAYS},
  {date: '近30日', interval: 'NEARLY_30D', eventId: ID_30_DAYS},
] satisfies Interval[];

export const intervalOf = (interval?: ClueInterval) => INTERVALS.find((one) => one.interval === interval) ?? TODAY;

/** How much more or less active a visitor is than usual: red with a plus, or green with a minus. */
const changeOf = (change: number) => {
  if (Number.isNaN(change)) {
    return {text: ''};
  }
  const text = asWritten(change);
  return text.startsWith('-') ? {text, color: '#30AB3C'} : {text: `+${text}`, color: GAIN};
};

const duration: Column = {
  title: '访问时长',
  sort: 'DURATION',
  cellOf: (row) => ({text: formatVisitDuration(row.duration)}),
};

const totalClues = (title: string): Column => ({
  title,
  sort: 'TOTAL_CLUES',
  cellOf: (row) => ({text: translateCutRMB(row.total_clues)}),
});

/** Visitors who came for the first time in an interval. This is the only list that has one. */
export const NEW_VISITORS: Rank = {
  title: '新客排行',
  eventId: ID_XINKE,
  columns: [totalClues('累计线索数'), duration],
  usual: {interval: 'TODAY', sort: 'TOTAL_CLUES', order: 'DESC'},
  query: queryNewVisitorRankListData,
};

const ACTIVITY: Rank = {
  title: '活跃度异动',
  eventId: ID_HUOYUEDU,
  columns: [
    {
      title: '历史平均',
      cellOf: (row) => ({text: withDecimals(row.activation_average)}),
    },
    {
      title: '近7日活跃度',
      sort: 'ACTIVATION_NEARLY_7D',
      cellOf: (row) => ({...changeOf(row.activation_compare), note: asWritten(row.activation_nearly_7d)}),
    },
  ],
  usual: {sort: 'ACTIVATION_NEARLY_7D', order: 'DESC'},
  query: queryVisitorActivityRankListData,
};

export const COMPREHENSIVE: Rank = {
  title: '综合排行',
  eventId: ID_ZONGHE,
  columns: [
    {title: '今日线索', sort: 'TODAY_CLUES', cellOf: (row) => ({text: translateCutRMB(row.today_clues)})},
    totalClues('累计线索'),
    duration,
    {
      title: '7日活跃度',
      sort: 'ACTIVATION_NEARLY_7D',
      cellOf: (row) => ({text: asWritten(row.activation_nearly_7d)}),
    },
  ],
  isWide: true,
  usual: {sort: 'TODAY_CLUES', order: 'DESC'},
  query: queryVisitorComprehensiveRankListData,
};

export const RANKS = [NEW_VISITORS, ACTIVITY, COMPREHENSIVE];
