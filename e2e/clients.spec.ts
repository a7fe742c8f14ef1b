import {expect, signIn, test} from './app';

test.use({viewport: {width: 375, height: 812}, hasTouch: true});
test.setTimeout(60_000);

test('a manager looks after a client who has written', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp();
  const unread = async () =>
    Number(
      await app
        .getByRole('tab', {name: '消息'})
        .innerText()
        .then((text) => text.replace(/\D/g, '')),
    );

  await app.getByRole('tab', {name: '客户'}).first().tap();
  await app.getByText('左滑可删除客户').tap();
  await expect.poll(unread).toBeGreaterThan(0);
  const before = await unread();

  // Who has written, and under which name the client stands in the book.
  await app.getByRole('tab', {name: '消息'}).tap();
  const talk = app.getByRole('link').filter({hasText: '好的，那我就放心了。'}).first();
  const name = (await talk.innerText()).split('\n').find((line) => /^[\u4e00-\u9fa5]{2,4}$/.test(line)) ?? '';
  await app.getByRole('tab', {name: '客户'}).first().tap();
  await app.getByLabel('请输入客户名称').filter({visible: true}).first().tap();
  await app.getByRole('textbox').filter({visible: true}).last().fill(name);
  await app.getByText('共1条结果').waitFor();
  await app.getByText(name, {exact: true}).filter({visible: true}).last().tap();
  await app.getByText('下一步').tap();
  await app.getByText('知道了').tap();

  // What the client holds, down to what was bought of one fund.
  await app.getByLabel('基金资产全部').tap();
  await app.getByRole('tab', {name: '已赎回资产'}).waitFor();
  await page.waitForTimeout(500);
  await app.getByRole('link', {name: /更新/}).last().tap();
  await app.getByText('交易记录').tap();
  await expect(app.getByText('交易代码')).toBeVisible();
  for (let i = 0; i < 3; i += 1) {
    await page.keyboard.press('Escape');
    await page.waitForTimeout(500);
  }

  // What the client has read, and a note on the last talk.
  await app.getByRole('tab', {name: '营销记录'}).tap();
  await app.getByRole('tab', {name: '浏览轨迹'}).tap();
  await app.getByRole('button', {name: '近7日'}).tap();
  await app.getByText('近30日', {exact: true}).tap();
  await expect(
    app
      .getByText(/^浏览了/)
      .filter({visible: true})
      .first(),
  ).toBeVisible();
  await app.getByRole('tab', {name: '服务备忘'}).tap();
  await app.getByLabel('添加备忘').or(app.getByText('添加服务备忘')).filter({visible: true}).first().tap();
  await app.getByText('客户所处阶段').tap();
  await app.getByText('售后跟踪阶段').last().tap();
  await app.getByPlaceholder('您可输入文字或语音转文字').fill('客户放心了，下周三面谈。');
  await app.getByText('保存', {exact: true}).tap();
  await expect(app.getByRole('link', {name: /客户放心了，下周三面谈。/})).toBeVisible();

  // An answer, after which nothing of theirs is unread.
  await page.keyboard.press('Escape');
  await app.getByText('取消', {exact: true}).tap();
  await app.getByRole('tab', {name: '消息'}).tap();
  await talk.tap();
  await app.getByPlaceholder('请输入您想说的话...').fill('那我们下周三见。');
  await app.getByText('发送', {exact: true}).tap();
  await expect(app.getByText('那我们下周三见。').filter({visible: true}).first()).toBeVisible();
  await page.keyboard.press('Escape');
  await expect.poll(unread).toBeLessThan(before);
});
