import {type Fund, isMoneyFund} from './funds';
import type {Random} from './random';

/** One purchase: so many yuan, so many trading days ago. */
export type Purchase = {amount: number; back: number};

export type Holding = {
  fund: Fund;
  purchases: Purchase[];
  /** Bought by a plan. */
  isAuto: boolean;
  /** All was sold so many trading days ago. */
  soldBack?: number;
};

export type Portfolio = {
  code: string;
  name: string;
  /** Of a client; else the manager's own. */
  isClient: boolean;
  /** What it is measured against: 1 the CSI 300, 2 the Shanghai composite. */
  benchmark: number;
  holdings: Holding[];
};

const priceAt = (fund: Fund, back: number) => fund.prices.at(-1 - back) ?? fund.prices[0] ?? 1;

/** A money fund's unit is always one yuan; its yield comes as further units. */
export const unitPrice = (fund: Fund, back = 0) => (isMoneyFund(fund) ? 1 : priceAt(fund, back));

/** What a holding was worth so many trading days ago. */
export const worthOf = ({fund, purchases}: Holding, back: number) =>
  purchases
    .filter((purchase) => purchase.back >= back)
    .reduce((sum, {amount, back: bought}) => sum + (amount * priceAt(fund, back)) / priceAt(fund, bought), 0);

const costOf = ({purchases}: Holding, back = 0) =>
  purchases.filter((purchase) => purchase.back >= back).reduce((sum, {amount}) => sum + amount, 0);

export const held = ({holdings}: Portfolio) => holdings.filter(({soldBack}) => soldBack === undefined);

/** Rounded as money is. */
export const yuan = (value: number) => Number(value.toFixed(2));

/** What a holding is worth today, and its profit. If the fund was sold, the value is 0, and the profit is that of the sale. */
export const holdingFigures = (holding: Holding) => {
  const value = worthOf(holding, holding.soldBack ?? 0);
  const cost = costOf(holding);
  const left = holding.soldBack === undefined ? value : 0;
  return {
    value: yuan(left),
    profit: yuan(value - cost),
    /** In percent. */
    rate: yuan((value / cost - 1) * 100),
    units: yuan(left / unitPrice(holding.fund)),
  };
};

/** What a portfolio was worth so many trading days ago. */
export const worthThen = ({holdings}: Portfolio, back: number) =>
  holdings.filter(({soldBack = -1}) => soldBack < back).reduce((sum, holding) => sum + worthOf(holding, back), 0);

export const portfolioFigures = (portfolio: Portfolio) => {
  const now = held(portfolio).map(holdingFigures);
  const value = now.reduce((sum, figures) => sum + figures.value, 0);
  const profit = now.reduce((sum, figures) => sum + figures.profit, 0);
  const all = portfolio.holdings.map(holdingFigures).reduce((sum, figures) => sum + figures.profit, 0);
  return {
    position_assets: yuan(value),
    float_profit: yuan(profit),
    /** Includes the profit from funds that were sold. */
    accumulated_income: yuan(all),
    float_proportion: value ? yuan((profit / (value - profit)) * 100) : 0,
  };
};

/** The yield in percent on each of the last days on which something was held, with how many trading days ago. */
export const yieldCurve = (portfolio: Portfolio, length: number) => {
  const holdings = held(portfolio);
  return Array.from({length}, (_, i) => length - 1 - i)
    .map((back) => {
      const cost = holdings.reduce((sum, holding) => sum + costOf(holding, back), 0);
      const value = holdings.reduce((sum, holding) => sum + worthOf(holding, back), 0);
      return {back, rate: cost ? yuan((value / cost - 1) * 100) : undefined};
    })
    .filter((point): point is {back: number; rate: number} => point.rate !== undefined);
};

/** Bought within the last year, some by plans, some sold again. */
export const createHoldings = (random: Random, funds: readonly Fund[], count: number, wealth: number): Holding[] => {
  return random.some(funds, count).map((fund) => {
    const isAuto = random.chance(0.2) && !isMoneyFund(fund);
    const amount = Math.round((wealth * random.between(0.4, 1.6)) / count / 1000) * 1000 || 1000;
    const first = random.whole(30, 250);
    const purchases = isAuto
      ? Array.from({length: Math.ceil(first / 21)}, (_, i) => ({
          amount: Math.max(500, Math.round(amount / 1200) * 100),
          back: first - i * 21,
        }))
      : [{amount, back: first}];
    const soldBack = random.chance(0.12) ? random.whole(1, 25) : undefined;
    return {
      fund,
      purchases: purchases.filter(({back}) => soldBack === undefined || back > soldBack),
      isAuto,
      soldBack,
    };
  });
};
