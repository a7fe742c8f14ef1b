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
export const withoutIds = (elements: any[], ids: (string | number | null | undefined)[], kind: Kind) => {
  const keys = new Set(ids.filter((id) => id != null && id !== '').map(String));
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
