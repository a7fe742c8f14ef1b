import type {BrowseRecord, BrowseRecords} from '../../core/api/visitorProfile';

export type TrackSection = {title: string; date: string; index: number; data: BrowseRecord[]};

/** The days as a list shows them. A day that `before` ends with goes on there. */
export const sectionsOf = ({day_browse_records}: BrowseRecords, before: TrackSection[] = []): TrackSection[] => {
  const isGoingOn = before.at(-1)?.date === day_browse_records[0]?.date;
  const first = before.length - (isGoingOn ? 1 : 0);
  return day_browse_records.map(({date, browse_records}, i) => ({
    title: date,
    date,
    index: first + i,
    data: browse_records,
  }));
};
