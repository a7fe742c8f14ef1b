import type {IncomingMessage} from 'node:http';
import type {Duplex} from 'node:stream';
import {Aedes} from 'aedes';
import {parse} from 'hono/utils/cookie';
import {createWebSocketStream, WebSocketServer} from 'ws';
import {scenarioOf} from './scenarios';
import {type ChatMark, type ChatMessage, chatAccount} from './world/chats';
import type {World} from './world/createWorld';

/** What is sent to an inbox: all messages when it is opened, and after that each new message by itself. */
export type ChatMail = {messages: ChatMessage[]; marks?: Record<string, ChatMark>};

/**
 * The chat's server. Everyone subscribes to "inbox/ID", and publishes messages to "send/ID" and what they have read or
 * deleted to "mark/ID", with their own id.
 */
const createBroker = ({managers, chats}: World) => {
  const accounts = managers.flatMap(({userId, visitors}) => [
    chatAccount('APP', userId),
    ...visitors.map(({id}) => chatAccount('MINI', id)),
  ]);
  const names = new WeakMap<object, string>();
  let lastTime = 0;

  /** No two messages get the same time: the app asks for those before a certain time, and would miss the second one. */
  const accept = (sid: string, {id, rid, mtype, msg, ext}: ChatMessage) => {
    if (chats.messages.some((known) => known.id === id)) {
      return;
    }
    lastTime = Math.max(Date.now(), lastTime + 1);
    const message = {id, sid, rid, time: String(lastTime), mtype, msg, ext};
    chats.messages.push(message);
    for (const name of [sid, rid]) {
      deliver(name, {messages: [message]});
    }
  };

  const mailFor = (name: string): ChatMail => ({
    messages: chats.messages.filter(({sid, rid}) => sid === name || rid === name),
    marks: chats.marks[name] ?? {},
  });

  const packet = (name: string, mail: ChatMail) => ({
    cmd: 'publish' as const,
    topic: `inbox/${name}`,
    payload: JSON.stringify(mail),
    qos: 1 as const,
    retain: false,
    dup: false,
  });

  const broker = Aedes.createBroker({
    authenticate: (client, name = '', password, done) => {
      names.set(client, name);
      done(
        null,
        accounts.some(({ims_id, ims_token}) => ims_id === name && ims_token === String(password)),
      );
    },
    authorizeSubscribe: (client, subscription, done) =>
      done(null, subscription.topic === `inbox/${names.get(client)}` ? subscription : null),
    authorizePublish: (client, {topic}, done) => {
      const own = client && [`send/${names.get(client)}`, `mark/${names.get(client)}`];
      done(!own || own.includes(topic) ? null : new Error(`${names.get(client)} may not write to ${topic}`));
    },
    published: ({topic, payload}, client, done) => {
      const name = client && names.get(client);
      if (name && topic === `send/${name}`) {
        accept(name, JSON.parse(String(payload)));
      } else if (name && topic === `mark/${name}`) {
        chats.marks[name] = {...chats.marks[name], ...JSON.parse(String(payload))};
      }
      done();
    },
  }).then((made) =>
    made.on('subscribe', (_subscriptions, client) => {
      const name = names.get(client) ?? '';
      client.publish(packet(name, mailFor(name)), () => {});
    }),
  );

  const deliver = async (name: string, mail: ChatMail) => (await broker).publish(packet(name, mail), () => {});

  return broker;
};

/** Takes the web sockets of the chat. As with requests, the browser's scenario chooses the world. */
export const createChatServer = (worldOf: (scenario?: string) => World) => {
  const sockets = new WebSocketServer({noServer: true, handleProtocols: () => 'mqtt'});
  const brokers = new Map<World, ReturnType<typeof createBroker>>();

  const accept = async (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    // The browser may close the connection while it waits here. If nothing listened to the error, it would end the sandbox.
    socket.on('error', () => socket.destroy());
    const {scenario} = parse(request.headers.cookie ?? '');
    try {
      await scenarioOf(scenario).connection?.();
    } catch {
      socket.destroy();
      return;
    }
    const world = worldOf(scenario);
    const broker = brokers.get(world) ?? createBroker(world);
    brokers.set(world, broker);
    const {handle} = await broker;
    sockets.handleUpgrade(request, socket, head, (link) => handle(createWebSocketStream(link)));
  };

  const close = async () => {
    for (const broker of brokers.values()) {
      (await broker).close();
    }
  };

  return {accept, close};
};
