import {expect, signIn, test, useFinger} from './app';

test.use({viewport: {width: 375, height: 812}, hasTouch: true});
test.setTimeout(60_000);

test('a new manager joins the bank and settles in', async ({openApp, page}) => {
  const app = await openApp();
  const {back} = useFinger(page);
  await app.getByRole('tab', {name: '我的'}).tap();
  await app.getByText('登录理财师').tap();
  const login = app.frameLocator('iframe');
  await login.getByLabel('账号').fill('sunyue');
  await login.getByRole('button', {name: '登录'}).tap();

  // A name and a picture.
  await app.getByText('昵称').tap();
  await app.getByPlaceholder('请输入昵称').fill('孙悦');
  await app.getByText('保存', {exact: true}).tap();
  await app.getByText('头像').tap();
  const chooser = page.waitForEvent('filechooser');
  await app.getByText('我的相册').tap();
  await (await chooser).setFiles('imgs/launch_icon@3x.png');
  await app.getByRole('dialog', {name: '裁剪图片'}).getByText('完成').tap();
  await app.getByText('上传成功').waitFor();
  await back();
  await expect(app.getByText('孙悦')).toBeVisible();

  // The bank looks at an application before it lets anybody in.
  await app.getByText('机构认证').tap();
  await app.getByPlaceholder('请输入机构名称').fill('澜桥银行');
  await app.getByPlaceholder('请输入或粘贴认证码').fill('888888');
  await app.getByText('下一步').tap();
  await app.getByText('请选择部门').tap();
  await app.getByText('江州分行').tap();
  await app.getByText('滨江支行').tap();
  await app.getByText('确定', {exact: true}).tap();
  await app.getByText('请选择岗位').tap();
  await app.getByText('保存', {exact: true}).tap();
  await app.getByText(/LQ2021/).waitFor();
  await app.getByText('提交认证').tap();
  await expect(app.getByText('审核中')).toBeVisible();
  await back();
  await expect(app.getByRole('button', {name: /机构认证/})).toContainText('已提交');
  await expect(async () => {
    await app.getByRole('tab', {name: '首页'}).tap();
    await app.getByRole('tab', {name: '我的'}).tap();
    await expect(app.getByRole('button', {name: /机构认证/})).toContainText('已认证', {timeout: 1000});
  }).toPass();
  await expect(app.getByText('澜桥银行')).toBeVisible();

  // One push less.
  await app.getByText('系统设置').tap();
  await app.getByText('推送设置').tap();
  const push = app.getByRole('checkbox', {name: '客户访问主页推送'});
  await expect(push).toBeChecked();
  await push.tap();
  await expect(push).not.toBeChecked();
  await back();
  await back();

  // A message leads to what it is about.
  await app.getByRole('button', {name: /^消息中心/}).tap();
  await app.getByText(/^财经早报/).tap();
  await expect(app.frameLocator('iframe').getByRole('heading').first()).toBeVisible();
  await back();
  await back();

  // The bank's tools are on the home tab, in the order of the user's choice.
  await app.getByRole('tab', {name: '首页'}).tap();
  await app.getByRole('button', {name: '更多'}).tap();
  await app.getByText('编辑', {exact: true}).tap();
  await app.getByRole('button', {name: '产品对比'}).first().tap();
  await app.getByRole('button', {name: '基金检索'}).tap();
  await app.getByText('完成', {exact: true}).tap();
  await app.getByText('全部功能').waitFor();
  await back();
  await expect(app.getByRole('button', {name: '基金检索'})).toBeVisible();
  await expect(app.getByRole('button', {name: '产品对比'})).toHaveCount(0);

  await app.getByRole('tab', {name: '我的'}).tap();
  await app.getByText('系统设置').tap();
  await app.getByText('退出登录').tap();
  await app.getByText('确定', {exact: true}).tap();
  await expect(app.getByText('登录理财师')).toBeVisible();
});

test('tools are put in order with a mouse and with a finger', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp();
  await app.getByRole('button', {name: '更多'}).tap();
  await app.getByText('编辑', {exact: true}).tap();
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

  // Faster than a browser tells of a press, and dropped where it would tell of one.
  await page.mouse.move(first.x, first.y);
  await page.mouse.down();
  await page.mouse.move(second.x, second.y, {steps: 3});
  await page.mouse.up();
  await expect.poll(() => middleOf('客户报告')).toEqual(second);
  await expect.poll(() => middleOf('基金诊断')).toEqual(first);

  // Another finger on the way moves nothing.
  const session = await context.newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: {x: number; y: number}[]) =>
    session.send('Input.dispatchTouchEvent', {type, touchPoints: touchPoints.map((point, id) => ({...point, id}))});
  await touch('touchStart', first);
  await touch('touchMove', second);
  await touch('touchStart', second, {x: 180, y: 600});
  await touch('touchMove', last, {x: 20, y: 400});
  await touch('touchEnd');
  await expect.poll(() => middleOf('基金诊断')).toEqual(last);

  await app.getByText('完成', {exact: true}).tap();
  await app.getByText('全部功能').waitFor();
  await useFinger(page).back();
  const shown = app.getByRole('button').filter({hasText: /^(客户报告|基金诊断|财富微店|炒基大赛)$/, visible: true});
  await expect(shown).toHaveText(['客户报告', '财富微店', '炒基大赛', '基金诊断']);
});
