/*
 * Answers the requests about portfolios, the funds held in them and the clients' investment plans.
 * `portfolioOf` finds a portfolio by its code, and the helpers of the world work out its figures
 * at each request. Purchases and sales are placed in time by `back`, the number of trading days
 * before the last entry of `world.days`, which `dayBack` turns into a date. Plans belong to
 * clients and not to portfolios, so `ownerOf` leads from one to the other. Handlers that change
 * something do so on the stored client or portfolio, and what cannot be found ends in `NOT_FOUND`.
 */
import type {
  CurvePoint,
  DtPlan,
  DtPlanOverview,
  FundAssetDetail,
  PortfolioDates,
  PortfolioFund,
  PortfolioFundAsset,
  PortfolioHolding,
  PortfolioPosition,
  PortfolioProfile,
  PortfolioSummary,
} from '../../src/core/api/portfolios';
import {parseDate, writeDate} from '../../src/core/texts/dates';
import {type Answers, NOT_FOUND, pageOf, Refusal} from '../operations';
import {type Client, periodsOf, stateOf} from '../world/clients';
import type {World} from '../world/createWorld';
import {findFund, isMoneyFund} from '../world/funds';
import type {Manager} from '../world/managers';
import {
  type Holding,
  held,
  holdingFigures,
  type Portfolio,
  portfolioFigures,
  unitPrice,
  worthOf,
  worthThen,
  yieldCurve,
  yuan,
} from '../world/portfolios';
import {clientOf} from './clients';

/**
 * Looks through the clients' portfolios, then the user's own, then those of entries, and the first
 * match wins. Entries without a portfolio add nothing. The stored object itself is returned, so
 * changing it changes the user's data.
 */
const portfolioOf = (user: Manager, code: unknown): Portfolio => {
  const portfolio = [
    ...user.clients.map((client) => client.portfolio),
    ...user.portfolios,
    ...user.entries.flatMap((entry) => entry.portfolio ?? []),
  ].find((one) => one.code === code);
  if (!portfolio) {
    throw NOT_FOUND('组合');
  }
  return portfolio;
};

/**
 * Fund codes come with or without a market suffix: "000250.OF" and "000250" both give "000250".
 * Compare codes only after this, or a plan and its holding may not match.
 */
const plain = (code: unknown) => String(code).split('.')[0];

/**
 * Sold holdings are found too, since the details and trades of a fund can still be asked for after
 * the sale.
 */
const holdingOf = (portfolio: Portfolio, fundCode: unknown) => {
  const holding = portfolio.holdings.find(({fund}) => fund.code === plain(fundCode));
  if (!holding) {
    throw NOT_FOUND('基金资产');
  }
  return holding;
};

/**
 * "N" asks for the holdings that were sold. The check is against undefined because a `soldBack` of
 * 0, a sale on the latest day, is a valid value.
 */
const chosen = (portfolio: Portfolio, is_position: unknown) =>
  is_position === 'N' ? portfolio.holdings.filter(({soldBack}) => soldBack !== undefined) : held(portfolio);

/**
 * `at` counts from the end: 0 gives the latest day and 2 the third from last. Going back further
 * than the list reaches gives an empty text.
 */
const dayBack = ({days}: World, back: number) => days.at(-1 - back) ?? '';

/**
 * The state is worked out for each answer and not taken from the plan, so it cannot go stale.
 */
const planOf = (plan: Client['plans'][number]): DtPlan => ({...plan, state: stateOf(plan)});

/**
 * The most unfinished plans that one client can have, over all funds together.
 */
const LIMIT = 6;
/**
 * Whatever is not finished counts as running here, in whichever other state it is.
 */
const running = ({plans}: Client) => plans.filter((plan) => stateOf(plan) !== 'finished');

/** The form writes dates without hyphens. */
const planFields = ({invest_start_date, invest_end_date, ...others}: any) => {
  // Brings dates into the hyphenated form that stored plans use: "20240105" becomes "2024-01-05".
  const day = (text: string) => writeDate(parseDate(text), 'yyyy-MM-dd');
  return {...others, invest_start_date: day(invest_start_date), invest_end_date: day(invest_end_date)};
};

/**
 * Gives undefined for a portfolio that no client has, such as one of the user's own. Callers must
 * allow for that.
 */
const ownerOf = (user: Manager, {code}: Portfolio) => user.clients.find(({portfolio}) => portfolio.code === code);

const hasPlan = ({plans}: Client, {code}: Holding['fund']) => plans.some((plan) => plain(plan.fund_code) === code);

/** How many trading days ago the fund paid a dividend. Only bond funds pay one, once a year. */
const bonusBack = ({fund, purchases}: Holding) => {
  // The day follows from the code, so it is the same at each request: 000250 gives 250 % 120 = 10
  // trading days ago. The first purchase must be older than that; with a first purchase 10 days
  // ago or less there is no dividend.
  const back = Number(fund.code) % 120;
  return fund.kind.group === 'bond_fund' && (purchases[0]?.back ?? 0) > back ? back : undefined;
};

export const portfolios: Answers = {
  '/bank/client/query_client_portfolio_assets_profile': ({user, params: {portfolio_code}}): PortfolioProfile => {
    // The app reads the same rate under two names, so it is copied to the second one.
    const figures = portfolioFigures(portfolioOf(user, portfolio_code));
    return {...figures, float_profit_rate: figures.float_proportion};
  },

  '/bank/client/query_client_portfolio_fund_assets_code': ({user, params}): PortfolioFund[] =>
    chosen(portfolioOf(user, params.portfolio_code), params.is_position).map(({fund}) => ({
      fund_code: fund.code,
      fund_name: fund.name,
    })),

  '/bank/client/query_client_portfolio_fund_assets': ({user, world, params}): PortfolioFundAsset[] => {
    const portfolio = portfolioOf(user, params.portfolio_code);
    // Without an owner there are no plans to look at, and the `isAuto` mark of the holding decides
    // instead.
    const client = ownerOf(user, portfolio);
    return chosen(portfolio, params.is_position)
      .slice(0, params.count)
      .map((holding) => {
        const {value, profit, rate} = holdingFigures(holding);
        return {
          fund_code: holding.fund.code,
          fund_name: holding.fund.name,
          position_assets: value,
          float_profit: profit,
          float_proportion: rate,
          price_date: dayBack(world, holding.soldBack ?? 0),
          // A client's plans can be created and deleted, so this asks which there are now.
          is_auto: (client ? hasPlan(client, holding.fund) : holding.isAuto) ? 'Y' : 'N',
        };
      });
  },

  '/bank/client/query_client_portfolio_fund_assets_detail': ({user, world, params}): FundAssetDetail => {
    const {portfolio_code, fund_code} = params;
    const portfolio = portfolioOf(user, portfolio_code);
    const holding = holdingOf(portfolio, fund_code);
    // `has_fix_invest` is about this fund, but `fix_invest_size` counts the client's running plans
    // for all funds, the number that `LIMIT` applies to. Without an owner they are "N" and 0.
    const client = ownerOf(user, portfolio);
    const {value, profit, rate, units} = holdingFigures(holding);
    const {fund} = holding;
    return {
      product_abbreviation: fund.name,
      qrk_code: `${fund.code}.OF`,
      classification: fund.kind.name,
      latest_price: unitPrice(fund).toFixed(4),
      date: dayBack(world, 0),
      holding_number: units,
      holding_value: value,
      holding_profit_loss: profit,
      float_proportion: rate,
      is_hb: isMoneyFund(fund) ? 'Y' : 'N',
      has_fix_invest: client && hasPlan(client, fund) ? 'Y' : 'N',
      fix_invest_size: client ? running(client).length : 0,
    };
  },

  '/bank/client/delete_client_portfolio_fund_investment': ({user, params: {portfolio_code, fund_code}}) => {
    const portfolio = portfolioOf(user, portfolio_code);
    portfolio.holdings = portfolio.holdings.filter(({fund}) => fund.code !== plain(fund_code));
    const client = ownerOf(user, portfolio);
    // The plans for the fund go together with the holding. Otherwise they would still be listed
    // and count towards `LIMIT`.
    if (client) {
      client.plans = client.plans.filter((plan) => plain(plan.fund_code) !== plain(fund_code));
    }
  },

  '/bank/client/assets/query_investment': ({user, params}): DtPlan[] => {
    const {client_id, fund_code, state, page, count} = params;
    // `planOf` comes before the filter because the state to compare with exists only after it. An
    // empty `state` lets plans in any state through.
    const plans = clientOf(user, client_id)
      .plans.map(planOf)
      .filter((plan) => plain(plan.fund_code) === plain(fund_code) && (!state || plan.state === state));
    return pageOf(plans, page, count);
  },

  '/bank/client/assets/query_investment_overview': ({user, world, params}): DtPlanOverview[] => {
    const {client_id, state, page, count} = params;
    // `state` is a list of names joined by commas, and a plan passes if its current state is one
    // of them.
    const plans = clientOf(user, client_id).plans.filter((plan) => state.split(',').includes(stateOf(plan)));
    // Paging comes first, so only the rows of the page are worked out. The cost is the number of
    // periods times the amount: 12 periods of 500 make 6000.
    return pageOf(plans, page, count).map((plan) => ({
      fund_code: plan.fund_code,
      fund_name: plan.fund_name,
      fund_type: findFund(world.funds, plan.fund_code)?.kind.name,
      periods: periodsOf(plan),
      cost: yuan(periodsOf(plan) * Number(plan.invest_amount)),
      invest_start_date: plan.invest_start_date,
      invest_end_date: plan.invest_end_date,
    }));
  },

  '/bank/client/assets/create_investment': ({user, params}) => {
    const client = clientOf(user, params.client_id);
    // Finished plans do not count. With five running the sixth is accepted, and the next one is
    // refused.
    if (running(client).length >= LIMIT) {
      throw new Refusal('QRK12123300001', `最多可同时进行${LIMIT}个定投计划`);
    }
    // A fund can have one unfinished plan per client. Once that plan is finished, a new one can be
    // created.
    if (running(client).some(({fund_code}) => plain(fund_code) === plain(params.fund_code))) {
      throw new Refusal('QRK12123300002', '该基金已有定投计划');
    }
    // New plans go to the front, so lists show the latest first. The id joins the client's id and
    // the current time.
    client.plans.unshift({...planFields(params), pid: `${client.id}${Date.now()}`});
  },

  '/bank/client/assets/update_investment': ({user, params}) => {
    const plan = clientOf(user, params.client_id).plans.find(({pid}) => pid === params.pid);
    if (!plan) {
      throw NOT_FOUND('定投计划');
    }
    // Changes the stored plan in place, and fields that were not sent keep their values. The two
    // dates are rewritten each time, so a request has to carry both.
    Object.assign(plan, planFields(params));
  },

  /** One plan by its id, or all plans for a fund. */
  '/bank/client/assets/delete_investment': ({user, params: {client_id, pid, fund_code}}) => {
    const client = clientOf(user, client_id);
    client.plans = client.plans.filter((plan) => (pid ? plan.pid !== pid : plain(plan.fund_code) !== plain(fund_code)));
  },

  '/bank/portfolio/portfolio_curve_data': ({user, world, params: {portfolio_code}}): {data: CurvePoint[]} => {
    const curve = yieldCurve(portfolioOf(user, portfolio_code), 244);
    const index = world.indices[0]?.prices ?? [];
    // The index price on the first day of the curve is the base of the comparison, so `index_data`
    // starts at 0. With a base of 3000, a later price of 3300 gives 10 percent.
    const first = index.at(-1 - (curve[0]?.back ?? 0)) ?? 1;
    return {
      data: curve.map(({back, rate}) => ({
        date: dayBack(world, back),
        total_profit_loss_rate: rate,
        index_data: yuan(((index.at(-1 - back) ?? first) / first - 1) * 100),
      })),
    };
  },

  '/bank/portfolio/portfolio_holding': ({user, params: {portfolio_code}}): {items: PortfolioHolding[]} => ({
    items: held(portfolioOf(user, portfolio_code)).map((holding) => ({
      trade_code: holding.fund.code,
      product_abbreviation: holding.fund.name,
      holding_value: holdingFigures(holding).value.toFixed(2),
    })),
  }),

  '/bank/portfolio/portfolio_date': ({user, world, params: {portfolio_code, fund_code}}): PortfolioDates => {
    const holding = holdingOf(portfolioOf(user, portfolio_code), fund_code);
    const {purchases, soldBack} = holding;
    // Puts the newest trade first: the sale, if there was one, and then the purchases, which are
    // stored oldest first. Purchases 90 and 40 days back and a sale 5 days back give 5, 40, 90.
    const trades = [...(soldBack === undefined ? [] : [soldBack]), ...purchases.map(({back}) => back).reverse()];
    const bonus = bonusBack(holding);
    return {
      manual_silo_date: trades.map((back) => dayBack(world, back)),
      bonus_date: bonus === undefined ? [] : [dayBack(world, bonus)],
      convert_silo_date: [],
      fund_expire_date: [],
    };
  },

  /** `type` "3" is a dividend; the others are trades. */
  '/bank/portfolio/portfolio_holding_position': ({user, world, params}): PortfolioPosition => {
    const {portfolio_code, date, type, fund_code} = params;
    const portfolio = portfolioOf(user, portfolio_code);
    const holding = holdingOf(portfolio, fund_code);
    const {fund, purchases, soldBack} = holding;
    // The reverse of `dayBack`: with 500 days, the date at index 497 is 2 trading days back.
    const back = world.days.length - 1 - world.days.indexOf(date);
    const total = yuan(worthThen(portfolio, back));
    const known = {trade_code: `${fund.code}.OF`, product_abbreviation: fund.name};
    const price = unitPrice(fund, back);
    // Turns an amount of money into units at the price of that day, so 1000 at a price of 1.25 is
    // 800 units.
    const trade = (operate: string, amount: number) => ({
      ...known,
      operate,
      net_turnover: price.toFixed(4),
      net_daily_turnover: date,
      day_business_number: yuan(amount / price),
      first_purchase_date: dayBack(world, purchases[0]?.back ?? 0),
    });
    // The dividend is 1.2% of what the holding was worth that day, so 10000 pays 120. It is worked
    // out for each request but only answered for type "3".
    const bonus = {...known, bonus_count: yuan(worthOf(holding, back) * 0.012), bonus_way: '现金分红'};
    return {
      basic: {total_assets: total, holding_value: total, cash: 0},
      items:
        type === '3'
          ? [bonus]
          : [
              ...(soldBack === back ? [trade('卖出', worthOf(holding, back))] : []),
              ...purchases.filter((purchase) => purchase.back === back).map(({amount}) => trade('买入', amount)),
            ],
    };
  },

  '/bank/client/query_portfolio_list': ({user}): PortfolioSummary[] =>
    [...user.clients.map(({portfolio}) => portfolio).filter(({holdings}) => holdings.length), ...user.portfolios].map(
      ({code, name, isClient}) => ({portfolio_code: code, portfolio_name: name, is_client: isClient ? 'Y' : 'N'}),
    ),
  '/bank/client/query_portfolio_calc_stat': ({user}): boolean => Boolean(user.clients.length),
  '/bank/client/query_portfolio_profit': ({user}): Record<string, PortfolioProfile> =>
    Object.fromEntries(user.clients.map(({portfolio}) => [portfolio.code, portfolioFigures(portfolio)])),
};
