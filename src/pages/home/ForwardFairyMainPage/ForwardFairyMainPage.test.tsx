import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter, Linking} from 'react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {FIND_NEW_EDITABLE_NEWS} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {ForwardFairyMainPage} from './ForwardFairyMainPage';

playSandbox({signedIn: false});

const {navigation} = playNavigation();

const pass = (time = 1000) => act(() => jest.advanceTimersByTimeAsync(time));

const open = async (isFirst = false) => {
  GlobalData.localData.is_first_open_zfjl = isFirst;
  render(<ForwardFairyMainPage navigation={navigation} />);
  await pass();
};

const press = async (text: string) => {
  fireEvent.press(screen.getAllByText(text).at(-1) as never);
  await pass();
};

const find = (url: string) =>
  act(() => raiseEvent(FIND_NEW_EDITABLE_NEWS, {title: `about ${url}`, token: `copy of ${url}`, url}));

/** The address of the article that was opened last, to be edited. */
const edited = () => {
  const [action] = navigation.dispatch.mock.lastCall ?? [];
  return action && Object.fromEntries(new URLSearchParams(action.payload.params.url.replace(/.*\?/, '')));
};

const isNotDetected = () => screen.queryByText(/暂时检测不到该资讯/) !== null;

beforeEach(() => jest.clearAllMocks());

test.each([
  ['https://mp.weixin.qq.com/s/abc\n客户王芳 13800000000', 'mp.weixin.qq.com', false],
  [' https://mp.weixin.qq.com/s/abc', undefined, true],
  ['https://localhost:8080/finance/#/showpage/?seq=1', undefined, true],
  ['https://example.com/abc', undefined, true],
])('the typed link %s', async (link, domain, isRefused) => {
  await open();
  expect(screen.queryByText('开始编辑')).toBeNull();
  fireEvent.changeText(screen.getByPlaceholderText('在此输入要编辑的资讯链接'), link);
  await press('开始编辑');
  expect([edited()?.domain, isNotDetected()]).toEqual([domain, isRefused]);
});

test('the first copied link is taken, another one is offered in a dialog, and the same one changes nothing', async () => {
  await open();
  find('https://a.com/1');
  screen.getByText('about https://a.com/1');
  find('https://a.com/1');
  await pass();
  expect(screen.queryByText('检测到新链接')).toBeNull();
  find('https://b.com:8080/2');
  await pass();
  screen.getByText('检测到新链接');
  await press('开始编辑');
  expect(edited()).toEqual({newstoken: 'copy of https://b.com:8080/2', domain: 'b.com:8080'});
  act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  await pass();
  expect(screen.queryByText('检测到新链接')).toBeNull();
  fireEvent.press(screen.getByLabelText('清除'));
  expect(screen.getByPlaceholderText('在此输入要编辑的资讯链接').props.value).toBe('');
});

test('the guide opens only at the first visit, and the back key closes the guide but not the screen', async () => {
  await open(true);
  const {instance} = screen.UNSAFE_getByType(ForwardFairyMainPage);
  screen.getByText('小澈教你如何自定义编辑并分享资讯');
  expect(GlobalData.localData.is_first_open_zfjl).toBe(false);
  act(() => expect(instance.handleHardwareBackPress()).toBe(true));
  await pass();
  expect(screen.queryByText('小澈教你如何自定义编辑并分享资讯')).toBeNull();
  expect(instance.handleHardwareBackPress()).toBe(false);
});

test.each([true, false])('an app whose articles can be edited, installed: %s', async (isInstalled) => {
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(isInstalled);
  const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  await open();
  await press('打开"微信"');
  if (isInstalled) {
    await press('打开微信');
  }
  expect([openUrl.mock.lastCall, navigation.navigate.mock.lastCall]).toEqual(
    isInstalled
      ? [['weixin://'], undefined]
      : [undefined, ['DownloadAppPage', {appData: expect.objectContaining({appName: '微信'})}]],
  );
});
