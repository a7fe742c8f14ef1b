import {test as base, expect} from '@playwright/test';
import {screenMessage} from '../../sandbox/addresses';
import {createSandbox} from '../../sandbox/createSandbox';
import {createHost} from '../../sandbox/native/createHost';
import type {Fetch} from '../../sandbox/phone/network';
import {Phone} from '../../sandbox/phone/Phone';
import type {ViewNode} from '../../sandbox/phone/screen';
import {TEST_ACCOUNT} from '../../sandbox/world/managers';
import type {ScreenName} from '../../src/core/navigation';

export const BUNDLE = 'build/phone/index.bundle';

export const OTHER_ACCOUNT = {...TEST_ACCOUNT, account: 'sunyue'};

/** What the servers couldn't answer. */
export const faults: string[] = [];

/** A journey on the played phone. It fails if there was something that the servers couldn't answer. */
export const test = base.extend<{checkFaults: undefined}>({
  checkFaults: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the wanted fixtures off this pattern.
    async ({}, use) => {
      await use(undefined);
      expect(faults.splice(0)).toEqual([]);
    },
    {auto: true},
  ],
});

/**
 * Starts the bundle that ships on a played phone, with the sandbox's servers and native part. `modules` replaces modules of the
 * native part, `through` can change how the servers answer, and `statusBar` is its height at the start.
 */
export const startPhone = async (modules: object = {}, through = (fetch: Fetch) => fetch, statusBar?: number) => {
  const sandbox = createSandbox({onFault: (fault) => faults.push(fault)});
  const host = (its: Phone) => ({...createHost(its), ...modules});
  const phone = new Phone({bundle: BUNDLE, fetch: through(sandbox.fetch), host, statusBar});
  await phone.start({buildEnv: 1});
  return {sandbox, phone};
};

export const signIn = async (phone: Phone, account = TEST_ACCOUNT) => {
  await phone.press('我的');
  await phone.press('登录理财师');
  await finishLogin(phone, account);
};

/**
 * Signs the test user in on the open login page. The played phone doesn't run that page. So this sends its form itself, and then
 * tells the app which address the web view has gone to. `meanwhile` happens in between.
 */
export const finishLogin = async (phone: Phone, account = TEST_ACCOUNT, meanwhile = async () => {}) => {
  const [webView] = phone.views('HostWebView');
  if (!webView) {
    throw new Error(`No login page: ${phone.texts().join(' | ')} ${phone.errors.join('\n')}`);
  }
  const address = webView.props.newSource.uri;
  const response = await phone.fetch(address, {method: 'POST', body: new URLSearchParams(account)});
  await meanwhile();
  const url = response.headers.get('location');
  await phone.send(webView, 'topLoadingFinish', {url, title: '', loading: false, canGoBack: true, canGoForward: false});
};

/** Opens a screen as a push message does. */
export const openPage = async (phone: Phone, page: ScreenName, params?: object) => {
  phone.emit('click_notification', screenMessage(page, params));
  await phone.rest();
};

/** The web page in sight says something to the app. */
export const say = async (phone: Phone, message: object) => {
  const [webView] = phone.views('HostWebView') as [ViewNode];
  await phone.send(webView, 'topMessage', {url: webView.props.newSource.uri, data: JSON.stringify(message)});
};

export const countTicked = (phone: Phone) =>
  phone.views('RCTView').filter(({props}) => props.accessibilityState?.checked).length;

export {expect};
