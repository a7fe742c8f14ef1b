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

/** Rows that the servers gave no id are nobody's double. */
const isId = (id?: string | number | null) => id != null && id !== '';

export const withoutIds = (elements: any[], ids: (string | number | null | undefined)[], kind: Kind) => {
  const keys = new Set(ids.filter(isId).map(String));
  return withoutRows(elements, (row) => keys.has(String(kind.keyExtractor?.(row, -1))), kind);
};

/**
 * The elements with those of the next page. Rows that it brings once more, as others came or went before them, stand where it
 * has them. A section may begin on one page and go on with the next.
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
 * A list whose pages, from 0 to `end`, come anew: those from `first` on and before `next` have. So many old rows stand above and
 * below theirs. Once the last page has come, `received` is how many rows it had.
 */
export type Renewal = {first: number; next: number; end: number; above: number; below: number; received?: number};

/** Begins with the page on which a row stands. The owner may show only some rows of each page. */
export const renewalFrom = (row: number, end: number, count: number, pageSize: number): Renewal => {
  const each = count > end * pageSize ? pageSize : count / (end + 1);
  const page = Math.min(end, Math.floor(row / each) || 0);
  const above = Math.round(page * each);
  return {first: page, next: page, end, above, below: count - above};
};

/** The page to ask for next: the one after those that have come, or before them, whichever is nearer to a row. */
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

/** Where a page stood, by the places of those of its rows that were there before. One that came from afar tells nothing. */
const spanOf = (places: number[]) => {
  const middle = [...places].sort((one, other) => one - other)[places.length >> 1] ?? 0;
  const near = places.filter((place) => Math.abs(place - middle) <= places.length);
  const end = (near.at(-1) ?? -1) + 1;
  return [Math.min(near[0] ?? 0, end), end] as const;
};

/**
 * Puts a page that came anew in the place of the old rows that it tells of. Those before and after it stand until their pages have
 * come as well, each row once. Behind the last page there is none.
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
  // Of the old rows, only those on its side can tell where it stood.
  const [from, to] = isFirst ? [0, count] : isAbove ? [0, top] : [bottom, count];
  const old = keyExtractor ? rowsOf(elements, kind).slice(from, to) : [];
  const places = new Map(old.map((row, i) => [String(keyExtractor?.(row, -1)), from + i]));
  const kept = ids.flatMap((id) => places.get(String(id)) ?? []);
  // Without a known row it comes between those of the pages beside it. Rows without ids make room for as many.
  const border = isAbove ? top : isFirst && at === end ? count : bottom;
  const room = keyExtractor ? 0 : countRows(page, kind);
  const [start, stop] = kept.length > 0 ? spanOf(kept) : isAbove ? [border - room, border] : [border, border + room];

  const others = (begin: number, until: number) => withoutIds(sliceRows(elements, begin, until, kind), ids, kind);
  const above = at === 0 ? [] : others(0, isFirst || isAbove ? start : top);
  const below = at === end ? [] : others(isAbove ? bottom : stop, count);
  const fresh = isAbove && isLast ? [] : others(top, bottom);
  const parts = isAbove ? [above, page, fresh, below] : [above, fresh, page, below];
  return {
    // The owner may hold the very array that it gave.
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
