import type {Phone} from '../../sandbox/phone/Phone';
import {ConnectionLost} from '../../sandbox/scenarios';
import {expect, openPage, signIn, startPhone, test} from './phone';

test('whoever starts the app in a lift gets everything after it, and a save that was given up there isn’t sent later', async () => {
  const saved: string[] = [];
  const {phone} = await startPhone({}, (fetch) => async (request) => {
    if (request.url.endsWith('/add_remark')) {
      saved.push(await request.clone().text());
    }
    return fetch(request);
  });
  await signIn(phone);
  await phone.pressBack();
  await phone.press('首页');
  await phone.letPass(5);
  /** Above it, what clients have done is shown in turn. */
  const news = () => phone.texts().slice(phone.texts().indexOf('机构早报'));
  const before = news();
  expect(before[0]).toBe('机构早报');

  const leaveLift = phone.cutOff();
  await phone.startAgain({buildEnv: 1});
  await openPage(phone, 'AddServiceMemoPage', {client_id: '600111'});
  await phone.press('客户所处阶段');
  await phone.press('需求挖掘阶段');
  await phone.press('保存');
  await phone.letPass(25);

  leaveLift();
  await phone.pressBack();
  await phone.press('离开');
  await phone.letPass(60);
  // The list below the news repeats its request by itself or offers to, depending on when the line came back.
  if (phone.texts().includes('重新试试')) {
    await phone.press('重新试试');
    await phone.letPass(5);
  }
  expect(news()).toEqual(before);
  expect(saved).toEqual([]);
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test.describe('once the line is back, the screen learns what became of a save whose answer was lost:', () => {
  /** `save` returns a text that the save takes off the screen. */
  const saves: [what: string, open: (phone: Phone) => Promise<void>, save: (phone: Phone) => Promise<string>][] = [
    [
      'a deleted client',
      async (phone) => {
        await openPage(phone, 'ClientPage');
        await phone.press('左滑可删除客户');
      },
      async (phone) => {
        await phone.swipe('陈海涛', {dx: -150});
        await phone.press('删除');
        await phone.press('删除');
        return '陈海涛';
      },
    ],
    [
      'an upgraded visitor',
      async (phone) => {
        await openPage(phone, 'ClientMainPage', {visitor_id: 'V8821'});
        await phone.press('知道了');
      },
      async (phone) => {
        await phone.press('添加至我的客户');
        return '添加至我的客户';
      },
    ],
    [
      'a new plan',
      async (phone) => {
        await openPage(phone, 'FundAssetsPage', {client_id: '600111', fund_code: '005443'});
        await phone.press('定投');
        await phone.press('添加定投计划');
        await phone.write('500');
        await phone.press('定投结束日');
        await phone.swipe('2026年', {dy: -100});
        await phone.press('确定');
      },
      async (phone) => {
        await phone.press('确定');
        await phone.pressBack();
        await phone.press('离开');
        return '添加定投计划';
      },
    ],
    [
      'a deleted template',
      (phone) => openPage(phone, 'MyMobanPage'),
      async (phone) => {
        await phone.swipe('养老定投计划', {dx: -150});
        await phone.press('删除');
        await phone.press('确定删除');
        return '养老定投计划';
      },
    ],
  ];
  for (const [what, open, save] of saves) {
    test(what, async () => {
      let isGone = false;
      const {phone} = await startPhone({}, (fetch) => async (request) => {
        const answer = await fetch(request);
        if (isGone) {
          throw new ConnectionLost();
        }
        return answer;
      });
      await signIn(phone);
      await open(phone);
      await phone.letPass(5);
      isGone = true;
      const text = await save(phone);
      await phone.letPass(60);
      expect(phone.texts()).toContain(text);
      isGone = false;
      await phone.letPass(300);
      expect(phone.texts()).not.toContain(text);
      expect(phone.errors).toEqual([]);
      phone.stop();
    });
  }
});

test('a visitor whom slow servers made a client after the app had given up is found at the next try', async () => {
  let late: Request | undefined;
  const {phone, sandbox} = await startPhone({}, (fetch) => async (request) => {
    if (late || !request.url.endsWith('/client/add')) {
      return fetch(request);
    }
    late = request;
    throw new ConnectionLost();
  });
  await signIn(phone);
  await openPage(phone, 'ClientMainPage', {visitor_id: 'V8821'});
  await phone.press('知道了');
  await phone.press('添加至我的客户');
  await phone.letPass(60);
  await sandbox.fetch(late as Request);
  await phone.press('添加至我的客户');
  await phone.letPass(5);
  expect(phone.texts()).not.toContain('添加至我的客户');
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test('a holding that slow servers delete after the app has given up leaves the client’s page, where the user is by then', async () => {
  const FUND = '越衡全球医疗股票(QDII)';
  let late: Request | undefined;
  let isSlow = true;
  const {phone, sandbox} = await startPhone({}, (fetch) => async (request) => {
    if (request.url.endsWith('/delete_client_portfolio_fund_investment')) {
      late = request;
      throw new ConnectionLost();
    }
    if (late && isSlow && /version|update_config/.test(request.url)) {
      throw new ConnectionLost();
    }
    return fetch(request);
  });
  await signIn(phone);
  await openPage(phone, 'ClientMainPage', {client_id: '600111'});
  await phone.letPass(2);
  await phone.press('下一步');
  await phone.press('知道了');
  await phone.press(FUND);
  await phone.press('删除');
  await phone.press('确定');
  await phone.letPass(5);
  await phone.pressBack();
  await phone.letPass(2);
  expect(phone.texts()).toContain(FUND);
  await sandbox.fetch(late as Request);
  isSlow = false;
  await phone.letPass(60);
  expect(phone.texts()).not.toContain(FUND);
  expect(phone.errors).toEqual([]);
  phone.stop();
});
