import type {World} from './createWorld';
import {isMoneyFund} from './funds';

export type Product = {code: string; name: string; issuer: string};

/** The kinds of products that can be searched and be favourites, under the names that the app sends. */
export const PRODUCT_KINDS: Record<string, (world: World) => readonly Product[]> = {
  monetary_fund: ({funds}) => funds.filter(isMoneyFund),
  other_fund: ({funds}) => funds.filter((fund) => !isMoneyFund(fund)),
  private: ({privateFunds}) => privateFunds,
  bank: ({banks}) => banks,
  insurance: ({insurances}) => insurances,
  trust: ({trusts}) => trusts,
};

export const matches =
  (query: unknown) =>
  ({name, code, issuer}: Product) =>
    [name, code, issuer].some((text) => text.includes(String(query ?? '').trim()));
