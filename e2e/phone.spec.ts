import {readdirSync, readFileSync} from 'node:fs';
import {expect, test} from '@playwright/test';
import {createSandbox} from '../sandbox/createSandbox';
import {createHost} from '../sandbox/native/createHost';
import {Phone} from '../sandbox/phone/Phone';
import {TEST_ACCOUNT} from '../sandbox/world/managers';
import {routes} from '../src/app/routes';

const BUNDLE = 'build/phone/index.bundle';

/** The bundle that ships, on a phone whose servers and native part are the sandbox's. */
const startPhone = async () => {
  const sandbox = createSandbox();
  const phone = new Phone({bundle: BUNDLE, fetch: sandbox.fetch, host: createHost});
  await phone.start({buildEnv: 1});
  return {sandbox, phone};
};

/** Types nothing: the web view's page did, and now it reports where it was sent. */
const signIn = async (phone: Phone) => {
  await phone.press('我的');
  await phone.press('登录理财师');
  const [webView] = phone.views('HostWebView');
  if (!webView) {
    throw new Error(`No login page: ${phone.texts().join(' | ')} ${phone.errors.join('\n')}`);
  }
  const address = webView.props.newSource.uri;
  const response = await phone.fetch(address, {method: 'POST', body: new URLSearchParams(TEST_ACCOUNT)});
  const url = response.headers.get('location');
  await phone.send(webView, 'topLoadingFinish', {url, title: '', loading: false, canGoBack: true, canGoForward: false});
};

test('the phone starts, signs in, shows each tab and opens every screen', async () => {
  // It grows with every screen.
  test.setTimeout(120_000);
  const {phone, sandbox} = await startPhone();
  await signIn(phone);
  expect(phone.texts()).toContain('个人中心');
  await phone.pressBack();
  for (const label of ['首页', '客户', '自选', '数据', '我的']) {
    await phone.press(label);
    expect(phone.errors, label).toEqual([]);
  }
  await phone.press('首页');
  for (const name of Object.keys(routes)) {
    phone.emit('click_notification', {action: `zeda://ventaro/${name}`});
    await phone.rest();
    expect(phone.errors, name).toEqual([]);
    await phone.pressBack();
  }
  expect(sandbox.faults).toEqual([]);
  phone.stop();
});

test('nothing of the sandbox ships', () => {
  const map = JSON.parse(readFileSync(`${BUNDLE}.map`, 'utf8'));
  const sources: string[] = map.sources;
  expect(sources.some((file) => file.endsWith('src/app/Root.tsx'))).toBe(true);
  expect(sources.filter((file) => /\/(sandbox|e2e|tools)\//.test(file) || /\.web\.tsx?$/.test(file))).toEqual([]);
  expect(readdirSync('build/phone/assets', {recursive: true}).filter((file) => /sandbox/.test(String(file)))).toEqual(
    [],
  );
});
