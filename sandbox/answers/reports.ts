/*
 * Creates, changes, lists and deletes the reports in `user.reports`, and answers which funds the
 * user has as favourites. `reportOf` returns the stored report or throws, and handlers change that
 * object in place. Reports that are created, copied or imported take their id from `nextId` and
 * enter through `add`. Editing, copying and generating renew `update_time`, by which the history
 * list is sorted.
 */
import type {
  CustomerRemark,
  DiagnosisReport,
  ModuleProposal,
  ReportRecord,
  SelfSelectionProduct,
} from '../../src/core/api/reports';
import type {Id} from '../../src/core/ids';
import {type Answers, NOT_FOUND, pageOf} from '../operations';
import type {Manager} from '../world/managers';
import {newReport, positionOf, type Report, titleFor} from '../world/reports';

/**
 * Stored ids are texts, so an id that comes as a number is converted before comparing.
 */
const reportOf = (user: Manager, id: unknown): Report => {
  const report = user.reports.find(({report_id}) => report_id === String(id));
  if (!report) {
    throw NOT_FOUND('报告');
  }
  return report;
};

/**
 * One more than the highest id, and at least 3100: no reports give "3100", while 3100 and 3105
 * give "3106". Call it before the new report is added.
 */
const nextId = ({reports}: Manager) => String(Math.max(3099, ...reports.map(({report_id}) => Number(report_id))) + 1);

/** Adds a report and answers its id. */
const add = (user: Manager, report: Report) => {
  user.reports.unshift(report);
  return report.report_id;
};

/** The parts of a report that the app saves. On the left is the app's name for each, on the right the field of `Report`. */
const FIELDS = {
  report_name: 'report_name',
  client_risk_rating: 'risk',
  client_position: 'position',
  origin_position: 'origin',
  module_config: 'modules',
  client: 'client',
  personal_card: 'card',
} satisfies Record<string, keyof Report>;

/**
 * The card built from the user's profile. It stands in for reports that have no card of their own.
 */
export const cardOf = ({profile}: Manager) => ({
  image_url: profile.avatar,
  personal_name: profile.real_name,
  qr_code: profile.qr_code_image,
  introduction: ['持证理财规划师，从业八年', '擅长家庭资产配置与养老规划'],
});

export const reports: Answers = {
  '/bank/asset/analysis_report/create': ({user, params}): Id =>
    add(user, {
      ...newReport(nextId(user), params.type, params.report_name),
      risk: params.client_risk_rating ?? null,
      position: params.client_position ?? [],
    }),
  '/bank/asset/analysis_report/edit': ({user, params}) => {
    const report = reportOf(user, params.report_id);
    // Only fields that were sent are changed. A null counts as sent and clears the field, while
    // undefined leaves it alone.
    const changes = Object.entries(FIELDS).filter(([name]) => params[name] !== undefined);
    // Translates the app's names into those of `Report`, so `client_risk_rating` ends up in
    // `risk`. The client's risk level is applied after this step, so it wins over a rating sent in
    // the same request.
    Object.assign(report, Object.fromEntries(changes.map(([name, field]) => [field, params[name]])), {
      update_time: Date.now(),
    });
    // A proposal has the risk level of its client.
    report.risk = params.client?.risk_index ?? report.risk;
  },
  '/bank/asset/analysis_report/report_copy': ({user, params}): Id => {
    // A deep copy, because the position and modules are nested. With a shallow one, both reports
    // would share them. The copy starts again with status 0, even if the first report was
    // generated.
    const copy = structuredClone(reportOf(user, params.report_id));
    return add(user, {...copy, report_id: nextId(user), report_status: 0, update_time: Date.now()});
  },
  '/bank/asset/analysis_report/generate': ({user, params}) => {
    Object.assign(reportOf(user, params.report_id), {report_status: 1, update_time: Date.now()});
  },
  '/bank/asset/analysis_report/get_report_details': ({
    user,
    params: {report_id, module},
  }): DiagnosisReport | {proposal: ModuleProposal} => {
    const {report_name, risk, position, origin, modules, client, card} = reportOf(user, report_id);
    // All parts are put together first, and `module` picks the one to answer. Without a `module`,
    // the answer is the short form for a diagnosis.
    const parts: ModuleProposal = {
      index: {report_name, risk_level: risk, fund: position, origin_position: origin},
      module: modules,
      client,
      personal_card: card ?? cardOf(user),
    };
    // The app asks for "card", but the part is called `personal_card` in the answer; other names
    // are the same on both sides.
    const name = (module === 'card' ? 'personal_card' : module) as keyof ModuleProposal | undefined;
    return name
      ? {proposal: {[name]: parts[name]}}
      : {report_name, client_risk_rating: risk, client_position: position};
  },
  '/bank/asset/analysis_report/get_history_list': ({user, params: {page, count, type}}): ReportRecord[] =>
    pageOf(
      user.reports.filter((report) => report.type === type).sort((one, other) => other.update_time - one.update_time),
      page,
      count,
    ).map(({report_id, report_name, report_status, update_time}) => ({
      report_id,
      report_name,
      report_status,
      update_time,
    })),
  '/bank/asset/analysis_report/delete': ({user, params: {report_ids, delete_all, type}}) => {
    // Only reports of the given type can go. `delete_all` spares the other types, and so does an
    // id in `report_ids` that belongs to one of them.
    user.reports = user.reports.filter(
      (report) => report.type !== type || !(delete_all || report_ids.includes(report.report_id)),
    );
  },
  '/bank/asset/analysis_report/query_remark': ({user, params}): CustomerRemark =>
    reportOf(user, params.report_id).remark,
  '/bank/asset/analysis_report/edit_remark': ({user, params}) => {
    reportOf(user, params.report_id).remark = params.report_remark;
  },
  '/bank/asset/analysis_report/import_client': ({user, params: {sex, client_name, portfolio_code}}): Id => {
    const client = user.clients.find(({portfolio}) => portfolio.code === portfolio_code);
    if (!client) {
      throw NOT_FOUND('客户持仓');
    }
    const report = newReport(nextId(user), 'report', titleFor(client_name, sex, 'report'));
    // The risk is null for a client without investment data. The position is taken from the
    // portfolio at the time of the import.
    return add(user, {
      ...report,
      risk: client.record.invest?.risk_index ?? null,
      position: positionOf(client.portfolio),
    });
  },

  '/bank/asset/self_selection/product/query': ({user, world}): SelfSelectionProduct[] => {
    // Either group of favourites may be missing. The answer follows the order of `world.funds`,
    // not the order in which favourites were added, and codes without a fund there are dropped.
    const codes = [...(user.favourites.other_fund ?? []), ...(user.favourites.monetary_fund ?? [])];
    return world.funds
      .filter(({code}) => codes.includes(code))
      .map(({code, name, kind}) => ({code, name, type: kind.name}));
  },
};
