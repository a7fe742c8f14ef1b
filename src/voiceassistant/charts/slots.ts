/** The bars of one label, all together, and the least between them and the next. */
export const BAR = 18;
const GAP = 12;

/** At its sides, a drawing that scrolls fades away, and has so much room to spare there. */
export const FADE = 16;

/** Where the values of each label stand. */
export type Slots = {width: number; centres: number[]; isWide: boolean};

type SlotOptions = {
  count: number;
  width: number;
  /** What the texts of each need. */
  textRoom: number;
  /** It never becomes wider than its place. */
  fits?: boolean;
};

/** Evenly over the whole width: a drawing becomes wider than its place before anything in it is left out. */
export const slotsOf = ({count, width, textRoom, fits}: SlotOptions): Slots => {
  const each = Math.max(BAR + GAP, textRoom);
  const isWide = !fits && count * each > width;
  const whole = isWide ? count * each + 2 * FADE : width;
  const first = isWide ? FADE + each / 2 : each / 2;
  const step = (whole - 2 * first) / Math.max(1, count - 1);
  const centres = Array.from({length: count}, (_, i) => (count === 1 ? whole / 2 : first + i * step));
  return {width: whole, centres, isWide};
};

/** The slot nearest to a finger; -1 where there is none. */
export const slotAt = ({centres}: Slots, x: number) =>
  centres.reduce((nearest, centre, i) => {
    const best = centres[nearest];
    return best === undefined || Math.abs(centre - x) < Math.abs(best - x) ? i : nearest;
  }, -1);
