import {playSandbox} from '../../sandbox/playSandbox';
import {MSG_LOGOUT, ORG_POWER_CHANGE} from './EventNames';
import {hearEvent} from './events';
import {GlobalData, hasFuncPermission, keyValueMap} from './GlobalData';
import {host} from './native/host';
import type {Host} from './native/host.types';
import {checkModuleAuthorityAll, initGlobalValues, obtainTypes, setLogout} from './session';

const sandbox = playSandbox();

/** Waits until all requests are answered. */
const answers = () => jest.advanceTimersByTimeAsync(50);

const signIn = (userId: string) => {
  initGlobalValues();
  GlobalData.userInfo = {userId, userName: userId};
};

beforeEach(() => {
  const {userId} = GlobalData.userInfo;
  signIn(userId);
});

test('one request serves all who ask for the permissions, and an error of one keeps them from no other', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const heard: string[] = [];
  const changes = jest.fn();
  const subscription = hearEvent(ORG_POWER_CHANGE, changes);
  const asked = jest.spyOn(globalThis, 'fetch');
  checkModuleAuthorityAll(() => {
    heard.push('first');
    throw new Error('a broken screen');
  });
  checkModuleAuthorityAll((isSucc) => heard.push(`second ${isSucc}`));
  await answers();
  expect(heard).toEqual(['first', 'second true']);
  expect(asked).toHaveBeenCalledTimes(1);
  expect(changes).toHaveBeenCalledTimes(1);
  expect(hasFuncPermission('INST')).toBe(true);
  subscription.remove();
});

test("a gateway's page is not taken for permissions", async () => {
  jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce(new Response('<html>Bad gateway</html>'));
  checkModuleAuthorityAll();
  await answers();
  expect(GlobalData.orgFuctionList).toBeNull();
});

test('a failure takes no permission away, and whoever follows them hears of the next answer', async () => {
  const told: boolean[] = [];
  const subscription = hearEvent(ORG_POWER_CHANGE, () => told.push(hasFuncPermission('INST')));
  const lose = () => jest.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Network request failed'));
  lose();
  checkModuleAuthorityAll();
  await answers();
  expect(told).toEqual([false]);
  await jest.advanceTimersByTimeAsync(2000);
  expect(told).toEqual([false, true]);
  lose();
  checkModuleAuthorityAll();
  await answers();
  expect(told).toEqual([false, true, true]);
  subscription.remove();
});

test('what was asked for one user never counts for the next', async () => {
  const {userId} = GlobalData.userInfo;
  const [early, prompt, late] = [jest.fn(), jest.fn(), jest.fn()];
  checkModuleAuthorityAll(early);
  obtainTypes('simu_risk', prompt);
  setLogout();
  signIn(`${userId}-next`);
  await answers();
  expect(early.mock.calls).toEqual([[false, '']]);
  expect(prompt).not.toHaveBeenCalled();
  expect(GlobalData.orgFuctionList).toBeNull();
  expect(keyValueMap.get('hasInit')).toBe(false);

  signIn(userId);
  checkModuleAuthorityAll(late);
  await answers();
  expect(late).toHaveBeenCalledTimes(1);
});

test('prompts that the server remembers need no second confirmation', async () => {
  sandbox.world().managers[0]?.prompts.add('simu_risk');
  const answer = jest.fn();
  obtainTypes('simu_risk', answer);
  await answers();
  expect(answer).toHaveBeenCalledWith(true);
  expect(keyValueMap.get('xintuo_risk')).toBe(false);
});

test('who is nobody may use what needs no institution', () => {
  setLogout(false);
  expect(['CFGL', 'AIMP', 'YJHB'].map(hasFuncPermission)).toEqual([true, false, false]);
  checkModuleAuthorityAll(() => {});
  expect(['CFGL', 'AIMP', 'YJHB'].map(hasFuncPermission)).toEqual([true, true, false]);
});

test('who signs out is forgotten by the screens, even if the host never says that its cookies are gone', async () => {
  const forget = jest.fn();
  const subscription = hearEvent(MSG_LOGOUT, forget);
  const clear = jest.spyOn(host.UserModule as Host['UserModule'], 'clearWebviewCookies').mockImplementation(() => {});
  setLogout();
  await jest.advanceTimersByTimeAsync(2000);
  expect(forget).toHaveBeenCalledTimes(1);
  subscription.remove();
  clear.mockRestore();
});
