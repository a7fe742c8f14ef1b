import {isTest} from '../../../core/environment';

/** What the lists are narrowed to. */
export type OpinionFilter = {
  /** Only what is bad. */
  isWarning: boolean;
  /** One of the labels below, or none. */
  period?: string;
  /** Of the chosen products; none are all. */
  codes: string[];
};

const PERIODS = ['近1日', '近1周', '近2周', '近1月'];

/** The server's number for a period. */
export const dateTypeOf = (period: string | undefined, isBulletin = false) => {
  if (!period) {
    // The test servers have few bulletins, and old ones.
    return isBulletin && isTest() ? 6 : undefined;
  }
  return PERIODS.indexOf(period) + 1 || PERIODS.length;
};

/** Filters that ask for the same have the same key, in whatever order the products were chosen. */
export const keyOf = ({isWarning, period, codes}: OpinionFilter) => [isWarning, period, ...[...codes].sort()].join();
