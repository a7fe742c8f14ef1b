import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {VAWebView} from '../../commonView/BrowserPage/VAWebView';
import {GOTO_ZICHAN_MAIN_PAGE} from '../../core/EventNames';
import {hearEvent} from '../../core/events';
import {GlobalData} from '../../core/GlobalData';
import {host} from '../../core/native/host';
import {ChiCangReportDetailPage} from './ChiCangReportDetailPage';
import {jumpFirstReport} from './open';

jest.mock('../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const paramsOf = (reportId: string, type?: string, isZCJY?: number, name: string | undefined = '王先生的报告') => {
  const navigate = jest.fn();
  jumpFirstReport(navigate, reportId, name, type, isZCJY);
  return navigate.mock.calls[0][1];
};

const open = (reportId = '3100', isZCJY = 0) => {
  const {navigation} = playNavigation();
  const ref = createRef<ChiCangReportDetailPage>();
  const params = paramsOf(reportId, undefined, isZCJY);
  const {unmount} = render(
    <ChiCangReportDetailPage ref={ref} navigation={navigation} route={{key: 'a', name: 'the page', params}} />,
  );
  const page = ref.current as ChiCangReportDetailPage;
  const answers = jest.spyOn(page, 'rspToWeb');
  const ask = async (event: string, params = {}) => {
    act(() => page.handleEvent(event, params, true));
    await pass();
    return answers.mock.lastCall?.[2];
  };
  return {page, navigation, unmount, ask};
};

test('only the first report ever opened explains itself, and every report gets all parameters', () => {
  GlobalData.localData.is_first_open_zcjs_report_detail = true;
  const [first, second] = [paramsOf('7', 'read', 1), paramsOf('8')];
  expect(first.url).toMatch(/report_id=7&.*first_report=Y&type=read$/);
  expect(second.url).toMatch(/report_id=8&.*first_report=N$/);
  expect(Object.keys(second)).toEqual(Object.keys(first));
});

test('a report with an empty name opens at once, as there is no name to wait for', () => {
  const {navigation} = playNavigation();
  const route = {key: 'a', name: 'the page', params: paramsOf('3100', 'read', 0, '')};
  render(<ChiCangReportDetailPage navigation={navigation} route={route} />);
  expect(screen.UNSAFE_queryAllByType(VAWebView)).toHaveLength(1);
});

test.each([
  ['王先生.txt', '3100', 0],
  ['../../王先生.txt', '3100', 1],
  ['王先生.txt', '..', 1],
  ['王先生.txt', '3100/a', 1],
  ['', '3100', 1],
])('storing the file %s of the report %s answers with the code %s', async (reportTitle, reportId, statusCode) => {
  const {ask} = open();
  expect(await ask('transferReportData', {reportData: '持仓', reportTitle, reportId})).toEqual({statusCode});
  expect(await ask('reportFileExist', {reportTitle, reportId})).toEqual({statusCode});
});

test('a file that the chat app may refuse is shared after a warning', async () => {
  const {ZCJSReportModule} = host as Required<typeof host>;
  const length = jest.spyOn(ZCJSReportModule, 'reportFileLength');
  const share = jest.spyOn(ZCJSReportModule, 'shareReportFile').mockImplementation(async () => {});
  const {ask} = open();
  const file = {reportTitle: '王先生.pdf', reportId: '3100'};
  length.mockImplementation((_title, _id, _user, answer) => answer(10 * 1024 * 1024));
  await ask('shareReportFile', file);
  expect(share).toHaveBeenCalledTimes(1);
  length.mockImplementation((_title, _id, _user, answer) => answer(10 * 1024 * 1024 + 1));
  await ask('shareReportFile', file);
  expect(share).toHaveBeenCalledTimes(1);
  fireEvent.press(screen.getByText('知道了'));
  expect(share).toHaveBeenCalledTimes(2);
});

test.each([
  ['3100', 0, 'CompileReportPage'],
  ['3101', 1, 'ChiCangEditMainPage'],
  ['3102', 2, 'ZPHJianYiEditPage'],
])('the report %s of kind %i is edited as a copy in %s', async (reportId, isZCJY, editor) => {
  const {ask, navigation} = open(reportId, isZCJY);
  await ask('editReport');
  const {name, params} = navigation.dispatch.mock.calls[0][0].payload;
  const [copy] = play.world().managers[0].reports;
  expect([name, params]).toEqual([editor, {reportId: copy?.report_id, name: '王先生的报告', isNeedList: true}]);
  expect(copy).toMatchObject({report_status: 0});
  expect(copy?.report_id).not.toBe(reportId);
});

test('it tells only once that it has closed, and also when it was replaced', async () => {
  const gone = jest.fn();
  const subscription = hearEvent(GOTO_ZICHAN_MAIN_PAGE, gone);
  const closed = open('1');
  act(() => {
    closed.page.closePage();
    closed.page.closePage();
  });
  expect(closed.navigation.goBack).toHaveBeenCalledTimes(1);
  closed.unmount();
  open('2').unmount();
  await act(async () => {});
  subscription.remove();
  expect(gone.mock.calls).toEqual([['1'], ['2']]);
});
