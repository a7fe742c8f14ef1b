// Looking up a global such as `Math` is slow in tests, and these functions are called a million times.
const {cos, floor, imul, log, sqrt} = Math;

/** Random numbers that are always the same for the same `seed`. So the sandbox has the same data at every start. */
export const createRandom = (seed: string) => {
  let state = [...seed].reduce((hash, letter) => imul(hash ^ letter.charCodeAt(0), 0x01000193), 0x811c9dc5);

  /** From 0 to below 1. */
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const between = (low: number, high: number) => low + next() * (high - low);
  const whole = (low: number, high: number) => floor(between(low, high + 1));

  return {
    next,
    between,
    /** Both ends included. */
    whole,
    pick: <Item>(items: readonly Item[]) => items[whole(0, items.length - 1)] as Item,
    some: <Item>(items: readonly Item[], count: number) => {
      const left = [...items];
      return Array.from(
        {length: Math.min(count, left.length)},
        () => left.splice(whole(0, left.length - 1), 1)[0] as Item,
      );
    },
    chance: (share: number) => next() < share,
    /** The bell curve around 0 with a width of 1. */
    normal: () => sqrt(-2 * log(1 - next())) * cos(2 * Math.PI * next()),
  };
};

export type Random = ReturnType<typeof createRandom>;
