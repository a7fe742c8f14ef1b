import {envelope} from '../sandbox/operations';
import {expect, signIn, test, useFinger} from './app';

test('a new manager joins the bank and settles in', async ({openApp, page}) => {
  const app = await openApp();
  const {see, hear, tap, write, back} = useFinger(page);
  await tap('我的');
  await tap('登录理财师');
  const login = app.frameLocator('iframe');
  await login.getByLabel('账号').fill('sunyue');
  await tap(login.getByRole('button', {name: '登录'}));

  // A name and a picture.
  await tap('昵称');
  await write('请输入昵称', '孙悦');
  await tap('保存');
  await tap('头像');
  const chooser = page.waitForEvent('filechooser');
  await tap('我的相册');
  await (await chooser).setFiles('imgs/launch_icon@3x.png');
  await tap('完成');
  await hear('上传成功');
  await back();
  await expect(see('孙悦')).toBeVisible();

  // The bank looks at an application before it lets anybody in.
  const application = app.getByRole('button', {name: /机构认证/});
  await tap(application);
  await write('机构名', '澜桥银行');
  await write('认证码', '888888');
  await tap('下一步');
  await tap('请选择部门');
  await tap('江州分行');
  await tap('滨江支行');
  await tap('确定');
  await tap('请选择岗位');
  await tap('保存');
  await see(/LQ2021/).waitFor();
  await tap('提交认证');
  await expect(see('审核中')).toBeVisible();
  await back();
  await expect(application).toContainText('已提交');
  await expect(async () => {
    await tap('首页');
    await tap('我的');
    await expect(application).toContainText('已认证', {timeout: 1000});
  }).toPass();
  await expect(see('澜桥银行')).toBeVisible();

  // The user turns off one kind of push message.
  await tap('系统设置');
  await tap('推送设置');
  const push = app.getByRole('checkbox', {name: '客户访问主页推送'});
  await expect(push).toBeChecked();
  await tap(push);
  await expect(push).not.toBeChecked();
  await back();
  await back();

  // A message opens the page that it is about.
  await tap(/^消息中心/);
  await tap(/^财经早报/);
  await expect(app.frameLocator('iframe').getByRole('heading').first()).toBeVisible();
  await back();
  await back();

  // The bank's tools are on the home tab, in the order of the user's choice.
  await tap('首页');
  await tap('更多');
  await tap('编辑');
  await tap('产品对比', 0);
  await tap('基金检索');
  await tap('完成');
  await see('全部功能').waitFor();
  await back();
  await expect(see('基金检索')).toBeVisible();
  await expect(see('产品对比')).toBeHidden();

  await tap('我的');
  await tap('系统设置');
  await tap('退出登录');
  await tap('确定');
  await expect(see('登录理财师')).toBeVisible();
});

test('tools are put in order with a mouse and with a finger', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp();
  const {see, tap, back, touch} = useFinger(page);
  await tap('更多');
  await tap('编辑');
  const middleOf = async (tool: string) => {
    const {
      x = 0,
      y = 0,
      width = 0,
      height = 0,
    } = (await app.getByRole('button', {name: tool}).first().boundingBox()) ?? {};
    return {x: x + width / 2, y: y + height / 2};
  };
  const [first, second, last] = [await middleOf('客户报告'), await middleOf('基金诊断'), await middleOf('炒基大赛')];

  // The drag begins before the browser has reported a press. When it ends, the mouse is still over the tool, so the browser
  // reports a press then. It must not count as one.
  await page.mouse.move(first.x, first.y);
  await page.mouse.down();
  await page.mouse.move(second.x, second.y, {steps: 3});
  await page.mouse.up();
  await expect.poll(() => middleOf('客户报告')).toEqual(second);
  await expect.poll(() => middleOf('基金诊断')).toEqual(first);

  // A second finger that comes down during the drag moves nothing.
  await touch('touchStart', first);
  await touch('touchMove', second);
  await touch('touchStart', second, {x: 180, y: 600});
  await touch('touchMove', last, {x: 20, y: 400});
  await touch('touchEnd');
  await expect.poll(() => middleOf('基金诊断')).toEqual(last);

  await tap('完成');
  await see('全部功能').waitFor();
  await back();
  const shown = app.getByRole('button').filter({hasText: /^(客户报告|基金诊断|财富微店|炒基大赛)$/});
  await expect(shown).toHaveText(['客户报告', '财富微店', '炒基大赛', '基金诊断']);
});

test('in the morning, an app that stayed open overnight counts today’s clues', async ({openApp, context, page}) => {
  await signIn(context);
  let clues = 269;
  await page.route('**/market_clue_stat', (route) => route.fulfill({json: envelope({view_count: clues})}));
  await page.clock.install();
  const app = await openApp();
  const {see, tap} = useFinger(page);
  await tap('我的');
  await expect(see('269')).toBeVisible();

  const turn = (state: 'hidden' | 'visible') =>
    app.locator(':root').evaluate((_root, visibilityState) => {
      Object.defineProperty(document, 'visibilityState', {value: visibilityState, configurable: true});
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  await turn('hidden');
  clues = 3;
  await page.clock.fastForward('24:00:00');
  await turn('visible');
  await expect(see('3')).toBeVisible();
});
