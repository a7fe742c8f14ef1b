import type {World} from './world/createWorld';
import type {Manager} from './world/managers';

/** What the servers' pages and operations find in Hono's context. */
export type Servers = {Variables: {world: World}};

/** What the answer to an operation is made from. */
export type Asked = {
  /** The fields of the query, the form or the JSON body. */
  params: any;
  world: World;
  /** The signed-in user. If nobody is signed in, reading this throws: the operation answers that the session is invalid. */
  readonly user: Manager;
  /** The signed-in user, if there is one. For operations that also work without a login. */
  visitor: Manager | undefined;
};

/** Answers by the operation's path. What they return is the answer's data; a `Response` is sent as it is. */
export type Answers = Record<string, (asked: Asked) => unknown>;

/** Thrown by an answer: the server refuses, with its status code, a message for the user, and sometimes data. */
export class Refusal extends Error {
  constructor(
    readonly code: string,
    message: string,
    readonly data: unknown = null,
  ) {
    super(message);
  }
}

export const SESSION_INVALID = () => new Refusal('101', '登录已失效,请重新登录');
export const NOT_FOUND = (what: string) => new Refusal('QRK12120000005', `${what}不存在`);

/** The record that is around the data of every operation's answer. */
export const envelope = (data: unknown, status_code = '000', status_msg = '成功') => ({
  status_code,
  status_msg,
  biz_msg: status_code === '000' ? '' : status_msg,
  data: data ?? null,
});

/** For numbers and times that the servers write as texts. To the compiler they stay numbers, as the app's types call them. */
export const inText = (value: number | string) => String(value) as unknown as number;

/** One page of a list. Pages count from 1. */
export const pageOf = <Row>(rows: readonly Row[], page: unknown, size: unknown) => {
  if (Number(page) === 0) {
    throw new Error('Page 0 is asked for. The list needs `pageStart={1}`.');
  }
  const length = Number(size) || 20;
  const start = (Math.max(Number(page) || 1, 1) - 1) * length;
  return rows.slice(start, start + length);
};

/** Sorts rows by a figure. Rows without one come last in both orders. */
export const sorted = <Row>(rows: readonly Row[], isAscending: boolean, figure: (row: Row) => number | undefined) =>
  rows
    .map((row) => ({row, value: figure(row) ?? (isAscending ? Number.POSITIVE_INFINITY : Number.NEGATIVE_INFINITY)}))
    .sort((a, b) => (a.value === b.value ? 0 : a.value < b.value === isAscending ? -1 : 1))
    .map(({row}) => row);

/** Like `pageOf`, for the lists of products, whose pages count from 0. */
export const pageFrom0 = <Row>(rows: readonly Row[], {page_num, page_size}: {page_num: number; page_size: number}) =>
  pageOf(rows, page_num + 1, page_size);

/** For filters: whether one of the chosen options is right. If none is chosen, the filter allows everything. */
export const allows = (chosen: string | string[] | null | undefined, isRight: (option: string) => boolean) => {
  const options = [chosen ?? []].flat().filter(Boolean);
  return !options.length || options.some(isRight);
};
