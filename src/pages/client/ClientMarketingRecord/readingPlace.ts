import {DAY_HEIGHT, TRACK_HEIGHT} from '../../../commonView/BrowseTracks/TrackRow';
import type {TrackSection} from '../../../commonView/BrowseTracks/tracks';
import {statusBarHeight, windowHeight} from '../../../tessara/ScreenMetrics';
import {TALK_HEIGHT, TALK_STEP} from '../HistoryTalk/HistoryTalkRow';

/** How much of a tab's list can be seen beneath what stands above its first row. */
const inSight = (above: number) => windowHeight() + statusBarHeight() - above;

/** The index of the last dialogue that a user has read. `depth` is how far they have scrolled down. */
export const talkReadTo = (count: number, depth: number) => {
  const shown = inSight(533);
  for (let index = 1; index < count; index += 1) {
    if (depth <= TALK_HEIGHT + index * TALK_STEP - shown) {
      return index;
    }
  }
  return Math.max(0, count - 1);
};

/**
 * The last track that a user has read: its day, its index within that day, and where it ends in the list. The day is empty for
 * the very first track. `depth` is how far the user has scrolled down.
 */
export const trackReadTo = (sections: TrackSection[], depth: number) => {
  const shown = inSight(523);
  let bottom = 6;
  let last = {date: '', index: 0, scrollY: 0};
  for (const [n, {date, data}] of sections.entries()) {
    bottom += DAY_HEIGHT;
    for (const index of data.keys()) {
      bottom += TRACK_HEIGHT;
      const isFirst = n === 0 && index === 0;
      last = {date: isFirst ? '' : date, index, scrollY: bottom};
      if (!isFirst && depth <= bottom - shown) {
        return last;
      }
    }
  }
  return last;
};
