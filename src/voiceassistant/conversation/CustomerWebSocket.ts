import {eachOf, id, maybe, needed, number, type Of, record, recordOrNothing, text, words} from '../../core/api/shapes';
import {raiseEvent} from '../../core/events';
import type {Id} from '../../core/ids';
import {Logger} from '../../core/Logger';
import {parseStored} from '../../core/StorageUtils';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {Toast} from '../../tessara/Toast';
import {newId} from '../language/newId';
import {isNum} from '../language/numbers';
import * as Bubbles from '../language/VABubbleTypes';
import {LABEL_CLICK_TYPE_EXIT_KEFU} from '../language/VAConstants';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {VAUrls} from '../language/VAUrls';
import {requestByUrl} from '../services/requestByUrl';
import {doUpdateInputBarLabelQueryData} from '../state/BottomSuggestionReducer';
import {
  doAddCustomerMessage,
  doAddTip,
  doDeletMessageForCusBubbleTypes,
  doUpdateCustomerMessage,
} from '../state/BubbleMessageReducer';
import {GLOBAL_LOADING} from '../state/chatEvents';
import type {Do, VADispatch} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';

export const COMPANY = 'qrk_mobile_yuyinzhushou';
const POLL_MS = 30_000;
/** How long a call may wait for the server's next reaction. Without this limit it could wait for ever. */
const SILENCE_MS = 10_000;

/**
 * What the server sends before a conversation begins. The times are in whole minutes. When one has passed, the text that belongs
 * to it is shown: `user_overinfo` after `user_overtime`.
 */
const startData = record({
  user_id: needed(words),
  channel: text,
  data: needed(
    recordOrNothing({
      ...eachOf(['user_overtime', 'user_leavetime', 'customer_overtime'], maybe(id)),
      ...eachOf(['user_overinfo', 'user_leaveinfo', 'customer_overinfo', 'robot_url'], maybe(text)),
    }),
  ),
});
type StartData = Of<typeof startData>;

const frame = recordOrNothing({
  ...eachOf(['type', 'info', 'name'], maybe(text)),
  code: maybe(number),
  customer_id: maybe(id),
});
type Frame = Of<typeof frame>;

/** What has become of the user's call, in the numbers that the servers want in a `report`. */
const SITUATION = {served: 0, servedAfterQueue: 1, nobodyThere: 2, queued: 3} as const;

/** Loads what a conversation with an agent begins with. */
const initCustomer = async () => {
  const {userid, username, source} = VAGlobalStatus.hostConfig;
  const {state, content} = await requestByUrl(
    buildGetUrl(VAUrls.init_kefu_url, {
      user_id: userid,
      terminal: 2,
      companyCode: COMPANY,
      user_name: username,
      rule_id: 1,
      source,
    }),
    'json',
  );
  const start = state === STATE_REQUEST_SUCCESS ? startData(content) : undefined;
  if (!start) {
    Logger.log('CustomerWebSocket', state === STATE_REQUEST_FAILED ? '网络错误' : '服务器错误');
  }
  return start;
};

/** Loaded when a conversation ends, so that the next one can begin at once. Only the same user may use it. */
let prepared: {userid: string; data: Promise<StartData | undefined>} | undefined;

const takeStartData = async () => {
  const kept = prepared?.userid === VAGlobalStatus.hostConfig.userid ? await prepared.data : undefined;
  return kept ?? initCustomer();
};

const NO_LINE = '客服暂时无法连接，请稍后重试';
const LINE_LOST = '与人工客服的连接已断开，本次服务已结束。';

/** Removes the bubbles about the queue: the user's place, and the button that leaves it. */
const doLeaveQueue = () =>
  doDeletMessageForCusBubbleTypes([Bubbles.TYPE_CUSTOMER_QUEUE_SELECT, Bubbles.TYPE_CUSTOMER_TIPS]);

/**
 * One conversation with an agent, from the call to the end. While it lasts, it is the `current` one. Whatever its socket still
 * sends after the end is ignored.
 */
class Conversation {
  private socket?: WebSocket;
  private start?: StartData;
  private agentId: Id = 0;
  private queue?: {since: number; noticeId: Id};
  private settle?: () => void;
  /**
   * Whether the connection has ever been open. It stays true while the socket closes: what the user writes then is still meant
   * for the agent, and `lose` has to know which message to show.
   */
  wasOpen = false;
  private timers = new Map<string, ReturnType<typeof setTimeout>>();

  constructor(private dispatch: VADispatch) {}

  /** Resolves when the connection is open, or has failed. */
  call() {
    const isDone = new Promise<void>((resolve) => {
      this.settle = resolve;
    });
    raiseEvent(GLOBAL_LOADING, '正在为你连接客服');
    this.expectSign();
    this.connect();
    return isDone;
  }

  /** Gives the conversation up if the server doesn't react in time. */
  private expectSign() {
    this.restart('silence', SILENCE_MS, () => this.lose());
  }

  private async connect() {
    const start = await takeStartData();
    if (current !== this) {
      return;
    }
    if (!start) {
      this.lose();
      return;
    }
    this.start = start;
    const socket = new WebSocket(VAUrls.kefu_websocket);
    this.socket = socket;
    socket.onopen = () => {
      if (current !== this) {
        socket.close();
        return;
      }
      this.wasOpen = true;
      this.settle?.();
      this.expectSign();
      raiseEvent(GLOBAL_LOADING, '');
      this.send({info_type: 'login', source: start.channel, user_id: start.user_id, companyCode: COMPANY});
      this.dispatch(
        doUpdateInputBarLabelQueryData([{displaycontent: '退出人工客服', clickType: LABEL_CLICK_TYPE_EXIT_KEFU}]),
      );
    };
    socket.onmessage = ({data}: MessageEvent) => {
      const heard = frame(parseStored(String(data)));
      if (current === this && heard) {
        this.hear(heard);
      }
    };
    socket.onerror = () => this.lose();
    socket.onclose = () => this.lose();
  }

  write(chatcontent: string) {
    this.send({
      info_type: 'info',
      user_id: this.start?.user_id,
      companyCode: COMPANY,
      chatcontent,
      customer_id: this.agentId,
      sender_name: VAGlobalStatus.hostConfig.username,
    });
    this.watchUser();
  }

  /** Ends the conversation at once. The socket's own event may come as late as a minute after it was closed. */
  end() {
    if (current !== this) {
      return;
    }
    current = undefined;
    for (const timer of this.timers.values()) {
      clearTimeout(timer);
    }
    this.socket?.close();
    this.settle?.();
    raiseEvent(GLOBAL_LOADING, '');
    this.dispatch(doUpdateInputBarLabelQueryData([]));
    if (this.start) {
      prepared = {userid: VAGlobalStatus.hostConfig.userid, data: initCustomer()};
    }
  }

  /**
   * For an end that the user didn't choose. A text that they send right then was meant for the agent, and must not go to the
   * query service. The new `lastMessageTimestamp` makes it count as a second tap, so it stays in the input field.
   */
  private endForUser() {
    if (this.queue) {
      this.dispatch(doLeaveQueue());
    }
    if (this.wasOpen) {
      VAGlobalStatus.messageState.lastMessageTimestamp = Date.now();
    }
    this.end();
  }

  /** The connection has failed. The user must learn that, or they would go on writing to an agent who isn't there. */
  private lose() {
    if (current !== this) {
      return;
    }
    this.endForUser();
    if (this.wasOpen) {
      this.dispatch(doAddTip(LINE_LOST));
    } else {
      Toast.show(NO_LINE);
    }
  }

  private send(frame: object) {
    if (this.socket?.readyState === 1) {
      this.socket.send(JSON.stringify(frame));
    }
  }

  private show(cusType: string, item: object = {}, bubbleId: Id = newId()) {
    this.dispatch(
      doAddCustomerMessage({
        content: [{cusType, ...item}],
        bubbleId,
        bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_KEFU,
      }),
    );
  }

  say(chatText?: string) {
    if (chatText) {
      this.show(Bubbles.TYPE_CUSTOMER_CHAT_NORMAL, {chatText, robotUrl: this.start?.data.robot_url});
    }
  }

  askForVote() {
    this.say('亲，您对客服满意吗？');
    // When the user votes, the conversation is over. So the bubble itself holds the id that the vote needs.
    this.show(Bubbles.TYPE_CUSTOMER_FEEDBACK, {extraInfo: this.start?.user_id});
  }

  private hear({type, code, info, name, customer_id}: Frame) {
    this.stop('silence');
    switch (type) {
      case 'info':
        this.watchAgent();
        this.say(info);
        break;
      case 'warn':
        this.say('抱歉，您的帐号正在进行人工客服服务，请不要重复呼叫。');
        this.endForUser();
        break;
      case 'allot':
        if (code === 1) {
          this.greet(customer_id, name);
        }
        break;
      case 'prompt':
        if (code === 1) {
          this.wait(info);
        } else {
          this.turnAway(code);
        }
        break;
      case 'userloginout':
        this.askForVote();
        this.endForUser();
        break;
      case 'transfer':
        this.watchAgent();
        this.agentId = customer_id ?? 0;
        break;
      default:
    }
  }

  private greet(agentId: Id = 0, name = '') {
    this.agentId = agentId;
    this.stop('poll');
    this.report(this.queue ? SITUATION.servedAfterQueue : SITUATION.served);
    this.queue = undefined;
    this.watchUser();
    this.watchAgent();
    this.dispatch(doLeaveQueue());
    this.show(Bubbles.TYPE_CUSTOMER_SUCCESS_IN);
    this.say(`您好，我是朔岚在线客服${name}，很高兴为您服务`);
  }

  /** Shows the user's place in the queue, and asks the server for it again later. */
  private wait(ahead: unknown) {
    const tipsText = `前方还有${isNum(ahead) ? Number(ahead) + 1 : '--'}位用户在排队, 请稍后`;
    this.restart('poll', POLL_MS, () => {
      this.send({info_type: 'wait', user_id: this.start?.user_id, companyCode: COMPANY, source: this.start?.channel});
      this.watchUser();
    });
    if (this.queue) {
      this.dispatch(
        doUpdateCustomerMessage({
          content: [{cusType: Bubbles.TYPE_CUSTOMER_TIPS, tipsText}],
          bubbleId: this.queue.noticeId,
          bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_KEFU,
        }),
      );
    } else {
      this.queue = {since: Date.now(), noticeId: newId()};
      this.show(Bubbles.TYPE_CUSTOMER_TIPS, {tipsText}, this.queue.noticeId);
      this.show(Bubbles.TYPE_CUSTOMER_QUEUE_SELECT);
    }
    this.report(SITUATION.queued);
  }

  private turnAway(code?: number) {
    if (code === 0) {
      this.say('抱歉，客服MM不在线，请稍后重试');
      if (this.queue) {
        this.report(SITUATION.nobodyThere);
      }
    }
    this.endForUser();
  }

  private stop(name: string) {
    clearTimeout(this.timers.get(name));
  }

  private restart(name: string, ms: number, run: () => void) {
    this.stop(name);
    this.timers.set(name, setTimeout(run, ms));
  }

  /** Without a readable number of minutes there is no limit. A timer would treat it as 0, and run at once. */
  private restartMinutes(name: string, minutes: Id | undefined, run: () => void) {
    const whole = Number.parseInt(String(minutes), 10);
    if (whole > 0) {
      this.restart(name, whole * 60_000, run);
    }
  }

  private watchUser() {
    const {user_leavetime, user_leaveinfo, user_overtime, user_overinfo} = this.start?.data ?? {};
    this.restartMinutes('userLeave', user_leavetime, () => {
      this.say(user_leaveinfo);
      this.endForUser();
    });
    this.restartMinutes('userOver', user_overtime, () => this.say(user_overinfo));
  }

  private watchAgent() {
    const {customer_overtime, customer_overinfo} = this.start?.data ?? {};
    this.restartMinutes('agentOver', customer_overtime, () => this.say(customer_overinfo));
  }

  /** Tells the servers how long the user has waited for an agent, and with what result. */
  private report(queuing_situation: number) {
    const {user_id = '', channel} = this.start ?? {};
    const [, key = user_id] = user_id.split(';');
    const waited = this.queue ? Date.now() - this.queue.since : 0;
    requestByUrl(
      buildGetUrl(VAUrls.update_conversion_url, {
        record_key: key,
        queuing_situation,
        wait_time: Math.trunc(waited / 1000),
        channel,
        customer_id: this.agentId,
        status: 2,
        companyCode: COMPANY,
        source: VAGlobalStatus.hostConfig.source,
      }),
      'string',
    );
  }
}

let current: Conversation | undefined;

/** Calls an agent, unless there is a conversation already. Resolves when the connection is open, or has failed. */
export const startCustomerWebSocket = (): Do<Promise<void>> => async (dispatch) => {
  if (!current) {
    current = new Conversation(dispatch);
    await current.call();
  }
};

/** The conversation with an agent, as the rest of the chat knows it. */
export const CustomerWebSocket = {
  /** Whether what the user types goes to an agent. */
  get isOpen() {
    return current?.wasOpen ?? false;
  },
  sendChatMessage: (text: string) => current?.write(text),
  /** Ends the conversation, even if it is still connecting. */
  close: (withFeedback = false) => {
    if (withFeedback) {
      current?.askForVote();
    }
    current?.end();
  },
};
