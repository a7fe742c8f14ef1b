import {countTicked, expect, openPage, signIn, startPhone, test} from './phone';

test.describe('a quick pair of taps is one tap', () => {
  // Each case presses the texts of `way`, and then `first` and `second` in a hurry. If only the first counts, the text `left` is
  // on the screen that many `times`.
  const cases: [what: string, way: string[], first: string, second: string, left: string, times: number][] = [
    ['where a screen opens', ['我的'], '系统设置', '退出登录', '点错了', 0],
    ['where a question appears', ['我的', '系统设置'], '退出登录', '确定', '点错了', 1],
    [
      'where the next row moves up',
      ['数据', '金账户模拟计算器', '添加产品 >'],
      '删除产品1',
      '删除产品1',
      '删除产品2',
      1,
    ],
    ['where a tab, once chosen, opens a filter', ['自选', '查看', '基金经理变更'], '资讯预警', '资讯预警', '确定', 0],
    ['where a button gets another meaning', ['首页', '更多'], '编辑', '完成', '取消', 1],
    [
      'where it would pass over an exam question',
      ['首页', '从业考试', '四季度理财经理上岗考试', '开始答题'],
      '下一题',
      '下一题',
      '2',
      1,
    ],
  ];
  for (const [what, way, first, second, left, times] of cases) {
    test(what, async () => {
      const {phone} = await startPhone();
      await signIn(phone);
      await phone.pressBack();
      for (const text of way) {
        await phone.press(text);
      }
      await phone.pressTwice(first, second);
      expect(phone.texts().filter((text) => text === left)).toHaveLength(times);
      phone.stop();
    });
  }

  test('but checkboxes take both', async () => {
    const {phone} = await startPhone();
    await signIn(phone);
    await openPage(phone, 'CreateFiltratePage');
    const ticked = () => countTicked(phone);
    await phone.press('江州银行');
    expect(ticked()).toBe(1);
    await phone.pressTwice('望海银行');
    expect(ticked()).toBe(1);
    phone.stop();
  });

  test('and so do a pager and the title of a column; a swipe isn’t a tap', async () => {
    const {phone} = await startPhone();
    await signIn(phone);
    await openPage(phone, 'PublicFundsPage');
    await phone.pressTwice('最新净值');
    expect(phone.texts()).toContain('最新净值 升序');
    await openPage(phone, 'YejiDetaiPage');
    await phone.press('2020-01-01');
    const month = () => phone.texts().find((text) => /^\d+年\d+月$/.test(text));
    const before = month();
    await phone.pressTwice('下一页');
    await phone.swipe('15', {dx: 250});
    await phone.swipe('15', {dx: 250});
    expect(month()).toBe(before);
    phone.stop();
  });

  test('a touch that stops a moving list isn’t a tap', async () => {
    const {phone} = await startPhone();
    await signIn(phone);
    await phone.pressBack();
    await phone.press('客户');
    await phone.stopAndPress('陈海涛');
    expect(phone.texts()).not.toContain('添加客户');
    phone.stop();
  });
});

test('a wheel turns as far as the finger moves, even when the row that was touched is out of sight', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  await phone.pressBack();
  for (const text of ['首页', '更多', '财务诊断', '年龄']) {
    await phone.press(text);
  }
  await phone.swipe('3', {dy: -420});
  await phone.press('确定');
  expect(phone.texts().filter((text) => Number(text) > 10 && Number(text) < 60)).toHaveLength(1);
  phone.stop();
});
