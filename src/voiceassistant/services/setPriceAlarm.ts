/*
 * Checks an instruction for a stock alarm, sends it to the alarm service and turns each outcome
 * into a text for the user. Missing data and refused values end the call before `addalarm` is
 * requested. The current price is fetched first, because some limits compare the wanted value with
 * it.
 */
import {isUserTemp} from '../../core/native/SmartOrder';
import {encodeParams} from '../../core/texts/buildGetUrl';
import {isIPhone} from '../../tessara/ScreenMetrics';
import {isNum} from '../language/numbers';
import {STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {YuJingUrl} from '../language/VAUrls';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import type {Instruction} from './instruction';
import {requestByUrl} from './requestByUrl';
import {jumpLogin} from './VAHostBridge';

const DONE = '已成功设置预警';
const FAILED = '设置预警失败';

/** The kind of alarm that rings at the next announcement. It needs no price. */
const ANNOUNCEMENT = 'g';

type Limit = {isPast: (value: number, price: number) => boolean; text: string; spec?: string};

/**
 * An equal value passes: at a price of 10, 9.99 is refused and 10 is accepted.
 */
const tooLow: Limit = {isPast: (value, price) => value < price, text: '价格低于当前价,请尝试重新添加'};
const tooHigh: Limit = {isPast: (value, price) => value > price, text: '价格高于当前价,请尝试重新添加'};
/**
 * The price plays no part, and the bound itself passes: with `most` 44, a value of 44 is accepted
 * and 44.1 refused.
 */
const rise = (most: number, spec?: string): Limit => ({
  isPast: (value) => value > most,
  text: '涨幅过高,请尝试重新添加',
  spec,
});
const fall = (most: number, spec?: string): Limit => ({...rise(most, spec), text: '跌幅过低,请尝试重新添加'});

/** The values that each kind of alarm refuses. `spec` is how the service writes the kind, if not by its letter alone. */
const LIMITS: Partial<Record<string, Limit>> = {
  a: tooLow,
  b: tooHigh,
  c: rise(44),
  d: fall(44),
  e: rise(50, 'e,5'),
  f: fall(50, 'f,5'),
  buy: tooLow,
  sell: tooHigh,
};

const ask = (kind: string, params: Record<string, unknown>) =>
  requestByUrl(`${YuJingUrl}${kind}&${encodeParams(params)}`, 'json');

/**
 * A failed request leaves no `data` to read, so the result is NaN.
 */
const priceOf = async (stockcode: string) => {
  const {content} = await ask('getInfo', {iswebapp: 1, userid: VAGlobalStatus.hostConfig.userid, stockcode});
  return Number(content?.data?.Price);
};

/** Sets an alarm for when a stock reaches a price. Returns the text that tells the user the result. */
export const setPriceAlarm = async ({params, stock}: Instruction): Promise<string> => {
  if (await isUserTemp()) {
    jumpLogin();
    return '设置预警失败,请重试';
  }
  const type = String(params?.alarmType ?? '');
  const {code: stockcode, name: stockname, market: marketId} = stock;
  if (!stockcode || !marketId || !type) {
    return FAILED;
  }
  const limit = LIMITS[type];
  const value = isNum(params?.value) ? Number(params?.value) : 0;
  // Only an announcement alarm without a value gets past this block unchecked.
  if (type !== ANNOUNCEMENT || value) {
    const price = value > 0 ? await priceOf(stockcode) : 0;
    // The negated form also catches a NaN price, for which `price <= 0` would be false.
    if (!(value > 0 && price > 0)) {
      return FAILED;
    }
    if (limit?.isPast(value, price)) {
      return limit.text;
    }
  }
  const {userid, username} = VAGlobalStatus.hostConfig;
  // With the value 3, `arr0` is "c,3" for kind c, "e,5,3" for kind e and "g" for an announcement.
  const {state, content} = await ask('addalarm', {
    userid,
    account: username,
    stockcode,
    stockname,
    marketId,
    iswebapp: 1,
    arr0: type === ANNOUNCEMENT ? type : `${limit?.spec ?? type},${value}`,
    pushwarning: 1,
    smswarning: 0,
    platform: isIPhone ? 'iphone' : 'gphone',
    appname: 'qrkmobiletrade',
  });
  return state === STATE_REQUEST_SUCCESS && String(content?.flag) === '1' ? DONE : FAILED;
};
