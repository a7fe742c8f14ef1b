import {act, render} from '@testing-library/react-native';
import {playNavigation} from '../../sandbox/playNavigation';
import {playSandbox} from '../../sandbox/playSandbox';
import {NEW_DAY} from '../core/EventNames';
import {raiseEvent} from '../core/events';
import {setLogout} from '../core/session';
import {routes} from './routes';

jest.mock('react-native-webview', () => ({WebView: () => null}));

playSandbox();

const client = {client_id: '600101', zuhe_code: 'Z600101', is_visitor: 'N', fund_code: '009512'};

// A request without a session would open the login page again, which the user has just closed.
test.each<[keyof typeof routes, object]>([
  ['AllJjzcPage', client],
  ['ChiCangDiagnosisPage', {}],
  ['ChiCangHistoryPage', {}],
  ['ClientMainPage', {...client, image: '0'}],
  ['ExamMainPage', {}],
  ['ExamPaperListPage', {subjectId: '1', type: 'ZT'}],
  ['FundAssetsPage', client],
  ['FundFilterPlanListPage', {}],
  ['FundFilterSearchPage', {}],
  ['MADataOverviewPage', {}],
  ['MarketingBrowseTracksPage', {visitorId: 'V8809'}],
  ['MarketingLeadsPage', {}],
  ['MarketingShareRecordPage', {}],
  ['MyMobanPage', {}],
  ['SentimentMgrPage', {}],
  ['YejiWorkMainPage', {}],
  ['YuqingJiankongPage', {}],
])('%s asks for nothing once its user has turned down the login that an ended session led to', async (name, params) => {
  const Screen = ((await routes[name]()) as Record<string, any>)[name];
  const {navigation, cover, uncover} = playNavigation();
  render(<Screen navigation={navigation} route={{key: name, name, params}} />);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  cover();
  act(() => setLogout());
  const ask = jest.spyOn(globalThis, 'fetch');
  uncover();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  act(() => void raiseEvent(NEW_DAY, '2030-01-01'));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(ask.mock.calls.filter(([address]) => String(address).includes('/bank/'))).toEqual([]);
});
