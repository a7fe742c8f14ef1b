/** Groups rows into the sections of a list, by a title such as their day. Rows of the same title must stand together already. */
export const sectionsBy = <Row>(rows: Row[], titleOf: (row: Row) => string) => {
  const sections: {title: string; data: Row[]}[] = [];
  for (const row of rows) {
    const title = titleOf(row);
    const last = sections.at(-1);
    if (last?.title === title) {
      last.data.push(row);
    } else {
      sections.push({title, data: [row]});
    }
  }
  return sections;
};
