/** A product of a portfolio: its amount in yuan and its yearly yield in percent, as typed. */
export type GoldCalcProduct = {jine: string; shouyilv: string};

export const FEWEST = 2;
export const MOST = 4;

type Fault = {message: string; index: number};

type Portfolio = {productsData: GoldCalcProduct[]; zuheShouyi: string; zuheShouyilv: string};

/** What is wrong with a figure, once it is rounded to the two decimals that count. */
const faultOf = (text: string, name: string, most: number, mostText: string) => {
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
  for (const [index, {jine, shouyilv}] of products.entries()) {
    const message = faultOf(jine, '金额', 10_000_000, '1千万') ?? faultOf(shouyilv, '收益率', 100, '100%');
    if (message) {
      return {message, index};
    }
  }
  const figures = products.map(({jine, shouyilv}) => ({
    jine: Number(jine).toFixed(2),
    shouyilv: Number(shouyilv).toFixed(2),
  }));
  const sum = figures.reduce((total, {jine}) => total + Number(jine), 0);
  const weighted = figures.reduce((total, {jine, shouyilv}) => total + Number(jine) * Number(shouyilv), 0);
  return {
    productsData: figures,
    zuheShouyi: (weighted / 100).toFixed(2),
    zuheShouyilv: (weighted / sum).toFixed(2),
  };
};
