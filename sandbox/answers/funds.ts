/*
 * Answers the requests for public funds, newly issued funds, themes, the diagnosis ranking and
 * figures of the whole market. The lists share one path: filter the world's products, sort them by
 * a number, cut out a page and only then build rows, except that themes and their funds get their
 * figures first, because they are sorted by them. Market curves are drawn from seeded generators,
 * while market shares are summed up from the world's products. Nothing here changes the world or a
 * user.
 */
import type {DiagnosisFund, NewIssueFund, PublicFund, ThemeFund, ThemeRecord} from '../../src/core/api/products';
import {parseDate} from '../../src/core/texts/dates';
import {type Answers, allows, pageFrom0, pageOf, sorted} from '../operations';
import {dayFromToday, shortDay} from '../world/calendar';
import type {World} from '../world/createWorld';
import {ageOf, type Fund, findFund, isMoneyFund, moneyYield} from '../world/funds';
import {gainOver, type Period} from '../world/market';
import {matches} from '../world/productKinds';
import {createRandom} from '../world/random';
import {inDays} from './products';

/**
 * Looks up the period by a single character; any other name, or none, means the year to date.
 */
const fundPeriod = ({periods}: World, name: string): Period =>
  ({日: periods.day, 周: periods.week, 月: periods.month, 季: periods.quarter, 年: periods.year})[name] ??
  periods.thisYear;

/** The funds that did better than two thirds of their kind over a period. */
const bestThird = (funds: readonly Fund[], period: Period) => {
  // Rounds up, so a group that isn't empty has at least one best fund: 10 funds give 4, and 1
  // gives 1.
  const ranked = sorted(funds, false, (fund) => gainOver(fund.prices, period));
  return new Set(ranked.slice(0, Math.ceil(ranked.length / 3)));
};

/**
 * The caller works out the gain, since its meaning depends on the cycle asked for. For a money
 * fund the price column holds the yield per ten thousand.
 */
const publicFundRow = (fund: Fund, {days}: World, gain: number | undefined): PublicFund => ({
  基金代码: fund.code,
  基金简称: fund.name,
  申购状态: fund.trade <= 2 ? '售' : '停',
  最新净值日期: shortDay(days.at(-1) ?? ''),
  单位净值: isMoneyFund(fund) ? moneyYield(fund).perTenThousand.toFixed(4) : fund.prices.at(-1)?.toFixed(4),
  区间涨跌幅: gain === undefined ? '--' : `${gain.toFixed(2)}%`,
});

/** The kinds of the new funds' filter, by code. */
const INVESTMENT_TYPES: Record<string, string> = {
  GP: '股票型',
  HH: '混合型',
  ZQ: '债券型',
  HB: '货币型',
  FOF: 'FOF',
  OTHER: '其他型',
};

/**
 * FOF is recognised by the code of the kind, before the tab is looked at.
 */
const investmentType = ({kind}: World['newFunds'][number]) => {
  if (kind.code === 'FOF') {
    return 'FOF';
  }
  // Index funds are filed under stock funds, as the filter has no entry for them: 指数型 becomes 股票型
  // and so GP. A label without a code falls back to OTHER.
  const label = kind.tab === '指数型' ? '股票型' : kind.tab;
  return Object.keys(INVESTMENT_TYPES).find((code) => INVESTMENT_TYPES[code] === label) ?? 'OTHER';
};

/**
 * The order must match themePeriods: names and figures are paired by position, and interval_type
 * is an index into the same order, with 2 for the month.
 */
const THEME_PERIODS = ['today', 'last1_week', 'last1_month', 'last3_month', 'last1_year'] as const;

const themePeriods = ({periods}: World) => [periods.day, periods.week, periods.month, periods.quarter, periods.year];

/** How a theme did, computed from the funds that follow it. */
const themeRecord = (theme: World['themes'][number], world: World, interval: number): ThemeRecord => {
  // A fund must belong to the theme and also carry its name; others of the theme are left out of
  // the average.
  const funds = world.funds.filter((fund) => fund.theme === theme && fund.name.includes(theme.name));
  const changes = themePeriods(world).map((period) => {
    // Funds without a gain for the period are left out, not counted as 0: gains of 1.2, undefined
    // and 2 average 1.6. If none is left, dividing by 1 gives 0 instead of NaN.
    const gains = funds.map((fund) => gainOver(fund.prices, period)).filter((gain) => gain !== undefined);
    return Number((gains.reduce((sum, gain) => sum + gain, 0) / (gains.length || 1)).toFixed(2));
  });
  const random = createRandom(theme.code);
  // The inflow follows the change with some noise, so the two mostly point the same way: a change
  // of 1 and a draw of 0.5 give 55,500,000.
  const inflows = changes.map((change) => Math.round((change + random.normal()) * 3.7e7));
  const byPeriod = (figures: number[]) => Object.fromEntries(THEME_PERIODS.map((name, i) => [name, figures[i]]));
  return {
    theme_code: theme.code,
    theme_name: theme.name,
    range: changes[interval],
    capital_inflow: inflows[interval],
    theme_change: byPeriod(changes),
    capital_inflows: byPeriod(inflows),
  };
};

/** The ranking's tabs; whatever is none of the three is "other". */
const diagnosisType = ({kind}: Fund) =>
  ({股票型: 'stock', 指数型: 'stock', 债券型: 'bond', 混合型: 'mix'})[kind.tab] ?? 'other';

const canBeDiagnosed = (fund: Fund) => !isMoneyFund(fund) && ageOf(fund) > 0.5;

/**
 * The profit is measured from a starting price of 1, so a price of 1.2345 gives 23.45.
 */
const diagnosisRow = ({code, name, prices}: Fund): DiagnosisFund => ({
  fund_code: code,
  fund_name: name,
  profit: (((prices.at(-1) ?? 1) - 1) * 100).toFixed(2),
});

/** What part of the whole each name has, in percent, the largest first. */
const shares = (weights: [name: string, weight: number][]) => {
  // Equal names are added up, so a list with a weight of 1 per product gives shares by count.
  // Weights of 1 for A, 1 for B and 2 for A again give A 75 and B 25.
  const total = weights.reduce((sum, [, weight]) => sum + weight, 0);
  const byName = new Map<string, number>();
  for (const [name, weight] of weights) {
    byName.set(name, (byName.get(name) ?? 0) + weight);
  }
  // The order survives because objects keep text keys as inserted; names that look like whole
  // numbers would move to the front.
  return Object.fromEntries(
    [...byName]
      .sort(([, a], [, b]) => b - a)
      .map(([name, weight]) => [name, Number(((weight / total) * 100).toFixed(2))]),
  );
};

/**
 * The rates at which the curves of get_rate start, by bank type; a type not listed starts at 3.
 */
const BANK_YIELDS: Record<string, number> = {QSC: 3.1, CSH: 3.4, GYYH: 2.8, GFZYH: 3.2, NSH: 3.3, WZYH: 3.6};

export const funds: Answers = {
  '/bank/products/publicfund/query_publicfund': ({params, world}): PublicFund[] => {
    const {filter, sort} = params;
    const {基金周期: cycle, 基金类型: type, 基金排行: rank, 基金公司: company} = filter;
    const isMoney = type === '货币型';
    // 全部 leaves out money funds, whose yields can't be ranked alongside prices; they are reached
    // by their own type.
    const ofType = world.funds.filter((fund) => (type === '全部' ? !isMoneyFund(fund) : fund.kind.tab === type));
    // Ranked within the type before the company filter, so a company's funds must be among the
    // best of all companies. The first character of the rank names its period.
    const best = rank ? bestThird(ofType, fundPeriod(world, rank.charAt(0))) : undefined;
    const found = ofType.filter(
      (fund) => (best?.has(fund) ?? true) && allows(company?.split(','), (name) => name === fund.company.name),
    );
    // Used both for sorting and for the rows, so that the order agrees with the column shown. The
    // cycle 年化 asks for the seven-day yield instead of a gain in price.
    const gain = (fund: Fund) =>
      cycle === '年化' ? moneyYield(fund).sevenDays : gainOver(fund.prices, fundPeriod(world, cycle));
    const value = (fund: Fund) => (isMoney ? moneyYield(fund).perTenThousand : fund.prices.at(-1));
    const rows = sorted(found, sort.order === 'ASC', sort.sort_name === '净值' ? value : gain);
    return pageFrom0(rows, params).map((fund) => publicFundRow(fund, world, gain(fund)));
  },

  '/bank/products/new_publish_funds/get_new_publish_fund': ({
    params,
    world,
  }): {version: string; fund: NewIssueFund[]} => {
    const {fund_status, investment_type, company, order, page, count, query} = params;
    const today = dayFromToday(0);
    // 1 means the sale has yet to start, 2 that it has started. Days are compared as text, which
    // needs both to be written year first.
    const status = ({start}: World['newFunds'][number]) => (start > today ? 1 : 2);
    // A fund must pass all four conditions. An empty fund_status lets both states through, and
    // NOTHING among the types switches that filter off.
    const found = world.newFunds.filter(
      (fund) =>
        (!fund_status || fund_status === status(fund)) &&
        (investment_type.includes('NOTHING') || investment_type.includes(investmentType(fund))) &&
        allows(company, (name) => name === fund.issuer) &&
        matches(query)(fund),
    );
    const time = (day: string) => parseDate(day).getTime();
    // An order of -1 keeps the world's order, 0 puts the earliest start first, and other values
    // the latest.
    const rows = order === -1 ? found : sorted(found, order === 0, ({start}) => time(start));
    return {
      version: '1',
      fund: pageOf(rows, page, count).map((fund) => ({
        fund_code: fund.code,
        fund_name: fund.name,
        fund_status: status(fund),
        investment_type: INVESTMENT_TYPES[investmentType(fund)],
        start_time: time(fund.start),
        end_time: time(fund.end),
      })),
    };
  },

  '/bank/products/themefund/query_theme_list': ({params, world}): {version: string; themes: ThemeRecord[]} => {
    const {page, count, order, sort, interval_type, query = ''} = params;
    const records = world.themes
      .filter(({name}) => name.includes(query))
      .map((theme) => themeRecord(theme, world, interval_type));
    const rows = sorted(records, order === 0, ({range, capital_inflow}) =>
      sort === 'capital' ? capital_inflow : range,
    );
    return {version: '1', themes: pageOf(rows, page, count)};
  },

  '/bank/products/themefund/query_theme_fund': ({params, world}): {version: string; theme_funds: ThemeFund[]} => {
    const {theme_code, page, count, order, sort, interval_type} = params;
    // An index outside the five periods falls back to the week.
    const period = themePeriods(world)[interval_type] ?? world.periods.week;
    const funds = world.funds
      .filter(
        ({theme, kind}) =>
          theme.code === theme_code && (kind.tab === '股票型' || kind.tab === '指数型' || kind.tab === '混合型'),
      )
      .map((fund) => {
        // Funds named after the theme get a share from 60 to 90, others from 8 to 38: a draw of 12
        // becomes 72 or 20. Seeding with the code keeps a fund's share the same across pages and
        // requests.
        const share = createRandom(fund.code).between(0, 30) + (fund.name.includes(fund.theme.name) ? 60 : 8);
        const gain = gainOver(fund.prices, period);
        return {
          fund_code: fund.code,
          fund_name: fund.name,
          fund_ratio: Number(share.toFixed(2)),
          yield: gain === undefined ? undefined : Number(gain.toFixed(2)),
        };
      });
    const rows = sorted(funds, order === 0, (fund) => (sort === 'yield' ? fund.yield : fund.fund_ratio));
    return {version: '1', theme_funds: pageOf(rows, page, count)};
  },

  '/bank/productmgr/fund/basic': ({params, world}): {fund_code: string; start_date: string}[] =>
    [params.fund_code].flat().flatMap((fund_code: string) => {
      // The request may hold one code or a list, which flat turns into the same form. Unknown
      // codes are dropped, so the result can be shorter than the request.
      const fund = findFund(world.funds, fund_code);
      return fund ? [{fund_code, start_date: fund.founded}] : [];
    }),

  '/bank/productmgr/diagnosis/fund_homepage/query_ranking': ({params, world}): {data_list: DiagnosisFund[]} => {
    const {type, sort, page, size} = params;
    const found = world.funds.filter(
      (fund) => canBeDiagnosed(fund) && (type === 'all' || diagnosisType(fund) === type),
    );
    // Sorting by the last price gives the order of the profit shown, which is that price less 1.
    const rows = sorted(found, sort === 'asc', ({prices}) => prices.at(-1));
    return {data_list: pageOf(rows, page, size).map(diagnosisRow)};
  },
  '/bank/productmgr/diagnosis/fund_homepage/query_fund': ({
    params: {query, page, size},
    world,
  }): {total: number; data_list: DiagnosisFund[]} => {
    const found = world.funds.filter(canBeDiagnosed).filter(matches(query));
    // The total counts the matches before paging.
    return {total: found.length, data_list: pageOf(found, page, size).map(diagnosisRow)};
  },

  '/bank/market/products/get_rate': ({params: {type}}): {date: string; rate: string}[] => {
    const random = createRandom(type);
    let rate = BANK_YIELDS[type] ?? 3;
    return Array.from({length: 50}, (_, i) => {
      // Each point builds on the one before, so the curve wanders instead of jumping, with a
      // slight pull downwards: a draw of 1 adds 0.026. Rounding happens in the text sent, not in
      // the running rate.
      rate += random.normal() * 0.03 - 0.004;
      // Fifty weekly points, from 350 days ago to 7 days ago. The label has just year and month,
      // so neighbouring points often share one.
      return {date: dayFromToday((i - 50) * 7, 'yyyy-MM'), rate: rate.toFixed(2)};
    });
  },
  '/bank/market/products/get_market_statistics': ({params: {type}, world}): Record<string, number> =>
    shares(
      world.banks.map(({income, days}) => [
        type === 'SYLX' ? income : (Object.keys(inDays).find((term) => inDays[term]?.(days)) ?? '其它'),
        1,
      ]),
    ),
  '/bank/market/products/get_latest_scale': ({world}): Record<string, number> =>
    shares(world.funds.map(({kind, scale}) => [kind.tab, scale * (kind.code === 'HB' ? 6 : 1)])),
  '/bank/market/products/get_market_scale': ({params: {type}}): {date: string; value: number}[] => {
    const random = createRandom(type);
    // The assets of the whole market, in 亿. The sandbox has only a small part of the market's funds, so this isn't their sum.
    const [length, days, start, step] = type === 'ZCJZ' ? [8, 91, 268000, 7600] : [30, 30, 10900, 78];
    // A straight rise with noise of a fraction of a step, ending one interval before today. For
    // ZCJZ the last point lies 91 days back, at 268000 + 7 * 7600 = 321200 before the noise.
    return Array.from({length}, (_, i) => ({
      date: dayFromToday((i - length) * days, 'yyyy-MM'),
      value: Math.round(start + i * step + random.normal() * step * 0.4),
    }));
  },
};
