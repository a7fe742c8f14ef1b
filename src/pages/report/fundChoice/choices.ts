import type {PortfolioHolding} from '../../../core/api/portfolios';
import type {ChicangItem} from '../../../core/api/reports';
import {holds, isSameFund} from '../holdings';

/** Its amount is still to be entered. */
export const newFund = (hold_product_code: string, hold_product_name: string): ChicangItem => ({
  hold_product_code,
  hold_product_name,
  holding_value: '',
});

/** How many of these funds a list takes beside those that it holds. One that it holds already takes no more room. */
export const roomFor = (codes: string[], held: ChicangItem[], limit: number) =>
  limit - held.filter(({hold_product_code}) => !codes.some((code) => isSameFund(code, hold_product_code))).length;

/**
 * The ticks after a row was pressed, or nothing if there is no room for another. Where a list was too long from the start,
 * they aren't refused: it has to be shortened before it takes them.
 */
export const tickOne = (ticked: string[], code: string, room: number) => {
  if (ticked.includes(code)) {
    return ticked.filter((one) => one !== code);
  }
  return ticked.length === room ? undefined : [...ticked, code];
};

export const areTicked = (ticked: string[], codes: string[]) =>
  codes.length > 0 && codes.every((code) => ticked.includes(code));

/** The same for rows that are ticked together, and lose their ticks together once all have one. */
export const tickAll = (ticked: string[], codes: string[], room: number) => {
  const others = ticked.filter((code) => !codes.includes(code));
  if (areTicked(ticked, codes)) {
    return others;
  }
  return others.length + codes.length > room ? undefined : [...others, ...codes];
};

/** A list that takes over holdings with their amounts. What is new to it stands in front, the last one first. */
export const withHoldings = (held: ChicangItem[], taken: PortfolioHolding[]): ChicangItem[] => {
  const added = taken.filter(({trade_code}) => !holds(held, trade_code)).reverse();
  return [
    ...added.map(({trade_code, product_abbreviation, holding_value}) => ({
      ...newFund(trade_code, product_abbreviation),
      holding_value,
    })),
    ...held.map((fund) => {
      const its = taken.find(({trade_code}) => isSameFund(trade_code, fund.hold_product_code));
      return its ? {...fund, hold_product_name: its.product_abbreviation, holding_value: its.holding_value} : fund;
    }),
  ];
};
