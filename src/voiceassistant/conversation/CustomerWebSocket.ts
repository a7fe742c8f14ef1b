import {DeviceEventEmitter} from 'react-native';
import {eachOf, id, maybe, needed, number, type Of, record, recordOrNothing, text, words} from '../../core/api/shapes';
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
import type {Do, VADispatch} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';

export const COMPANY = 'qrk_mobile_yuyinzhushou';
const POLL_MS = 30_000;
/** So long a server may leave a call without a sign. The phone itself would wait for ever. */
const SILENCE_MS = 10_000;

/** What a conversation begins with. The times are whole minutes, and each text tells that one has passed. */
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

/** Where the user stands, as the reports tell it. */
const SITUATION = {served: 0, servedAfterQueue: 1, nobodyThere: 2, queued: 3} as const;

/** Asks how the user's conversation with an agent begins. */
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

/** Fetched when the last conversation ended, so that the next begins at once. Only for whoever it was fetched for. */
let prepared: {userid: string; data: Promise<StartData | undefined>} | undefined;

const takeStartData = async () => {
  const kept = prepared?.userid === VAGlobalStatus.hostConfig.userid ? await prepared.data : undefined;
  return kept ?? initCustomer();
};

const NO_LINE = '客服暂时无法连接，请稍后重试';
const LINE_LOST = '与人工客服的连接已断开，本次服务已结束。';

/** The place in the queue, and the way out of it. */
const doLeaveQueue = () =>
  doDeletMessageForCusBubbleTypes([Bubbles.TYPE_CUSTOMER_QUEUE_SELECT, Bubbles.TYPE_CUSTOMER_TIPS]);

/** One conversation with an agent, from the call to the end. What comes after that end is nobody's any more. */
class Conversation {
  private socket?: WebSocket;
  private start?: StartData;
  private agentId: Id = 0;
  private queue?: {since: number; noticeId: Id};
  private settle?: () => void;
  /** Whether the user could write to an agent. It stays so while the line closes: the talk isn't over before its end is told. */
  wasOpen = false;
  private timers = new Map<string, ReturnType<typeof setTimeout>>();

  constructor(private dispatch: VADispatch) {}

  /** Done when the line is open, or can't be had. */
  call() {
    const isDone = new Promise<void>((resolve) => {
      this.settle = resolve;
    });
    DeviceEventEmitter.emit('globalLoading', '正在为你连接客服');
    this.expectSign();
    this.connect();
    return isDone;
  }

  /** Whoever is called has to let hear from them soon. */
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
      DeviceEventEmitter.emit('globalLoading', '');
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

  /** The phone may take a minute to tell that a socket is closed: the conversation is over now. */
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
    DeviceEventEmitter.emit('globalLoading', '');
    this.dispatch(doUpdateInputBarLabelQueryData([]));
    if (this.start) {
      prepared = {userid: VAGlobalStatus.hostConfig.userid, data: initCustomer()};
    }
  }

  /** Whoever was still queueing doesn't any more. What is sent at that moment was meant for the agent, and stays in the field. */
  private endForUser() {
    if (this.queue) {
      this.dispatch(doLeaveQueue());
    }
    if (this.wasOpen) {
      VAGlobalStatus.messageState.lastMessageTimestamp = Date.now();
    }
    this.end();
  }

  /** Nobody here has ended it: without a word, the user would go on writing to an agent who isn't there. */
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
    // By the time of the vote the conversation is over.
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
    DeviceEventEmitter.emit('kefuOnMsg');
    this.dispatch(doLeaveQueue());
    this.show(Bubbles.TYPE_CUSTOMER_SUCCESS_IN);
    this.say(`您好，我是朔岚在线客服${name}，很高兴为您服务`);
  }

  /** The server tells the place in the queue, and wants to be asked again later. */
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

  /** A time that can't be read is none: it would be over at once. */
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

  /** Tells the servers how long the user has waited, and for what. */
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

/** Calls an agent, unless one is called already. Done when the line is open, or can't be had. */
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
  /** Ends it, also while it is being called for. */
  close: (withFeedback = false) => {
    if (withFeedback) {
      current?.askForVote();
    }
    current?.end();
  },
};
