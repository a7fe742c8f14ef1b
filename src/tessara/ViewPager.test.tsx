/*
 * Drags and sets a pager of three pages, 300 wide at first, and checks where it stands, which
 * pages are drawn and what its owner is told. Several checks read the drawn pages from inside a
 * callback, because the order matters: a page has to exist before the owner hears of it.
 */
import {act, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {drag} from '../../sandbox/drag';
import {Text} from './Text';
import {ViewPager} from './ViewPager';

const FUNDS = ['股票型', '债券型', '混合型'];

const open = (isSwiped = true) => {
  const pager = createRef<ViewPager>();
  const told = {selected: jest.fn(), scrolled: jest.fn()};
  const draw = (width: number) => (
    <ViewPager
      ref={pager}
      scrollEnabled={isSwiped}
      width={width}
      onPageSelected={told.selected}
      onPageScroll={told.scrolled}
    >
      {FUNDS.map((fund) => (
        <Text key={fund}>{fund}</Text>
      ))}
    </ViewPager>
  );
  const {rerender} = render(draw(300));
  return {pager, widen: (width: number) => rerender(draw(width)), ...told};
};

/**
 * Pages beside the current one are `aria-hidden`, and have to be counted too.
 */
const drawn = () => FUNDS.filter((fund) => screen.queryByText(fund, {includeHiddenElements: true}));

// Only half of each drag counts. At rest, 100 of 300 rounds back to page 0, while 160 of 300
// rounds to page 1. The throw also moves just 100, but its speed carries it past the middle.
test.each([
  {name: 'thrown', how: {dx: -200}, page: 1},
  {name: 'pushed a little way, and let go after a rest', how: {dx: -200, rest: 200}, page: 0},
  {name: 'pushed more than half the way, and let go after a rest', how: {dx: -320, rest: 200}, page: 1},
  {name: 'thrown, though it may not be swiped', how: {dx: -200}, isSwiped: false, page: 0},
])('a pager that is $name stands on page $page', ({how, isSwiped, page}) => {
  const {pager, selected, scrolled} = open(isSwiped);
  let seen: string[] = [];
  selected.mockImplementation(() => {
    seen = drawn();
  });
  drag(screen.getByText('股票型'), how);
  expect(pager.current?.getIndex()).toBe(page);
  expect(selected.mock.calls).toEqual(page === 1 ? [[1, 0]] : []);
  // Its owner can tell the page to load.
  expect(seen).toEqual(page === 1 ? ['股票型', '债券型'] : []);
  if (isSwiped !== false) {
    // What it moves before it is taken for a swipe doesn't count.
    const moved = -how.dx / 2 / 300;
    expect(scrolled.mock.calls[0]).toEqual([0, expect.closeTo(moved)]);
  }
});

test('a page is drawn when it is first shown, and can be told to load from then on', () => {
  const {pager, selected, scrolled} = open();
  expect(drawn()).toEqual(['股票型']);
  // Filled inside the callback, to show that page 2 is drawn by then.
  let atOnce: string[] = [];
  act(() =>
    pager.current?.setPage(2, false, () => {
      atOnce = drawn();
    }),
  );
  // Page 1 is missing, as a jump without animation never brings it into sight.
  expect(atOnce).toEqual(['股票型', '混合型']);
  expect(scrolled.mock.calls).toEqual([[2, 0]]);
  expect(selected).not.toHaveBeenCalled();
});

// Page 2 lies at -600 when pages are 300 wide. Left there at a width of 500, the pager would stand
// at 1.2, and the small drag would round to page 1 and report it. Moved to -1000, it stays on page
// 2.
test('a pager that gets another width stays on its page', () => {
  const {pager, widen, selected} = open();
  act(() => pager.current?.setPage(2, false));
  widen(500);
  drag(screen.getByText('混合型'), {dx: -20, rest: 200});
  expect(selected).not.toHaveBeenCalled();
});
