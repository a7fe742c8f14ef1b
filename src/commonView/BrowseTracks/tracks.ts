import {list, number, type Of, record, text} from '../../core/api/shapes';
import {type BrowseRecords, browseRecord} from '../../core/api/visitorProfile';

export const trackSection = record({title: text, date: text, index: number, data: list(browseRecord)});
export type TrackSection = Of<typeof trackSection>;

/**
 * Makes a section of the list for each day. `before` are the sections that are loaded already. If the first new day is also
 * their last one, it gets the same `index`.
 */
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
