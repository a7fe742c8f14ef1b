/*
 * Makes the reports that a manager prepares for clients: diagnoses, proposals and rebalancing
 * proposals. `newReport` gives the empty form with its modules, and `createReports` fills such
 * forms from the clients' portfolios and risk profiles for the start of the sandbox. Amounts are
 * written as texts with two decimals.
 */
import type {InvestProfile} from '../../src/core/api/clients';
import type {
  ChicangItem,
  CustomerRemark,
  PersonalCard,
  ProposalModule,
  ReportKind,
  ReportRecord,
} from '../../src/core/api/reports';
import type {Client} from './clients';
import {holdingFigures, type Portfolio} from './portfolios';
import {createRandom} from './random';

/** A diagnosis or proposal for a client, with all that was entered for it. */
export type Report = ReportRecord & {
  type: ReportKind;
  /**
   * Null until a risk level is set.
   */
  risk: number | null;
  /** What the client holds (a diagnosis) or should hold. */
  position: ChicangItem[];
  /** What the client holds before the change that is proposed. */
  origin: ChicangItem[];
  modules: ProposalModule[];
  client: InvestProfile;
  card?: PersonalCard;
  remark: CustomerRemark;
};

/**
 * Parts are separated by spaces; an empty text means that the module has none. Names starting with
 * 附录 become appendices.
 */
const MODULES: [name: string, parts: string][] = [
  ['市场回顾与展望', '宏观经济 股票市场 债券市场'],
  ['客户需求分析', '风险测评 投资目标'],
  ['配置建议', '大类资产 基金明细'],
  ['组合业绩回测', '收益走势 回撤分析'],
  ['附录一 基金详情', '基金经理 历史业绩'],
  ['附录二 风险提示', ''],
];

/**
 * Makes new objects at each call, so that changing `open` in one report doesn't touch the others.
 */
const createModules = (): ProposalModule[] =>
  MODULES.map(([name, parts], i) => ({
    key: `module_${i + 1}`,
    name,
    open: true,
    type: name.startsWith('附录') ? 'appendix' : 'body',
    sub_module: parts
      .split(' ')
      .filter(Boolean)
      .map((part) => ({name: part, open: true})),
  }));

/** What a portfolio holds, as reports write it. */
export const positionOf = ({holdings}: Portfolio): ChicangItem[] =>
  holdings
    .filter(({soldBack}) => soldBack === undefined)
    .map((holding) => {
      const {value, profit} = holdingFigures(holding);
      return {
        hold_product_code: holding.fund.code,
        hold_product_name: holding.fund.name,
        holding_value: value.toFixed(2),
        holding_profit_loss: profit.toFixed(2),
      };
    });

export const newReport = (report_id: string, type: ReportKind, report_name: string): Report => ({
  report_id,
  type,
  report_name,
  report_status: 0,
  update_time: Date.now(),
  risk: null,
  position: [],
  origin: [],
  modules: createModules(),
  client: {},
  remark: {},
});

/**
 * The order of the keys is also the order in which `createReports` takes turns with the kinds.
 */
const TITLES: Record<ReportKind, string> = {report: '基金诊断报告', proposal: '资产建议书', balance: '再平衡建议书'};

/**
 * Cuts the name to six characters and leaves out the form of address if the sex is unknown. 王, F
 * and report give 王女士的基金诊断报告.
 */
export const titleFor = (name: string, sex: string | undefined, type: ReportKind) =>
  `${name.slice(0, 6)}${sex === 'F' ? '女士' : sex === 'M' ? '先生' : ''}的${TITLES[type]}`;

/** What the manager has prepared for clients, the latest first. */
export const createReports = (clients: readonly Client[]): Report[] => {
  const random = createRandom('reports');
  const kinds = Object.keys(TITLES) as ReportKind[];
  // Nobody is drawn twice, and with fewer than 32 clients there are fewer reports.
  return random.some(clients, 32).map((client, i) => {
    const type = kinds[i % kinds.length] as ReportKind;
    const {client_name, sex, invest = {}} = client.record;
    // At most six holdings, without those that were sold.
    const held = positionOf(client.portfolio).slice(0, 6);
    // What follows the spread replaces the empty values. Every fourth report, from the first on,
    // keeps status 0. Each is 31 hours older than the one before, starting five minutes ago. Only
    // diagnoses keep the profit in `position`, and only rebalancing fills `origin`.
    return {
      ...newReport(String(3100 + i), type, titleFor(client_name.slice(0, 1), sex, type)),
      report_status: i % 4 ? 1 : 0,
      update_time: Date.now() - i * 31 * 3600 * 1000 - 5 * 60000,
      risk: invest.risk_index ?? 3,
      client: invest,
      position: held.map(({holding_profit_loss, ...item}) => ({
        ...item,
        ...(type === 'report' && {holding_profit_loss}),
      })),
      origin: type === 'balance' ? held.map(({holding_profit_loss, ...item}) => ({...item, date: '2025-06-18'})) : [],
    };
  });
};
