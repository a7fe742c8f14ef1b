import type {FavouriteBankProduct, FavouriteInsurance, FavouriteTrust} from '../../core/api/favourites';
import type {BankProduct, InsuranceProduct, TrustProduct} from '../../core/api/products';
import {parseDate} from '../../core/texts/dates';
import {type Figure, isNoneOrZero} from '../../core/texts/money';

/**
 * The lists of all products name their columns in English, the list of favourites the same ones in Chinese. Rows are drawn
 * from the English ones.
 */
const isFavourite = <Favourite extends object>(row: object): row is Favourite => '产品代码' in row && !('code' in row);

const isMissing = (value: Figure) => value == null || value === '' || value === '--';
const isEmpty = (value: Figure) => isMissing(value) || isNoneOrZero(value);

/** The servers write this very long term for products that have no fixed one. */
export const isWithoutTerm = (term: Figure) => Number(term) === 999999;

const termInDays = (days: Figure) => {
  if (isEmpty(days)) {
    return null;
  }
  return isWithoutTerm(days) ? '无固定期限' : `${days}天`;
};

/** One yield, or a range such as "3.5%~4.2". The row adds the last "%". */
const yieldRange = (low: Figure, summary: Figure) => {
  if (isEmpty(low) && isEmpty(summary)) {
    return '--';
  }
  if (isMissing(low)) {
    return summary;
  }
  return isEmpty(summary) || summary === low ? low : `${low}%~${summary}`;
};

const isDay = (day: string | undefined): day is string => (day?.length ?? 0) >= 8;

export const toBankProduct = (row: BankProduct | FavouriteBankProduct): BankProduct => {
  if (!isFavourite<FavouriteBankProduct>(row)) {
    return row as BankProduct;
  }
  const summary = row.银行理财产品年化收益率汇总;
  const {销售截止日期: saleEnd, 货币型产品收益率日期: incomeDay} = row;
  return {
    code: row.产品代码,
    name: row.产品名称,
    commission_period: termInDays(row.产品期限),
    income_type: row.收益类型,
    end_date: isDay(saleEnd) ? parseDate(saleEnd).getTime() / 1000 : 0,
    issuer_short_name: row.发行机构,
    return_rate: yieldRange(row.预期收益率下限, summary),
    product_revenue: summary,
    income_date: isDay(incomeDay)
      ? Date.UTC(Number(incomeDay.slice(0, 4)), Number(incomeDay.slice(4, 6)) - 1, Number(incomeDay.slice(6, 8)))
      : null,
  };
};

export const toTrustProduct = (row: TrustProduct | FavouriteTrust): TrustProduct =>
  isFavourite<FavouriteTrust>(row)
    ? {
        code: row.产品代码,
        name: row.产品名称,
        survival_period: isMissing(row.产品期限) ? undefined : Number(row.产品期限),
        investment_field: row.投资领域,
        return_rate: row.预期最高收益 ?? undefined,
        issuer_short_name: row.发行机构,
        status: row.产品状态,
      }
    : (row as TrustProduct);

export const toInsuranceProduct = (row: InsuranceProduct | FavouriteInsurance): InsuranceProduct =>
  isFavourite<FavouriteInsurance>(row)
    ? {
        code: row.产品代码,
        name: row.产品名称,
        issuer_short_name: row.保险公司,
        payment_method: row.缴费方式,
        second_insurance_type: row.保险类型?.replaceAll('||', '、'),
      }
    : (row as InsuranceProduct);
