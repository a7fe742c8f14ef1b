import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Image} from 'react-native';
import type {ReactTestInstance} from 'react-test-renderer';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {fetchUserInfo} from '../../../core/api/account';
import {GlobalData} from '../../../core/GlobalData';
import {captureWebView} from '../../../core/native/CaptureModule';
import type {ShareCode} from '../../../core/native/host.types';
import {host} from '../../../core/native/host.web';
import {SHARE_RESULT_CODE_SHARE_SUCCESS, SHARE_RESULT_CODE_USER_CANCELED} from '../../../core/native/NativeResultCodes';
import type {Screens} from '../../../core/navigation';
import {LongPicPreViewPage} from './LongPicPreViewPage';

// In tests, views have no native handle.
jest.mock('../../../core/native/handleOf', () => ({handleOf: () => 1}));

const play = playSandbox();

/** The pictures on the phone. Their names tell what they show. */
let files: string[];
let shared: string[];
let shareResult: ShareCode;
let captures: number;

const MAKING_MS = 100;

/** Answers after a while with a picture of that name. */
const make = (name: string, answer: (result: {code: number; path: string}) => void) =>
  setTimeout(() => {
    files.push(name);
    answer({code: 0, path: name});
  }, MAKING_MS);

const hidden = {includeHiddenElements: true};

const shownCard = () => {
  const phone = screen.getByText(/^1\d{10}$/, hidden).props.children;
  return screen.queryByText('扫描二维码添加微信好友', hidden) ? `${phone} with code` : phone;
};

beforeEach(async () => {
  files = [];
  shared = [];
  shareResult = SHARE_RESULT_CODE_USER_CANCELED;
  captures = 0;
  const {CaptureModule, NativeShareManager} = host;
  jest.spyOn(CaptureModule, 'captureWebView').mockImplementation((answer) => {
    captures += 1;
    files.push(`page ${captures}`);
    answer({code: 6, path: `page ${captures}`, height: 4000});
  });
  jest.spyOn(CaptureModule, 'captureView').mockImplementation((_view, answer) => make(shownCard(), answer));
  jest
    .spyOn(CaptureModule, 'composeImg')
    .mockImplementation((base, overlay, _left, _top, _right, _height, answer) => make(`${base}, ${overlay}`, answer));
  jest.spyOn(CaptureModule, 'deletePic').mockImplementation((path) => {
    files = files.filter((file) => file !== path);
  });
  jest.spyOn(NativeShareManager, 'sharePic').mockImplementation((_channel, _text, picture, _kind, answer) => {
    shared.push(picture);
    answer(shareResult);
  });
  await new Promise<void>((done) => fetchUserInfo(done));
});

afterEach(() => jest.restoreAllMocks());

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

const callback = jest.fn();

const capture = () => {
  let picUri = '';
  captureWebView(({path = ''}) => {
    picUri = path;
  });
  return {picUri, picHeight: 4000, callback};
};

const open = async (first: object = capture()) => {
  const {navigation, cover, uncover} = playNavigation();
  const draw = (params: Screens['LongPicPreViewPage']) => (
    <LongPicPreViewPage navigation={navigation} route={{key: 'a', name: 'LongPicPreViewPage', params}} />
  );
  render(draw(first));
  await pass(0);
  return {
    goBack: navigation.goBack,
    /** Leaves for the card's editor, and comes back. */
    edit: async (mobile: string) => {
      cover();
      Object.assign(play.world().managers[0].profile, {mobile});
      uncover();
      await pass(0);
    },
    reopen: (params: Screens['LongPicPreViewPage']) => screen.rerender(draw(params)),
  };
};

/** Tells the card that one of its pictures has been loaded, or has failed. */
const settle = (name: 'avatar' | 'qrCodeImage', event: 'load' | 'error' = 'load') => {
  const picture = screen
    .UNSAFE_getAllByType(Image)
    .find(({props}) => props.source.uri === GlobalData.userInfo[name]) as ReactTestInstance;
  fireEvent(picture, event);
};
const share = () => fireEvent.press(screen.getByText('微信'));
const flip = () => fireEvent.press(screen.getByRole('switch'));
const isWaiting = () => screen.queryByLabelText('正在加载') !== null;

test('waits for the code, and shares the picture with the card or without', async () => {
  const {goBack} = await open();
  settle('avatar');
  await pass(5000);
  expect([isWaiting(), files]).toEqual([true, ['page 1']]);
  settle('qrCodeImage');
  await pass(2 * MAKING_MS);
  expect(isWaiting()).toBe(false);
  share();
  flip();
  share();
  flip();
  settle('avatar');
  settle('qrCodeImage');
  await pass(5 * MAKING_MS);
  share();
  const whole = 'page 1, 13800006688 with code';
  expect([shared, isWaiting()]).toEqual([[whole, 'page 1', whole], false]);
  expect([goBack, callback].map(({mock}) => mock.calls)).toEqual([[], [[2], [2], [2]]]);

  shareResult = SHARE_RESULT_CODE_SHARE_SUCCESS;
  share();
  expect([goBack.mock.calls.length, callback.mock.lastCall]).toEqual([1, [4]]);
  screen.unmount();
  expect(files).toEqual([]);
});

test.each([
  ['fails', () => settle('qrCodeImage', 'error')],
  ['never comes', () => pass(10_000)],
])('a QR code that %s is left out, and so is the hint to scan it', async (_name, happens) => {
  await open();
  settle('avatar');
  await happens();
  await pass(2 * MAKING_MS);
  share();
  expect(shared).toEqual(['page 1, 13800006688']);
});

test('a card that was edited meanwhile replaces the one being made', async () => {
  const {edit} = await open();
  settle('avatar');
  settle('qrCodeImage');
  await pass(1.5 * MAKING_MS);
  await edit('13911112222');
  await pass(2 * MAKING_MS);
  expect(isWaiting()).toBe(true);
  settle('avatar');
  settle('qrCodeImage');
  await pass(2 * MAKING_MS);
  share();
  expect([shared, isWaiting()]).toEqual([['page 1, 13911112222 with code'], false]);

  flip();
  await edit('13722223333');
  flip();
  expect(isWaiting()).toBe(true);
  settle('avatar');
  settle('qrCodeImage');
  await pass(2 * MAKING_MS);
  share();
  expect(shared.at(-1)).toBe('page 1, 13722223333 with code');
  screen.unmount();
  expect(files).toEqual([]);
});

test.each([0.5, 1.5])('after %s of the time that a picture takes, closing leaves no file', async (share) => {
  await open();
  settle('avatar');
  settle('qrCodeImage');
  await pass(share * MAKING_MS);
  screen.unmount();
  await pass(1000);
  expect(files).toEqual([]);
});

test.each(['存至本地', '微信'])(
  'after %s and back at once, the file is kept until the host has finished with it',
  async (channel) => {
    const answers: ((code: any) => void)[] = [];
    jest.spyOn(host.CaptureModule, 'savePic').mockImplementation((_path, answer) => answers.push(answer));
    jest.spyOn(host.NativeShareManager, 'sharePic').mockImplementation((...args) => answers.push(args[4]));
    await open({...capture(), showUserInfoCard: false});
    fireEvent.press(screen.getByText(channel));
    screen.unmount();
    expect(files).toEqual(['page 1']);
    answers[0]?.(SHARE_RESULT_CODE_USER_CANCELED);
    expect(files).toEqual([]);
  },
);

test('a second picture takes the place of the first, and both are deleted in the end', async () => {
  const {reopen} = await open({...capture(), showUserInfoCard: false});
  reopen({...capture(), showUserInfoCard: false});
  share();
  expect(shared).toEqual(['page 2']);
  screen.unmount();
  expect(files).toEqual([]);
});

test('a file that isn’t a captured picture is neither shown nor deleted', async () => {
  files = ['/data/data/app/cookies'];
  await open({picUri: files[0], picHeight: 100, callback});
  expect(screen.queryByText('微信')).toBeNull();
  screen.unmount();
  expect(files).toEqual(['/data/data/app/cookies']);
});
