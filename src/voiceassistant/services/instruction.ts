import {isIndex, isSelfCode} from '../../core/native/SmartOrder';
import {parseStored} from '../../core/StorageUtils';
import {isRecord} from '../../core/texts/json';
import type {HostAction} from './VAHostBridge';

/** What an answer orders of the host: to follow a stock, to watch its price, to set a chart's indicator, or something else. */
export type Instruction = {
  action?: string;
  functionsName: string[];
  stock: {code: string; name: string; market: string};
  /** Undefined when the order names nothing at all. */
  params?: Record<string, unknown>;
};

const textOf = (...values: unknown[]) =>
  String(values.find((value) => typeof value === 'string' || typeof value === 'number') || '');

/** Reads an instruction. Servers spell its parameters in two ways. */
export const readInstruction = (text: unknown): Instruction | undefined => {
  const read = typeof text === 'string' ? parseStored(text) : undefined;
  if (!isRecord(read)) {
    return undefined;
  }
  const {action, functionsName} = read;
  const params = isRecord(read.params) ? read.params : undefined;
  return {
    action: typeof action === 'string' ? action : undefined,
    functionsName: Array.isArray(functionsName) ? functionsName.map(String) : [],
    params,
    stock: {
      name: textOf(params?.stockname || params?.stockName),
      code: textOf(params?.stockcode || params?.stockCode),
      market: textOf(params?.stockmarket || params?.marketId),
    },
  };
};

export const FOLLOW_STOCK = 'AddSelfStock';
export const WATCH_PRICE = 'AddAlarm';
export const SET_INDICATOR = 'Index';

/** If an order names several functions, only one is carried out. */
export const functionOf = ({functionsName}: Instruction) =>
  [FOLLOW_STOCK, WATCH_PRICE, SET_INDICATOR].find((name) => functionsName.includes(name)) ?? functionsName[0];

/**
 * The order as it is given to the host. For a stock or an indicator, the host is first asked for its `status`. Undefined if the
 * order names too little.
 */
export const prepareAction = async (instruction: Instruction): Promise<HostAction | undefined> => {
  const {params, stock} = instruction;
  const type = functionOf(instruction);
  if (type === FOLLOW_STOCK) {
    return params && {type, status: await isSelfCode(stock.code, stock.market)};
  }
  if (type === SET_INDICATOR) {
    const indexName = textOf(params?.indexName);
    const indexStatus = textOf(params?.indexStatus ?? -1) || '0';
    return indexName && Number(indexStatus) >= 0
      ? {type, indexName, indexStatus, status: await isIndex(indexName, indexStatus)}
      : undefined;
  }
  return type ? {type} : undefined;
};

/** Tells the user whether the stock is now among those that they follow. */
export const followedText = (status: number | undefined, name: string) => {
  if (status === 2) {
    return '添加失败了，你的自选股数量已经达到上限';
  }
  if (status === 1) {
    return '该股票已经在你的自选股列表中了呢，无需再次添加';
  }
  return name ? `已将“${name}”加入自选股了` : '已加入自选股了';
};
