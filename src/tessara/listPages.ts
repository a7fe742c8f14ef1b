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
 * come. `above` and `below` are the numbers of old rows that still stand before and after them. `received` is how many rows
 * the server sent with the last page, 0 until that has come.
 */
export type Renewal = {first: number; next: number; end: number; above: number; below: number; received: number};

/**
 * Begins with the page on which `row` stands. `count` is how many rows the list shows. This may be fewer than it received, so
 * the page is found by the average number of rows on a page.
 */
export const renewalFrom = (row: number, end: number, count: number, pageSize: number): Renewal => {
  const each = count > end * pageSize ? pageSize : count / (end + 1);
  const page = Math.min(end, Math.floor(row / each) || 0);
  const above = Math.round(page * each);
  return {first: page, next: page, end, above, below: count - above, received: 0};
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
 * Where rows with these ids stand between the places `from` and `to` of the list: from the first one to behind the last. A row
 * far away from the others is ignored. Undefined if there are none.
 */
const findRows = (elements: any[], ids: (string | number)[], from: number, to: number, kind: Kind) => {
  const rows = rowsOf(elements, kind).slice(from, to);
  const places = new Map(rows.map((row, i) => [String(kind.keyExtractor?.(row, -1)), from + i]));
  const found = ids.flatMap((id) => places.get(String(id)) ?? []);
  if (found.length === 0) {
    return undefined;
  }
  const middle = [...found].sort((one, other) => one - other)[found.length >> 1] ?? 0;
  const near = found.filter((place) => Math.abs(place - middle) <= found.length);
  const end = (near.at(-1) ?? middle) + 1;
  return {start: Math.min(near[0] ?? middle, end), end};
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
  const {keyExtractor} = kind;
  const ids = keyExtractor ? rowsOf(page, kind).map(keyExtractor).filter(isId) : [];
  const find = (from: number, to: number) => findRows(elements, ids, from, to, kind);
  // Rows without keys can't be found. The page takes the place of as many old rows then.
  const room = keyExtractor ? 0 : countRows(page, kind);
  const end = isLast ? at : renewal.end;
  const count = countRows(elements, kind);

  // The pages that have come stand in the middle of the list. The old rows above them end at `aboveEnd`, and those below begin
  // at `belowStart`. The new page takes the place of its own old rows on its side. If there are none, it stands right beside
  // the middle.
  const [middleStart, middleEnd] = [renewal.above, count - renewal.below];
  let [aboveEnd, belowStart] = [middleStart, middleEnd];
  if (at < first) {
    aboveEnd = find(0, middleStart)?.start ?? middleStart - room;
  } else if (first < next) {
    belowStart = find(middleEnd, count)?.end ?? middleEnd + room;
  } else {
    const place = find(0, count);
    const otherwise = at === end ? count : middleEnd;
    aboveEnd = place?.start ?? otherwise;
    belowStart = place?.end ?? otherwise + room;
  }

  const others = (from: number, to: number) => withoutIds(sliceRows(elements, from, to, kind), ids, kind);
  const above = at === 0 ? [] : others(0, aboveEnd);
  const below = at === end ? [] : others(belowStart, count);
  const middle = others(middleStart, middleEnd);
  const parts = at < first ? [above, page, isLast ? [] : middle, below] : [above, middle, page, below];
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
