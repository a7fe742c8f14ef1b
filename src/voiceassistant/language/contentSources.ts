/** The host's pages from which the assistant was opened: quotes, intraday charts and K-lines by market. */
export const CONTENT_CONFIG_FROM_HK_US = '3';
export const CONTENT_CONFIG_FROM_HK_FENSHI = '17';
export const CONTENT_CONFIG_FROM_HK_KLINE = '18';
export const CONTENT_CONFIG_FROM_US_FENSHI = '19';
export const CONTENT_CONFIG_FROM_US_KLINE = '20';
export const CONTENT_CONFIG_FROM_AGU_FENSHI = '40';
export const CONTENT_CONFIG_FROM_AGU_KLINE = '41';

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
