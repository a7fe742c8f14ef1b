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
import {askBlocking} from '../../core/asking/askBlocking';
import type {BasePage} from '../../core/BasePage';
import type {HoldingsSaved} from '../../core/EventNames';
import {ADD_CHICANG, ADD_CHICANG_XJZH, ADD_CHICANG_YYZH} from '../../core/EventNames';
import {type AppEvent, raiseEvent} from '../../core/events';
import type {Id} from '../../core/ids';
import type {Navigate} from '../../core/navigation';
import {filterSignCode} from '../../core/products/ProductContrastData';
import {Toast} from '../../tessara/Toast';
import {changing} from './lostChanges';

// Which list of funds a screen works on. Screens hand it to each other as `type`.
/** The funds that a diagnosis examines. */
export const INPUT_ZHENDUAN = 1;
/** The funds that a proposal recommends. */
export const INPUT_JIANYISHU = 2;
/** The funds that the client holds before a rebalance. */
export const INPUT_ZPHJIANYISHU = 3;
/** The funds that the client should hold after it. */
export const INPUT_ZPHXJJIANYISHU = 4;

export type InputType =
  typeof INPUT_ZHENDUAN | typeof INPUT_JIANYISHU | typeof INPUT_ZPHJIANYISHU | typeof INPUT_ZPHXJJIANYISHU;

/** The names of the parameters in which screens get lists of funds. */
export type ListName = 'choosedData' | 'otherData' | 'chicangData' | 'xjData';

type ReportPage = Pick<BasePage<any, ReportHead & Record<ListName, ChicangItem[]>, any>, 'getParam'>;

type InputWay = {
  kind: ReportKind;
  /** The most funds that the list takes. */
  limit: number;
  /** Tells other screens that the list was saved. */
  event: AppEvent<[HoldingsSaved]>;
  /** The screen that asks for the amounts. */
  inputPage: 'InputChicangInforPage' | 'FundInfoEditPage' | 'ZPHFundInfoEditPage' | 'ZPHXJFundInfoEditPage';
  /** Only for a report with two lists: the parameter in which `inputPage` gets the other list. */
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

/** Reads the parameter `type` of a screen. If it is missing or unknown, the screen works on a diagnosis. */
export const inputTypeOf = (value: unknown): InputType =>
  Object.hasOwn(inputWays, String(value)) ? (Number(value) as InputType) : INPUT_ZHENDUAN;

/** A list that a screen was opened with. */
export const fundsOf = (page: ReportPage, name: ListName) => chicangItems(page.getParam(name)) ?? [];

/** Some servers add the market to a fund's code, and codes are saved as they came. So the market doesn't count here. */
export const isSameFund = (one: string, other: string) => filterSignCode(one) === filterSignCode(other);

export const holds = (funds: readonly ChicangItem[], code: string) =>
  funds.some(({hold_product_code}) => isSameFund(hold_product_code, code));

/** What is saved together with every list. The screens pass it on to each other. */
export type ReportHead = {
  reportId: Id;
  reportName: string;
  /** 1 to 5; null while none is chosen. */
  riskLevelValue: number | null;
};

/**
 * Reads the report from a screen's parameters, which may come from outside. `lists` are the lists that the screen saves
 * together with it. If one is missing, the result has no `reportId`, and nothing can be saved: the report would lose its funds.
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

/** What the screens on the way from a report's editor to new funds pass on to each other. */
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
  /** The funds that a diagnosis examines, or those that are recommended. */
  funds: ChicangItem[];
  /** The funds that the client holds before a rebalance. */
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
 * Saves a list and tells the other screens. The caller must make sure that no second save begins before the answer;
 * `saveHoldings` does this by itself. `other` is the report's second list, if it has one.
 */
export const sendHoldings = async (type: InputType, head: ReportHead, list: ChicangItem[], other: ChicangItem[]) => {
  const {reportId} = head;
  const answer = await changing(reportId, 'funds', send(type, head, list, other));
  if (answer.isSucc) {
    raiseEvent(inputWays[type].event, {reportId, choosedData: list});
  }
  return answer;
};

/** Saves a list from a screen. `other` is the report's second list, where it has one. See `askBlocking`. */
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
  askBlocking(
    page,
    () => sendHoldings(type, head, list, other),
    () => saved?.(),
  );
};

/** The funds whose amounts are to be entered, and the list that they belong to. */
export type ToEnter = {
  /** The funds whose amounts are asked for. */
  choosedData: ChicangItem[];
  /** The others of the same list. */
  otherData: ChicangItem[];
  /** The place of the fund in the list, if the list has it already. */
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
