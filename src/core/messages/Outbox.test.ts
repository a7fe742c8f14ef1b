import {hostEvent, raiseEvent} from '../events';
import {GlobalData} from '../GlobalData';
import type {ImMessage, SendCode} from '../native/host.types';
import {host} from '../native/host.web';
import {SEND_MESSAGE_FAIL, SEND_MESSAGE_SUCC} from '../native/NativeResultCodes';
import {initGlobalValues} from '../session';
import {outbox} from './Outbox';

const answers: Record<string, (code: SendCode) => void> = {};
const addressee = {conversation: {visitor_id: '7', rid: 'them'}, initData: async () => ({rid: 'them'})};

const shown = () => outbox.messagesTo(addressee.conversation).map(({path, msg, state}) => `${path ?? msg} ${state}`);
const arrive = (content: object = {}) =>
  raiseEvent(hostEvent('receive_message'), {
    ...{rid: 'them', sid: 'me', time: '1', mtype: 'img', msg: '', ext: '{}'},
    ...content,
  });

beforeEach(() => {
  GlobalData.userInfo = {userId: 'me', userName: ''};
  jest.spyOn(host.TLIMModule, 'sendTextMessage').mockImplementation((_rid, text, answer) => {
    answers[text] = answer;
  });
  jest.spyOn(host.TLIMModule, 'sendImgMessage').mockImplementation((_rid, path, answer) => {
    answers[path] = answer;
  });
});

test('the picture that failed is offered again, though another one has arrived before', async () => {
  const [first, second] = ['a.jpg', 'b.jpg'].map((path) => outbox.sendPicture(path, addressee));
  await null;
  arrive();
  expect(shown()).toHaveLength(1);
  answers['a.jpg']?.(SEND_MESSAGE_FAIL);
  expect(await first).not.toBe('');
  answers['b.jpg']?.(SEND_MESSAGE_SUCC);
  expect(await second).toBe('');
  expect(shown()).toEqual(['a.jpg failed']);

  // The host reported a failure, but the picture arrives after all.
  arrive();
  expect(shown()).toEqual([]);
});

test('when all pictures have arrived, none counts as failed, whatever the host says', async () => {
  const [first, second] = ['a.jpg', 'b.jpg'].map((path) => outbox.sendPicture(path, addressee));
  await null;
  arrive();
  arrive();
  answers['a.jpg']?.(SEND_MESSAGE_FAIL);
  expect(await first).toBe('');
  answers['b.jpg']?.(SEND_MESSAGE_SUCC);
  expect([await second, shown()]).toEqual(['', []]);
});

test.each<[string, typeof outbox.sendPicture, number]>([
  ['您好', (...args) => outbox.sendText(...args), 60_000],
  ['a.jpg', (...args) => outbox.sendPicture(...args), 300_000],
])(
  '%s can be sent again after a long silence of the host, unless it arrived after all',
  async (content, send, patience) => {
    const sending = send(content, addressee);
    await jest.advanceTimersByTimeAsync(patience - 1000);
    expect(shown()).toEqual([`${content} sending`]);
    await jest.advanceTimersByTimeAsync(1000);
    expect(await sending).not.toBe('');
    expect(shown()).toEqual([`${content} failed`]);
    arrive(content === '您好' ? {mtype: 'txt', msg: content} : {});
    expect(shown()).toEqual([]);
  },
);

test('what was on its way when the session ended waits for its user, and for nobody else', async () => {
  const sending = outbox.sendText('下周三见', addressee);
  await null;
  initGlobalValues();
  answers.下周三见?.(SEND_MESSAGE_FAIL);
  expect(await sending).toBe('');
  GlobalData.userInfo = {userId: 'another', userName: ''};
  expect(shown()).toEqual([]);

  // The other user has written the same words to the same client, from another device.
  arrive({mtype: 'txt', msg: '下周三见'});
  GlobalData.userInfo = {userId: 'me', userName: ''};
  expect(shown()).toEqual(['下周三见 failed']);
});

test('a text whose answer was lost isn’t sent twice, but the same words written twice are', async () => {
  /** The phone's clock is an hour ahead of the talk's. */
  const timeInTalk = () => String(Date.now() - 3_600_000);
  const talk: ImMessage[] = [{rid: 'them', sid: 'me', time: timeInTalk(), mtype: 'txt', msg: '好的', ext: '{}'}];
  jest.spyOn(host.TLIMModule, 'getMessageList').mockImplementation((_cid, _count, _time, answer) => answer(talk));
  /** The broker gets it. The host tells the app, unless that is lost. */
  const reach = (isTold: boolean) => {
    const message: ImMessage = {rid: 'them', sid: 'me', time: timeInTalk(), mtype: 'txt', msg: '好的', ext: '{}'};
    talk.push(message);
    if (isTold) {
      arrive(message);
    }
  };
  const write = async (code: SendCode, arrives?: () => void) => {
    jest.advanceTimersByTime(1000);
    const sending = outbox.sendText('好的', addressee, talk.at(-1)?.time);
    await null;
    arrives?.();
    answers.好的?.(code);
    await sending;
  };
  const again = async () => {
    const sent = jest.mocked(host.TLIMModule.sendTextMessage).mock.calls.length;
    const failed = outbox
      .messagesTo(addressee.conversation)
      .find(({msg, state}) => msg === '好的' && state === 'failed');
    const sending = failed && outbox.sendAgain(failed, addressee);
    await jest.advanceTimersByTimeAsync(10);
    const isSent = jest.mocked(host.TLIMModule.sendTextMessage).mock.calls.length > sent;
    if (isSent) {
      reach(true);
      answers.好的?.(SEND_MESSAGE_SUCC);
    }
    await sending;
    return isSent;
  };
  // The first never left, the second arrived.
  await write(SEND_MESSAGE_FAIL);
  await write(SEND_MESSAGE_SUCC, () => reach(true));
  expect(shown()).toContain('好的 failed');
  expect(await again()).toBe(true);
  expect(shown()).not.toContain('好的 failed');
  // Of two that failed, one had arrived.
  await write(SEND_MESSAGE_FAIL, () => reach(false));
  await write(SEND_MESSAGE_FAIL);
  expect([await again(), await again()]).toEqual([false, true]);
  expect(talk).toHaveLength(5);
});
