import {recordOf, recordsOf} from '../../../core/texts/json';
import {convertUnit, type Figure} from '../../../core/texts/money';
import {figureOf} from '../../charts/figures';
import {getTextWidth, wordsOf} from '../../language/texts';
import {pxToDim} from '../../language/VALayoutUtils';
import type {HeaderColumn} from './TableHeader';

/** How an answer wants the values under a key written. */
export type KeyConfig = {type?: string; display_config?: unknown; trace_config?: unknown};

type TableColumn = HeaderColumn & {
  /** Those whose values stand in its cells. */
  keys: string[];
  children: TableColumn[];
};

/** Lists of texts may hold something else, or be a single text. */
const textsIn = (value: unknown) => [value].flat().flatMap((one) => wordsOf(one) ?? []);

const readColumn = ({title, data_index, fixed, title_children}: Record<string, any>): TableColumn => {
  const children = recordsOf(title_children).map(readColumn);
  const [only, another] = children;
  return {
    title: textsIn(title).join('\n'),
    // The title of an only child isn't shown.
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
    /** Those that have cells, from left to right. */
    cellColumns: all.flatMap((column) => (column.children.length > 0 ? column.children : column)),
    rows: recordsOf(data),
    configOf: (key = ''): KeyConfig => recordOf(recordOf(configuration_data)[key]),
  };
};

const TITLE = pxToDim(28);

/** The width that a text needs, line by line. As fonts differ, it has room for one letter more. */
export const widthFor = (text: string, fontSize: number) =>
  Math.max(...text.split('\n').map((line) => getTextWidth(line, fontSize))) + 0.55 * fontSize;

/** So wide, or as its title needs. */
export const wideEnough = ({title}: HeaderColumn, width: number) => Math.max(width, widthFor(title, TITLE));

/** Figures stand below each other at their right. */
export const isFigure = ({type}: KeyConfig) => type === 'DOUBLE' || type === 'LONG';

const MOST_DECIMALS = 20;

/** A number with its Chinese unit and so many decimals; two where that is no count. What is no number stays as it is. */
export const withUnit = (value: string, decimals: unknown) => {
  const digits = figureOf(decimals) ?? 2;
  return String(convertUnit(value as Figure, digits >= 0 && digits <= MOST_DECIMALS ? digits : 2));
};

/** A figure as the answer wants it. */
export const writeFigure = (value: string, {display_config}: KeyConfig) =>
  withUnit(value, recordsOf(recordOf(display_config).accuracy)[0]?.effect);

/** "600000.SH" without its market. Decimals stay. */
export const withoutMarket = (code: string) => code.replace(/^(.+)\.[a-z]+$/i, '$1');
