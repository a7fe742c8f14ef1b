import type {TrackFilter} from '../../../commonView/BrowseTracks/MarketingBrowseTracksContent';
import type {Id} from '../../../core/ids';

/** What the marketing record gives to each of its tabs. */
export type RecordTabProps = {
  visitorId?: Id;
  /**
   * A page has come: the fourth is the last that the tab loads; `showHistory` offers the rest on a screen of its own. False when
   * there is no rest either.
   */
  canLoadMore: (page: number, showHistory: boolean) => boolean;
  /** All rows so far, the number of the last page, and what they are limited to. */
  onGetData: (rows: any[], page: number, filter?: TrackFilter) => void;
  refreshFinish: () => void;
};
