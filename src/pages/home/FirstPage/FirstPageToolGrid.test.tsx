import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef, type ReactNode} from 'react';
import {View} from 'react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {GONGGE_CHOSEN} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {MORE, SHICHANG, YUQING} from '../../../core/HomeToolCatalog';
import {initGlobalValues} from '../../../core/session';
import {AllGongGePage} from '../../mine/AllGongGePage/AllGongGePage';
import {FirstPageToolGrid} from './FirstPageToolGrid';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

test('default tools can’t be edited and saved in place of the user’s own, which aren’t known yet', async () => {
  play.world().managers[0].tools = [SHICHANG, YUQING];
  const {fetch} = play;
  play.fetch = async (request: Request) =>
    request.url.endsWith('utility_menu/list') ? new Response('', {status: 500}) : fetch(request);
  const {navigation} = playNavigation();
  const grid = createRef<FirstPageToolGrid>();
  const draw = (page?: ReactNode) => (
    <View>
      <FirstPageToolGrid ref={grid} navigation={navigation} />
      {page}
    </View>
  );
  render(draw());
  act(() => grid.current?.refresh());
  await pass();

  play.fetch = fetch;
  fireEvent.press(screen.getByText('更多'));
  const [name, params] = navigation.navigate.mock.lastCall ?? [];
  screen.rerender(draw(<AllGongGePage navigation={navigation} route={{key: 'a', name, params}} />));
  expect(screen.queryByText('编辑')).toBeNull();
  await pass();
  fireEvent.press(screen.getByText('编辑'));
  fireEvent.press(screen.getByText('完成'));
  await pass();
  expect(play.world().managers[0].tools?.map(({code}) => code)).toEqual([SHICHANG.code, YUQING.code]);
});

test('the page with all tools knows the user’s own, and changes those on the home tab, if a push message opens it', async () => {
  play.world().managers[0].tools = [SHICHANG, YUQING];
  const {navigation} = playNavigation();
  const grid = createRef<FirstPageToolGrid>();
  const home = <FirstPageToolGrid ref={grid} navigation={navigation} />;
  const {rerender} = render(<View>{home}</View>);
  act(() => grid.current?.refresh());
  await pass();
  rerender(
    <View>
      {home}
      <AllGongGePage navigation={navigation} />
    </View>,
  );
  fireEvent.press(screen.getByText('编辑'));
  fireEvent.press(screen.getAllByText(SHICHANG.toolName).at(-1) as never);
  fireEvent.press(screen.getByText('完成'));
  await pass();
  expect(play.world().managers[0].tools?.map(({code}) => code)).toEqual([YUQING.code]);
  expect(grid.current?.state.items).toEqual([YUQING, MORE]);
  initGlobalValues();
  expect(GlobalData.ownTools).toBeUndefined();
});

test('an answer that was asked for before the user changed the tools doesn’t undo the change', async () => {
  play.world().managers[0].tools = [SHICHANG, YUQING];
  const {navigation} = playNavigation();
  const grid = createRef<FirstPageToolGrid>();
  render(<FirstPageToolGrid ref={grid} navigation={navigation} />);
  act(() => grid.current?.refresh());
  await pass();

  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const answer = await fetch(request);
    await new Promise((resolve) => setTimeout(resolve, 3000));
    return answer;
  };
  act(() => grid.current?.refresh());
  await pass();
  act(() => raiseEvent(GONGGE_CHOSEN, [YUQING]));
  for (let i = 0; i < 5; i += 1) {
    await pass();
  }
  expect(screen.queryByText(SHICHANG.toolName)).toBeNull();
  expect(screen.getByText(YUQING.toolName)).toBeOnTheScreen();
});
