/** The list without the item if it was in there, otherwise with the item at its end. */
export const turnItem = <Item>(chosen: readonly Item[], item: Item): Item[] =>
  chosen.includes(item) ? chosen.filter((one) => one !== item) : [...chosen, item];
