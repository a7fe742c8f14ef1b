/** Whether something under the finger, inside of another view, scrolls sideways by itself: a wide table, a strip of tabs. */
export const scrollsSideways = (under: unknown, within: unknown) => {
  for (let node = under as Element | null; node && node !== within; node = node.parentElement) {
    if (node.scrollWidth > node.clientWidth && /auto|scroll/.test(getComputedStyle(node).overflowX)) {
      return true;
    }
  }
  return false;
};
