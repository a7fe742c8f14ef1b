import {recordOf, recordsOf} from '../../../core/texts/json';
import {convertUnit, type Figure} from '../../../core/texts/money';
import {figureOf} from '../../charts/figures';
import {getTextWidth, wordsOf} from '../../language/texts';
import {pxToDim} from '../../language/VALayoutUtils';
import type {HeaderColumn} from './TableHeader';

/** How an answer wants the values under a key written. */
export type KeyConfig = {type?: string; display_config?: unknown; trace_config?: unknown};

type TableColumn = HeaderColumn & {
  /** The keys of the values that stand in its cells. */
  keys: string[];
  children: TableColumn[];
};

/** The texts in a list. Servers also send a single text without a list, and lists with other things in them. */
const textsIn = (value: unknown) => [value].flat().flatMap((one) => wordsOf(one) ?? []);

const readColumn = ({title, data_index, fixed, title_children}: Record<string, any>): TableColumn => {
  const children = recordsOf(title_children).map(readColumn);
  const [only, another] = children;
  return {
    title: textsIn(title).join('\n'),
    // A column with a single child counts as one column. The child's title isn't shown.
    keys: only?.keys ?? textsIn(data_index),
    isFixed: fixed === 'left',
    children: another ? children : [],
  };
};

/** A table as an answer describes it. */
export const readTable = ({config, data}: {config?: unknown; data?: unknown}) => {
  const {columns, configuration_data} = recordOf(config);
  const all = recordsOf(columns).map(readColumn);
  return {
    columns: all,
    /** The columns of cells, from left to right. */
    cellColumns: all.flatMap((column) => (column.children.length > 0 ? column.children : column)),
    rows: recordsOf(data),
    configOf: (key = ''): KeyConfig => recordOf(recordOf(configuration_data)[key]),
  };
};

const TITLE = pxToDim(28);

/** The width that a text needs, line by line. As fonts differ, it has room for one letter more. */
export const widthFor = (text: string, fontSize: number) =>
  Math.max(...text.split('\n').map((line) => getTextWidth(line, fontSize))) + 0.55 * fontSize;

/** The width of a column: `width`, or more if its title needs it. */
export const wideEnough = ({title}: HeaderColumn, width: number) => Math.max(width, widthFor(title, TITLE));

/** Whether the values are figures. They are aligned at the right. */
export const isFigure = ({type}: KeyConfig) => type === 'DOUBLE' || type === 'LONG';

const MOST_DECIMALS = 20;

/**
 * Writes a number with 万 or 亿 and with this many decimals, or with two if `decimals` can't be used. A text that is no number
 * stays as it is.
 */
export const withUnit = (value: string, decimals: unknown) => {
  const digits = figureOf(decimals) ?? 2;
  return String(convertUnit(value as Figure, digits >= 0 && digits <= MOST_DECIMALS ? digits : 2));
};

/** A figure as the answer wants it. */
export const writeFigure = (value: string, {display_config}: KeyConfig) =>
  withUnit(value, recordsOf(recordOf(display_config).accuracy)[0]?.effect);

/** "600000.SH" without its market. A number such as "3.45" stays as it is. */
export const withoutMarket = (code: string) => code.replace(/^(.+)\.[a-z]+$/i, '$1');
