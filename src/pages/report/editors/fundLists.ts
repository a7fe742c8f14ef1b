import {INPUT_JIANYISHU, INPUT_ZHENDUAN, INPUT_ZPHJIANYISHU, INPUT_ZPHXJJIANYISHU, type InputType} from '../holdings';
import type {FigureLabel} from './FundContent';

type FundList = {
  title: string;
  /** The text of the link beside the title. */
  add: string;
  /** The text of the tile that an empty list shows. */
  addFirst: string;
  /** The screen on which funds are chosen for it. */
  chooser: 'SelectProductPage' | 'ChooseFundPage' | 'ZPHChooseFundSearchPage';
  figures: FigureLabel[];
  // Messages that tell why the report can't be written yet.
  tooFew: string;
  noAmount: string;
};

/** How the editors show each list. */
export const fundLists: Record<InputType, FundList> = {
  [INPUT_ZHENDUAN]: {
    title: '客户持仓',
    add: '添加持仓',
    addFirst: '添加持仓',
    chooser: 'SelectProductPage',
    figures: ['持仓金额', '持仓盈亏'],
    tooFew: '请至少选择3支基金',
    noAmount: '请录入持仓信息',
  },
  [INPUT_JIANYISHU]: {
    title: '推荐资产',
    add: '添加',
    addFirst: '添加资产',
    chooser: 'ChooseFundPage',
    figures: ['持仓金额'],
    tooFew: '请至少选择3支基金',
    noAmount: '请录入持仓信息',
  },
  [INPUT_ZPHJIANYISHU]: {
    title: '原有组合',
    add: '添加持仓',
    addFirst: '添加资产',
    chooser: 'ZPHChooseFundSearchPage',
    figures: ['持仓金额', '买入日期'],
    tooFew: '请至少选择3支原有组合基金',
    noAmount: '请录入原有组合基金信息',
  },
  [INPUT_ZPHXJJIANYISHU]: {
    title: '新荐组合',
    add: '添加持仓',
    addFirst: '添加资产',
    chooser: 'ZPHChooseFundSearchPage',
    figures: ['持仓金额'],
    tooFew: '请至少选择3支新荐组合基金',
    noAmount: '请录入新荐组合基金信息',
  },
};
