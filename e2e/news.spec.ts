import {screenMessage} from '../sandbox/addresses';
import {expect, pushed, test, useFinger} from './app';

test('a list stays where it was scrolled to while another screen covers it', async ({openApp, page}) => {
  const app = await openApp(pushed(screenMessage('TopicMainPage')));
  const {see, tap, back} = useFinger(page);
  const topic = app.getByText('累计').nth(15);
  await topic.scrollIntoViewIfNeeded();
  const place = await topic.boundingBox();
  await tap(topic);
  await expect(see('话题详情')).toBeVisible();
  await back();
  expect(await topic.boundingBox()).toEqual(place);
});
