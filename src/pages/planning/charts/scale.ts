/**
 * An amount as the charts draw it: up to 100 as it is, and each power of ten beyond on as much room again, so that debts, houses
 * and a year's income fit on one axis.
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

/** Writes the amount that belongs to a place on the axis. It runs in the chart's page, and finds nothing there but itself. */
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
