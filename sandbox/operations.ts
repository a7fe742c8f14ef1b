import type {World} from './world/createWorld';
import type {Manager} from './world/managers';

/** What the servers' pages and operations find in Hono's context. */
export type Servers = {Variables: {world: World}};

/** What the answer to an operation is made from. */
export type Asked = {
  /** The fields of the query, the form or the JSON body. */
  params: any;
  world: World;
  /** Whoever is signed in. For everyone else the answer that reads it is refused: the session is invalid. */
  readonly user: Manager;
  /** The same, for answers that serve visitors too. */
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

/** Every answer of the operations comes in this. */
export const envelope = (data: unknown, status_code = '000', status_msg = '成功') => ({
  status_code,
  status_msg,
  biz_msg: status_code === '000' ? '' : status_msg,
  data: data ?? null,
});

/** Some servers write figures and times as texts. */
export const inText = (value: number | string) => String(value) as unknown as number;

/** One page of a list. Pages count from 1. */
export const pageOf = <Row>(rows: readonly Row[], page: unknown, size: unknown) => {
  const length = Number(size) || 20;
  const start = (Math.max(Number(page) || 1, 1) - 1) * length;
  return rows.slice(start, start + length);
};

/** By a figure. What has none comes last, whichever way the list goes. */
export const sorted = <Row>(rows: readonly Row[], isAscending: boolean, figure: (row: Row) => number | undefined) =>
  rows
    .map((row) => ({row, value: figure(row) ?? (isAscending ? Number.POSITIVE_INFINITY : Number.NEGATIVE_INFINITY)}))
    .sort((a, b) => (a.value === b.value ? 0 : a.value < b.value === isAscending ? -1 : 1))
    .map(({row}) => row);

/** The same for the lists of products, which count their pages from 0. */
export const pageFrom0 = <Row>(rows: readonly Row[], {page_num, page_size}: {page_num: number; page_size: number}) =>
  pageOf(rows, page_num + 1, page_size);

/** Whether one of the chosen options is right. Nothing chosen lets everything through. */
export const allows = (chosen: string | string[] | null | undefined, isRight: (option: string) => boolean) => {
  const options = [chosen ?? []].flat().filter(Boolean);
  return !options.length || options.some(isRight);
};
