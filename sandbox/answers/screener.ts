/*
 * Answers the fund screener's requests from the sandbox world: the choices for its filters, the
 * search itself, and the search plans that a user has saved. A search turns its conditions, taken
 * from a saved plan or from the request, into a set of funds, sorts the whole set by one column,
 * and only then cuts out the requested page. One function supplies the figures both for sorting
 * and for the rows, so the two agree. Saved plans live in an array on the user and are changed in
 * place, so later requests see the edits.
 */
import type {FilterOptionGroup, FundFilterPlan, FundSearchPlan, FundSearchRow} from '../../src/core/api/screener';
import {type Answers, NOT_FOUND, pageOf, sorted} from '../operations';
import type {World} from '../world/createWorld';
import {AGENTS, conditionName, fundsThatMeet} from '../world/fundConditions';
import {ageOf, type Fund} from '../world/funds';
import type {Manager} from '../world/managers';
import {drawdownOver, gainOver, type Period, riskOver} from '../world/market';
import {byLetter, letterOf} from '../world/names';
import {createRandom} from '../world/random';

/**
 * Reaching the limit already counts as over size: 49 saved plans give false, 50 give true.
 */
const LIMIT = 50;

/**
 * The code is optional because themes and industries are listed by name alone.
 */
type Option = {letter: string; code?: string; name: string};

/**
 * The letter serves only to group the items. It moves to the group as `zimu` and is left out of
 * the single entries.
 */
const options = (items: readonly Option[]): FilterOptionGroup[] =>
  byLetter(items, ({letter}) => letter).map(({letter, items: data}) => ({
    zimu: letter,
    data: data.map(({code, name}) => ({code, name})),
  }));

/**
 * An undefined figure stays undefined instead of becoming NaN, so a gap in the data reaches the
 * row as a gap. Going through `toFixed` and back to a number drops trailing zeros: 1.50 becomes
 * 1.5.
 */
const round = (value: number | undefined, digits = 2) =>
  value === undefined ? undefined : Number(value.toFixed(digits));

/** The period that the app asks for by its number: a time up to now, or a calendar year. */
const periodOf = ({periods}: World, id: number): Period => {
  // The order of this array is the numbering that requests use, from 0 for this year to 7 for
  // since the start. Inserting or moving an entry would shift the meaning of the numbers after it.
  // The calendar years take over from 8 to 12, so 12 is five years back, and a higher number falls
  // back to this year.
  const {thisYear, month, quarter, halfYear, year, twoYears, threeYears, sinceStart} = periods;
  const known = [thisYear, month, quarter, halfYear, year, twoYears, threeYears, sinceStart];
  // 8 is last year, 9 the one before.
  return known[id] ?? (id <= 12 ? periods.calendarYear(new Date().getFullYear() + 7 - id) : thisYear);
};

/**
 * Turns a total gain in percent into a yearly one by compounding. A gain of 21 over 2 years gives
 * 1.21 ** 0.5 = 1.1, so 10. Years below 1 count as 1, which keeps a few good months from being
 * blown up into a huge yearly rate. A missing gain counts as 0.
 */
const yearly = (gain = 0, years: number) => ((1 + gain / 100) ** (1 / Math.max(years, 1)) - 1) * 100;

/** The place of each fund among the funds of its kind. */
const rankOf = (world: World, period: Period) => {
  // The keys are the fund objects themselves, so a lookup must use the objects from `world.funds`,
  // not copies.
  const ranks = new Map<Fund, {rank: number; count: number}>();
  // Funds compete within their `kind.tab`, and over the whole world rather than the search result.
  // Narrowing a search therefore doesn't change a fund's rank.
  for (const tab of new Set(world.funds.map(({kind}) => kind.tab))) {
    const ranked = sorted(
      world.funds.filter(({kind}) => kind.tab === tab),
      false,
      ({prices}) => gainOver(prices, period),
    );
    // The best gain comes first, so index 0 becomes rank 1. Funds with equal gains still get
    // different ranks.
    for (const [i, fund] of ranked.entries()) {
      ranks.set(fund, {rank: i + 1, count: ranked.length});
    }
  }
  return ranks;
};

/**
 * The keys double as the column names that a request can sort by, so renaming one changes both the
 * answer and the sorting.
 */
type Figures = Record<string, number | string | string[] | undefined>;

/**
 * The net value and its date are each the last entry of their own list, so `prices` and
 * `world.days` must end on the same day. The first index of the world is the benchmark for the
 * Sharpe ratio.
 */
const overview = (fund: Fund, world: World, period: Period): Figures => ({
  net_value: round(fund.prices.at(-1), 4),
  net_value_date: world.days.at(-1),
  range_profit: round(gainOver(fund.prices, period)),
  sharpe_ratio: round(riskOver(fund.prices, world.indices[0]?.prices ?? [], period)?.sharpe, 4),
  fund_scale: fund.scale,
  established_year: round(ageOf(fund)),
  fund_manager: fund.managers.map(({name}) => name),
  fund_company: fund.company.name,
});

/**
 * Covers a fixed set of periods, so the period number of the request has no effect here. The
 * yearly return starts from the gain already rounded to two digits. The last five calendar years
 * become `range_profit_back_1y` to `range_profit_back_5y`.
 */
const returns = (fund: Fund, {periods}: World): Figures => {
  const gain = (period: Period) => round(gainOver(fund.prices, period));
  const year = new Date().getFullYear();
  return {
    range_profit_this_year: gain(periods.thisYear),
    range_profit_last_1m: gain(periods.month),
    range_profit_last_3m: gain(periods.quarter),
    range_profit_last_6m: gain(periods.halfYear),
    range_profit_last_1y: gain(periods.year),
    range_profit_last_2y: gain(periods.twoYears),
    range_profit_last_3y: gain(periods.threeYears),
    range_profit_established: gain(periods.sinceStart),
    annualized_return: round(yearly(gain(periods.sinceStart), ageOf(fund))),
    ...Object.fromEntries(
      [1, 2, 3, 4, 5].map((back) => [`range_profit_back_${back}y`, gain(periods.calendarYear(year - back))]),
    ),
  };
};

/**
 * The two states are derived from `trade` independently: 1 gives 1 and 1, 2 gives 1 and 2, 3 gives
 * 2 and 1, 4 gives 2 and 2. The highest subscription fee is 80% of the purchase fee, so 1.5
 * becomes 1.2.
 */
const purchase = ({founded, trade, fees, kind}: Fund): Figures => ({
  established_date: founded,
  purchase_status: trade <= 2 ? 1 : 2,
  redeem_status: trade % 2 ? 1 : 2,
  min_investment: kind.code === 'HB' ? 1 : 10,
  min_subscription_fee: 0,
  max_subscription_fee: round(fees.buy * 0.8),
  min_purchase_fee: 0,
  max_purchase_fee: fees.buy,
  min_redemption_fee: 0,
  max_redemption_fee: fees.sell,
  management_fee: kind.group === 'bond_fund' || kind.code === 'HB' ? 0.3 : 1.2,
  custody_fee: kind.group === 'bond_fund' || kind.code === 'HB' ? 0.1 : 0.2,
});

/**
 * Without figures from `riskOver` every entry is undefined. The drawdown comes from a separate
 * function, so it is tied to `figures` by hand to go missing together with the rest.
 */
const risk = ({prices}: Fund, {indices}: World, period: Period): Figures => {
  const figures = riskOver(prices, indices[0]?.prices ?? [], period);
  return {
    alpha: round(figures?.alpha, 4),
    beta: round(figures?.beta, 4),
    sharpe_ratio: round(figures?.sharpe, 4),
    sortino: round(figures?.sortino, 4),
    max_retreat: figures && round(drawdownOver(prices, period), 4),
    annualized_fluctuat: round(figures?.volatility, 4),
    downside_risk: round(figures?.downside, 4),
  };
};

/** What the fund held at the end of a quarter. */
const assets = ({code, kind, style}: Fund, quarter: number): Figures => {
  // The seed joins the code and the quarter, which gives each pair a sequence of its own. The
  // draws below share that sequence, so adding or reordering one changes the figures after it.
  const random = createRandom(`${code} ${quarter}`);
  const {stock = 0, world = 0} = kind.behaviour;
  // The larger of the two shares sets the stock position, capped at 94. A share of 0.5 gives
  // between 41 and 47 percent, and a fund with neither share gets 0.
  const stocks = Math.min(94, Math.max(stock, world) * random.between(82, 94));
  // Styles go in threes: 1 to 3 become 1, 4 to 6 become 2, 7 to 9 become 3, and 10 to 12 have no
  // style. Bonds take their part of what stocks leave of 96, so 46 in stocks leaves at most 50.
  // Where stocks are 0, their change is 0 as well, without a draw.
  return {
    fund_invest_style: Math.ceil(style / 3) === 4 ? undefined : Math.ceil(style / 3),
    stock_position: round(stocks),
    stock_invest_increase_than_previous: round(stocks && random.normal() * 6),
    top_10_position: round(stocks * random.between(0.35, 0.65)),
    bond_position: round(Math.max(0, 96 - stocks) * random.between(0.85, 1)),
    bond_invest_increase_than_previous: round(random.normal() * 4),
    top_5_bond_position: round(Math.max(0, 96 - stocks) * random.between(0.2, 0.4)),
  };
};

/** Each tab of the results has figures of its own, and sorts by them. */
const figuresOf = (fund: Fund, world: World, tab: number, id: number): Figures => {
  // The meaning of `id` depends on the tab: a period number for the overview and for risk, a
  // quarter for the assets. Returns and purchase ignore it.
  switch (tab) {
    case 1:
      return returns(fund, world);
    case 2:
      return risk(fund, world, periodOf(world, id));
    case 3:
      return assets(fund, id);
    case 4:
      return purchase(fund);
    default:
      return overview(fund, world, periodOf(world, id));
  }
};

const planOf = (user: Manager, id: unknown) => {
  // Hands out the stored plan itself, not a copy. The edit answers rely on this, as they write
  // straight to the result.
  const plan = user.searchPlans.find(({plan_id}) => plan_id === id);
  if (!plan) {
    throw NOT_FOUND('方案');
  }
  return plan;
};

/** A plan with the names of what was chosen in place of the codes. */
const named = (plan: FundFilterPlan, world: World): FundFilterPlan => {
  // Walks down through lists and nested objects, keeping the outermost key throughout, because
  // that key tells `conditionName` which condition a code belongs to. An object that already has a
  // name stays as it is, and so do null and undefined. The result is a new object, so the stored
  // plan keeps its codes.
  const nameIn = (value: unknown, key: string): unknown => {
    if (Array.isArray(value)) {
      return value.map((one) => nameIn(one, key));
    }
    if (value && typeof value === 'object') {
      return 'name' in value
        ? value
        : Object.fromEntries(Object.entries(value).map(([part, chosen]) => [part, nameIn(chosen, key)]));
    }
    return value === null || value === undefined ? value : conditionName(world, key, value);
  };
  return Object.fromEntries(Object.entries(plan).map(([key, value]) => [key, nameIn(value, key)]));
};

/**
 * The lists of choices share one shape, grouped by letter. Agents have no letter of their own and
 * all go under A, and industries, gathered without duplicates from the themes, go under #.
 */
export const screener: Answers = {
  '/bank/productmgr/fund/agent/all': () => options(AGENTS.map((agent) => ({...agent, letter: 'A'}))),
  '/bank/productmgr/fund/company/all': ({world}) => options(world.companies),
  '/bank/productmgr/fund/manager/all': ({world}) =>
    options(world.fundManagers.map(({code, name}) => ({code, name, letter: letterOf(name)}))),
  '/bank/productmgr/fund/theme/all': ({world}) => options(world.themes.map(({name, letter}) => ({name, letter}))),
  '/bank/productmgr/fund/industry/all': ({world}) =>
    options([...new Set(world.themes.map(({industry}) => industry))].map((name) => ({name, letter: '#'}))),

  '/bank/productmgr/fund/search': ({world, visitor, params}): {total: number; data: FundSearchRow[]} => {
    const {page, count, plan_id, filter_term, query, fund_sort, search_model} = params;
    // A saved plan takes precedence over the conditions in the request, but it needs a visitor to
    // belong to. An unknown plan id ends the search with the not-found error.
    const plan = plan_id && visitor ? planOf(visitor, plan_id).categories : filter_term;
    const found = fundsThatMeet(world, plan).filter(
      ({code, name}) => !query || code.includes(query.fund_code) || name.includes(query.fund_name),
    );
    // Without a search model the search falls back to tab 0 and period 0, and without a sort to
    // the fund code in ascending order.
    const {model_mark: tab = 0, attribute_value: id = 0} = search_model ?? {};
    const {index: column = 'fund_code', order = 0} = fund_sort ?? {};
    // Ranking works out the gain of every fund in the world, so it is done once per search and
    // only for the overview tab.
    const ranks = tab === 0 && search_model ? rankOf(world, periodOf(world, id)) : undefined;
    const rows = sorted(found, order === 0, (fund) => {
      // The code is not among the figures of any tab, so it needs a branch of its own.
      if (column === 'fund_code') {
        return Number(fund.code);
      }
      // The rank is not part of the figures either and comes from the map. A date such as
      // 2024-05-31 sorts as 20240531, while a number keeps its minus sign, so -3.2 stays below 0.
      const value = column === 'similar_rank' ? ranks?.get(fund)?.rank : figuresOf(fund, world, tab, id)[column];
      // A text is a date here. Without its hyphens it is a number, by which the rows can be sorted.
      return value === undefined
        ? undefined
        : Number(String(value).replaceAll('-', typeof value === 'number' ? '-' : ''));
    });
    // Favourites are stored by product kind, and here they are merged into one list of codes.
    // Without a visitor the list is empty and no fund is marked.
    const favourites = Object.values(visitor?.favourites ?? {}).flat();
    return {
      total: found.length,
      data: pageOf(rows, page, count).map((fund) => {
        // Worked out again for the funds of this page only. Without a search model the overview
        // holds no figures.
        const figures = search_model ? figuresOf(fund, world, tab, id) : {};
        const place = ranks?.get(fund);
        // Only the block of the current tab is filled in. The rank is written with the size of its
        // group, such as 3/120, whereas sorting uses the bare rank.
        return {
          fund_code: fund.code,
          fund_name: fund.name,
          fund_type: fund.kind.name,
          self_choose: favourites.includes(fund.code),
          fund_overview: tab === 0 ? {...figures, similar_rank: place && `${place.rank}/${place.count}`} : undefined,
          revenue_rank: tab === 1 ? {range_profit: figures, year_profit: figures} : undefined,
          risk_return: tab === 2 ? figures : undefined,
          asset_allocaion: tab === 3 ? figures : undefined,
          purchase_information: tab === 4 ? figures : undefined,
        } as FundSearchRow;
      }),
    };
  },

  '/bank/asset/fund_search_plan/get_search_plan_list': ({user}): FundSearchPlan[] =>
    user.searchPlans.map(({plan_id, plan_name, type}) => ({plan_id, plan_name, type})),
  '/bank/asset/fund_search_plan/is_over_size': ({user}): boolean => user.searchPlans.length >= LIMIT,
  '/bank/asset/fund_search_plan/create': ({user, params: {name, plan, type}}): string => {
    const plan_id = `S${Date.now()}`;
    // New plans go to the front, so the list shows the newest first.
    user.searchPlans.unshift({plan_id, plan_name: name, type, categories: plan});
    return plan_id;
  },
  '/bank/asset/fund_search_plan/edit': ({user, params: {plan_id, name, plan, type}}) => {
    // The id and the place in the list stay the same; only the content is replaced.
    Object.assign(planOf(user, plan_id), {plan_name: name, categories: plan, type});
  },
  '/bank/asset/fund_search_plan/edit_search_plan_name': ({user, params: {plan_id, name}}) => {
    planOf(user, plan_id).plan_name = name;
  },
  '/bank/asset/fund_search_plan/get_search_plan': ({user, params: {plan_id}}) => ({
    categories: planOf(user, plan_id).categories,
  }),
  '/bank/asset/fund_search_plan/get_search_plan_detail': ({user, world, params: {plan_id}}) => ({
    categories: named(planOf(user, plan_id).categories, world),
  }),
  '/bank/asset/fund_search_plan/delete': ({user, params: {plan_id}}) => {
    // `plan_id` can name several plans, and each plan whose id it includes is dropped. Unlike the
    // edits, an id that matches nothing raises no error.
    user.searchPlans = user.searchPlans.filter((plan) => !plan_id.includes(plan.plan_id));
  },
};
