import {isSameId} from '../../../core/ids';
import type {FollowedStock} from '../../state/BottomSuggestionReducer';
import type {StrategyQuestion} from './samples';

type Stock = Required<FollowedStock>;

const COUNT = 5;

/** Well-known stocks, for users who follow fewer than five. */
const DEFAULT_STOCKS: Stock[] = [
  {stockname: '中国平安', stockcode: '601318', marketid: '17'},
  {stockname: '格力电器', stockcode: '000651', marketid: '33'},
  {stockname: '贵州茅台', stockcode: '600519', marketid: '17'},
  {stockname: '招商银行', stockcode: '600036', marketid: '17'},
  {stockname: '京东方A', stockcode: '000725', marketid: '33'},
];

const isWhole = (stock: FollowedStock): stock is Stock =>
  Boolean(stock?.stockname && stock.stockcode && stock.marketid);

/** Five different stocks for the samples: first of those that the user follows. */
export const guideStocks = (followed: FollowedStock[]) => {
  const stocks: Stock[] = [];
  for (const stock of [...followed.slice(0, COUNT), ...DEFAULT_STOCKS]) {
    const isThere = stocks.some(
      ({stockcode, marketid}) => isSameId(stockcode, stock?.stockcode) && isSameId(marketid, stock?.marketid),
    );
    if (stocks.length < COUNT && isWhole(stock) && !isThere) {
      stocks.push(stock);
    }
  }
  return stocks;
};

/** The question with a stock in place of its X: the name for an odd `type`, the code for an even one. */
export const questionWith = (stocks: Stock[], {title, type}: StrategyQuestion) => {
  const stock = type === undefined ? undefined : stocks[(type - 1) % COUNT];
  return stock ? title.replace('X', () => (Number(type) % 2 ? stock.stockname : stock.stockcode)) : title;
};
