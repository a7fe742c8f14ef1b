import type {Id} from '../ids';
import {type InvestProfile, investProfile} from './clients';
import {post} from './request';
import type {Callback} from './requestTypes';
import {
  anything,
  flag,
  id,
  list,
  mapOf,
  maybe,
  moment,
  needed,
  number,
  type Of,
  orNull,
  record,
  recordOrNothing,
  text,
} from './shapes';

/** A diagnosis of what a client holds, a proposal what to buy, or one what to change. */
export type ReportKind = 'report' | 'proposal' | 'balance';

/** One fund of a report. Amounts are texts in yuan, empty while not entered. */
const chicangItem = record({
  hold_product_code: text,
  hold_product_name: text,
  holding_value: text,
  /** Only in a diagnosis. */
  holding_profit_loss: maybe(text),
  /** When it was bought, "yyyy-MM-dd"; only in what a client holds before a change. */
  date: maybe(text),
});
export type ChicangItem = Of<typeof chicangItem>;
export const chicangItems = list(chicangItem);

/** Answers the new report's id. */
export const createAnalysisReport = (
  report_name: string,
  type: ReportKind,
  client_risk_rating: number | null,
  client_position: ChicangItem[] | null,
  callback?: Callback<Id>,
) =>
  post(
    '/bank/asset/analysis_report/create',
    {
      report_name,
      type,
      client_risk_rating: client_risk_rating ?? undefined,
      client_position: client_position ?? undefined,
    },
    id,
    callback,
  );

export const editAnalysisReport = (
  report_name: string,
  client_risk_rating: number | null,
  client_position: ChicangItem[] | null,
  report_id: Id,
  callback?: Callback,
) =>
  post(
    '/bank/asset/analysis_report/edit',
    {
      report_name,
      report_id,
      type: 'report',
      client_risk_rating: client_risk_rating ?? undefined,
      client_position: client_position ?? undefined,
    },
    anything,
    callback,
  );

export const editAnalysisModuleProposal = (
  report_name: string,
  client_risk_rating: number | null,
  client_position: ChicangItem[],
  report_id: Id,
  module: 'index',
  callback?: Callback,
) =>
  post(
    '/bank/asset/analysis_report/edit',
    {report_name, client_risk_rating, client_position, report_id, module, type: 'proposal'},
    anything,
    callback,
  );

/** `origin_position` is what the client holds now, `client_position` what is recommended instead. */
export const editZPHAnalysisModuleProposal = (
  report_name: string,
  client_risk_rating: number | null,
  client_position: ChicangItem[],
  origin_position: ChicangItem[],
  report_id: Id,
  module: 'index',
  callback?: Callback,
) =>
  post(
    '/bank/asset/analysis_report/edit',
    {report_name, client_risk_rating, client_position, origin_position, report_id, module, type: 'balance'},
    anything,
    callback,
  );

const proposalIndex = record({
  report_name: text,
  /** From 1; none or -1 while not chosen. */
  risk_level: maybe(orNull(number)),
  /** What is recommended. */
  fund: maybe(chicangItems),
  /** What the client holds now. */
  origin_position: maybe(chicangItems),
});

/** A chapter of the document. */
const proposalModule = record({
  key: text,
  name: text,
  /** Whether the document has it. */
  open: flag,
  /** "appendix", or one of the body. */
  type: text,
  sub_module: list(record({name: text, open: flag})),
});
export type ProposalModule = Of<typeof proposalModule>;
export const proposalModules = list(proposalModule);

export const personalCard = record({
  image_url: text,
  personal_name: text,
  qr_code: text,
  introduction: maybe(list(text)),
});
export type PersonalCard = Of<typeof personalCard>;

/** The parts of a proposal that are read and saved one by one, by the names under which they are asked for. */
export type ProposalSettings = {
  module: ProposalModule[];
  client: InvestProfile;
  card: PersonalCard;
};

const SETTINGS_FIELDS: Record<keyof ProposalSettings, string> = {
  module: 'module_config',
  client: 'client',
  card: 'personal_card',
};

export const editAnalysisModuleSetProposal = <Module extends keyof ProposalSettings>(
  report_id: Id,
  module: Module,
  type: ReportKind,
  value: ProposalSettings[Module],
  callback?: Callback,
) =>
  post(
    '/bank/asset/analysis_report/edit',
    {report_id, module, type, [SETTINGS_FIELDS[module]]: value},
    anything,
    callback,
  );

export const editAnalysisClientInfo = (type: ReportKind, report_id: Id, client: InvestProfile, callback?: Callback) =>
  post('/bank/asset/analysis_report/edit', {type, report_id, client, module: 'client'}, anything, callback);

/** Answers the copy's id. */
export const editCopyAnalysisReport = (report_id: Id, callback?: Callback<Id>) =>
  post('/bank/asset/analysis_report/report_copy', {report_id}, id, callback);

/** Has the server write the document. */
export const generateAnalysisReport = (report_id: Id, type: ReportKind, callback?: Callback) =>
  post('/bank/asset/analysis_report/generate', {report_id, type}, anything, callback);

/** Only the part that was asked for is there, and a new proposal may not have that yet. */
const moduleProposal = recordOrNothing({
  index: maybe(proposalIndex),
  module: maybe(proposalModules),
  client: maybe(investProfile),
  personal_card: maybe(personalCard),
});
export type ModuleProposal = Of<typeof moduleProposal>;

export const getModuleProposalData = (
  report_id: Id,
  module: 'index' | keyof ProposalSettings,
  type: ReportKind,
  callback?: Callback<{proposal: ModuleProposal}>,
) =>
  post(
    '/bank/asset/analysis_report/get_report_details',
    {report_id, module, type},
    record({proposal: moduleProposal}),
    callback,
  );

const diagnosisReport = record({
  report_name: text,
  /** 1 to 5. */
  client_risk_rating: maybe(orNull(number)),
  client_position: maybe(chicangItems),
});
export type DiagnosisReport = Of<typeof diagnosisReport>;

export const getReportData = (report_id: Id, callback?: Callback<DiagnosisReport>) =>
  post('/bank/asset/analysis_report/get_report_details', {report_id}, diagnosisReport, callback);

const reportRecord = record({
  report_id: id,
  report_name: text,
  /** 0 until the document is written. */
  report_status: number,
  update_time: moment,
});
export type ReportRecord = Of<typeof reportRecord>;

export const getAnalysisReportHistoryList = (
  page: number,
  count: number,
  type: ReportKind,
  callback?: Callback<ReportRecord[]>,
) => post('/bank/asset/analysis_report/get_history_list', {page, count, type}, list(reportRecord), callback);

export const deleteAnalysisReport = (report_ids: Id[], delete_all: boolean, type: ReportKind, callback?: Callback) =>
  post('/bank/asset/analysis_report/delete', {report_ids, delete_all, type}, anything, callback);

/** What was talked about with the client: the answer to each question by its key. */
export const customerRemark = mapOf(text);
export type CustomerRemark = Of<typeof customerRemark>;

/** Null means that none was written yet. */
export const getCustomerRemark = (report_id: Id, callback?: Callback<CustomerRemark | null>) =>
  post('/bank/asset/analysis_report/query_remark', {report_id}, needed(orNull(customerRemark)), callback);

export const editCustomerRemark = (report_id: Id, report_remark: CustomerRemark, callback?: Callback) =>
  post('/bank/asset/analysis_report/edit_remark', {report_id, report_remark}, anything, callback);

/** Makes a diagnosis of what a client holds; answers its id. */
export const importClientData = (sex: string, client_name: string, portfolio_code: string, callback?: Callback<Id>) =>
  post('/bank/asset/analysis_report/import_client', {sex, client_name, portfolio_code}, id, callback);

const selfSelectionProduct = record({
  code: text,
  name: text,
  /** Such as "货币市场型基金". */
  type: text,
});
export type SelfSelectionProduct = Of<typeof selfSelectionProduct>;

/** The user's favourites, to choose from for a proposal. */
export const querySelfSelectionProduct = (type: string, callback?: Callback<SelfSelectionProduct[]>) =>
  post('/bank/asset/self_selection/product/query', {type}, list(selfSelectionProduct), callback);
