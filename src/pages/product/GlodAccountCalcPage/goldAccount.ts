/** A product of a portfolio: its amount in yuan and its yearly yield in percent, as typed. */
export type GoldCalcProduct = {jine: string; shouyilv: string};

export const FEWEST = 2;
export const MOST = 4;

/** In `productsData` the figures before the faulty one have two decimals. The others are as they were typed. */
type Fault = {message: string; index: number; productsData: GoldCalcProduct[]};

type Portfolio = {productsData: GoldCalcProduct[]; zuheShouyi: string; zuheShouyilv: string};

const limits = [
  {key: 'jine', name: '金额', most: 10_000_000, mostText: '1千万'},
  {key: 'shouyilv', name: '收益率', most: 100, mostText: '100%'},
] as const;

/** What is wrong with a figure, once it is rounded to the two decimals that count. */
const faultOf = (text: string, {name, most, mostText}: (typeof limits)[number]) => {
  if (!text) {
    return `请输入${name}`;
  }
  const value = Number(Number(text).toFixed(2));
  if (!(value > 0)) {
    return `${name}需大于0`;
  }
  return value > most ? `${name}不能大于${mostText}` : undefined;
};

/** The income of a year, and the yield weighted by the amounts. Or else the first fault, and where it is. */
export const calcShouyi = (products: GoldCalcProduct[]): Portfolio | Fault => {
  const productsData = products.map(({jine, shouyilv}) => ({jine, shouyilv}));
  for (const [index, product] of productsData.entries()) {
    for (const limit of limits) {
      const message = faultOf(product[limit.key], limit);
      if (message) {
        return {message, index, productsData};
      }
      product[limit.key] = Number(product[limit.key]).toFixed(2);
    }
  }
  const sum = productsData.reduce((total, {jine}) => total + Number(jine), 0);
  const weighted = productsData.reduce((total, {jine, shouyilv}) => total + Number(jine) * Number(shouyilv), 0);
  return {
    productsData,
    zuheShouyi: (weighted / 100).toFixed(2),
    zuheShouyilv: (weighted / sum).toFixed(2),
  };
};
