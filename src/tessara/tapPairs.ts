/** So soon after a tap, another one at its place is the second of a pair. */
export const PAIR_MS = 400;
/** A finger doesn't come down twice on the very same spot. Two rows lie farther apart. */
const SPOT = 24;
/** A finger that has moved farther was no tap. */
export const STILL = 8;

/** What is meant to be tapped quickly. Browsers call some of these roles by other names. */
const QUICK = new Set(['checkbox', 'switch', 'adjustable', 'slider', 'image', 'img']);

/** When and where the finger came down, and the nearest view that has a role there. */
type Tap = {time: number; x: number; y: number; view?: unknown; role?: string | null};

let last: (Tap & {isQuick?: boolean}) | undefined;

/**
 * Of a quick pair of taps only the first counts: the second would mean whatever the first has brought under the finger, be it
 * another screen, the next row or a question. Ticks, wheels, pictures and what is pressed through `everyTap` hear both, where
 * the finger meets the same one again.
 */
export const isSecondTap = (tap: Tap) => {
  const isPair =
    last !== undefined &&
    // In a window each touch is heard of twice.
    last.time < tap.time &&
    tap.time - last.time < PAIR_MS &&
    Math.hypot(tap.x - last.x, tap.y - last.y) < SPOT;
  const isMeant = (last?.isQuick || QUICK.has(tap.role ?? '')) && tap.view === last?.view;
  if (isPair && !isMeant) {
    return true;
  }
  last = tap;
  return false;
};

/**
 * For a button that is tapped as fast as a finger can, such as a pager's arrow or the title of a column that is sorted by it:
 *
 *     onPress={everyTap(() => this.turn(1))}
 */
export const everyTap = (onPress: () => void) => () => {
  if (last) {
    last.isQuick = true;
  }
  onPress();
};

/** The finger moves. When it has left its place, it swipes or draws, and the next tap is the first. */
export const moveTap = (x: number, y: number) => {
  if (last && Math.hypot(x - last.x, y - last.y) > STILL) {
    last = undefined;
  }
};

/** Nothing there hears taps, so the next one is the first. */
export const forgetTap = () => {
  last = undefined;
};
