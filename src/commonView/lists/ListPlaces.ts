import {Animated, type ScrollView} from 'react-native';

/**
 * Lists that take turns in one page that scrolls. Each is found where it was left, already while a finger draws it in: until
 * it is shown, it is moved by as much as the page stands elsewhere.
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

  /** To be called while others than the shown list are in sight. */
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

  /** Another list is shown. Tells where the page has to stand for it. */
  show(index: number) {
    this.index = index;
    const passed = this.passed[index] ?? 0;
    return passed > 0 ? this.top + passed : Math.min(this.y, this.top);
  }

  /** All lists begin anew. Tells where the page has to stand for their first rows. */
  reset() {
    this.passed.fill(0);
    this.alignedAt = undefined;
    return Math.min(this.y, this.top);
  }
  /** Has the page stand there at once. */
  scrollTo(y: number, page: ScrollView | null) {
    this.follow(y);
    this.align();
    page?.scrollTo({y, animated: false});
  }
}
