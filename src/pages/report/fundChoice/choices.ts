import type {PortfolioHolding} from '../../../core/api/portfolios';
import type {ChicangItem} from '../../../core/api/reports';
import {holds, isSameFund} from '../holdings';

/** A fund whose amount is still to be entered. */
export const newFund = (hold_product_code: string, hold_product_name: string): ChicangItem => ({
  hold_product_code,
  hold_product_name,
  holding_value: '',
});

/** How many of the funds in `codes` a list has room for. Those that are in the list already take no more room. */
export const roomFor = (codes: string[], held: ChicangItem[], limit: number) =>
  limit - held.filter(({hold_product_code}) => !codes.some((code) => isSameFund(code, hold_product_code))).length;

/**
 * The ticks after a tap on a row, or undefined if there is no room for another one. If the list was too long from the start,
 * `room` is negative and no tick is refused. The user must then shorten the list before the ticked funds are added.
 */
export const tickOne = (ticked: string[], code: string, room: number) => {
  if (ticked.includes(code)) {
    return ticked.filter((one) => one !== code);
  }
  return ticked.length === room ? undefined : [...ticked, code];
};

export const areTicked = (ticked: string[], codes: string[]) =>
  codes.length > 0 && codes.every((code) => ticked.includes(code));

/** The same for a tap that ticks all rows in `codes` together. If all of them are ticked already, it removes their ticks. */
export const tickAll = (ticked: string[], codes: string[], room: number) => {
  const others = ticked.filter((code) => !codes.includes(code));
  if (areTicked(ticked, codes)) {
    return others;
  }
  return others.length + codes.length > room ? undefined : [...others, ...codes];
};

/** The list after holdings were copied into it with their amounts. New funds come first, the last of them at the top. */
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
