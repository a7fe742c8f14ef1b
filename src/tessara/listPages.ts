import type {Section} from './RowList';

/** Of a list: whether its elements are sections, and what its rows are known by. */
type Kind = {useSectionList?: boolean; keyExtractor?: (row: any, index: number) => string | number};

const rowsOf = (elements: any[], {useSectionList}: Kind): any[] =>
  useSectionList ? elements.flatMap((section: Section) => section.data) : elements;

export const countRows = (elements: any[], kind: Kind) => rowsOf(elements, kind).length;

/** What is left when some rows go. A section goes with its last row. */
export const withoutRows = (elements: any[], isGone: (row: any) => boolean, {useSectionList}: Kind): any[] =>
  useSectionList
    ? elements.flatMap((section: Section) => {
        const data = section.data.filter((row) => !isGone(row));
        if (data.length === section.data.length) {
          return section;
        }
        return data.length > 0 ? {...section, data} : [];
      })
    : elements.filter((row) => !isGone(row));

/** Rows without an id are never taken for the same row. */
const isId = (id?: string | number | null) => id != null && id !== '';

export const withoutIds = (elements: any[], ids: (string | number | null | undefined)[], kind: Kind) => {
  const keys = new Set(ids.filter(isId).map(String));
  return withoutRows(elements, (row) => keys.has(String(kind.keyExtractor?.(row, -1))), kind);
};

/**
 * Adds the next page to the elements. A row may be on both, when others were added or deleted before it. Then only the one on
 * the new page stays. A section may begin on one page and go on with the next.
 */
export const withPage = (elements: any[], page: any[], kind: Kind): any[] => {
  const {useSectionList, keyExtractor} = kind;
  const earlier = keyExtractor ? withoutIds(elements, rowsOf(page, kind).map(keyExtractor), kind) : elements;
  const last = earlier.at(-1);
  const [first, ...others] = page;
  return useSectionList && last && first && first.title === last.title
    ? [...earlier.slice(0, -1), {...last, data: [...last.data, ...first.data]}, ...others]
    : [...earlier, ...page];
};

/**
 * How far a list has come with asking again for its loaded pages, which are 0 to `end`. Those from `first` to `next - 1` have
 * come. `above` and `below` are the numbers of old rows that still stand before and after them. Once the last page has come,
 * `received` is how many rows the server sent with it.
 */
export type Renewal = {first: number; next: number; end: number; above: number; below: number; received?: number};

/**
 * Begins with the page on which `row` stands. `count` is how many rows the list shows. This may be fewer than it received, so
 * the page is found by the average number of rows on a page.
 */
export const renewalFrom = (row: number, end: number, count: number, pageSize: number): Renewal => {
  const each = count > end * pageSize ? pageSize : count / (end + 1);
  const page = Math.min(end, Math.floor(row / each) || 0);
  const above = Math.round(page * each);
  return {first: page, next: page, end, above, below: count - above};
};

/**
 * The page to ask for next: the one after those that have come or the one before them, whichever is nearer to `row`.
 * Undefined when all have come.
 */
export const nextOf = ({first, next, end, above, below}: Renewal, row: number, count: number, pageSize: number) => {
  const isNearTop = row - above < count - below - row - pageSize;
  if (next <= end && !(first > 0 && first < next && isNearTop)) {
    return next;
  }
  return first > 0 ? first - 1 : undefined;
};

const sliceRows = (elements: any[], start: number, end: number, kind: Kind) => {
  let next = 0;
  return withoutRows(
    elements,
    () => {
      const place = next;
      next += 1;
      return place < start || place >= end;
    },
    kind,
  );
};

/**
 * Where in the old list a page stood, from its first row to behind its last. `places` are the old places of its rows. A row
 * that came from far away is ignored.
 */
const spanOf = (places: number[]) => {
  const middle = [...places].sort((one, other) => one - other)[places.length >> 1] ?? 0;
  const near = places.filter((place) => Math.abs(place - middle) <= places.length);
  const end = (near.at(-1) ?? -1) + 1;
  return [Math.min(near[0] ?? 0, end), end] as const;
};

/**
 * Puts a page that was asked for again, number `at`, in the place of its old rows. The old rows before and after it stay
 * until their pages have come as well, but no row stands there twice. After the last page (`isLast`), no old rows stay.
 */
export const withRenewed = (
  elements: any[],
  renewal: Renewal,
  at: number,
  page: any[],
  isLast: boolean,
  kind: Kind,
) => {
  const {first, next} = renewal;
  const count = countRows(elements, kind);
  const end = isLast ? at : renewal.end;
  const [isFirst, isAbove] = [first === next, at < first];
  const [top, bottom] = [renewal.above, count - renewal.below];

  const {keyExtractor} = kind;
  const ids = keyExtractor ? rowsOf(page, kind).map(keyExtractor).filter(isId) : [];
  // The page's old place is only looked for on its side of the pages that have come.
  const [from, to] = isFirst ? [0, count] : isAbove ? [0, top] : [bottom, count];
  const old = keyExtractor ? rowsOf(elements, kind).slice(from, to) : [];
  const places = new Map(old.map((row, i) => [String(keyExtractor?.(row, -1)), from + i]));
  const kept = ids.flatMap((id) => places.get(String(id)) ?? []);
  // If none of its rows was there before, the page is put right beside the pages that have come. Where rows have no keys, it
  // takes the place of as many old rows.
  const border = isAbove ? top : isFirst && at === end ? count : bottom;
  const room = keyExtractor ? 0 : countRows(page, kind);
  const [start, stop] = kept.length > 0 ? spanOf(kept) : isAbove ? [border - room, border] : [border, border + room];

  const others = (begin: number, until: number) => withoutIds(sliceRows(elements, begin, until, kind), ids, kind);
  const above = at === 0 ? [] : others(0, isFirst || isAbove ? start : top);
  const below = at === end ? [] : others(isAbove ? bottom : stop, count);
  const fresh = isAbove && isLast ? [] : others(top, bottom);
  const parts = isAbove ? [above, page, fresh, below] : [above, fresh, page, below];
  return {
    // If this is the only page, the given array itself is kept, as the owner may hold it.
    rows: end === 0 ? page : parts.reduce((all, part) => withPage(all, part, kind)),
    renewal: {
      ...renewal,
      first: Math.min(at, first),
      next: isLast ? at + 1 : Math.max(at + 1, next),
      end,
      above: countRows(above, kind),
      below: countRows(below, kind),
    },
  };
};
