import {setApi} from '../../core/environment';
import {isFromServerOf, isOwnAddress} from './pageTrust';

jest.mock('../../core/settings', () => ({
  apiHostProduction: 'www.ours.example',
  apiHostTest: 'test.ours.example:8443',
  apiHostPreRelease: 'pre.ours.example',
  apiHostInternalTest: '10.0.0.7:8080',
  loginHostProduction: 'login.accounts.example',
  loginHostTest: 'test.accounts.example',
  cancellationHostProduction: 'leave.accounts.example',
  cancellationHostTest: 'testleave.accounts.example',
  servicePageHost: 'service.example',
  cookieDomain: '.ours.example',
}));

const [DEV, TEST, PRODUCTION, PRE_RELEASE, INTERNAL_TEST] = [0, 1, 2, 3, 4];

test.each([
  ['https://www.ours.example/finance/#/a', [DEV, PRODUCTION]],
  ['http://www.ours.example/finance/#/a', [DEV]],
  ['http://test.ours.example:8443/login?a=1', [TEST]],
  ['http://pre.ours.example', [PRE_RELEASE]],
  ['http://10.0.0.7:8080/bank', [INTERNAL_TEST]],
  ['https://login.accounts.example/login', [DEV, PRODUCTION]],
  ['http://test.accounts.example/login', [PRE_RELEASE, INTERNAL_TEST]],
  ['https://leave.accounts.example/bindingCheck', [DEV, PRODUCTION, PRE_RELEASE, INTERNAL_TEST]],
  ['https://testleave.accounts.example/bindingCheck', [TEST]],
  ['https://service.example/new', [DEV, TEST, PRODUCTION, PRE_RELEASE, INTERNAL_TEST]],
  ['https://news.ours.example', [DEV, TEST, PRODUCTION, PRE_RELEASE, INTERNAL_TEST]],
  ['http://news.ours.example', [DEV, TEST, PRE_RELEASE, INTERNAL_TEST]],
  ['https://notours.example', []],
  ['https://www.ours.example.theirs.example', []],
  ['https://www.ours.example@theirs.example', []],
])('%s is ours in the environments %j', (address, environments) => {
  const trusting = [DEV, TEST, PRODUCTION, PRE_RELEASE, INTERNAL_TEST].filter((index) => {
    setApi(index);
    return isOwnAddress(address);
  });
  expect(trusting).toEqual(environments);
});

test.each([
  ['http://robot.example/ai/', ['http://robot.example', 'https://robot.example/b']],
  ['https://robot.example/ai/', ['https://robot.example/b']],
])('a page opened at %s is trusted when it speaks from %j', (address, pages) => {
  const senders = ['http://robot.example', 'https://robot.example/b', 'https://robot.example@theirs.example', 'null'];
  expect(senders.filter((page) => isFromServerOf(address, page))).toEqual(pages);
});
