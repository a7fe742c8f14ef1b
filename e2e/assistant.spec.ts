/*
 * Journeys through the assistant, where questions are asked in the app's own field and answered by
 * a web page in a frame inside the app, `robot`. Questions and settings are handled with the
 * finger from `useFinger`, while answers are looked up in `robot`, as `see` doesn't look into that
 * frame. Signing in must come before `openApp`, because the app finds the user in the browser's
 * storage when it starts. The fake recogniser has to be installed before that, too.
 */
import {expect, signIn, test, useFinger} from './app';

/** Replaces the browser's speech recognition, which doesn't work here. It always hears the same question. */
const playRecogniser = () => {
  Object.assign(window, {
    SpeechRecognition: class {
      onresult?: (heard: object) => void;
      onend?: () => void;
      start() {
        // The handler is looked up when the timer fires, so it may also be set after `start`. The
        // outer list holds the results, the inner one the readings of a result.
        setTimeout(() => this.onresult?.({results: [[{transcript: '本周有什么热点'}]]}), 100);
      }
      abort() {}
    },
  });
};

test('a manager asks by a suggestion, by a sample and by voice, has a price watched, and leaves by the back key', async ({
  openApp,
  context,
  page,
}) => {
  await context.grantPermissions(['microphone']);
  await page.addInitScript(playRecogniser);
  await signIn(context);
  const app = await openApp();
  const {see, tap, back} = useFinger(page);
  const robot = app.frameLocator('iframe[title=网页]');

  await tap('语音助手');
  await expect(robot.getByText(/您好/)).toBeVisible();

  // Half a question is enough to get suggestions.
  await tap('question_input');
  await app.getByLabel('question_input').pressSequentially('抗跌');
  await tap('哪些基金今年抗跌');
  await tap('question_send');
  await expect(robot.getByText('近一年里从高点跌得最少的股票基金：')).toBeVisible();

  // The sentence is read off the page and sent back word for word, so the journey doesn't depend
  // on the price it names.
  const order = (await robot.getByText(/涨到.*提醒我/).textContent()) ?? '';
  await tap('question_input');
  await app.getByLabel('question_input').fill(order);
  await tap('question_send');
  await expect(robot.getByText('已成功设置预警')).toBeVisible();

  // Nothing has been typed since the last question, and with an empty field this button starts
  // listening. What is heard appears in the app first, and reaches the page after 说完了.
  await tap('question_send');
  await expect(see('本周有什么热点')).toBeVisible();
  await tap('说完了');
  await expect(robot.getByText('本周有什么热点', {exact: true}).last()).toBeVisible();
  await expect(robot.getByText('查看详情')).toBeVisible();

  await tap('设置');
  await expect(see('语音播报')).toBeVisible();
  // The settings button beneath still has the focus, so this presses it again. That must not open a second window.
  await page.keyboard.press('Enter');
  await tap('关闭');
  // A second window would still be in sight after one 关闭, and this would fail.
  await expect(see('语音播报')).toBeHidden();

  await tap('设置');
  await expect(see('语音播报')).toBeVisible();
  // The first back closes the settings, the second leaves the assistant.
  await back();
  await back();
  await expect(see('首页')).toBeVisible();
});

test('the question field grows with its hint and its text, and a condition is sent together with its question', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const {tap} = useFinger(page);
  const robot = app.frameLocator('iframe[title=网页]');
  const field = app.getByLabel('question_input');
  // One line makes 40px, two make 60px, three make 80px.
  const expectLines = (count: number) => expect(field).toHaveCSS('height', `${20 + 20 * count}px`);

  await tap('语音助手');
  await expect(robot.getByText(/您好/)).toBeVisible();
  await expectLines(1);
  await tap(robot.getByText('试试页面能做的事'));
  await tap(robot.getByRole('button', {name: '补充条件'}));
  await expectLines(2);

  await tap('question_input');
  await field.pressSequentially('近一年\n收益\n靠前');
  await expectLines(3);
  await field.fill('近一年');
  // The hint needed two lines, but a short text takes its place and the field shrinks to one.
  await expectLines(1);
  await tap('question_send');
  await expect(robot.getByText('医药基金;近一年', {exact: true})).toBeVisible();
});

test('a question asked while the page reloads is answered, and a link opens above the page, not in its place', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const {see, tap, back} = useFinger(page);
  const robot = app.frameLocator('iframe[title=网页]');
  await tap('语音助手');
  await expect(robot.getByText(/您好/)).toBeVisible();

  const address = await robot.locator('body').evaluate(() => location.href);
  // `answer` is the promise's own resolve, taken out so that the test decides when the held
  // request goes on.
  let answer = () => {};
  const isAsked = new Promise<void>((resolve) => {
    answer = resolve;
  });
  // Listening and holding must both be set up before the reload, or its request could slip past
  // them.
  const isLoading = page.waitForRequest(address);
  await page.route(address, async (route) => {
    await isAsked;
    await route.continue();
  });
  await robot.locator('body').evaluate(() => {
    location.hash = 'news';
    location.reload();
  });
  await isLoading;
  await tap('question_input');
  await app.getByLabel('question_input').fill('哪些基金今年抗跌');
  await tap('question_send');
  answer();
  await expect(robot.getByText('近一年里从高点跌得最少的股票基金：')).toBeVisible();

  // The link has no text to tap, so a script clicks it. Unless the app steps in, this would load
  // the new address into the assistant's own frame.
  await robot.locator('body').evaluate((body) => {
    const link = document.createElement('a');
    link.href = '/finance/page/firstknows';
    body.append(link);
    link.click();
  });
  await expect(see('详情')).toBeVisible();
  await back();
  // The earlier answer is still there, so the page was neither replaced nor loaded again.
  await expect(robot.getByText('近一年里从高点跌得最少的股票基金：')).toBeVisible();
});
