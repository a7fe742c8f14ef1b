import {readdirSync, readFileSync} from 'node:fs';
import {screenMessage} from '../../sandbox/addresses';
import {createHost} from '../../sandbox/native/createHost';
import {scenarios} from '../../sandbox/scenarios';
import {chatAccount} from '../../sandbox/world/chats';
import {createWorld} from '../../sandbox/world/createWorld';
import {BUNDLE, expect, openPage, signIn, startPhone, test} from './phone';

test('a restart in the same process reads its push message, hides the splash, and asks for withdrawn consent', async () => {
  const {TLIMModule, UserModule} = createHost({emit: () => {}});
  const told: string[] = [];
  const {phone} = await startPhone({
    TLIMModule: {
      ...TLIMModule,
      getPushData: (answer: (message: object) => void) => answer(screenMessage('PrivacyPage')),
    },
    UserModule: {...UserModule, hideSplash: () => told.push('hideSplash')},
  });
  await phone.pressBack();
  await phone.startAgain({buildEnv: 1});
  // The back key works on the new screens.
  await phone.pressBack();
  expect(phone.texts()).toContain('语音助手');
  await phone.startAgain({buildEnv: 1});
  await phone.press('撤回同意并退出');
  await phone.press('撤回并退出');
  told.length = 0;
  await phone.startAgain({buildEnv: 1});
  expect(told).toEqual(['hideSplash']);
  phone.emit('pasteboardUrl', 'https://mp.weixin.qq.com/s/1');
  await phone.rest();
  expect(phone.texts(), 'no link is looked up before the user agrees').not.toContain('开始编辑');
  await phone.press('同意并继续');
  expect(phone.texts()).toContain('撤回同意并退出');
  phone.emit('pasteboardUrl', 'https://mp.weixin.qq.com/s/1');
  await phone.rest();
  expect(phone.texts()).toContain('开始编辑');
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test('after a restart in the same process, a push message opens the chat that was open before', async () => {
  const {TLIMModule} = createHost({emit: () => {}});
  const message = {sid: chatAccount('MINI', createWorld().managers[0].visitors[0]?.id ?? '').ims_id};
  let first: object | null = null;
  const {phone} = await startPhone({
    TLIMModule: {...TLIMModule, getPushData: (answer: (its: object | null) => void) => answer(first)},
  });
  await signIn(phone);
  phone.emit('click_notification', message);
  await phone.rest();
  expect(phone.texts()).toContain('发送图片');
  first = message;
  await phone.startAgain({buildEnv: 1});
  expect(phone.texts()).toContain('发送图片');
  phone.stop();
});

test('a new version is offered above an open sheet, and never above what a message opens', async () => {
  const {phone} = await startPhone(
    {},
    (fetch) => async (request) => scenarios.update.operation(new URL(request.url).pathname) ?? fetch(request),
  );
  await expect.poll(() => phone.texts()).toContain('发现新版本');
  // The dialog has a window of its own, as sheets have. Otherwise an open sheet would hide it, and the back key would close the
  // screen beneath.
  expect(phone.views('RCTModalHostView')).toHaveLength(1);
  await openPage(phone, 'PrivacyPage');
  expect(phone.texts()).not.toContain('发现新版本');
  phone.stop();
});

test('a native part that answers twice, or raises an unknown event, is reported as an error', async () => {
  const twice = (answer: (message: null) => void) => [answer(null), answer(null)];
  const {phone} = await startPhone({TLIMModule: {getPushData: twice}});
  phone.emit('clickNotification' as 'click_notification', {});
  expect(phone.errors).toHaveLength(2);
  phone.stop();
});

test('nothing of the sandbox ships, and no secret that only iPhones need', () => {
  const map = JSON.parse(readFileSync(`${BUNDLE}.map`, 'utf8'));
  const sources: string[] = map.sources;
  expect(sources.some((file) => file.endsWith('src/app/Root.tsx'))).toBe(true);
  expect(sources.filter((file) => /\/(sandbox|e2e|tools)\//.test(file) || /\.web\.tsx?$/.test(file))).toEqual([]);
  expect(readdirSync('build/phone/assets', {recursive: true}).filter((file) => /sandbox/.test(String(file)))).toEqual(
    [],
  );
  const code = readFileSync(BUNDLE, 'utf8');
  expect(code.includes(`"${process.env.EXPO_PUBLIC_ASSISTANT_SIGN_SUFFIX}"`)).toBe(true);
  expect(code.includes(`"${process.env.EXPO_PUBLIC_PUSH_SIGN_SUFFIX}"`)).toBe(false);
});
