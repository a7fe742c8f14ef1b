/*
 * Journeys through the client list and the chats, and a check of the word cloud. The first three
 * run in the app with a signed-in manager; one of them also connects to the chat server as a
 * client, to send a message at a chosen moment. The word cloud needs neither app nor sign-in: its
 * page is read from the build folder, so the build must exist, and is driven by messages as its
 * host would do.
 */
import {readFileSync} from 'node:fs';
import {openChatLink} from '../sandbox/openChatLink';
import {chatAccount} from '../sandbox/world/chats';
import {createWorld} from '../sandbox/world/createWorld';
import {expect, signIn, test, useFinger} from './app';

test('a manager looks after a client who has written', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp();
  const {see, tap, write, back} = useFinger(page);
  const messages = app.getByRole('tab', {name: '消息'});
  // Keeps the digits of the tab's text. Without a number the text becomes empty, which counts as
  // 0.
  const unread = async () => Number((await messages.innerText()).replace(/\D/g, ''));

  await tap('客户');
  await tap('左滑可删除客户');
  await expect.poll(unread).toBeGreaterThan(0);
  const before = await unread();

  // Finds out who has written, and looks up this client by name.
  await tap(messages);
  // A locator is looked up anew at each use, so the same one finds the chat again when the manager
  // answers.
  const talk = app.getByRole('link').filter({hasText: '好的，那我就放心了。'}).first();
  // The name is the first line made up of two to four Chinese characters alone. The message itself
  // doesn't match, as it has punctuation.
  const name = (await talk.innerText()).split('\n').find((line) => /^[\u4e00-\u9fa5]{2,4}$/.test(line)) ?? '';
  await tap('客户', 0);
  await tap('请输入客户名称');
  await write(app.getByRole('textbox'), name);
  await see('共1条结果').waitFor();
  await tap(name);
  await tap('下一步');
  await tap('知道了');

  // What the client holds, down to the single purchases of one fund.
  await tap('基金资产全部');
  await see('已赎回资产').waitFor();
  await tap(app.getByRole('link', {name: /更新/}));
  await tap('交易记录');
  await expect(see('交易代码')).toBeVisible();
  // One back for each of the three steps in: assets, fund, records.
  await back();
  await back();
  await back();

  // What the client has read, and a note on the last talk.
  await tap('营销记录');
  await tap('浏览轨迹');
  await tap('近7日');
  await tap('近30日');
  await expect(see(/^浏览了/)).toBeVisible();
  await tap('服务备忘');
  await tap(/^添加(服务)?备忘$/);
  await tap('客户所处阶段');
  await tap('售后跟踪阶段');
  await write('您可输入文字或语音转文字', '客户放心了，下周三面谈。');
  await tap('保存');
  await expect(see(/客户放心了，下周三面谈。/)).toBeVisible();

  // The manager answers. After that, this client's messages no longer count as unread.
  await back();
  await tap('取消');
  await tap(messages);
  await tap(talk);
  await write('请输入您想说的话...', '那我们下周三见。');
  await tap('发送');
  await expect(see('那我们下周三见。')).toBeVisible();
  await back();
  // How many messages this client had left unread isn't known here, so the number just has to
  // fall.
  await expect.poll(unread).toBeLessThan(before);
});

test('when a new message moves another chat under the finger, lifting the finger opens no chat', async ({
  openApp,
  context,
  page,
  port,
}) => {
  await signIn(context);
  const app = await openApp();
  const {see, settle, tap, touch} = useFinger(page);
  await tap('客户');
  await tap('左滑可删除客户');
  await tap(app.getByRole('tab', {name: '消息'}));
  // The ids are taken from a world built here, so `createWorld` has to give the same ids that the
  // servers use.
  const [manager] = createWorld().managers;
  const other = manager.visitors.find(({remarkName}) => remarkName === '陈景行');
  const {x = 0, y = 0} = (await see('马俊杰').boundingBox()) ?? {};
  const account = chatAccount('MINI', other?.id ?? '');
  // This connects from the test's own process, where the browser's mapping of port 8080 doesn't
  // apply, so it needs the worker's real port.
  const link = await openChatLink(`ws://localhost:${port}/mqtt`, account, {onMail: () => {}, onDown: () => {}});

  // `tap` would press and lift in one go. Here the message has to arrive in between, and the wait
  // for its text makes sure that the list has changed before the finger lifts.
  await touch('touchStart', {x, y});
  await link.send({id: 'new', rid: chatAccount('APP', manager.userId).ims_id, mtype: 'txt', msg: '在吗？'});
  await see('在吗？').waitFor();
  await touch('touchEnd');
  await settle();
  // Both the new message and the other client are in sight, so the list is still open.
  await expect(see('在吗？')).toBeVisible();
  await expect(see('马俊杰')).toBeVisible();
  link.end();
});

test('deleting a client far down the list leaves the list where it was scrolled to', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const {see, tap, drag, hear, settle} = useFinger(page);
  const placeOf = async (name: string) => (await see(name).boundingBox())?.y ?? 0;
  await tap('客户');
  await tap('左滑可删除客户');
  // The wheel scrolls what lies under the pointer.
  await page.mouse.move(180, 500);
  // Scrolls on until the row exists. The short timeout keeps a round without it from using up the
  // time.
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    await expect(see('杨芷若')).toBeAttached({timeout: 200});
  }).toPass();
  await see('杨芷若').scrollIntoViewIfNeeded();
  await settle();
  const [before, y, next] = [await placeOf('杨国栋'), await placeOf('杨芷若'), '杨志强'];

  // Twelve steps of 10px to the left, starting below the name, uncover the row's delete button.
  await drag({x: 300, y: y + 60, dx: -120});
  await tap(app.getByRole('button', {name: '删除'}));
  // The last match is taken, which is the button of the question that has opened on top.
  await tap('删除');
  await hear('删除成功');
  await expect(see('杨芷若')).toHaveCount(0);
  // The row above hasn't moved, and the next one has taken the deleted row's place: with rows at
  // 300 and 400 before, they are at 300 and 400 again.
  expect([await placeOf('杨国栋'), await placeOf(next)]).toEqual([before, y]);
});

test.describe("a portrait's word cloud draws every word, and none at its edge", () => {
  const WORDS = ['货币基金', '债券', '新能源汽车', '医药', '稳健理财', '科创', '大盘蓝筹'];
  for (const [what, count, level, grid] of [
    ['with few large words', 3, 10, {gridSize: 50, weightFactor: 45}],
    ['with many words', 28, 3, {gridSize: 30, weightFactor: 20}],
  ] as const) {
    test(what, async ({page}) => {
      await page.setContent(readFileSync('build/phone/android_asset/wordCloud.html', 'utf8'));
      // From the eighth word on the index is added, so that no name comes twice: 7 gives 货币基金7, 27
      // gives 大盘蓝筹27.
      const list = Array.from({length: count}, (_, i) => ({label_name: `${WORDS[i % 7]}${i < 7 ? '' : i}`, level}));
      const cloud = await page.locator('canvas').evaluate(
        async (element, data) => {
          const canvas = element as HTMLCanvasElement;
          let drawn = 0;
          canvas.addEventListener('wordclouddrawn', (event) => {
            // The event also comes for a word that found no room, with `drawn` false, which adds
            // 0.
            drawn += Number((event as CustomEvent).detail.drawn);
          });
          // Listens before the messages are posted, so the end can't be missed. The size has to be
          // posted before the words.
          const end = new Promise((resolve) => canvas.addEventListener('wordcloudstop', resolve));
          // The size of the canvas on the narrowest phone.
          postMessage(JSON.stringify({handlerName: 'layoutCanvas', data: {width: 920, height: 828}}));
          postMessage(JSON.stringify({handlerName: 'refreshWordCloudCanvas', data}));
          await end;
          const {width, height} = canvas;
          // Any byte other than zero counts as ink, so this relies on a transparent background.
          const isInked = (...part: [number, number, number, number]) =>
            canvas
              .getContext('2d')
              ?.getImageData(...part)
              .data.some(Boolean);
          // The edge is one grid cell wide. With cells of 50 on 920 by 828, the strips are 0 to 50
          // and 870 to 920 across, 0 to 50 and 778 to 828 down.
          const cell = data.gridSize;
          const isEdgeInked =
            isInked(0, 0, width, cell) ||
            isInked(0, height - cell, width, cell) ||
            isInked(0, 0, cell, height) ||
            isInked(width - cell, 0, cell, height);
          return {drawn, isEdgeInked};
        },
        {list, ...grid},
      );
      expect(cloud).toEqual({drawn: count, isEdgeInked: false});
    });
  }
});
