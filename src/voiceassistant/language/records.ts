/** Calls the visitor for one item after the other, until it returns something like false. */
export const filter = <Item>(
  list: Item[] | null | undefined,
  visitor: (item: Item, index: number, list: Item[]) => unknown,
) => {
  list?.every(visitor);
};

/** The ids of what a suggestion came through, the latest last. */
export const getTrackList = (trackId?: string | null, trackList?: string | null) =>
  trackId && trackList ? `${trackList}|${trackId}` : trackId || trackList;

export const getTrackInfo = (trackId?: string | null, trackList?: string | null) =>
  trackId ? {trackId, trackList} : null;
