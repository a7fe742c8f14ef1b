import {ADVICE} from './advice';
import type {CardAnswer} from './answer';
import {CHARTS} from './charts';
import {COMPANY} from './company';
import {GRAPHS} from './graphs';
import {NEWS} from './news';
import {STOCK} from './stock';
import {TABLES} from './tables';
import {TALKS} from './talks';

/** An answer of each kind that the chat can show, by the question that brings it. */
export const CARD_ANSWERS: Partial<Record<string, CardAnswer>> = {
  ...TALKS,
  ...NEWS,
  ...STOCK,
  ...COMPANY,
  ...ADVICE,
  ...TABLES,
  ...GRAPHS,
  ...CHARTS,
};

/** The assistant answers this question with a list of all questions above. */
export const ALL_CARDS = '答案示例';
