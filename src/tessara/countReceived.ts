const leftOut = new WeakMap<readonly unknown[], number>();

/** The rows that aren't null. `countReceived` still counts the others. */
export const withoutNulls = <Row>(rows: (Row | null | undefined)[]): Row[] => {
  const left = rows.filter((row): row is Row => row != null);
  if (left.length < rows.length) {
    leftOut.set(left, rows.length - left.length);
  }
  return left;
};

/**
 * How many rows the server sent, of which `rows` are those that could be read. This tells whether a page was full. It must be
 * asked about the very array that came, as a copy doesn't know.
 */
export const countReceived = (rows: readonly unknown[]) => rows.length + (leftOut.get(rows) ?? 0);

/** The same for rows that come in sections. */
export const countReceivedIn = (sections: readonly {data: readonly unknown[]}[]) =>
  sections.reduce((sum, {data}) => sum + countReceived(data), 0);
