/** Takes an item out of what is chosen, hidden or open, or adds it at the end. */
export const turnItem = <Item>(chosen: readonly Item[], item: Item): Item[] =>
  chosen.includes(item) ? chosen.filter((one) => one !== item) : [...chosen, item];
