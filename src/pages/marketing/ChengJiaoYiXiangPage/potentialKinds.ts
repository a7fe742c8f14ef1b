import {
  ID_BAOXIAN,
  ID_GUPIAO,
  ID_HUANGJIN,
  ID_HUNHE,
  ID_HUOBI,
  ID_JIJIN,
  ID_LICAI,
  ID_QDII2,
  ID_QUANBU,
  ID_SIMU,
  ID_XINTUO,
  ID_ZHAIQUAN,
} from '../../../core/StatIds';

/** A kind of product that somebody may be interested in. `code` is the server's number for it. */
export type PotentialKind = {name: string; code: number; eventId: string};

export const potentialKinds: PotentialKind[] = [
  {name: '基金', code: 1, eventId: ID_JIJIN},
  {name: '私募', code: 2, eventId: ID_SIMU},
  {name: '理财', code: 4, eventId: ID_LICAI},
  {name: '保险', code: 5, eventId: ID_BAOXIAN},
  {name: '信托', code: 6, eventId: ID_XINTUO},
  {name: '债券', code: 3, eventId: ID_ZHAIQUAN},
  {name: '黄金', code: 7, eventId: ID_HUANGJIN},
];

export const allFunds: PotentialKind = {name: '全部类型', code: 1, eventId: ID_QUANBU};

export const fundKinds: PotentialKind[] = [
  allFunds,
  {name: '股票型基金', code: 11, eventId: ID_GUPIAO},
  {name: '债券型基金', code: 12, eventId: ID_ZHAIQUAN},
  {name: '货币基金', code: 13, eventId: ID_HUOBI},
  {name: '混合型基金', code: 14, eventId: ID_HUNHE},
  {name: 'QDII基金', code: 15, eventId: ID_QDII2},
];
