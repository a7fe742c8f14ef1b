/** The width of all bars of one label together, and the least gap to the bars of the next label. */
export const BAR = 18;
export const GAP = 12;

/**
 * How wide the strip is at each side of a drawing that scrolls, in which the drawing fades out. The drawing has this much empty
 * room at both ends.
 */
export const FADE = 16;

/** Where the values of each label stand. `isWide` means that the drawing is wider than its place and scrolls. */
export type Slots = {width: number; centres: number[]; isWide: boolean};

type SlotOptions = {
  count: number;
  width: number;
  /** How much room the texts of each label need. */
  textRoom: number;
  /** How much room the texts of the first and the last label need, if that is more. */
  endRoom?: number;
  /** The drawing must not become wider than its place. */
  fits?: boolean;
};

/** Spreads the labels evenly over the width. If there isn't room for all, the drawing becomes wider than its place. */
export const slotsOf = ({count, width, textRoom, endRoom = 0, fits}: SlotOptions): Slots => {
  const each = Math.max(BAR + GAP, textRoom);
  const atEnds = Math.max(each, endRoom);
  const least = (count - 1) * each + atEnds;
  const isWide = !fits && least > width;
  const whole = isWide ? least + 2 * FADE : width;
  const first = (isWide ? FADE : 0) + atEnds / 2;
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
