/**
 * How high the charts draw an amount. Up to 100 the height is the amount itself. From there to 1000 it takes another 100, and as
 * much again to 10000. So debts, houses and a year's income fit on one axis.
 */
export const transformData = (amount: number) => {
  const size = Math.abs(amount);
  if (size <= 100) {
    return amount;
  }
  const decade = Math.min(Math.ceil(Math.log10(size)) - 1, 4);
  const place = 100 * (decade - 1) + (size - 10 ** decade) / (9 * 10 ** (decade - 2));
  return amount < 0 ? -place : place;
};

/**
 * The reverse of `transformData`: writes the amount at a place on the axis. Its source text is sent to the chart's web page and
 * runs there, so it can't use anything from outside. 'show source' keeps that text in the app's package.
 */
export const scaledAxisLabel = (place: number) => {
  'show source';
  const size = Math.abs(place);
  let amount = size;
  if (size > 100) {
    const decade = Math.min(Math.ceil(size / 100), 4);
    amount = (size - 100 * (decade - 1)) * 9 * 10 ** (decade - 2) + 10 ** decade;
  }
  return String(Math.trunc(place < 0 ? -amount : amount));
};
