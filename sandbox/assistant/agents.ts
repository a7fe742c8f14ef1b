/*
 * Plays the agent's side of a support chat over WebSocket. The server opens no port of its own:
 * the owner of the HTTP server passes upgrade requests to `accept`, and each link then gets its
 * own message handler and reply counter. After a login the user is told to wait and is then given
 * an agent.
 */
import type {IncomingMessage} from 'node:http';
import type {Duplex} from 'node:stream';
import {WebSocketServer} from 'ws';
import {addressOf} from '../addresses';

/**
 * The time between the waiting notice and the arrival of the agent.
 */
const QUEUE_MS = 3000;
/**
 * Sent in turn, starting over after the last.
 */
const REPLIES = ['好的，我帮您看一下。', '请问还有什么可以帮您？'];

/** What a talk with an agent begins with. */
export const startOfTalk = (userId: string) => ({
  user_id: `${userId};talk-${Date.now()}`,
  channel: 'app',
  data: {
    user_overtime: 2,
    user_overinfo: '您还在吗？',
    user_leavetime: '5',
    user_leaveinfo: '您长时间没有回复，本次服务已结束。',
    customer_overtime: 1,
    customer_overinfo: '客服正在查询，请稍候。',
    robot_url: addressOf('/pages/portraits/小雨.svg'),
  },
});

/** The server for chats with an agent. After a short wait an agent answers, until the user says "再见". "断线" cuts the link. */
export const createAgents = () => {
  const sockets = new WebSocketServer({noServer: true});
  const accept = (request: IncomingMessage, socket: Duplex, head: Buffer) =>
    sockets.handleUpgrade(request, socket, head, (link) => {
      const tell = (frame: object) => link.send(JSON.stringify(frame));
      // Counted per link, so each chat begins with the first reply.
      let replies = 0;
      link.on('message', (data) => {
        const {info_type, chatcontent} = JSON.parse(String(data));
        if (info_type === 'login') {
          tell({type: 'prompt', code: 1, info: 0});
          // The user may leave during the wait, so the link is checked when the timer fires. A
          // `readyState` of 1 means open.
          setTimeout(
            () => link.readyState === 1 && tell({type: 'allot', code: 1, customer_id: 7, name: '小雨'}),
            QUEUE_MS,
          );
        } else if (chatcontent === '再见') {
          // Only announces the end; the server leaves the link open. This test and the next come
          // before the one for `info`, or these words would get an ordinary reply.
          tell({type: 'userloginout'});
        } else if (chatcontent === '断线') {
          // Drops the connection without a closing handshake, so the app sees a broken link rather
          // than a normal end.
          link.terminate();
        } else if (info_type === 'info') {
          // The remainder keeps the index in range: with two replies, counts 0, 1, 2 pick the
          // first, the second and the first again.
          tell({type: 'info', info: REPLIES[replies % REPLIES.length]});
          replies += 1;
        }
      });
    });
  return {accept, close: () => sockets.close()};
};
