import {act, fireEvent, render, screen, within} from '@testing-library/react-native';
import {DeviceEventEmitter, ScrollView} from 'react-native';
import type {ReactTestInstance} from 'react-test-renderer';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {GlobalData} from '../../../core/GlobalData';
import {SimilarNewsPage} from './SimilarNewsPage';

const play = playSandbox();

const GROUPS = [
  {
    type: '属性',
    tag: [
      {
        id: 100,
        name: '市场',
        children_tag: [
          {id: 101, name: '宏观政策'},
          {id: 102, name: '市场行情'},
        ],
      },
    ],
  },
  {type: '分类', tag: [{id: 1100, name: '基金', children_tag: []}]},
  {type: '话题', tag: [{id: 2100, name: '行业热点'}]},
];

let ids: unknown;

const open = async (data?: any) => {
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    ({ids} = await request.clone().json());
    return fetch(request);
  };
  render(<SimilarNewsPage route={{key: 'a', name: 'SimilarNewsPage', params: {data}}} />);
  await pass(1000);
};

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

test.each([
  ['groups', GROUPS, [101, 102, 1100, 2100]],
  ['nothing', undefined, []],
  ['rubbish', 'rubbish', []],
  ['a list of rubbish', [null, 7], []],
])('opened with %s, it asks for the news by sub-labels, and by labels that have none', async (_, data, expected) => {
  await open(data);
  expect(ids).toEqual(expected);
});

test.each([true, false])('only members of an institution see the sub-labels: %s', async (instUser) => {
  GlobalData.userInfo.instUser = instUser;
  await open(GROUPS);
  const shown = () => ['市场', '宏观政策'].filter((name) => screen.queryByText(name));
  expect(shown()).toEqual([]);
  fireEvent.press(screen.getByLabelText('标签'));
  await pass(300);
  expect(shown()).toEqual(instUser ? ['市场', '宏观政策'] : ['市场']);
  fireEvent.press(screen.getByLabelText('关闭'));
  await pass(300);
  expect(shown()).toEqual([]);
  fireEvent.press(screen.getByLabelText('标签'));
  act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  await pass(300);
  expect(shown()).toEqual([]);
});

test('the entry of the section in sight is the current one', async () => {
  await open(GROUPS);
  fireEvent.press(screen.getByLabelText('标签'));
  await pass(300);
  for (const [type, y] of [
    ['分类', 600],
    ['话题', 900],
  ] as const) {
    fireEvent(screen.getAllByText(type).at(-1) as ReactTestInstance, 'layout', {nativeEvent: {layout: {y}}});
  }
  const entryAt = (y: number) => {
    fireEvent.scroll(screen.UNSAFE_getAllByType(ScrollView).at(-1) as ReactTestInstance, {
      nativeEvent: {contentOffset: {y}},
    });
    const current = screen.getByRole('tab', {selected: true});
    return GROUPS.findIndex(({type}) => within(current).queryByText(type));
  };
  expect([0, 555, 556, 807, 808].map(entryAt)).toEqual([0, 0, 1, 1, 2]);
});
