/*
 * Drives the list through its rows, its ref and a mocked `request`, and checks which pages it asks
 * for and which rows it holds. `show` renders it, `answer` calls the `done` of a recorded request,
 * and `pages` gives the page numbers asked for so far. The later tests use `showPeople`, a small
 * server that cuts its pages from one array, and `comeBack`, which changes that array and then has
 * the loaded pages fetched anew. There the answers wait until the test lets them out, so that
 * deletions, pulls and failures can come in between.
 */
import {NavigationContext} from '@react-navigation/native';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {type ComponentType, createRef, type PropsWithChildren} from 'react';
import {drag} from '../../sandbox/drag';
import {CommonListView, type CommonListViewProps, type ListDone, type ListRequest} from './CommonListView';
import {RowList} from './RowList';
import {retryFailures} from './renderEmptyComponent';
import {REQUEST_STATE_LOAD_SUCCESS} from './requestStates';
import type {RowMap} from './SwipeListView';
import {Text} from './Text';
import {Toast} from './Toast';

/**
 * A page with this many rows leaves room for a next one; a shorter page ends the paging.
 */
const SIZE = 100;

const list = createRef<CommonListView<string>>();
const asked = jest.fn<void, Parameters<ListRequest<string>>>();

// Requests are counted from 0 within each test, which holds only if the calls of the test before
// are gone.
beforeEach(() => {
  asked.mockClear();
});

const show = (props: Partial<CommonListViewProps<string>> = {}, wrapper?: ComponentType<any>) =>
  render(
    <CommonListView
      ref={list}
      initRefresh
      pageSize={SIZE}
      request={asked}
      renderItem={({item}) => <Text>{item}</Text>}
      {...props}
    />,
    {wrapper},
  );

const page = (name: string, size = SIZE) => Array.from({length: size}, (_, i) => `${name}${i}`);
/**
 * `request` counts the calls in the order they were made, not the pages. A call that was never
 * made is passed over silently.
 */
const answer = (request: number, ...outcome: Parameters<ListDone<string>>) =>
  act(() => asked.mock.calls[request]?.[2](...outcome));
const pages = () => asked.mock.calls.map(([number]) => number);
const isSeen = (text: string) => screen.queryByText(text) !== null;
/**
 * The offset of 100000 and the visible 800 add up to the content height of 100800: exactly the
 * end.
 */
const scrollToEnd = (row: string) =>
  fireEvent.scroll(screen.getByText(row), {
    nativeEvent: {contentOffset: {x: 0, y: 100000}, contentSize: {height: 100800}, layoutMeasurement: {height: 800}},
  });

test('loads page after page, through a failure, to the end', () => {
  show({pageStart: 1});
  answer(0, true, page('甲'));
  scrollToEnd('甲0');
  expect(isSeen('正在加载...')).toBe(true);
  answer(1, false, '网络错误');
  fireEvent.press(screen.getByText(/加载失败/));
  answer(2, true, page('乙', 3));
  expect([isSeen('乙2'), isSeen('已显示全部内容')]).toEqual([true, true]);
  scrollToEnd('乙2');
  // Page 2 is there twice, for the failure and its second try. Its three rows end the paging, so
  // the last scroll adds no request.
  expect(pages()).toEqual([1, 2, 2]);
});

test('a page that comes in leaves the rows that stand there alone, and a redraw of the owner draws them all', () => {
  const renderItem = jest.fn(({item}) => <Text>{item}</Text>);
  show({renderItem});
  answer(0, true, page('甲'));
  // From here on the calls show what the second page alone causes to be drawn.
  renderItem.mockClear();
  scrollToEnd('甲0');
  answer(1, true, page('乙'));
  const drawn = renderItem.mock.calls.map(([{item}]) => item);
  expect([drawn.includes('乙0'), drawn.includes('甲0')]).toEqual([true, false]);
  // `renderItem` is the same function as before, so the rows must be drawn anew without a change
  // in it.
  screen.rerender(<CommonListView ref={list} request={asked} renderItem={renderItem} />);
  expect(renderItem.mock.calls.some(([{item}]) => item === '甲0')).toBe(true);
});

test('only an answer tells that there is nothing, and a failure can be tried again', () => {
  show({emptyMsg: '暂无产品'});
  // The first request is still open, so the list can't know yet that it is empty.
  expect(isSeen('暂无产品')).toBe(false);
  answer(0, false);
  fireEvent.press(screen.getByText(/重新试试/));
  answer(1, true, []);
  expect([isSeen('暂无产品'), isSeen('重新试试')]).toEqual([true, false]);
  act(() => list.current?.refresh());
  answer(2, false);
  fireEvent.press(screen.getByText(/重新试试/));
  // The earlier empty answer no longer counts while the new try is on its way.
  expect(isSeen('暂无产品')).toBe(false);
});

/**
 * `handleResponse` isn't told which request it answers. With two of them open, the list has to
 * take the first answer for the older request, and the table below expects the same result as with
 * `done`.
 */
const respond = (_request: number, ...outcome: Parameters<ListDone<string>>) =>
  act(() => list.current?.handleResponse(...outcome));

test.each([
  ['done', answer],
  ['handleResponse', respond],
])('a late answer through %s does no harm', (_way, reply) => {
  show();
  act(() => list.current?.refresh());
  reply(0, true, ['旧']);
  expect(isSeen('旧')).toBe(false);
  reply(1, true, ['新']);
  expect(isSeen('新')).toBe(true);

  act(() => list.current?.refresh());
  act(() => list.current?.reset());
  reply(2, true, ['晚']);
  // The answer comes after `reset`, so it may neither bring rows back nor leave the list in a
  // loading state.
  expect([list.current?.getData(), list.current?.isIDLE()]).toEqual([[], true]);
});

test('after a login, a failed list that its owner loads again is asked for once', () => {
  show();
  answer(0, false);
  act(() => {
    list.current?.startAnew();
    // `startAnew` has already asked again, so the list no longer counts as failed and this must
    // not send a second request.
    retryFailures();
  });
  expect(pages()).toEqual([0, 0]);
  answer(1, false);
  act(retryFailures);
  expect(pages()).toEqual([0, 0, 0]);
});

test('while a page is on its way, no other one is asked for', () => {
  show();
  // The first page is still open, so this call is dropped, not kept for later: page 1 is asked for
  // only after the answer.
  act(() => list.current?.refresh(false, true));
  answer(0, true, page('甲'));
  act(() => list.current?.refresh(false, true));
  act(() => list.current?.refresh(false, true));
  expect(pages()).toEqual([0, 1]);
});

test('pulling down twice loads once, and a second answer adds nothing', () => {
  show();
  answer(0, true, ['甲']);
  fireEvent(screen.getByText('甲'), 'refresh');
  fireEvent(screen.getByText('甲'), 'refresh');
  answer(1, true, ['乙']);
  // This calls the same `done` a second time; 丙 must not get in.
  answer(1, true, ['丙']);
  expect([pages(), list.current?.getData()]).toEqual([[0, 0], ['乙']]);
});

test('a count below the page size ends the paging of rows that the screen sets itself', () => {
  show({pageSize: 10000});
  act(() => {
    // 19 rows of a possible 10000 mean that nothing follows, though the request itself is never
    // answered.
    list.current?.handleRequestState(true, 19);
    list.current?.updateData(page('甲', 19));
  });
  scrollToEnd('甲18');
  expect(pages()).toEqual([0]);
});

test('rows that another screen hands over stay, and the next page follows them', () => {
  show({pageStart: 1});
  act(() => {
    list.current?.updateData(['甲']);
    // Page 3 counts as loaded from here on, so the next request is for page 4.
    list.current?.updatePageNum(3);
    list.current?.updateState(REQUEST_STATE_LOAD_SUCCESS);
  });
  // The request from mounting is still open, but the rows handed over have replaced what it was
  // for.
  answer(0, true, ['晚']);
  act(() => list.current?.refresh(false, true));
  expect([list.current?.getData(), pages()]).toEqual([['甲'], [1, 4]]);
});

test('the list and its owner share one array', () => {
  const words = ['白酒', '医疗', '红利'];
  show({initRefresh: false, data: words});
  act(() => list.current?.removeIndex(1));
  // `removeIndex` takes the row out of the owner's own array, not out of a copy.
  expect([words, isSeen('医疗')]).toEqual([['白酒', '红利'], false]);
  // The list can't notice a push into the shared array; `updateView` makes it look again.
  words.push('黄金');
  act(() => list.current?.updateView());
  expect(isSeen('黄金')).toBe(true);
  act(() => list.current?.clearAll());
  expect([words, isSeen('白酒')]).toEqual([[], false]);
});

test('new rows from the owner count, even when the list is told to redraw at once', () => {
  const {rerender} = show({initRefresh: false, data: ['旧']});
  // Both calls fall into one `act`: the redraw must not hold on to the old array when the new one
  // arrives with it.
  act(() => {
    list.current?.updateView();
    rerender(<CommonListView ref={list} data={['新']} renderItem={({item}) => <Text>{item}</Text>} />);
  });
  expect([isSeen('旧'), isSeen('新'), list.current?.getData()]).toEqual([false, true, ['新']]);
});

test('one row at a time slides open, and deletes itself whatever its section', () => {
  const sections = [
    {title: '今天', data: ['甲', '乙']},
    {title: '昨天', data: ['丙', '丁']},
  ];
  const onRowDelete = jest.fn();
  show({
    initRefresh: false,
    data: sections,
    useSectionList: true,
    useSwipeList: true,
    rightOpenValue: -75,
    disableRightSwipe: true,
    closeOnRowPress: true,
    renderHiddenItem: ({item, index}, rowMap: RowMap) => (
      <Text
        onPress={() => {
          // 甲 and 丙 both stand first in their sections, so a place within the section wouldn't be
          // enough to find the right row.
          rowMap[index]?.closeRow();
          onRowDelete(item);
        }}
      >
        删除{item}
      </Text>
    ),
  });
  const isOpen = () => list.current?.getSubListRef()?.hasOpenCell?.();
  // A drag to the right, which `disableRightSwipe` forbids.
  drag(screen.getByText('丙'), {dx: 90});
  expect(isOpen()).toBe(false);
  drag(screen.getByText('丁'), {dx: -90});
  drag(screen.getByText('甲'), {dx: -90});
  expect(isOpen()).toBe(true);
  fireEvent.press(screen.getByText('删除甲'));
  // `hasOpenCell` tells whether some row is open, not which. That nothing is open after 甲 has
  // closed proves that 丁 closed when 甲 slid open.
  expect([isOpen(), onRowDelete.mock.calls]).toEqual([false, [['甲']]]);

  drag(screen.getByText('丁'), {dx: -90});
  act(() => list.current?.removeIndex(1));
  expect(isOpen()).toBe(false);
});

test('a section that goes on with the next page stays one, and the rows received tell whether there are more', () => {
  const section = (title: string, ...data: string[]) => ({title, data});
  show({useSectionList: true, pageSize: 2, renderSectionHeader: ({section: {title}}) => <Text>{title}</Text>});
  // One row is shown, but 2 were received. That fills the page size of 2, so there may be more.
  answer(0, true, [section('今天', '甲')], 2);
  scrollToEnd('甲');
  // No count is given here, so the rows of both sections together have to make the full page that
  // leads to page 2.
  answer(1, true, [section('今天', '乙'), section('昨天', '丙')]);
  expect(screen.getAllByText('今天')).toHaveLength(1);
  scrollToEnd('甲');
  answer(2, true, [], 0);
  expect([pages(), ['甲', '乙', '丙'].every(isSeen), isSeen('已显示全部内容')]).toEqual([[0, 1, 2], true, true]);
});

/** Servers with people under letters, and a list that has loaded the first three pages of them. */
const showPeople = (around?: ComponentType<any>) => {
  const letters = ['甲', '乙', '丙', '丁'];
  // Open requests, oldest first. `reply` takes them from the front.
  const waiting: [page: number, answer: (isSucc: boolean) => void][] = [];
  const server = {
    people: letters.flatMap((letter) => page(letter, 7)),
    waits: false,
    get asked() {
      return waiting.map(([number]) => number);
    },
    reply: (isSucc = true) => waiting.shift()?.[1](isSucc),
  };
  const sectionsOf = (people: string[]) =>
    letters
      .map((title) => ({title, data: people.filter((name) => name.startsWith(title))}))
      .filter(({data}) => data.length > 0);
  show(
    {
      useSectionList: true,
      pageSize: 4,
      enableLoadMore: false,
      enableFooterComponent: true,
      // The names serve as keys, so `removeIds` can be given names.
      keyExtractor: (name) => name,
      request: (number, size, done) => {
        // The rows are cut when the request comes, not when it is answered. A late answer thus
        // shows the people as they were before a later deletion.
        const rows = sectionsOf(server.people.slice(number * size, number * size + size));
        waiting.push([number, (isSucc) => done(isSucc, isSucc ? rows : '网络错误')]);
        if (!server.waits) {
          server.reply();
        }
      },
    },
    around,
  );
  const loadMore = () => act(() => list.current?.refresh(false, true));
  // With the page from mounting, this makes three pages of 4: 甲0 to 甲6 and 乙0 to 乙4.
  loadMore();
  loadMore();
  const remove = (names: string[]) => {
    // The server must lose them first, as `removeIds` can ask for a page at once and gets its
    // answer on the spot.
    server.people = server.people.filter((name) => !names.includes(name));
    act(() => list.current?.removeIds(names));
  };
  return {server, loadMore, remove, first: (count?: number) => sectionsOf(server.people.slice(0, count))};
};

// The last number is how many rows are held after the page that the deletion broke has been filled
// up again. One of 12 gone leaves 11: two full pages stay, the third comes anew, and there are 12
// again. Five gone leave 7, which is one full page and a second to fetch, so 8. With none left the
// first page brings 4.
test.each([
  ['one goes', [['甲1']], 12],
  ['a letter goes, one after the other', page('甲', 7).map((name) => [name]), 12],
  ['more than a page goes at once', [['甲0', '甲2', '甲3', '乙0', '乙1']], 8],
  ['all that were loaded go', [[...page('甲', 7), ...page('乙', 5)]], 4],
])('when %s, nobody who moves up is skipped or comes twice', (_case, deletions, held) => {
  const {remove, loadMore, first} = showPeople();
  deletions.forEach(remove);
  expect(list.current?.getData()).toEqual(first(held));
  // At most four more pages are needed; the calls after that must change nothing.
  for (let i = 0; i < 7; i += 1) {
    loadMore();
  }
  expect(list.current?.getData()).toEqual(first());
  expect(isSeen('已显示全部内容')).toBe(true);
});

/** The list of `showPeople`, whose servers answer from now on when they are told to. */
const comeBack = (
  row: number,
  change: (people: string[]) => string[] = (people) => people,
  around?: ComponentType<any>,
) => {
  const {server, first} = showPeople(around);
  const [countAbove, told] = [jest.spyOn(RowList.prototype, 'countAbove'), jest.spyOn(Toast, 'show')];
  // Stands in for the scroll position: this many rows lie above the visible part.
  countAbove.mockReturnValue(row);
  server.people = change(server.people);
  // Answers must be held back before `refreshLoaded` asks, or the first would come at once.
  server.waits = true;
  act(() => list.current?.refreshLoaded());
  const shown = () => list.current?.getSections().flatMap(({data}) => data) ?? [];
  return {server, first, shown, countAbove, told, reply: (isSucc?: boolean) => act(() => server.reply(isSucc))};
};

test.each<[string, (people: string[]) => string[], moved?: string]>([
  ['nothing has changed', (people) => people],
  ['some came in front', (people) => ['甲甲', '甲乙', ...people]],
  ['more than a page came', (people) => [...page('甲甲', 9), ...people]],
  ['some have gone', (people) => people.filter((name) => !['甲0', '甲5', '乙2'].includes(name))],
  ['a page has gone', (people) => people.slice(5)],
  ['one has moved to the front', (people) => ['甲6', ...people.filter((name) => name !== '甲6')], '甲6'],
  ['only one is left', (people) => people.slice(8, 9)],
])(
  'whoever comes back when %s sees each page as it comes, nobody twice and nobody skipped',
  (_case, change, moved = '') => {
    // One row in each of the three loaded pages: 0 lies in page 0, 5 in page 1 and 11 in page 2.
    for (const row of [0, 5, 11]) {
      const {server, first, shown, reply} = comeBack(row, change);
      const all = first(12).flatMap(({data}) => data);
      // A name that has moved to another page is missing until that page comes.
      const staying = shown().filter((name) => all.includes(name) && name !== moved);
      // The page in view comes first: with 5 rows above, 5 / 4 rounded down is page 1.
      expect(server.asked).toEqual([Math.floor(row / 4)]);
      while (server.asked.length > 0) {
        const came = server.people.slice((server.asked[0] ?? 0) * 4).slice(0, 4);
        reply();
        // People who belong to the first 12 before and after the change must not vanish in
        // between, whichever page has come.
        expect(shown()).toEqual(expect.arrayContaining([...came, ...staying]));
        expect(new Set(shown()).size).toBe(shown().length);
      }
      expect(list.current?.getData()).toEqual(first(12));
      screen.unmount();
    }
  },
);

test('a page that fails on the return says so, leaves all that stands, and is asked for once more', () => {
  const {server, first, shown, told, reply} = comeBack(5, (people) => ['甲甲', ...people]);
  reply();
  // Page 1 has come and page 2 is next; this one fails.
  reply(false);
  expect([shown().length, told.mock.calls]).toEqual([12, [['数据加载失败，请重试']]]);
  // After a failure the remaining pages wait for a tap.
  expect(server.asked).toEqual([]);
  fireEvent.press(screen.getByText(/加载失败/));
  expect(server.asked).toEqual([2]);
  reply();
  // The second of these is page 0, which brings 甲甲 to the front.
  reply();
  expect([list.current?.getData(), server.asked]).toEqual([first(12), []]);
});

test('a page that fails under another screen is told on the return to the list', () => {
  // A navigation whose screen is out of sight. The mock keeps the listener, so that the test can
  // call it as the navigator would on the return.
  const sight = {isFocused: jest.fn(() => false), addListener: jest.fn((_event, _return: () => void) => () => {})};
  const screenAround = ({children}: PropsWithChildren) => (
    <NavigationContext.Provider value={sight as never}>{children}</NavigationContext.Provider>
  );
  const {told, reply} = comeBack(5, undefined, screenAround);
  told.mockClear();
  reply(false);
  expect(told).not.toHaveBeenCalled();
  sight.isFocused.mockReturnValue(true);
  sight.addListener.mock.calls[0]?.[1]();
  expect(told).toHaveBeenCalledTimes(1);
});

test('a pull that failed is tried again from the first page, as the next ones may follow from the rows before them', () => {
  show({pageStart: 1});
  answer(0, true, page('甲'));
  act(() => list.current?.refresh(false, true));
  answer(1, true, page('乙', 3));
  fireEvent(screen.getByText('甲0'), 'refresh');
  answer(2, false);
  // With 101 rows above, the view lies in the second page. Trying again must still ask for page 1,
  // because it was the pull that failed.
  jest.spyOn(RowList.prototype, 'countAbove').mockReturnValue(SIZE + 1);
  fireEvent.press(screen.getByText(/加载失败/));
  expect(pages()).toEqual([1, 2, 1, 1]);
});

test('while the pages come anew, the next one can be asked for, a deletion begins again, and a pull ends it', () => {
  const {server, first, countAbove, reply} = comeBack(11);
  reply();
  act(() => list.current?.refresh(false, true));
  reply();
  // The next page waited for the answer that was on its way, then went ahead of the page still to
  // be renewed.
  expect(server.asked).toEqual([3]);
  server.people = server.people.filter((name) => name !== '甲1');
  act(() => list.current?.removeIds(['甲1']));
  // This answer was cut before 甲1 went, so it ends with 丙1. Without 甲1 the first 16 reach to 丙2,
  // and the list has to fetch again to get there.
  reply();
  expect(list.current?.getData()).not.toEqual(first(16));
  while (server.asked.length > 0) {
    reply();
  }
  expect(list.current?.getData()).toEqual(first(16));

  countAbove.mockReturnValue(0);
  act(() => list.current?.refreshLoaded());
  reply();
  fireEvent(screen.getByText('甲0'), 'refresh');
  reply();
  // The first of these two answers belongs to the reload that the pull has ended; the second is
  // the pull's own first page. Four rows are left and nothing more is asked for.
  reply();
  expect([list.current?.getData(), server.asked]).toEqual([first(4), []]);
});

test('what was on its way when a row was deleted is asked for again', () => {
  show({pageSize: 2, enableLoadMore: false, keyExtractor: (name) => name});
  answer(0, true, ['甲', '乙']);
  act(() => list.current?.refresh(false, true));
  // One row of two is left, so page 0 is no longer full and is asked for again.
  act(() => list.current?.removeIds(['甲']));
  // Taken as the page after 乙, this would skip 丙, so it must be dropped.
  answer(1, true, ['丁', '戊']);
  answer(2, true, ['乙', '丙']);
  expect([pages(), list.current?.getData()]).toEqual([
    [0, 1, 0],
    ['乙', '丙'],
  ]);
  act(() => list.current?.refresh());
  act(() => list.current?.removeIds(['乙']));
  // Asked for before the deletion, this answer would bring 乙 back.
  answer(3, true, ['乙', '丙']);
  answer(4, true, ['丙']);
  expect([pages(), list.current?.getData()]).toEqual([[0, 1, 0, 0, 0], ['丙']]);
});

test('no page before the first is asked for, however many rows of a list without pages go', () => {
  show({pageSize: 2, enableLoadMore: false, keyExtractor: (name) => name});
  answer(0, true, ['甲', '乙', '丙', '丁', '戊']);
  // The five rows came as page 0. Three deletions are more than a page of 2, yet the request must
  // not go below 0.
  act(() => list.current?.removeIds(['甲', '乙', '丙']));
  answer(1, true, ['丁', '戊']);
  expect([pages(), list.current?.getData()]).toEqual([
    [0, 0],
    ['丁', '戊'],
  ]);
});

test('pages of which the owner shows nothing are passed over, to the end', () => {
  show({pageSize: 2, emptyMsg: '暂无产品'});
  answer(0, true, [], 2);
  // A count of 2 is a full page though no row of it is shown, so the next one is asked for without
  // a scroll, and the list isn't called empty yet.
  expect([pages(), isSeen('暂无产品')]).toEqual([[0, 1], false]);
  answer(1, true, ['甲'], 2);
  scrollToEnd('甲');
  answer(2, true, [], 2);
  // One row received is less than a page, which ends the search.
  answer(3, true, [], 1);
  expect([pages(), isSeen('甲'), isSeen('已显示全部内容')]).toEqual([[0, 1, 2, 3], true, true]);
});

test('done says whether its answer still counted', () => {
  const {unmount} = show();
  const counted: unknown[] = [];
  // `void` keeps the number that `push` returns from becoming the result of the callback.
  const reply = (request: number) => act(() => void counted.push(asked.mock.calls[request]?.[2](true, ['甲'])));
  act(() => list.current?.refresh());
  reply(0);
  reply(1);
  act(() => list.current?.refresh());
  unmount();
  reply(2);
  // The first answer was overtaken by a refresh, the last came after unmounting.
  expect(counted).toEqual([false, true, false]);
});
