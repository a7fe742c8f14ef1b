/** The category and name in a clue's description, such as "早报 |今日要闻". A name of one space means that it was taken down. */
export const contentOf = (description = '') => {
  const bar = description.indexOf('|');
  const name = description.slice(bar + 1);
  if (bar <= 0 || !name) {
    return null;
  }
  const category = description.slice(0, bar - 1);
  return {category, name: name === ' ' ? `${category}已下架` : name};
};
