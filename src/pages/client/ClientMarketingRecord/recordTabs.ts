/** What the marketing record gives to each of its tabs. */
export type RecordTabProps = {
  visitorId?: string;
  /** A page has come: the fourth is the last that the tab loads; `showHistory` offers the rest on a screen of its own. */
  canLoadMore: (page: number, showHistory: boolean) => void;
  /** All rows so far, and the number of the last page. */
  onGetData: (rows: any[], page: number) => void;
  refreshFinish: () => void;
  onContentSizeChange: (width: number, height: number) => void;
};
