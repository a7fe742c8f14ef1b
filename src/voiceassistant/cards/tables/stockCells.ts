import {recordOf, recordsOf} from '../../../core/texts/json';
import {isIPhone} from '../../../tessara/ScreenMetrics';
import {figureOf} from '../../charts/figures';
import {wordsOf} from '../../language/texts';
import {VALUE_DETAIL_URL} from '../../language/VAUrls';
import {isFigure, type KeyConfig, withoutMarket, writeFigure} from './columns';

type Row = Record<string, unknown>;
type Rule = Record<string, any>;

const COMPARE: Partial<Record<string, (value: number, limit: number) => boolean>> = {
  '>': (value, limit) => value > limit,
  '<': (value, limit) => value < limit,
  '=': (value, limit) => value === limit,
  '>=': (value, limit) => value >= limit,
  '<=': (value, limit) => value <= limit,
};

/** What a rule makes of a number: a text, a colour, or the number times a factor. Undefined if the rule doesn't apply. */
const applyRule = ({comp_relation, comp_with, effect}: Rule, value: number) => {
  const result = wordsOf(effect)?.trim();
  if (comp_relation === 'include') {
    const factor = comp_with === '*' ? figureOf(result) : undefined;
    // Without `toPrecision`, 0.07 times 100 would be 7.000000000000001.
    return factor === undefined ? undefined : String(Number((value * factor).toPrecision(12)));
  }
  const limit = figureOf(comp_with);
  return limit !== undefined && COMPARE[comp_relation]?.(value, limit) ? result : undefined;
};

/** What the last rule that applies makes of a value. */
const applyRules = ({display_config}: KeyConfig, kind: string, value: number | undefined) =>
  value === undefined
    ? undefined
    : recordsOf(recordOf(display_config)[kind])
        .flatMap((rule) => applyRule(rule, value) ?? [])
        .at(-1);

/** The link to more about a value. `trace_config` has several lists of links, and the third is for phones. */
const linkOf = ({trace_config}: KeyConfig) =>
  recordsOf(recordOf(trace_config)[2])
    .filter(({event, type, label, url}) => figureOf(event) === 1 && figureOf(type) === 1 && label && url)
    .at(-1);

const COLOURS: Partial<Record<string, string>> = {red: '#e93030', green: '#009900'};

/** What stands in the cell of a stock-pick table, and the address that a tap on it opens. */
export const stockCell = (row: Row, key: string, config: KeyConfig) => {
  const value = wordsOf(row[key]) ?? '--';
  const link = linkOf(config);
  const replaced = wordsOf(link?.label) ?? applyRules(config, 'logic_replace', figureOf(value)) ?? value;
  const scaled = applyRules(config, 'percentage', figureOf(replaced)) ?? replaced;
  const text = isFigure(config) ? writeFigure(scaled, config) : scaled;
  // The rules for colours compare the number that is shown, such as 1.23 for "1.23亿".
  const highlight = applyRules(config, 'hl', figureOf(Number.parseFloat(text)));
  const colour = link ? '#7eb2f3' : ((highlight && COLOURS[highlight]) ?? highlight ?? '#323232');
  return {text, colour, url: wordsOf(link?.url)};
};

const NAMES: Partial<Record<string, string>> = {fund: '基金', zhishu: '指数'};
const MARKETS: Partial<Record<string, string>> = {SH: '17', SZ: '33'};

/** What a row is about. */
export const subjectOfRow = (row: Row, domainType: string) => {
  const kind = NAMES[domainType] ?? '股票';
  const name = wordsOf(row[`${kind}简称`]) ?? '';
  const [, code = '', market = ''] = /^(.[^.]*)\.?(.*)$/s.exec(wordsOf(row[`${kind}代码`]) ?? '') ?? [];
  // Stocks with a risk warning, "*ST", have a market code of their own.
  const isWarned = name.length > 3 && name.startsWith('*ST');
  return {code, marketId: isWarned ? '22' : (MARKETS[market] ?? '')};
};

/**
 * The command with which the host shows more about a value. The values in it are encoded, as "^" ends a part of the command, and
 * "&" a parameter of an address.
 */
export const detailAction = (url: string, key: string, row: Row, code: string) => {
  const api = url.replace(/\{\$(.*?)\$\}/gs, (_, name) => encodeURIComponent(withoutMarket(wordsOf(row[name]) ?? '')));
  const page = `${VALUE_DETAIL_URL}?key=${encodeURIComponent(key)}&stockcode=${encodeURIComponent(code)}&api=${api}`;
  const frame = isIPhone ? 2305 : 2804;
  return `client.html?action=zeda^url=${page}^webid=${frame}^mode=new^showStatusBar=1^statusBarColor=e93030^hideTitle=1`;
};
