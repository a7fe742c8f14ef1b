const items = [
  ['收益类型', 'SYLX'],
  ['募集规模', 'MJGM'],
  ['投资币种', 'TZBZ'],
  ['销售起始日', 'XSQSR'],
  ['销售截止日', 'XSJZR'],
  ['成立日', 'CLR'],
  ['终止日', 'ZZR'],
  ['起购金额', 'QGJE'],
  ['最低追加金额', 'ZDZJJE'],
  ['销售地区', 'XSDQ'],
  ['销售渠道', 'XSQD'],
  ['目标客户', 'MBKH'],
] as const;

/** The items by which bank products can be compared, and their names on the web page that compares them. */
export const defaultItems: readonly string[] = items.map(([title]) => title);
export const defaultItemKeys: readonly string[] = items.map(([, key]) => key);

/** The chosen items by their places in `items`, in the order of choice. */
export type ItemChoice = readonly number[];

export const allItems: ItemChoice = items.map((_, i) => i);

/** The chosen items, as the web page's address has them. */
export const columnsOf = (choice: ItemChoice) => choice.map((item) => defaultItemKeys[item]).join(',');
