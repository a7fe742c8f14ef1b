import {expect, test} from './app';

test('a list that another screen has covered stands where it was left', async ({openApp, page}) => {
  const app = await openApp(`/?push=${encodeURIComponent('{"action":"zeda://ventaro/TopicMainPage"}')}`);
  const topic = app.getByRole('button', {name: /累计/}).nth(7);
  await expect(topic).toBeVisible();
  await topic.hover();
  await page.mouse.wheel(0, 500);
  await page.waitForTimeout(500);
  const place = await topic.boundingBox();
  await topic.click();
  await expect(app.getByText('话题详情')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(app.getByText('话题详情')).toHaveCount(0);
  expect(await topic.boundingBox()).toEqual(place);
});
