import type {TrackFilter} from '../../../commonView/BrowseTracks/MarketingBrowseTracksContent';
import type {Id} from '../../../core/ids';

/** What the marketing record gives to each of its tabs. */
export type RecordTabProps = {
  visitorId?: Id;
  /**
   * Call it when a page has come. `showHistory` tells whether the servers have more rows than the tab may load: the user can see
   * them on another screen. Returns false if there is nothing more to see, neither here nor there.
   */
  canLoadMore: (page: number, showHistory: boolean) => boolean;
  /** Call it with all rows so far, the number of the last page, and the chosen filter. */
  onGetData: (rows: any[], page: number, filter?: TrackFilter) => void;
  refreshFinish: () => void;
};
