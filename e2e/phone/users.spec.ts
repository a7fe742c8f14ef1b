import type {Phone} from '../../sandbox/phone/Phone';
import {ConnectionLost} from '../../sandbox/scenarios';
import {createWorld} from '../../sandbox/world/createWorld';
import {expect, finishLogin, OTHER_ACCOUNT, openPage, signIn, startPhone, test} from './phone';

test.describe('another user finds nothing of the last one, who finds it all again', () => {
  const [{clients, visitors}] = createWorld().managers;
  const WORD = '传承';
  const QUESTION = '确定删除该客户?\n 删除后将无法撤销';
  const NEWS = '消息中心，有新消息';
  const owned = [
    ...clients.map(({record}) => record.client_name ?? ''),
    ...visitors.map(({name}) => name),
    WORD,
    QUESTION,
    NEWS,
  ];

  /** What belongs to the first user, of all that the tabs and the search show. */
  const find = async (phone: Phone) => {
    const found: string[] = phone.texts();
    for (const label of ['首页', '客户', '自选', '数据', '我的']) {
      await phone.press(label);
      found.push(...phone.texts());
    }
    await openPage(phone, 'GlobalSearchPage');
    await phone.letPass(1);
    found.push(...phone.texts());
    await phone.pressBack();
    return owned.filter((text) => found.includes(text));
  };

  /** Each with what the login leads to, if that isn't a tab. */
  const ways: [string, (phone: Phone) => unknown, after?: string[]][] = [
    ['over the open screens', (phone) => openPage(phone, 'LoginPage')],
    [
      'after the session has ended',
      async (phone) => {
        await phone.fetch('http://localhost:8080/?scenario=expired');
        await phone.press('删除');
      },
    ],
    [
      'for a button on a tab',
      async (phone) => {
        await openPage(phone, 'SystemSetupPage');
        await phone.press('退出登录');
        await phone.press('确定');
        await phone.press('数据');
        await phone.press('私募基金');
      },
      ['合格投资者认定'],
    ],
    [
      'for a search made since the last one signed out',
      async (phone) => {
        await openPage(phone, 'SystemSetupPage');
        await phone.press('退出登录');
        await phone.press('确定');
        await openPage(phone, 'GlobalSearchPage', {searchKeyWord: '启衡'});
        await phone.letPass(1);
        await phone.press('非货基');
        await phone.press('添加自选');
      },
      ['启衡'],
    ],
  ];
  for (const [way, lead, after = []] of ways) {
    test(`a login ${way}`, async () => {
      let isLost = false;
      const {phone} = await startPhone({}, (fetch) => async (request) => {
        if (isLost && new URL(request.url).pathname.startsWith('/bank/')) {
          throw new ConnectionLost();
        }
        return fetch(request);
      });
      await signIn(phone);
      await phone.pressBack();
      await phone.letPass(30);
      await openPage(phone, 'GlobalSearchPage', {searchKeyWord: WORD});
      await phone.letPass(1);
      await phone.pressBack();
      await phone.press('客户');
      await phone.press('左滑可删除客户');
      await phone.swipe('陈海涛', {dx: -150});
      await phone.press('删除');
      expect(phone.texts()).toContain(QUESTION);

      await lead(phone);
      // Nothing but the login gets through.
      isLost = true;
      await finishLogin(phone, OTHER_ACCOUNT);
      // The next start of the app would show them on the home tab.
      expect(phone.storage.get('newLastTools')).toBe('');
      for (const title of after) {
        expect(phone.texts()).toContain(title);
        await phone.pressBack();
      }
      expect(await find(phone)).toEqual([]);

      isLost = false;
      await openPage(phone, 'LoginPage');
      await finishLogin(phone);
      expect(await find(phone)).toEqual(expect.arrayContaining(['陈海涛', WORD]));
      expect(phone.errors).toEqual([]);
      phone.stop();
    });
  }

  test('the next user’s tab has all that it shows, and the tabs of the last one ask for nothing', async () => {
    const asked: string[] = [];
    const {phone} = await startPhone({}, (fetch) => (request) => {
      asked.push(new URL(request.url).pathname);
      return fetch(request);
    });
    await openPage(phone, 'LoginPage');
    await finishLogin(phone, OTHER_ACCOUNT);
    for (const label of ['客户', '自选', '我的']) {
      await phone.press(label);
    }
    await openPage(phone, 'LoginPage');
    asked.length = 0;
    await finishLogin(phone);
    // Only members of certain institutions have this row.
    expect(phone.texts()).toContain('业绩汇报');
    expect(asked.filter((path) => /query_client_list|self_pick|banner/.test(path))).toEqual([]);
    phone.stop();
  });

  test('nor a star that the last one has pressed without being signed in', async () => {
    const asked: string[] = [];
    const {phone} = await startPhone({}, (fetch) => (request) => {
      asked.push(new URL(request.url).pathname);
      return fetch(request);
    });
    await signIn(phone);
    await openPage(phone, 'GlobalSearchPage', {searchKeyWord: '启衡'});
    await phone.letPass(1);
    await phone.press('非货基');
    await phone.fetch('http://localhost:8080/?scenario=expired');
    await phone.press('添加自选');
    await phone.fetch('http://localhost:8080/?scenario=');
    await phone.pressBack();
    await phone.press('添加自选');
    asked.length = 0;
    await finishLogin(phone, OTHER_ACCOUNT);
    expect(phone.texts()).toContain('我的产品');
    expect(asked.filter((path) => path.endsWith('/self_pick/add'))).toEqual([]);
    phone.stop();
  });

  test('on a screen that was open before the first one signed in there', async () => {
    const {phone} = await startPhone();
    await openPage(phone, 'VisitorListPage');
    await finishLogin(phone);
    await phone.letPass(1);
    await phone.fetch('http://localhost:8080/?scenario=expired');
    await phone.press('升级为客户');
    await finishLogin(phone, OTHER_ACCOUNT);
    expect(await find(phone)).toEqual([]);
    phone.stop();
  });
});
