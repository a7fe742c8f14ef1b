/** What the assistant's views use. Whatever makes a subject has a file of its own. */

import {windowWidth} from '../core/ScreenMetrics';
import {pxToDim} from '../core/VALayoutUtils';
import {
  CONTENT_CONFIG_FROM_AGU_FENSHI,
  CONTENT_CONFIG_FROM_AGU_KLINE,
  CONTENT_CONFIG_FROM_HK_FENSHI,
  CONTENT_CONFIG_FROM_HK_KLINE,
  CONTENT_CONFIG_FROM_HK_US,
  CONTENT_CONFIG_FROM_US_FENSHI,
  CONTENT_CONFIG_FROM_US_KLINE,
} from './contentSources';

export {txtIsUndefined} from '../core/CommonUtils';
export * from '../core/json';
export {md5str} from '../core/md5str';
export {convertUnit} from '../core/money';
export {windowHeight, windowWidth} from '../core/ScreenMetrics';
export * from './numbers';
export * from './requestByUrl';
export * from './texts';
export * from './times';
export {decodeSpecialHTMLChars, parse as parseHTMLToText, transformHTMLLineToRN as escapeHTML} from './VAHtmlText';
export * from './xmlToJson';

export const sliderWidth = windowWidth;
export const itemWidth = windowWidth - pxToDim(120);

/** Calls the visitor for one item after the other, until it returns something like false. */
export const filter = <Item>(
  list: Item[] | null | undefined,
  visitor: (item: Item, index: number, list: Item[]) => unknown,
) => {
  list?.every(visitor);
};

/** The ids of what a suggestion came through, the latest last. */
export const getTrackList = (trackId?: string | null, trackList?: string | null) =>
  trackId && trackList ? `${trackList}|${trackId}` : trackId || trackList;

export const getTrackInfo = (trackId?: string | null, trackList?: string | null) =>
  trackId ? {trackId, trackList} : null;

const hkUsCharts = [
  CONTENT_CONFIG_FROM_HK_FENSHI,
  CONTENT_CONFIG_FROM_HK_KLINE,
  CONTENT_CONFIG_FROM_US_FENSHI,
  CONTENT_CONFIG_FROM_US_KLINE,
];

const stockPages = [
  ...hkUsCharts,
  CONTENT_CONFIG_FROM_HK_US,
  CONTENT_CONFIG_FROM_AGU_FENSHI,
  CONTENT_CONFIG_FROM_AGU_KLINE,
];

export const isHKUSFenshiOrKlineComefrom = (from: string) => hkUsCharts.includes(from);

export const isStockInfoComefrom = (from: string) => stockPages.includes(from);
