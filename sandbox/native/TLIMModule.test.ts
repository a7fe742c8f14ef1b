/** @jest-environment node */
import type {Server} from 'node:http';
import type {AddressInfo, Socket} from 'node:net';
import type {Conversation, ImMessage} from '../../src/core/native/host.types';
import {
  CONNECT_FAIL,
  CONNECT_SUCC,
  SEND_MESSAGE_FAIL,
  SEND_MESSAGE_SUCC,
} from '../../src/core/native/NativeResultCodes';
import {openChatLink} from '../openChatLink';
import {chatAccount} from '../world/chats';
import {createHost} from './createHost';

jest.useRealTimers();

const MANAGER = chatAccount('APP', '528100317');
const VISITOR = chatAccount('MINI', 'V8802');
const CID = `private_${VISITOR.ims_id}`;

let server: Server;
/**
 * The server's ends of the connections, in the order in which they were made, so that a test can
 * cut one.
 */
let sockets: Socket[];
let address: string;
let close: (() => void)[];

beforeEach(async () => {
  // Loaded only here, after `useRealTimers`: the server's packages go on using the timers that they find when they load.
  const {serve} = await import('../serve');
  // Port 0 lets the system pick a free port, which the address below then reads back.
  server = await serve(0, {folder: __dirname});
  sockets = [];
  server.on('connection', (socket) => sockets.push(socket));
  address = `ws://localhost:${(server.address() as AddressInfo).port}/mqtt`;
  close = [];
});

afterEach(() => {
  // The links must end first: a server that is closing still waits for its open connections.
  for (const end of close) {
    end();
  }
  server.close();
});

/** A phone's chat, with a way to wait for its events. */
const startPhone = () => {
  const events: {name: string; payload: any}[] = [];
  let wake = () => {};
  const {TLIMModule: chat} = createHost({
    chatAddress: address,
    emit: (name, ...[payload]) => {
      events.push({name, payload});
      wake();
    },
  });
  close.push(() => chat.logoutMQTT(() => {}));

  // Takes the oldest event of this name out of the list, or waits for one. Other events stay, so a
  // test can check what is left. Only one call may wait at a time, because `wake` holds a single
  // resolver.
  const next = async (name: string) => {
    for (;;) {
      const at = events.findIndex((event) => event.name === name);
      if (at >= 0) {
        return events.splice(at, 1)[0]?.payload;
      }
      await new Promise<void>((resolve) => {
        wake = resolve;
      });
    }
  };
  return {
    events,
    next,
    // The first "status_change" is already the result, as the chat doesn't report that it is
    // connecting. Earlier ones must have been taken out before.
    login: ({ims_id, ims_token} = MANAGER) => {
      chat.loginMQTT('528100317', ims_id, ims_token, '林知远', true);
      return next('status_change');
    },
    look: () => ask<void>((answer) => chat.openConversion(VISITOR.ims_id, answer)),
    send: (text: string) => ask<number>((answer) => chat.sendTextMessage(VISITOR.ims_id, text, answer)),
    unread: () => ask<number>((answer) => chat.getAllUnread(answer)),
    row: async () => {
      const rows = await ask<Conversation[]>(chat.getConersationList);
      return rows.find(({cid}) => cid === CID);
    },
    history: (count: number, before = '0') =>
      ask<ImMessage[]>((answer) => chat.getMessageList(CID, count, before, answer)),
    remove: () => chat.delConersation(CID),
  };
};

const ask = <Answer>(question: (answer: (value: Answer) => void) => void) => new Promise<Answer>(question);

/** The client on the other end. */
const startVisitor = async () => {
  const link = await openChatLink(address, VISITOR, {onMail: () => {}, onDown: () => {}});
  close.push(link.end);
  // The text doubles as the id unless one is given, so repeating a text without an id counts as
  // the same message.
  return (msg: string, id = msg) => link.send({id, rid: MANAGER.ims_id, mtype: 'txt', msg});
};

const texts = (messages: ImMessage[]) => messages.map(({msg}) => msg);

test('a message that is sent while the connection is down arrives once, after it is back', async () => {
  const phone = startPhone();
  expect(await phone.login()).toBe(CONNECT_SUCC);
  // Drops the old unread messages, which the first mail reports in the same run as the status.
  phone.events.length = 0;
  // Taken before the visitor connects, while the phone's connection is the only one.
  const [link] = sockets;
  const say = await startVisitor();
  await say('在吗？');
  expect(await phone.next('receive_message')).toMatchObject({msg: '在吗？', sid: VISITOR.ims_id});

  link?.destroy();
  expect(await phone.next('status_change')).toBe(CONNECT_FAIL);
  await say('想问一下赎回');
  expect(await phone.send('在的')).toBe(SEND_MESSAGE_FAIL);
  // The failed attempt is newer than the last message received, so the row shows its text and its
  // failed state.
  expect(await phone.row()).toMatchObject({msg: '在的', msgState: '2'});

  // The same account keeps the same `Chat`, which still knows the earlier messages. So only the
  // missed one is reported.
  expect(await phone.login()).toBe(CONNECT_SUCC);
  expect(await phone.next('receive_message')).toMatchObject({msg: '想问一下赎回'});
  expect(await phone.send('您请说')).toBe(SEND_MESSAGE_SUCC);
  // The phone's own messages come back through its inbox, too.
  expect(await phone.next('receive_message')).toMatchObject({msg: '您请说', sid: MANAGER.ims_id});
  expect(texts(await phone.history(3))).toEqual(['在吗？', '想问一下赎回', '您请说']);
  // Anything left here would be a repeated message or an unexpected change of status.
  expect(phone.events).toEqual([]);
});

test('a message that had to be sent again counts once', async () => {
  const phone = startPhone();
  await phone.login();
  phone.events.length = 0;
  const say = await startVisitor();
  await say('您好', 'one');
  await say('您好', 'one');
  await say('在吗？', 'two');
  await phone.next('receive_message');
  // Messages arrive in order, so a second copy of the first one would turn up here instead.
  expect(await phone.next('receive_message')).toMatchObject({msg: '在吗？'});
});

test('the pages of the history have no gaps between them, and repeat nothing', async () => {
  const phone = startPhone();
  await phone.login();
  const all = await phone.history(1000);
  const newest = await phone.history(20);
  // The time limit is exclusive, so the oldest message of the newer page isn't repeated.
  const older = await phone.history(20, newest[0]?.time);
  // Makes sure that there is a second page. The comparison below also needs the whole history to
  // fit in two pages, so 40 messages at most.
  expect(all.length).toBeGreaterThan(20);
  expect([...older, ...newest]).toEqual(all);
});

test('what was read or deleted stays so on the next start', async () => {
  const phone = startPhone();
  await phone.login();
  const unread = (await phone.row())?.unread ?? 0;
  const total = await phone.unread();
  expect(unread).toBeGreaterThan(0);
  await phone.look();
  // Opening one conversation lowers the total by exactly that person's unread messages.
  expect(await phone.unread()).toBe(total - unread);
  // The server handles things in order. Once it has this message, it also knows what was read.
  await phone.send('您好');

  const second = startPhone();
  // This phone starts with an empty `Chat`, so what it knows about read messages can only come
  // from the server.
  await second.login();
  expect(await second.unread()).toBe(total - unread);
  second.remove();
  expect(await second.row()).toBeUndefined();
  const say = await startVisitor();
  await say('还在吗？');
  // Skips the old unread messages from other people, which the login has reported as well.
  while ((await second.next('receive_message')).msg !== '还在吗？') {}
  // Deleting hides messages up to a certain time, so a newer one brings back the conversation
  // without its past.
  expect(texts(await second.history(20))).toEqual(['还在吗？']);
});

test('only who knows the password gets in, and only to their own messages', async () => {
  const phone = startPhone();
  // The next login has another token, so the module replaces this chat with a new one.
  expect(await phone.login({...MANAGER, ims_token: 'guessed'})).toBe(CONNECT_FAIL);
  expect(await phone.login()).toBe(CONNECT_SUCC);

  const {connectAsync} = await import('mqtt');
  const {ims_id: username, ims_token: password} = VISITOR;
  // Uses the MQTT client directly, to name topics of another account. Without reconnecting, a
  // closed connection stays closed.
  const intruder = await connectAsync(address, {username, password, reconnectPeriod: 0});
  await expect(intruder.subscribeAsync(`inbox/${MANAGER.ims_id}`)).rejects.toThrow();
  intruder.publish(`send/${MANAGER.ims_id}`, '{}', {qos: 1});
  // The server answers a message sent in another's name by closing the connection.
  await new Promise<void>((resolve) => intruder.once('close', () => resolve()));
});
