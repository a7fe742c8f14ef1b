import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {CustomerAnalysisDetailPage} from './CustomerAnalysisDetailPage';

// Charts are drawn in web pages, which unit tests can't open.
jest.mock('../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1500));

test('if a visitor could not be loaded, nothing is shown about them until another try succeeds', async () => {
  const [visitor] = play.world().managers[0].visitors;
  const {fetch} = play;
  play.fetch = async (request: Request) =>
    request.url.includes('visitor_analysis') ? new Response('', {status: 500}) : fetch(request);
  const route = {key: 'a', name: 'CustomerAnalysisDetailPage', params: {visitorId: visitor?.id}};
  render(<CustomerAnalysisDetailPage navigation={playNavigation().navigation} route={route} />);
  await pass();
  expect(screen.queryByText(/姓名|最近访问/)).toBeNull();
  play.fetch = fetch;
  fireEvent.press(screen.getByText('重新试试'));
  await pass();
  expect(screen.getByText(/^最近访问: \S/)).toBeOnTheScreen();
  expect(screen.queryByText('重新试试')).toBeNull();
});
