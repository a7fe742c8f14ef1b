import {screenMessage} from '../../sandbox/addresses';
import type {Phone} from '../../sandbox/phone/Phone';
import type {ViewNode} from '../../sandbox/phone/screen';
import {expect, openPage, startPhone, test} from './phone';

/** Opens the assistant, and plays its page. */
const openAssistant = async (phone: Phone) => {
  await phone.press('语音助手');
  const page = () => phone.views('HostWebView').at(-1) as ViewNode;
  const say = (data: string) => phone.send(page(), 'topMessage', {url: page().props.newSource.uri, data});
  const load = () => say('{"operation":"pageLoaded"}');

  const heard: string[] = [];
  const appCallWebview = (text: string) => {
    const {operation, content} = JSON.parse(text);
    heard.push(operation === 'nativePostFlag' ? content.data.type : operation);
  };
  let document = {};
  const reload = () => {
    document = {};
  };
  let count = 0;
  /** Runs the scripts that the app has given to the page since the last call. */
  const run = async () => {
    const answers: string[] = [];
    const ReactNativeWebView = {postMessage: (text: string) => answers.push(text)};
    const given = phone.commands('HostWebView');
    for (const [, script] of given.slice(count)) {
      new Function('window', 'sn', 'ReactNativeWebView', String(script))(
        document,
        {yuyinzhushou: {appCallWebview}},
        ReactNativeWebView,
      );
    }
    count = given.length;
    for (const answer of answers) {
      await say(answer);
    }
  };
  const write = async (text: string) => {
    await phone.write(text);
    await phone.press('question_send');
  };
  const ask = async (text: string) => {
    await write(text);
    await run();
  };
  return {page, load, reload, run, write, ask, heard};
};

test("the assistant's page works again after a crash or a reload, and gets each question once", async () => {
  const {phone} = await startPhone();
  const {page, load, reload, run, ask, heard} = await openAssistant(phone);
  const start = ['initComeFrom', 'updateBottomHeight'];

  await load();
  await run();
  await ask('今天大盘怎么样');
  expect(heard.splice(0)).toEqual([...start, 'appQuestion']);

  // A question that is asked now has to wait until the page has loaded.
  reload();
  await ask('哪些基金今年抗跌');
  expect(heard).toEqual([]);
  await load();
  await run();
  expect(heard.splice(0)).toEqual([...start, 'appQuestion']);

  const dead = page();
  await phone.send(dead, 'topRenderProcessGone', {didCrash: true});
  await phone.press('对不起~你访问的页面出现了错误');
  // After a crash, a web view can't show anything any more. The app needs a new one.
  expect(page().tag).not.toBe(dead.tag);
  reload();
  await load();
  await run();
  expect(heard).toEqual(start);
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test("the assistant's page is still there after a call, or a talk in another screen, and hears only of its own keyboard", async () => {
  const {phone} = await startPhone();
  const {load, run, write, heard} = await openAssistant(phone);
  const failure = '对不起~你访问的页面出现了错误';
  await phone.leaveFor(30);
  expect(phone.texts(), 'after a call while it loads').not.toContain(failure);
  await load();
  await run();
  heard.length = 0;

  await write('今天大盘怎么样');
  await phone.leaveFor(30);
  expect(phone.texts(), 'after a call before it answers').not.toContain(failure);
  await run();
  expect(heard.splice(0)).toEqual(['appQuestion']);

  await phone.turnKeyboard(true);
  await openPage(phone, 'EditClientPage');
  await phone.turnKeyboard(false);
  await phone.turnKeyboard(true);
  await phone.letPass(30);
  await phone.turnKeyboard(false);
  await phone.pressBack();
  expect(phone.texts(), 'after another screen').not.toContain(failure);
  await run();
  expect(heard).toEqual(['keyboardDidShow', 'keyboardDidHide']);

  await write('哪些基金今年抗跌');
  await phone.letPass(11);
  expect(phone.texts(), 'when it stays silent in sight').toContain(failure);
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test.describe('the phone listens to the user only while the assistant shows that it does', () => {
  const page = (phone: Phone) => phone.views('HostWebView').at(-1) as ViewNode;
  const cases: [end: string, how: (phone: Phone) => unknown][] = [
    ['the back key', (phone) => phone.pressBack()],
    ['the back arrow', (phone) => phone.press('返回')],
    ['a message that opens a screen', (phone) => phone.emit('click_notification', screenMessage('EditClientPage'))],
    ['the settings window', (phone) => phone.press('设置')],
    ['a call', (phone) => phone.leaveFor(30)],
    ['the dialog about a copied link', (phone) => phone.emit('pasteboardUrl', 'https://mp.weixin.qq.com/s/1')],
    ['a crash of the page', (phone) => phone.send(page(phone), 'topRenderProcessGone', {didCrash: true})],
    [
      'a page that wants a typed question',
      (phone) => {
        const content = {bottomType: 'textInput', status: {value: '大盘'}};
        const data = JSON.stringify({operation: 'changeBottom', content});
        return phone.send(page(phone), 'topMessage', {url: page(phone).props.newSource.uri, data});
      },
    ],
  ];
  for (const [end, how] of cases) {
    test(`${end} ends the listening`, async () => {
      const nothing = () => {};
      const {phone} = await startPhone({TalvoSpeech: {checkRecordPermission: nothing, stopSynthesize: nothing}});
      const told = () => phone.commands('SpeechWaveView').map(([name]) => name);
      await phone.press('语音助手');
      await phone.send(page(phone), 'topMessage', {
        url: page(phone).props.newSource.uri,
        data: '{"operation":"pageLoaded"}',
      });
      await phone.press('question_send');
      phone.emit('checkSpeech', {result: 'success'});
      await phone.rest();
      expect(told()).toEqual(['show']);
      await how(phone);
      await phone.rest();
      expect(told()).toEqual(['show', 'close']);
      // When the user comes back to the assistant, the question field is there, and the phone doesn't listen.
      if (!phone.texts().includes('question_send')) {
        await (phone.texts().includes('语音助手') ? phone.press('语音助手') : phone.pressBack());
      }
      expect(phone.texts()).toContain('question_send');
      expect(told()).toEqual(['show', 'close']);
      expect(phone.errors).toEqual([]);
      phone.stop();
    });
  }
});

test('answers are read out only while the assistant is in sight and isn’t listening', async () => {
  const spoken: string[] = [];
  const speech = {
    startSynthesize: (text: string) => spoken.push(text),
    stopSynthesize: () => spoken.push('(silence)'),
    checkRecordPermission: () => {},
  };
  const {phone} = await startPhone({TalvoSpeech: speech});
  await phone.press('语音助手');
  for (const text of ['设置', '语音播报', '关闭']) {
    await phone.press(text);
  }
  const [page] = phone.views('HostWebView') as [ViewNode];
  const post = (message: object) =>
    phone.send(page, 'topMessage', {url: page.props.newSource.uri, data: JSON.stringify(message)});
  const say = (text: string) => post({operation: 'voice', content: {type: 'speak', data: {text}}});
  await say('大盘上涨');
  await openPage(phone, 'EditClientPage');
  await say('客户在场');
  await phone.pressBack();
  await say('大盘下跌');
  // The first silence comes from the settings window, which covered the assistant, too.
  expect(spoken).toEqual(['(silence)', '大盘上涨', '(silence)', '大盘下跌']);

  await post({operation: 'pageLoaded'});
  await phone.press('question_send');
  phone.emit('checkSpeech', {result: 'success'});
  await phone.rest();
  await say('手机自己的话');
  await phone.pressBack();
  await say('大盘持平');
  expect(spoken.filter((text) => text !== '(silence)')).toEqual(['大盘上涨', '大盘下跌', '大盘持平']);
  phone.stop();
});
