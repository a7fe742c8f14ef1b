import type {Page} from '@playwright/test';
import {screenMessage} from '../sandbox/addresses';
import {envelope} from '../sandbox/operations';
import {ADDRESS, appOn, expect, pushed, signIn, test, useFinger} from './app';

test('a pass code opens a contest, and a user who signs up appears in its rankings', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const {see, hear, tap, write} = useFinger(page);
  const app = await openApp(pushed(screenMessage('MoniChaojiSignUpPage')));

  await write('请输入口令', 'qingnan');
  await tap('进入比赛');
  await hear('认证失败，请确认口令是否正确');
  await write('请输入口令', 'qingnian');
  await tap('进入比赛');
  // The organizers' text is a web page in a frame, which is as high as the text.
  const description = app.locator('iframe').filter({visible: true});
  const text = await description.contentFrame().locator('body').boundingBox();
  await expect.poll(async () => (await description.boundingBox())?.height).toBe(Math.ceil(text?.height ?? 0));
  // Null means that the browser keeps the frame and the app apart: scripts in the text can't reach the app.
  expect(await description.evaluate((frame: HTMLIFrameElement) => frame.contentDocument)).toBeNull();
  await tap(description.contentFrame().getByRole('link'));
  await expect(app.frameLocator('iframe').last().getByText('“使用指南”')).toBeVisible();
  await tap('返回');

  await tap('立即报名');
  await tap('提交');
  await hear('请输入参赛昵称');
  await write('参赛昵称', '青山不老');
  await tap('提交');
  await expect(see('我的竞赛')).toBeVisible();

  await tap('看看大家战况如何');
  await tap('综合能力榜');
  await expect(see('青山不老')).toBeVisible();
  await expect(see('我的名次')).toBeVisible();
  await tap('详情');
  await expect(app.frameLocator('iframe').last().getByText('参赛组合').last()).toBeVisible();
});

/**
 * Shows the rules of a contest. Doesn't use `openApp`, which fails a journey when there are errors in the console: the browser
 * reports there each script that it has blocked.
 */
const openRules = async (page: Page, html: string) => {
  await page.route('**/match_complete_detail', (route) => route.fulfill({json: envelope({complete_desc: html})}));
  await page.goto(ADDRESS + pushed(screenMessage('ShuomingPage', {getData: true, match_code: 'CJ2026'})));
  return appOn(page).locator('iframe').filter({visible: true}).contentFrame();
};

const GUIDE = `${ADDRESS}/finance/page/guidepage`;

test("an organizer's text can't run scripts or open pages by itself, but its links open at a tap", async ({page}) => {
  const text = await openRules(
    page,
    `<p id="rules">比赛规则</p><script>rules.textContent = '脚本'</script>
    <img src="data:," onerror="rules.textContent = '图片'"><meta http-equiv="refresh" content="0;url=${GUIDE}">
    <a href="${GUIDE}">使用说明</a>`,
  );
  const {tap} = useFinger(page);
  await tap(text.getByRole('link'));
  await expect(appOn(page).frameLocator('iframe').last().getByText('“使用指南”')).toBeVisible();
  await tap('返回');
  await expect(text.getByText('比赛规则')).toBeVisible();
});

test('links in the rules open a screen, a place in the rules or the phone, and never take the place of the rules', async ({
  page,
}) => {
  const text = await openRules(
    page,
    `<p>比赛规则</p><a href="${GUIDE}" target="_top"><b>使用说明</b></a>
    <img alt="地图" src="data:," width="90" height="30" usemap="#map">
    <map name="map"><area shape="default" href="${GUIDE}"></map>
    <a href="tel:95555">热线</a> <a href="#prizes">奖品</a><p style="height: 2000px"></p><p id="prizes">一等奖</p>`,
  );
  const {tap} = useFinger(page);
  for (const link of [text.getByText('使用说明'), text.getByAltText('地图')]) {
    await tap(link);
    await expect(appOn(page).frameLocator('iframe').last().getByText('“使用指南”')).toBeVisible();
    await tap('返回');
  }
  await tap(text.getByText('奖品'));
  await expect(text.getByText('一等奖')).toBeInViewport();
  // True means that the page hasn't cancelled the click: the phone has to make the call.
  const click = (link: Element) => link.dispatchEvent(new MouseEvent('click', {bubbles: true, cancelable: true}));
  expect(await text.getByText('热线').evaluate(click)).toBe(true);
});
