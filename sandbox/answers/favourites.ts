/*
 * Keeps the users' favourite products and shows them as table rows. Favourites are stored as lists
 * of codes by kind in user.favourites, and the handlers read and change these lists. To show a
 * kind, its codes are looked up among the world's products or the user's portfolios, sorted if a
 * known column is asked for, cut to a page and turned into rows. Figures are computed at each
 * request, so only codes are stored.
 */
import type {
  Favourite,
  FavouriteBankProduct,
  FavouriteFund,
  FavouriteInsurance,
  FavouritePortfolio,
  FavouriteSort,
  FavouriteTrust,
} from '../../src/core/api/favourites';
import {type Answers, NOT_FOUND, pageOf, Refusal, sorted} from '../operations';
import {dayFromToday, shortDay} from '../world/calendar';
import type {World} from '../world/createWorld';
import {type Fund, isMoneyFund, moneyYield} from '../world/funds';
import type {Manager} from '../world/managers';
import {gainOver} from '../world/market';
import {type Portfolio, portfolioFigures} from '../world/portfolios';
import {PRODUCT_KINDS} from '../world/productKinds';
import type {BankProduct, Insurance, Trust} from '../world/products';
import {createRandom} from '../world/random';
import {privateFundRow} from './products';
import {searchProducts} from './searchProducts';

/**
 * Applies to each kind by itself, not to all favourites together.
 */
const LIMIT = 50;

/**
 * Returns the stored array, not a copy, and stores an empty one first if the kind has none. The
 * add handler relies on this: its unshift changes the user's favourites directly.
 */
const pick = (user: Manager, type: string) => {
  const codes = user.favourites[type] ?? [];
  user.favourites[type] = codes;
  return codes;
};

/** An estimate of today's price, which is only known at night. */
const estimate = ({code, prices}: Fund) => {
  // The seed joins the code and today's date, so the estimate holds for the day, and sorting by it
  // agrees with the value shown in the row. The gain is a fraction here and a percentage in the
  // result: a draw of 1.5 gives 0.009, which turns a price of 2 into 2.018 and is returned as 0.9.
  const gain = createRandom(code + dayFromToday(0)).normal() * 0.006;
  return {value: (prices.at(-1) ?? 1) * (1 + gain), gain: gain * 100};
};

const fundRow = (fund: Fund, {days, periods}: World): FavouriteFund => {
  const known = {基金代码: fund.code, 基金简称: fund.name, 最新净值日期: shortDay(days.at(-1) ?? '')};
  // Money funds are described by their yields, so their row ends here, without a price or an
  // estimate.
  if (isMoneyFund(fund)) {
    const {perTenThousand, sevenDays} = moneyYield(fund);
    return {...known, 万份收益: perTenThousand.toFixed(4), 七日年化: `${sevenDays.toFixed(2)}%`};
  }
  const {value, gain} = estimate(fund);
  // A fund without a gain for the day shows 0.00%, since gainOver may return undefined.
  return {
    ...known,
    估算净值: value.toFixed(4),
    估算净值涨幅: `${gain.toFixed(2)}%`,
    估算净值日期: dayFromToday(0, 'yyyyMMdd'),
    最新净值: fund.prices.at(-1)?.toFixed(4),
    日涨幅: `${(gainOver(fund.prices, periods.day) ?? 0).toFixed(2)}%`,
  };
};

/**
 * A product with a single rate has no high, so the low one fills the summary column too.
 */
const bankRow = (bank: BankProduct): FavouriteBankProduct => ({
  产品代码: bank.code,
  产品名称: bank.name,
  产品期限: bank.days,
  收益类型: bank.income,
  销售截止日期: shortDay(bank.saleEnd),
  发行机构: bank.issuer,
  预期收益率下限: bank.low,
  银行理财产品年化收益率汇总: bank.high ?? bank.low,
});

/**
 * Several payment methods or kinds share one text field, with || between them.
 */
const insuranceRow = (insurance: Insurance): FavouriteInsurance => ({
  产品代码: insurance.code,
  产品名称: insurance.name,
  保险公司: insurance.issuer,
  缴费方式: insurance.payment.join('||'),
  保险类型: insurance.kinds.join('||'),
});

const trustRow = (trust: Trust): FavouriteTrust => ({
  产品代码: trust.code,
  产品名称: trust.name,
  产品期限: trust.months,
  投资领域: trust.field,
  预期最高收益: trust.rate,
  发行机构: trust.issuer,
  产品状态: trust.status,
});

const portfolioRow = (portfolio: Portfolio): FavouritePortfolio => ({
  portfolio_code: portfolio.code,
  portfolio_name: portfolio.name,
  benchmark: String(portfolio.benchmark),
  return_value: portfolioFigures(portfolio).accumulated_income,
});

type List = (codes: string[], sort: FavouriteSort | null, world: World, user: Manager) => Favourite[];

/** The favourites of one kind: the products to look in, the row of a product, and the figures by which columns are sorted. */
const list =
  <Item extends {code: string}>(
    all: (world: World, user: Manager) => readonly Item[],
    row: (item: Item, world: World) => Favourite,
    columns: Record<string, (item: Item, world: World) => number | undefined> = {},
  ): List =>
  (codes, sort, world, user) => {
    // Goes through the codes, not the products, so that the rows keep the order of the favourites.
    // A code whose product can't be found yields an empty array, which flatMap drops.
    const items = codes.flatMap((code) => all(world, user).find((item) => item.code === code) ?? []);
    // Without a sort, or with a column that isn't listed for the kind, the user's own order stays.
    const column = sort && columns[sort.sort_name];
    const rows = column ? sorted(items, sort.order === 'ASC', (item) => column(item, world)) : items;
    return rows.map((item) => row(item, world));
  };

/**
 * Both fund kinds search the same funds and differ in the columns that can be sorted; the shape of
 * a row depends on the fund itself. A type missing here gives an empty page.
 */
const lists: Record<string, List> = {
  other_fund: list(({funds}) => funds, fundRow, {
    // Sorting uses the numbers behind the columns, as the rows hold formatted text, in which
    // "10.0000" would come before "9.0000".
    估算净值: (fund) => estimate(fund).value,
    最新净值: ({prices}) => prices.at(-1),
  }),
  monetary_fund: list(({funds}) => funds, fundRow, {
    万份收益: (fund) => moneyYield(fund).perTenThousand,
    七日年化: (fund) => moneyYield(fund).sevenDays,
  }),
  private: list(({privateFunds}) => privateFunds, privateFundRow, {
    最新净值: ({prices}) => prices.at(-1),
    今年以来: ({prices}, {periods}) => gainOver(prices, periods.thisYear),
  }),
  bank: list(({banks}) => banks, bankRow, {产品期限: ({days}) => days, 预期收益: ({low}) => low}),
  insurance: list(({insurances}) => insurances, insuranceRow),
  trust: list(({trusts}) => trusts, trustRow, {产品期限: ({months}) => months, 预期收益: ({rate}) => rate}),
  portfolio: list((_world, user) => user.portfolios, portfolioRow),
};

export const favourites: Answers = {
  '/bank/products/self_pick/list': ({user, world, params: {type, sort, page, size}}): Favourite[] =>
    pageOf(lists[type]?.(pick(user, type), sort, world, user) ?? [], page, size),

  '/bank/products/self_pick/search_products': searchProducts,

  /** The kind "fund" means all funds, money funds as well as others. */
  '/bank/products/self_pick/check_self_pick': ({user, params: {type, code}}): {self_pick: boolean}[] => {
    const codes = type === 'fund' ? [...pick(user, 'other_fund'), ...pick(user, 'monetary_fund')] : pick(user, type);
    // Gives one entry per requested code, in the order of the request. The code is a list here,
    // but a single one when adding.
    return code.map((one: string) => ({self_pick: codes.includes(one)}));
  },

  '/bank/products/self_pick/add': ({user, world, params: {type, code}}) => {
    const codes = pick(user, type);
    // An unknown type has no products to search, so the result is undefined and the request is
    // refused like one with an unknown code.
    if (!PRODUCT_KINDS[type]?.(world).some((product) => product.code === code)) {
      throw NOT_FOUND('产品');
    }
    // Checked before looking for a duplicate, so a full list refuses even a code it already holds.
    if (codes.length >= LIMIT) {
      throw new Refusal('QRK12120000009', `最多可添加${LIMIT}个自选`);
    }
    // New favourites go to the front. Adding one again succeeds without moving or repeating it.
    if (!codes.includes(code)) {
      codes.unshift(code);
    }
  },

  /** Without a code, all favourites of the kind are removed. */
  '/bank/products/self_pick/remove': ({user, params: {type, code}}) => {
    user.favourites[type] = code ? pick(user, type).filter((one) => one !== code) : [];
  },

  '/bank/products/self_pick/update_list': ({user, params: {type, codes}}) => {
    // The list sent replaces the stored one, so it carries a new order as well as removals.
    user.favourites[type] = codes;
  },

  '/bank/products/self_pick/calculate_portfolio_profit': () => true,
};
