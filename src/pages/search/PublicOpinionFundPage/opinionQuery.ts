import {isTest} from '../../../core/environment';

/** The news that the lists show. */
export type OpinionFilter = {
  /** Only bad news. Left out for lists that this doesn't change. */
  isWarning?: boolean;
  /** One of `PERIODS`. */
  period?: string;
  /** The codes of the chosen products. If there are none, the lists show news about all products. */
  codes: string[];
};

const PERIODS = ['近1日', '近1周', '近2周', '近1月'];

/** The server's number for a period. */
export const dateTypeOf = (period: string | undefined, isBulletin = false) => {
  if (!period) {
    // The test servers have only a few old bulletins, which the usual period would leave out.
    return isBulletin && isTest() ? 6 : undefined;
  }
  return PERIODS.indexOf(period) + 1 || PERIODS.length;
};

/** Filters that ask for the same have the same key, in whatever order the products were chosen. */
export const keyOf = ({isWarning, period, codes}: OpinionFilter) => [isWarning, period, ...[...codes].sort()].join();
