import AsyncStorage from '@react-native-async-storage/async-storage';
import * as Bubbles from '../language/VABubbleTypes';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {VAHistoryStore} from './VAHistoryStore';

const TIME = Bubbles.TYPE_BUBBLE_MESSAGE_TIMESTAMP;

beforeEach(async () => {
  await AsyncStorage.clear();
  VAGlobalStatus.hostConfig = {...VAGlobalStatus.hostConfig, userid: '12'};
});

/** Stores a bubble in the format of `VAHistoryStore`. */
const keep = (user: string, id: string, timeStamp: number, {type = Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT, ...more} = {}) =>
  AsyncStorage.setItem(
    `${user}:${id}`,
    JSON.stringify({
      upcomingMessage: {bubbleId: id, bubbleType: type, content: id, height: 40},
      version: 1.6,
      timeStamp,
      isShow: true,
      ...more,
    }),
  );
const load = async () =>
  (await VAHistoryStore.getHistory()).historyActions.map(({upcomingMessage}) => upcomingMessage.bubbleId);
const keys = async () => [...(await AsyncStorage.getAllKeys())].sort();

test('a history has only the bubbles of its user, in order, and no time line with nothing below it', async () => {
  await keep('12', 'b', 20);
  await keep('12', 'a', 10);
  await keep('123', 'other', 15);
  await keep('12', 'unseen', 16, {isShow: false} as object);
  await keep('12', 't1', 17, {type: TIME});
  await keep('12', 't2', 18, {type: TIME});
  await keep('12', 't3', 30, {type: TIME});
  await AsyncStorage.setItem('12:broken', 'no JSON');
  expect(await load()).toEqual(['a', 't2', 'b']);
  expect(await keys()).not.toContain('12:unseen');
  expect(await keys()).toContain('123:other');
});

test('the newest hundred stay, however often the chat was opened since', async () => {
  for (let i = 1; i <= 105; i += 1) {
    await keep('12', `b${i}`, i);
  }
  for (let i = 1; i <= 100; i += 1) {
    await keep('12', `visit${i}`, 1000 + i, {type: TIME});
  }
  const history = await load();
  expect([history.length, history[0], (await keys()).length]).toEqual([100, 'b6', 100]);
});

test('changes that come at once are all kept', async () => {
  const bubble = {
    bubbleId: 'x',
    bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER,
    content: '答',
    extraContent: {a: {b: 1}},
  };
  VAHistoryStore.insertBubble('x', bubble);
  VAHistoryStore.updateHeight('x', 80);
  VAHistoryStore.updateBubble('x', {extraContent: {a: {c: 2}}});
  VAHistoryStore.updateBubbleShowState('x', true);
  const {historyActions} = await VAHistoryStore.getHistory();
  expect(historyActions[0]?.upcomingMessage).toMatchObject({
    content: '答',
    height: 80,
    extraContent: {a: {b: 1, c: 2}},
  });
});

test('chats in the old format are taken over, and their records removed', async () => {
  const old = (name: string, text: string) => ({
    [`${name}Action`]: {upcomingMessage: {bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT, content: text}},
    [`${name}Height`]: 40,
    version: 1.6,
  });
  await AsyncStorage.setItem('1529572217232:12', JSON.stringify(old('question', '问')));
  await AsyncStorage.setItem('1529572217999:12', JSON.stringify(old('answer', '答')));
  await AsyncStorage.setItem('@days12', JSON.stringify({dayCount: 7, lastTimeStamp: 5, userType: 3}));
  await VAHistoryStore.init();
  const {historyActions} = await VAHistoryStore.getHistory();
  expect(historyActions.map(({upcomingMessage}) => upcomingMessage.content)).toEqual(['问', '答']);
  expect(await VAHistoryStore.getUserInfo()).toMatchObject({dayCount: 7, userType: 3});
  expect((await keys()).filter((key) => key.endsWith(':12'))).toEqual([]);
});

test('with too many users, everything of the one who stayed away longest is removed', async () => {
  for (let i = 1; i <= 20; i += 1) {
    await AsyncStorage.setItem(`userInfou${i}`, JSON.stringify({userId: `u${i}`, lastTimeStamp: i}));
  }
  await keep('u1', 'a', 1);
  await keep('u2', 'a', 1);
  await AsyncStorage.setItem('userInfo', '{"value":{}}');
  await VAHistoryStore.init();
  await VAHistoryStore.getUserInfo();
  const left = await keys();
  expect([
    left.includes('userInfou1'),
    left.includes('u1:a'),
    left.includes('u2:a'),
    left.includes('userInfo'),
  ]).toEqual([false, false, true, true]);
});
