import type {keepPlace as KeepPlace} from './keepPlace';

/**
 * What is in sight stays there when something above it comes, goes or changes its height. We do it ourselves, as `FlashList`
 * has two faults in a browser: it reckons from the last scroll event that it got, which may be old, and it scrolls before the
 * content has grown.
 */
export const keepPlace: typeof KeepPlace = (listOf, keysOf) => {
  let tops: [key: string, top: number][] = [];
  return {
    maintainVisibleContentPosition: {disabled: true},
    onCommitLayoutEffect: () => {
      const list = listOf();
      const scroller: HTMLElement | undefined = list?.getScrollableNode();
      if (!list || !scroller) {
        return;
      }
      const now = new Map(keysOf().map((key, i) => [key, list.getLayout(i)?.y ?? 0]));
      const offset = scroller.scrollTop - list.getFirstItemOffset();
      const [key = '', top = 0] = tops.filter((row) => row[1] <= offset && now.has(row[0])).at(-1) ?? [];
      const moved = (now.get(key) ?? top) - top;
      if (moved !== 0) {
        scroller.scrollTop += moved;
      }
      tops = [...now];
    },
  };
};
