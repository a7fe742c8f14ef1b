import {parseStored} from '../../core/StorageUtils';
import {isRecord} from '../../core/texts/json';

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

/** Of several functions one is carried out. */
export const functionOf = ({functionsName}: Instruction) =>
  [FOLLOW_STOCK, WATCH_PRICE, SET_INDICATOR].find((name) => functionsName.includes(name)) ?? functionsName[0];
