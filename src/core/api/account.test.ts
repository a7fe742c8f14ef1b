import {ORG_STATUS_CHANGE} from '../EventNames';
import {hearEvent} from '../events';
import {GlobalData} from '../GlobalData';
import {fetchUserInfo, type UserProfile} from './account';

const {userInfo} = GlobalData;

beforeEach(() => {
  Object.assign(userInfo, {userId: 'u1', nickName: '', telPhone: '138', title: '经理'});
  GlobalData.openLog = false;
});

const serve = (profile: UserProfile, meanwhile?: () => void) => {
  globalThis.fetch = jest.fn(async () => {
    meanwhile?.();
    return new Response(JSON.stringify({status_code: '000', data: profile}));
  });
};

const refresh = async () => {
  const happened: string[] = [];
  const listener = hearEvent(ORG_STATUS_CHANGE, () => happened.push('new record'));
  fetchUserInfo(() => happened.push('done'));
  await jest.advanceTimersByTimeAsync(0);
  listener.remove();
  return happened;
};

test('a profile that leaves things out keeps the phone number and names the user by their id', async () => {
  serve({nick_name: '', inst_user: 1});
  expect(await refresh()).toEqual(['new record', 'done']);
  expect(userInfo).toMatchObject({nickName: 'u1', telPhone: '138', instUser: true, title: undefined});
});

test.each([
  ['a failure', '{"status_code":"999"}'],
  ['an answer without a profile', '{"status_code":"000","data":null}'],
  ["a gateway's page", '<html>Bad gateway</html>'],
])('%s keeps the record, and those who wait go on', async (_, answer) => {
  globalThis.fetch = jest.fn(async () => new Response(answer));
  expect(await refresh()).toEqual(['done']);
  expect(userInfo).toMatchObject({telPhone: '138', title: '经理'});
});

test("a late profile is not taken for the next user's", async () => {
  serve({nick_name: '前一位', title: '总监'}, () => Object.assign(userInfo, {userId: 'u2'}));
  expect(await refresh()).toEqual(['done']);
  expect(userInfo).toMatchObject({nickName: '', title: '经理'});
});

test('with nobody signed in nothing is asked, and those who wait go on', async () => {
  serve({});
  userInfo.userId = '';
  expect(await refresh()).toEqual(['done']);
  expect(fetch).not.toHaveBeenCalled();
});
