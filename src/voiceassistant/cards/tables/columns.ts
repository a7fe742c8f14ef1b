import {convertUnit, type Figure} from '../../../core/texts/money';
import {windowWidth} from '../../../tessara/ScreenMetrics';
import {figureOf} from '../../charts/figures';
import {getTextWidth} from '../../language/texts';
import {pxToDim} from '../../language/VALayoutUtils';

type Rule = {comp_relation?: string; comp_with?: unknown; effect?: unknown};

/** How the values under a key are written. */
export type KeyConfig = {
  type?: string;
  display_config?: {accuracy?: Rule[]; hl?: Rule[]; logic_replace?: Rule[]; percentage?: Rule[]};
  trace_config?: unknown[];
};

/** A column as an answer describes it. One with children has no cells of its own. */
export type TableColumn = {
  /** Line by line. */
  title?: string[];
  fixed?: string;
  /** The keys whose values stand in its cells. */
  data_index?: string[];
  title_children?: TableColumn[];
};

export type TableRow = Record<string, unknown>;

export type TableConfig = {columns?: TableColumn[]; configuration_data?: Partial<Record<string, KeyConfig>>};

/** The columns that hold cells, from left to right. */
export const leavesOf = (columns: TableColumn[]) =>
  columns.flatMap((column) => (column.title_children?.length ? column.title_children : [column]));

export const headerOf = ({title}: TableColumn) => (Array.isArray(title) ? title.join('\n') : '');

/** The figures' column is read from the right. */
export const isFigure = (config?: KeyConfig) => config?.type === 'DOUBLE' || config?.type === 'LONG';

/** A number with its decimals and Chinese unit. What is no number stays as it is. */
export const writeFigure = (value: unknown, config?: KeyConfig) =>
  convertUnit(value as Figure, figureOf(config?.display_config?.accuracy?.[0]?.effect) ?? 2);

const TITLE = pxToDim(28);
/** What a card leaves free at its sides. */
export const CARD_WIDTH = windowWidth - pxToDim(64);

/** As wide as the longest line of a title needs. */
export const widthForTitle = ({title}: TableColumn) =>
  Math.max(0, ...(Array.isArray(title) ? title : []).map((line) => getTextWidth(line, TITLE) + 0.55 * TITLE));
