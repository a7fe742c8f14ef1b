const leftOut = new WeakMap<readonly unknown[], number>();

/** The rows that aren't null. `countReceived` still counts the others. */
export const withoutNulls = <Row>(rows: (Row | null | undefined)[]): Row[] => {
  const left = rows.filter((row): row is Row => row != null);
  if (left.length < rows.length) {
    leftOut.set(left, rows.length - left.length);
  }
  return left;
};

const countSent = (rows: readonly unknown[]) => rows.length + (leftOut.get(rows) ?? 0);

/**
 * How many rows the server sent, of which `rows` are those that could be read. This tells whether a page was full. A page of which no
 * row could be read counts as empty: otherwise the list would ask for all further pages at once. It must be asked about the very array
 * that came, as a copy doesn't know.
 */
export const countReceived = (rows: readonly unknown[]) => rows.length && countSent(rows);

/** The same for rows that come in sections. */
export const countReceivedIn = (sections: readonly {data: readonly unknown[]}[]) =>
  sections.some(({data}) => data.length > 0) ? sections.reduce((sum, {data}) => sum + countSent(data), 0) : 0;
