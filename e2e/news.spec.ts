import {expect, test} from './app';

test('a list that another screen has covered stands where it was left', async ({openApp, page}) => {
  const app = await openApp(`/?push=${encodeURIComponent('{"action":"zeda://ventaro/TopicMainPage"}')}`);
  const topic = app.getByText('累计').nth(15);
  await topic.scrollIntoViewIfNeeded();
  const place = await topic.boundingBox();
  await topic.click();
  await expect(topic).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(app.getByText('话题详情')).toHaveCount(0);
  expect(await topic.boundingBox()).toEqual(place);
});
