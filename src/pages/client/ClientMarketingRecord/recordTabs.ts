import type {TrackFilter} from '../../../commonView/BrowseTracks/MarketingBrowseTracksContent';
import type {Id} from '../../../core/ids';

export type LoadedRows = {
  /** All rows so far. */
  rows: any[];
  /** The number of the last page. */
  page: number;
  /** Whether the servers have more rows than a tab may load. The user can see them on another screen. */
  showHistory: boolean;
  filter?: TrackFilter;
};

/** What the marketing record gives to each of its tabs. */
export type RecordTabProps = {
  visitorId?: Id;
  /** Whether there may be more rows after this page, here or on the other screen. */
  canLoadMore: (page: number, showHistory: boolean) => boolean;
  /** Call it when a page has come. */
  onGetData: (loaded: LoadedRows) => void;
  refreshFinish: () => void;
};
