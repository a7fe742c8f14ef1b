import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {useEffect as mockUseEffect} from 'react';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import type {VAWebViewProps} from '../../commonView/BrowserPage/VAWebView.types';
import {MSG_MODIFY_USER_FROM_H5} from '../../core/EventNames';
import {hearEvent} from '../../core/events';
import {GlobalData} from '../../core/GlobalData';
import type {Screens} from '../../core/navigation';
import {MorningReportPage} from './MorningReportPage';

const mockPage = {source: undefined as VAWebViewProps['source'], loads: 0};

jest.mock('../../commonView/BrowserPage/VAWebView', () => ({
  VAWebView: ({source}: VAWebViewProps) => {
    mockPage.source = source;
    mockUseEffect(() => {
      mockPage.loads += 1;
    }, []);
    return null;
  },
}));

const play = playSandbox();

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

const open = async (params: Screens['MorningReportPage'] = {}) => {
  mockPage.source = undefined;
  const {navigation, cover, uncover} = playNavigation();
  const draw = (its: object) => (
    <MorningReportPage navigation={navigation} route={{key: 'a', name: 'MorningReportPage', params: its}} />
  );
  render(draw(params));
  await pass(1000);
  const reopen = async (its: object) => {
    screen.rerender(draw(its));
    await pass(1000);
  };
  return {navigation, cover, uncover, reopen};
};

/** The report's name, and what it was told. */
const shown = () => {
  const {uri = ''} = (mockPage.source ?? {}) as {uri?: string};
  const [, name, query] = /(\w+)\?(.*)/.exec(uri) ?? [];
  const {uid, version, source} = Object.fromEntries(new URLSearchParams(query));
  return [name, uid, version, source].filter(Boolean);
};

const ME = '528100317';

test.each([
  ['member', {}, ['organizationreport', ME]],
  ['manager', {}, ['firstknows', ME]],
  ['visitor', {}, ['firstknows']],
  ['manager', {version: 'v7', isOrg: true}, ['organizationreport', 'v7', 'push']],
  ['member', {version: 'v7'}, ['firstknows', 'v7', 'push']],
  ['member', {version: 'v7', isOrg: false, fromNotification: true}, ['organizationreport', ME]],
  ['member', {url: 'https://example.com/fake?a'}, ['organizationreport', ME]],
])('a %s who opens it with %j', async (user, params, report) => {
  if (user === 'visitor') {
    GlobalData.userInfo.userId = '';
  } else if (user === 'manager') {
    play.world().managers[0].certification = {state: ''};
  }
  await open(params);
  expect(shown()).toEqual(report);
});

test('after a failure the user can try again, and an answer about a user who has signed out is dropped', async () => {
  const {fetch} = play;
  play.fetch = async () => {
    throw new TypeError('Network request failed');
  };
  const {cover, uncover} = await open();
  expect(shown()).toEqual([]);
  play.fetch = fetch;
  fireEvent.press(screen.getByText('对不起~你访问的页面出现了错误'));
  // The user signs out before the answer comes.
  GlobalData.userInfo = {userId: '', userName: ''};
  await pass(1000);
  expect(shown()).toEqual([]);
  cover();
  uncover();
  expect(shown()).toEqual(['firstknows']);
});

test.each([ME, ''])("a message to '%s' while yesterday's report is still open brings today's", async (userId) => {
  GlobalData.userInfo.userId = userId;
  const message = {version: 'v8', fromNotification: true};
  const {reopen} = await open(message);
  mockPage.loads = 0;
  await reopen({...message});
  expect([mockPage.loads, shown()]).toEqual([1, userId ? ['organizationreport', ME] : ['firstknows']]);
  await reopen({version: 'v9'});
  expect(shown()).toEqual(['firstknows', 'v9', 'push']);
});

test('tells the app when it closes that the profile may have changed', async () => {
  const changed = jest.fn();
  const subscription = hearEvent(MSG_MODIFY_USER_FROM_H5, changed);
  const {navigation} = await open({version: 'v7'});
  screen.UNSAFE_getByType(MorningReportPage).instance.handleHardwareBackPress();
  expect([changed.mock.calls.length, navigation.goBack.mock.calls.length]).toEqual([1, 1]);
  subscription.remove();
});
