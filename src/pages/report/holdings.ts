import {DeviceEventEmitter} from 'react-native';
import {ERROR_TYPE_SERVER} from '../../core/api/NetWorkUtils';
import {
  type ChicangItem,
  chicangItems,
  editAnalysisModuleProposal,
  editAnalysisReport,
  editZPHAnalysisModuleProposal,
  getModuleProposalData,
  getReportData,
  type ReportKind,
} from '../../core/api/reports';
import type {Answer} from '../../core/api/request';
import {askCovered} from '../../core/asking/askCovered';
import type {BasePage} from '../../core/BasePage';
import {ADD_CHICANG, ADD_CHICANG_XJZH, ADD_CHICANG_YYZH} from '../../core/EventNames';
import type {Id} from '../../core/ids';
import type {Navigate} from '../../core/navigation';
import {filterSignCode} from '../../core/products/ProductContrastData';
import {Toast} from '../../tessara/Toast';

// Which list of funds a screen works on. Screens hand it to each other as `type`.
/** What a diagnosis is about. */
export const INPUT_ZHENDUAN = 1;
/** What a proposal recommends. */
export const INPUT_JIANYISHU = 2;
/** What the client holds before the change that is proposed. */
export const INPUT_ZPHJIANYISHU = 3;
/** What the client should hold after it. */
export const INPUT_ZPHXJJIANYISHU = 4;

export type InputType =
  typeof INPUT_ZHENDUAN | typeof INPUT_JIANYISHU | typeof INPUT_ZPHJIANYISHU | typeof INPUT_ZPHXJJIANYISHU;

/** Under what name a screen is given a list. */
export type ListName = 'choosedData' | 'otherData' | 'chicangData' | 'xjData';

type ReportPage = Pick<BasePage<any, ReportHead & Record<ListName, ChicangItem[]>, any>, 'getParam'>;

type InputWay = {
  kind: ReportKind;
  /** The most funds that the list takes. */
  limit: number;
  /** Says that the list was saved, to every screen that shows it. See `HoldingsSaved`. */
  event: string;
  /** The screen that asks for the amounts. */
  inputPage: 'InputChicangInforPage' | 'FundInfoEditPage' | 'ZPHFundInfoEditPage' | 'ZPHXJFundInfoEditPage';
  /** Where a report has two lists: how that screen is given the other one. */
  otherList?: 'xjData' | 'chicangData';
};

export const inputWays: Record<InputType, InputWay> = {
  [INPUT_ZHENDUAN]: {kind: 'report', limit: 20, event: ADD_CHICANG, inputPage: 'InputChicangInforPage'},
  [INPUT_JIANYISHU]: {kind: 'proposal', limit: 6, event: ADD_CHICANG, inputPage: 'FundInfoEditPage'},
  [INPUT_ZPHJIANYISHU]: {
    kind: 'balance',
    limit: 6,
    event: ADD_CHICANG_YYZH,
    inputPage: 'ZPHFundInfoEditPage',
    otherList: 'xjData',
  },
  [INPUT_ZPHXJJIANYISHU]: {
    kind: 'balance',
    limit: 6,
    event: ADD_CHICANG_XJZH,
    inputPage: 'ZPHXJFundInfoEditPage',
    otherList: 'chicangData',
  },
};

/** Of a parameter: a diagnosis is what most screens are opened for. */
export const inputTypeOf = (value: unknown): InputType =>
  Object.hasOwn(inputWays, String(value)) ? (Number(value) as InputType) : INPUT_ZHENDUAN;

/** A list that a screen was opened with. */
export const fundsOf = (page: ReportPage, name: ListName) => chicangItems(page.getParam(name)) ?? [];

/** Some servers write a fund's code with its market. It is saved as it came. */
export const isSameFund = (one: string, other: string) => filterSignCode(one) === filterSignCode(other);

export const holds = (funds: readonly ChicangItem[], code: string) =>
  funds.some(({hold_product_code}) => isSameFund(hold_product_code, code));

/** What is saved together with every list, as the screens hand it to each other. */
export type ReportHead = {
  reportId: Id;
  reportName: string;
  /** 1 to 5; null while none is chosen. */
  riskLevelValue: number | null;
};

/**
 * Of a screen's parameters, which may come from outside. `lists` are those that it saves as well: without them it can't save the
 * report, which would lose its funds, and knows of none.
 */
export const headOf = (page: ReportPage, ...lists: ListName[]): ReportHead => ({
  reportId: lists.every((name) => chicangItems(page.getParam(name))) ? page.getParam('reportId', '') : '',
  reportName: page.getParam('reportName', ''),
  riskLevelValue: levelOf(page.getParam('riskLevelValue')),
});

/** The server has several ways to say that no level is chosen. */
export const levelOf = (value: unknown) => {
  const level = Number(value);
  return level >= 1 && level <= 5 ? level : null;
};

/** What the screens on the way to a report's funds hand on to each other. */
export type ListParams = ReportHead & {
  type: InputType;
  /** The funds of the list that is edited. */
  choosedData: ChicangItem[];
  /** The report's second list, where it has one. */
  otherData: ChicangItem[];
  /** Called when the list has changed. */
  callback: () => void;
};

export type ReportContent = ReportHead & {
  /** What a diagnosis is about, or what is recommended. */
  funds: ChicangItem[];
  /** What the client holds before a change. */
  origin: ChicangItem[];
};

const NO_REPORT = '报告不存在';

export const loadReport = async (kind: ReportKind, reportId: Id): Answer<ReportContent> => {
  const contentOf = (reportName: string, level: unknown, funds: ChicangItem[] = [], origin: ChicangItem[] = []) => ({
    reportId,
    reportName,
    riskLevelValue: levelOf(level),
    funds,
    origin,
  });
  if (kind === 'report') {
    const answer = await getReportData(reportId);
    if (!answer.isSucc) {
      return answer;
    }
    const {report_name, client_risk_rating, client_position} = answer.data;
    return {...answer, data: contentOf(report_name, client_risk_rating, client_position)};
  }
  const answer = await getModuleProposalData(reportId, 'index', kind);
  if (!answer.isSucc) {
    return answer;
  }
  const {index} = answer.data.proposal;
  return index
    ? {...answer, data: contentOf(index.report_name, index.risk_level, index.fund, index.origin_position)}
    : {isSucc: false, data: NO_REPORT, code: null, errorType: ERROR_TYPE_SERVER};
};

/** What the events of `inputWays` say. */
export type HoldingsSaved = {reportId: Id; choosedData: ChicangItem[]};

const send = (type: InputType, head: ReportHead, list: ChicangItem[], other: ChicangItem[]) => {
  const {reportId, reportName, riskLevelValue} = head;
  if (type === INPUT_ZHENDUAN) {
    return editAnalysisReport(reportName, riskLevelValue, list, reportId);
  }
  if (type === INPUT_JIANYISHU) {
    return editAnalysisModuleProposal(reportName, riskLevelValue, list, reportId, 'index');
  }
  const [recommended, origin] = type === INPUT_ZPHXJJIANYISHU ? [list, other] : [other, list];
  return editZPHAnalysisModuleProposal(reportName, riskLevelValue, recommended, origin, reportId, 'index');
};

/**
 * Saves a list and tells of it. For a screen that keeps others from being saved meanwhile; `saveHoldings` does that itself.
 * `other` is the report's second list, where it has one.
 */
export const sendHoldings = async (type: InputType, head: ReportHead, list: ChicangItem[], other: ChicangItem[]) => {
  const answer = await send(type, head, list, other);
  if (answer.isSucc) {
    const saved: HoldingsSaved = {reportId: head.reportId, choosedData: list};
    DeviceEventEmitter.emit(inputWays[type].event, saved);
  }
  return answer;
};

/** Saves a list from a screen. `other` is the report's second list, where it has one. See `askCovered`. */
export const saveHoldings = (
  page: BasePage<any, any, any>,
  type: InputType,
  head: ReportHead,
  list: ChicangItem[],
  other: ChicangItem[],
  saved?: () => void,
) => {
  if (!head.reportId) {
    Toast.show(NO_REPORT);
    return;
  }
  askCovered(
    page,
    () => sendHoldings(type, head, list, other),
    () => saved?.(),
  );
};

/** What is to be entered, and into which list. */
export type ToEnter = {
  /** The funds whose amounts are asked for. */
  choosedData: ChicangItem[];
  /** The others of the same list. */
  otherData: ChicangItem[];
  /** Where the fund stands in the list, when it is one that the list has already. */
  reportIndex?: number;
  /** Called when the list is saved. */
  callback?: () => void;
};

/** Asks for the amounts of some funds and saves the list with them. */
export const openInputPage = (
  open: Navigate,
  type: InputType,
  head: ReportHead,
  /** `other` is the report's second list, where it has one. */
  {other = [], ...funds}: ToEnter & {other?: ChicangItem[]},
) => {
  const {inputPage, otherList} = inputWays[type];
  open(inputPage, {...head, ...funds, ...(otherList && {[otherList]: other})});
};
