import {act, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {HistoryTalkList} from './HistoryTalkList';

let mockHasHistory = false;

jest.mock('../../../core/api/visitorProfile', () => ({
  queryClueList: (
    _word: string,
    page: number,
    count: number,
    _visitor: string,
    callback: (...answer: unknown[]) => void,
  ) =>
    callback(true, {
      dialogs: Array.from({length: count}, (_, i) => ({clue_id: `${page} ${i}`})),
      show_history: mockHasHistory ? 'Y' : 'N',
    }),
}));

test.each([
  {name: 'says that all is shown', hasRest: false, shown: 1},
  {name: 'leaves the rest to another screen', hasRest: true, shown: 0},
])('after its last page, the list $name', ({hasRest, shown}) => {
  mockHasHistory = hasRest;
  const list = createRef<HistoryTalkList>();
  render(
    <HistoryTalkList
      ref={list}
      navigation={playNavigation().navigation}
      visitorId="1"
      canLoadMore={(page, showHistory) => showHistory || page < 4}
      onGetData={() => {}}
      refreshFinish={() => {}}
    />,
  );
  act(() => list.current?.refresh());
  for (let page = 2; page <= 4; page += 1) {
    expect(screen.queryByText('已显示全部内容')).toBeNull();
    act(() => list.current?.loadMore());
  }
  expect(screen.queryAllByText('已显示全部内容')).toHaveLength(shown);
});
