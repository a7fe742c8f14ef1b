/** Calls the visitor for one item after the other, until it returns something like false. */
export const filter = <Item>(
  list: Item[] | null | undefined,
  visitor: (item: Item, index: number, list: Item[]) => unknown,
) => {
  list?.every(visitor);
};

/** Adds an id to the end of `trackList`, the ids of all that has led to a suggestion. */
export const getTrackList = (trackId?: string | null, trackList?: string | null) =>
  trackId && trackList ? `${trackList}|${trackId}` : trackId || trackList;

export const getTrackInfo = (trackId?: string | null, trackList?: string | null) =>
  trackId ? {trackId, trackList} : null;
