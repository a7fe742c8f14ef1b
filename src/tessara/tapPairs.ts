/** In milliseconds. A tap that follows another one sooner than this, at the same place, is the second of a pair. */
export const PAIR_MS = 400;
/**
 * Taps that are closer together than this count as at the same place, as no finger hits the same spot exactly. Two rows lie
 * farther apart.
 */
const SPOT = 24;
/** A finger that has moved farther was no tap. */
export const STILL = 8;

/** The roles of views that are meant to be tapped quickly. Browsers call some of them by other names. */
const QUICK = new Set(['checkbox', 'switch', 'adjustable', 'slider', 'image', 'img']);

/** When and where the finger came down, and the nearest view that has a role there. */
type Tap = {time: number; x: number; y: number; view?: unknown; role?: string | null};

let last: (Tap & {isQuick?: boolean}) | undefined;

/**
 * Whether a tap is the second of a quick pair. Only the first one counts, as the second would hit whatever the first has
 * brought under the finger: another screen, the next row or a question. Both count when they hit the same view, and this has
 * a role in `QUICK` or was pressed through `everyTap`.
 */
export const isSecondTap = (tap: Tap) => {
  const isPair =
    last !== undefined &&
    // In a modal window each touch is reported twice: by the window's `GestureRoot` and by the one of the app's frame.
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

/** Call it when the finger moves. If it has moved too far for a tap, the next tap counts as a first one. */
export const moveTap = (x: number, y: number) => {
  if (last && Math.hypot(x - last.x, y - last.y) > STILL) {
    last = undefined;
  }
};

/** Makes the next tap count as a first one, for example because nothing has reacted to this one. */
export const forgetTap = () => {
  last = undefined;
};
