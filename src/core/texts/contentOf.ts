/** What a clue's description says: "早报 |今日要闻" is a part of a report. One whose name is a blank was taken down. */
export const contentOf = (description = '') => {
  const bar = description.indexOf('|');
  const name = description.slice(bar + 1);
  if (bar <= 0 || !name) {
    return null;
  }
  const category = description.slice(0, bar - 1);
  return {category, name: name === ' ' ? `${category}已下架` : name};
};
