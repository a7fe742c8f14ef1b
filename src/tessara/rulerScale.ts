/** The marks of a ruler whose segments have steps of their own. */
export const createScale = (boundary: number[], steps: number[]) => {
  let first = 0;
  const segments = steps.map((step, i) => {
    const [from = 0, to = from] = boundary.slice(i, i + 2);
    const segment = {step, from, first};
    first += Math.round((to - from) / step);
    return segment;
  });
  const last = first;
  // From last to first, so that `find` gives the last segment that begins at or before a mark or value.
  segments.reverse();
  // Steps such as 0.1 add up to sums such as 0.30000000000000004.
  const tidy = (value: number) => Number(value.toFixed(6));
  return {
    last,
    valueOf: (mark: number) => {
      const segment = segments.find((one) => one.first <= mark);
      return segment ? tidy(segment.from + (mark - segment.first) * segment.step) : 0;
    },
    markOf: (value: number) => {
      const segment = segments.find((one) => one.from <= value);
      const mark = segment ? segment.first + Math.round((value - segment.from) / segment.step) : 0;
      return Math.max(0, Math.min(last, mark));
    },
  };
};
