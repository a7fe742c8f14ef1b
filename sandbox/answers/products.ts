/*
 * Answers the product lists and the searches for products and issuers from the collections of the
 * world. A list handler keeps the products that pass each `allows` check, puts them in order where
 * the request asks for one, and cuts out a page with `pageFrom0`. Only the rows of that page are
 * turned into the shape the app reads. The range tables are keyed by the texts of the app's filter
 * options, so a key must match its option to the letter. Searches work with `offset` and `size`
 * instead of pages.
 */
import type {BankProduct, InsuranceProduct, PrivateFund, TrustProduct} from '../../src/core/api/products';
import {parseDate} from '../../src/core/texts/dates';
import {type Answers, allows, pageFrom0, sorted} from '../operations';
import {shortDay} from '../world/calendar';
import type {World} from '../world/createWorld';
import type {Fund} from '../world/funds';
import {gainOver, type Period} from '../world/market';
import {matches} from '../world/productKinds';
import * as catalogue from '../world/products';
import {searchEverything} from './searchProducts';

/**
 * The value of `days` that marks a product without a fixed term. It is not a real length, so code
 * that shows or compares days has to treat it apart.
 */
const {NO_TERM} = catalogue;

/** The servers write a range as a text in which the last "%" is missing: "3.5%~4.2". */
export const yieldRange = ({low, high}: catalogue.BankProduct) => (high ? `${low}%~${high}` : String(low));

/**
 * `end_date` is in seconds, hence the division of the milliseconds by 1000. A product without a
 * term gets words in place of a number of days.
 */
const bankRow = (product: catalogue.BankProduct): BankProduct => ({
  code: product.code,
  name: product.name,
  commission_period: product.days === NO_TERM ? '无固定期限' : `${product.days}天`,
  income_type: product.income,
  end_date: parseDate(product.saleEnd).getTime() / 1000,
  issuer_short_name: product.issuer,
  return_rate: yieldRange(product),
});

const trustRow = (trust: catalogue.Trust): TrustProduct => ({
  code: trust.code,
  name: trust.name,
  survival_period: trust.months,
  investment_field: trust.field,
  return_rate: trust.rate,
  issuer_short_name: trust.issuer,
  status: trust.status,
});

const insuranceRow = (insurance: catalogue.Insurance): InsuranceProduct => ({
  code: insurance.code,
  name: insurance.name,
  issuer_short_name: insurance.issuer,
  payment_method: insurance.payment.join('、'),
  second_insurance_type: insurance.kinds.join('、'),
});

/**
 * Without a `period` the gain is that of the current year. Price and gain become texts with four
 * and two decimals, and they are undefined where there is no price or no gain to show.
 */
export const privateFundRow = (
  fund: catalogue.PrivateFund,
  {days, periods}: World,
  period: Period = periods.thisYear,
): PrivateFund => ({
  私募代码: fund.code,
  基金名称: fund.name,
  最新净值: fund.prices.at(-1)?.toFixed(4),
  最新净值日期: shortDay(days.at(-1) ?? ''),
  区间涨跌幅: gainOver(fund.prices, period)?.toFixed(2),
  融智评级: fund.rating,
});

/**
 * The ranges meet without a gap or an overlap: 90 days is in the first, 91 in the second, 360 in
 * the third. The last one stops below `NO_TERM`, or products without a term would count as very
 * long ones.
 */
export const inDays: Record<string, (days: number) => boolean> = {
  无固定期限: (days) => days === NO_TERM,
  '90天以内': (days) => days <= 90,
  '91-180天': (days) => days > 90 && days <= 180,
  '181-360天': (days) => days > 180 && days <= 360,
  '360天以上': (days) => days > 360 && days < NO_TERM,
};

/**
 * Exactly 12 and exactly 24 months are options of their own, so the neighbouring ranges leave them
 * out: 18 falls in 13-23, 24 does not.
 */
const inMonths: Record<string, (months: number) => boolean> = {
  '12个月以内': (months) => months < 12,
  '12个月': (months) => months === 12,
  '13-23个月': (months) => months > 12 && months < 24,
  '24个月': (months) => months === 24,
  '24个月以上': (months) => months > 24,
};

/**
 * The bounds are wider than the texts say, so that no rate falls between two options: 7.95 still
 * belongs to "5-7.9%", and 8 starts the next one.
 */
const inRate: Record<string, (rate: number) => boolean> = {
  '5%以下': (rate) => rate < 5,
  '5-7.9%': (rate) => rate >= 5 && rate < 8,
  '8-9.9%': (rate) => rate >= 8 && rate < 10,
  '10%及以上': (rate) => rate >= 10,
};

/**
 * A name that is not in the table is taken as a calendar year, so "2021" becomes
 * `calendarYear(2021)`.
 */
const privatePeriod = ({periods}: World, name: string): Period =>
  ({
    近一个月: periods.month,
    近三个月: periods.quarter,
    最近半年: periods.halfYear,
    最近一年: periods.year,
    最近三年: periods.threeYears,
    最近五年: periods.fiveYears,
    今年以来: periods.thisYear,
  })[name] ?? periods.calendarYear(Number(name));

/**
 * The keys are the values of `product_type` in a search. A new type needs an entry here, and a
 * branch in `searchRow` if its rows have a shape of their own.
 */
const searchRows: Record<
  string,
  (world: World) => (catalogue.BankProduct | catalogue.Trust | catalogue.Insurance | catalogue.PrivateFund | Fund)[]
> = {
  银行理财: ({banks}) => banks,
  信托: ({trusts}) => trusts,
  保险: ({insurances}) => insurances,
  公募基金: ({funds}) => funds,
  私募基金: ({privateFunds}) => privateFunds,
};

/**
 * Tells the kinds of product apart by a field that only one of them has. Giving another kind a
 * field called `days`, `months` or `kinds` would send it to the wrong row function. Public and
 * private funds share the last shape, where only public ones have a type.
 */
const searchRow = (product: ReturnType<NonNullable<(typeof searchRows)[string]>>[number]) => {
  if ('days' in product) {
    return bankRow(product);
  }
  if ('months' in product) {
    return trustRow(product);
  }
  if ('kinds' in product) {
    return insuranceRow(product);
  }
  return {code: product.code, name: product.name, type: 'kind' in product ? product.kind.name : undefined};
};

export const products: Answers = {
  '/bank/products/bank_product/list': ({params, world}): BankProduct[] => {
    const {filter, sort} = params;
    // The checks are joined by "and". A term that `inDays` does not know matches no product,
    // instead of failing.
    const found = world.banks.filter(
      (bank) =>
        allows(filter.产品期限, (term) => Boolean(inDays[term]?.(bank.days))) &&
        allows(filter.收益类型, (type) => type === bank.income) &&
        allows(filter.币种, (currency) => currency === bank.currency) &&
        allows(filter.风险等级, (risk) => risk === bank.risk) &&
        allows(filter.发行银行, (name) => name === bank.issuer),
    );
    // The yield is a range, and its lower end decides the order.
    const figures: Record<string, (bank: catalogue.BankProduct) => number> = {
      产品期限: ({days}) => days,
      预期收益: ({low}) => low,
    };
    // With a sort name that has no figure, the products keep the order of the world. An order
    // other than "ASC" means descending.
    const figure = figures[sort.sort_name];
    return pageFrom0(figure ? sorted(found, sort.order === 'ASC', figure) : found, params).map(bankRow);
  },

  '/bank/products/trust_product/list': ({params, world}): TrustProduct[] => {
    const {filter, sort} = params;
    const found = world.trusts.filter(
      (trust) =>
        allows(filter.产品期限, (term) => Boolean(inMonths[term]?.(trust.months))) &&
        allows(filter.预期最高收益率, (rate) => Boolean(inRate[rate]?.(trust.rate))) &&
        allows(filter.产品状态, (status) => status === trust.status) &&
        allows(filter.投资领域, (field) => field === trust.field) &&
        allows(filter.发行机构, (name) => name === trust.issuer) &&
        allows(filter.发行地区, (area) => area === trust.area),
    );
    const figures: Record<string, (trust: catalogue.Trust) => number> = {
      产品期限: ({months}) => months,
      预期收益: ({rate}) => rate,
    };
    const figure = figures[sort.sort_name];
    return pageFrom0(figure ? sorted(found, sort.order === 'ASC', figure) : found, params).map(trustRow);
  },

  '/bank/products/insurance_product/list': ({params, world}): InsuranceProduct[] => {
    const {filter, sort} = params;
    // "在售" arrives as a sort name but works as a filter for products on sale; insurances are not
    // reordered. For 保障期限, any term other than "终身" matches the products that are not lifelong.
    const found = world.insurances.filter(
      (insurance) =>
        (sort.sort_name !== '在售' || insurance.isOnSale) &&
        allows(filter.保障期限, (term) => (term === '终身') === insurance.isLifelong) &&
        allows(filter.险种类型, (kind) => insurance.kinds.includes(kind)) &&
        allows(filter.缴费方式, (way) => insurance.payment.includes(way)) &&
        allows(filter.保险公司, (name) => name === insurance.issuer),
    );
    return pageFrom0(found, params).map(insuranceRow);
  },

  '/bank/products/query_products': ({params, world}): PrivateFund[] => {
    const {filter, sort} = params;
    // Only the first chosen period counts. It is used both for sorting and for the gain in the
    // rows, so the order agrees with the figures shown.
    const period = privatePeriod(world, String(filter.排名周期?.[0]));
    const found = world.privateFunds.filter(
      (fund) =>
        allows(filter.投资策略, (strategy) => strategy === fund.strategy) &&
        allows(filter.公司类型, (type) => type === fund.companyType) &&
        allows(filter.所在地区, (region) => region === fund.region) &&
        allows(filter.融智评级, (rating) => rating === fund.rating),
    );
    // Sorts by the latest price if asked to, and by the gain over the period for any other sort
    // name.
    const rows = sorted(found, sort.order === 'ASC', ({prices}) =>
      sort.sort_name === '最新净值' ? prices.at(-1) : gainOver(prices, period),
    );
    return pageFrom0(rows, params).map((fund) => privateFundRow(fund, world, period));
  },

  '/bank/products/search_products': ({params: {product_type, offset, size, query}, world}) => {
    const found = searchRows[product_type]?.(world).filter(matches(query)) ?? [];
    // Only the first row of each answer carries `total`, and `i` counts within the slice. With 37
    // found and an offset of 20, the row at index 20 says 37. An empty slice has no row to carry
    // it.
    return found
      .slice(offset, offset + size)
      .map((product, i) => ({...searchRow(product), ...(i ? null : {total: found.length})}));
  },

  '/bank/products/search_issuer': ({params: {product_type, offset, size, query = ''}, world}): {name: string}[] => {
    // Fund companies come from the world, the other issuers from the catalogue. A type that
    // neither knows gives an empty list.
    const names = product_type === '公募基金' ? world.companies.map(({name}) => name) : catalogue.ISSUERS[product_type];
    return (names ?? [])
      .filter((name) => name.includes(query))
      .slice(offset, offset + size)
      .map((name) => ({name}));
  },

  '/bank/index/search_products': searchEverything,
};
