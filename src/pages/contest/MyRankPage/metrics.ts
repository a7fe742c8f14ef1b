import {type Figure, getColorByProfit, getSymbolByValue, numberOf, translateCutRMB} from '../../../core/texts/money';

/** What a ranking can go by. The keys are the servers' codes. */
const LABELS: Partial<Record<string, string>> = {
  ZZC: '总资产(元)',
  LJSY: '累计收益(元)',
  LJSYL: '累计收益率',
  ZDHC: '最大回撤',
  XPBL: '夏普比率',
  ALPHA: 'Alpha',
  ZHNL: '综合能力指数',
  CW: '仓位',
  RQ: '点赞数',
};

export const metricLabel = (type: string) => LABELS[type] ?? '';

const PERCENTAGES = ['LJSYL', 'CW', 'ALPHA', 'ZDHC'];

/** A figure as text, with its colour. Only for the return, a sign and the colour tell a gain from a loss. */
export const metricValue = (type: string, value: Figure) => {
  const isReturn = type === 'LJSYL';
  const color = isReturn ? getColorByProfit(value, '#151642') : '#262626';
  if (type === 'RQ') {
    return {color, text: translateCutRMB(value)};
  }
  const number = numberOf(value);
  if (Number.isNaN(number)) {
    return {color, text: '--'};
  }
  const sign = isReturn ? getSymbolByValue(number) : '';
  const unit = PERCENTAGES.includes(type) ? '%' : '';
  return {color, text: `${sign}${translateCutRMB(number.toFixed(2))}${unit}`};
};
