import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {ScrollView} from 'react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {GlobalData} from '../../../core/GlobalData';
import {ClientMarketingRecord} from './ClientMarketingRecord';

// Charts and word clouds are drawn in web pages, which unit tests can't open.
jest.mock('../../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(2000));

test('after four pages of dialogues, the user reads on in the screen with all of them, from the same place', async () => {
  GlobalData.localData.is_first_open_client_detail = false;
  const {visits} = play.world().managers[0];
  const talk = visits.find(({answers}) => answers);
  visits.push(...Array.from({length: 50}, (_, i) => ({...talk, id: `talk ${i}`}) as never));
  visits.push({...talk, id: 'long ago', time: new Date(2020, 1).getTime()} as never);
  const {navigation} = playNavigation();
  render(
    <ClientMarketingRecord
      navigation={navigation}
      name="山高水长"
      client_id=""
      visitor_id={talk?.visitor.id}
      is_visitor="Y"
      isNewClient={false}
      callback={() => {}}
      updateVisitorId={() => {}}
      onEditClient={() => {}}
    />,
  );
  await pass();
  fireEvent.press(screen.getByText('KYC对话'));
  await pass();
  const scrollTo = async (y: number) => {
    fireEvent.scroll(screen.UNSAFE_getAllByType(ScrollView)[0] as never, {nativeEvent: {contentOffset: {y}}});
    await pass();
  };
  for (let page = 1; page <= 6; page += 1) {
    await scrollTo(100_000);
  }
  fireEvent.press(screen.getByText('全部历史对话'));
  expect(navigation.dispatch.mock.lastCall?.[0].payload).toMatchObject({
    name: 'AllHistoryTalkPage',
    params: {data: {length: 40}, pageNum: 4, startIndex: 39, visitorId: talk?.visitor.id},
  });
  fireEvent.press(screen.getAllByText('浏览轨迹')[0] as never);
  await pass();
  await scrollTo(100_000);
  fireEvent.press(screen.getByText('全部浏览轨迹'));
  expect(navigation.dispatch.mock.lastCall?.[0].payload).toMatchObject({name: 'MarketingBrowseTracksPage'});
  fireEvent.press(screen.getAllByText('KYC对话')[0] as never);
  await pass();
  expect(screen.getByText('全部历史对话')).toBeOnTheScreen();
  fireEvent.press(screen.getAllByText('大数据统计')[0] as never);
  await pass();
  expect(screen.queryByText('全部历史对话')).toBeNull();
});
