import {Animated, type ScrollView} from 'react-native';

/**
 * Remembers the places of several lists on tabs that scroll with the same page. When the user returns to a list, the page
 * scrolls to where that list was left. While a finger still draws the list in, the page can't do so yet. Until then the list
 * itself is shifted up or down, so that it shows the right rows already.
 */
export class ListPlaces {
  /** How far the page scrolls until its headings stay at the top. */
  top = 0;
  readonly shifts: Animated.Value[];
  private y = 0;
  private index = 0;
  /** Where the page stood when the lists were last moved. */
  private alignedAt?: number;
  /** How far each list has passed under the headings. */
  private passed: number[];

  constructor(count: number) {
    this.shifts = Array.from({length: count}, () => new Animated.Value(0));
    this.passed = this.shifts.map(() => 0);
  }

  /** The page has scrolled. */
  follow(y: number) {
    this.y = y;
    this.passed[this.index] = Math.max(0, y - this.top);
  }

  /** Shifts the lists that aren't selected. Call it while a finger draws one of them in. */
  align() {
    if (this.alignedAt === this.y) {
      return;
    }
    this.alignedAt = this.y;
    const passed = this.passed[this.index] ?? 0;
    for (const [i, shift] of this.shifts.entries()) {
      shift.setValue(passed - (this.passed[i] ?? 0));
    }
  }

  /** Selects another list, and returns how far the page must scroll for it. */
  show(index: number) {
    this.index = index;
    const passed = this.passed[index] ?? 0;
    return passed > 0 ? this.top + passed : Math.min(this.y, this.top);
  }

  /** Sends all lists back to their first rows, and returns how far the page must scroll for that. */
  reset() {
    this.passed.fill(0);
    this.alignedAt = undefined;
    return Math.min(this.y, this.top);
  }
  /** Scrolls the page without an animation. */
  scrollTo(y: number, page: ScrollView | null) {
    this.follow(y);
    this.align();
    page?.scrollTo({y, animated: false});
  }
}
