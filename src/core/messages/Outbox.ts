import {DeviceEventEmitter} from 'react-native';
import type {ImMessage} from '../native/host.types';
import {SEND_MESSAGE_SUCC} from '../native/NativeResultCodes';
import {EVENT_RECEIVE_MESSAGE, sendImgMessage, sendTextMessage} from '../native/TLIMModule';
import {isSamePerson, type Person} from '../people/people';

/** Something was handed over, has arrived, or couldn't be sent. */
export const EVENT_OUTBOX_CHANGE = 'outbox_change';

const FAILED = '发送失败，请重试';

/** Somebody to write to, as far as it's known who that is. `rid` is their id in the chat. */
export type Recipient = Person & {rid?: string};

/** Their id in the chat, or why nobody knows it, in words for the user. */
export type Found = {rid?: string; problem?: string};

type Addressee = {readonly conversation: Recipient; initData: () => Promise<Found>};

type Content = Pick<ImMessage, 'mtype' | 'msg' | 'ext'> & {
  /** Of a picture on the phone. */
  path?: string;
};

export type Outgoing = Content & {to: Recipient; time: string; state: 'sending' | 'sent' | 'failed'};

/** What the manager has handed over and the talk doesn't hold yet. It outlasts the screen on which it was written. */
class Outbox {
  private messages: Outgoing[] = [];

  constructor() {
    DeviceEventEmitter.addListener(EVENT_RECEIVE_MESSAGE, this.arrive);
  }

  messagesTo(person: Recipient) {
    return this.messages.filter(({to}) => (to.rid && person.rid ? to.rid === person.rid : isSamePerson(to, person)));
  }

  /** Answers what went wrong, in words for the user, or nothing. */
  sendText(msg: string, addressee: Addressee) {
    return this.send({mtype: 'txt', msg}, addressee);
  }

  sendPicture(path: string, addressee: Addressee) {
    const fileUrl = path.startsWith('/') ? `file://${path}` : path;
    return this.send({mtype: 'img', msg: '', ext: JSON.stringify({fileUrl}), path}, addressee);
  }

  private send(content: Content, addressee: Addressee) {
    const message: Outgoing = {...content, to: addressee.conversation, time: String(Date.now()), state: 'sending'};
    this.messages.push(message);
    return this.deliver(message, addressee);
  }

  /** For what couldn't be sent this is another try. */
  async deliver(message: Outgoing, addressee: Addressee) {
    this.mark(message, 'sending');
    const {rid, problem} = await addressee.initData();
    if (!rid || !this.messages.includes(message)) {
      return this.conclude(message, problem || FAILED);
    }
    message.to = addressee.conversation;
    const code = await new Promise<number>((answer) =>
      message.path ? sendImgMessage(rid, message.path, answer) : sendTextMessage(rid, message.msg, answer),
    );
    return this.conclude(message, code === SEND_MESSAGE_SUCC ? '' : FAILED);
  }

  private conclude(message: Outgoing, problem: string) {
    // It has arrived already, or the user has signed out and hears no more of it.
    if (!this.messages.includes(message)) {
      return '';
    }
    this.mark(message, problem ? 'failed' : 'sent');
    return problem;
  }

  /** What was sent comes back as a message of the talk. */
  private arrive = ({rid, mtype, msg}: ImMessage) => {
    const copies = this.messages.filter(
      (message) => message.to.rid === rid && message.mtype === mtype && message.msg === msg,
    );
    const arrived = copies.find(({state}) => state !== 'failed') ?? copies[0];
    if (arrived) {
      this.messages = this.messages.filter((message) => message !== arrived);
      DeviceEventEmitter.emit(EVENT_OUTBOX_CHANGE);
    }
  };

  private mark(message: Outgoing, state: Outgoing['state']) {
    message.state = state;
    DeviceEventEmitter.emit(EVENT_OUTBOX_CHANGE);
  }

  clear() {
    this.messages = [];
  }
}

export const outbox = new Outbox();
