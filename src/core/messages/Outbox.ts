import {DeviceEventEmitter} from 'react-native';
import {GlobalData} from '../GlobalData';
import {hearEvent} from '../hearEvent';
import type {ImMessage} from '../native/host.types';
import {SEND_MESSAGE_SUCC} from '../native/NativeResultCodes';
import {EVENT_RECEIVE_MESSAGE, imMessage, sendImgMessage, sendTextMessage} from '../native/TLIMModule';
import {afterChange, isSamePerson, type Person, type PersonChange, watchPeople} from '../people/people';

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

export type Outgoing = Content & {
  userId: string;
  to: Recipient;
  /** To whom the host was asked to send it. */
  rid?: string;
  time: string;
  state: 'sending' | 'sent' | 'failed';
};

const isAlike = ({rid, mtype, msg}: Outgoing, other: ImMessage) =>
  rid === other.rid && mtype === other.mtype && msg === other.msg;

const isFor = (person: Recipient, {rid, to}: Outgoing) =>
  rid && person.rid ? rid === person.rid : isSamePerson(to, person) || (to.rid && to.rid === person.rid);

/**
 * Messages that the manager has sent, until the host reports them as part of the conversation. They are kept when the chat's
 * screen closes.
 */
class Outbox {
  private messages: Outgoing[] = [];
  /**
   * Messages that are part of the conversation already, but can't be matched yet with one of `messages`. Several of those look
   * the same, as all pictures do, and the host hasn't said yet which of them was sent.
   */
  private arrived: ImMessage[] = [];

  constructor() {
    hearEvent(EVENT_RECEIVE_MESSAGE, this.arrive);
    watchPeople(this.follow);
  }

  messagesTo(person: Recipient) {
    const {userId} = GlobalData.userInfo;
    const shown = this.messages.filter((message) => message.userId === userId && isFor(person, message));
    for (const message of this.arrived) {
      const place = shown.findIndex((one) => one.state === 'sending' && isAlike(one, message));
      if (place >= 0) {
        shown.splice(place, 1);
      }
    }
    return shown;
  }

  /** Resolves to what went wrong, in words for the user, or to an empty text. */
  sendText(msg: string, addressee: Addressee) {
    return this.send({mtype: 'txt', msg}, addressee);
  }

  sendPicture(path: string, addressee: Addressee) {
    const fileUrl = path.startsWith('/') ? `file://${path}` : path;
    return this.send({mtype: 'img', msg: '', ext: JSON.stringify({fileUrl}), path}, addressee);
  }

  private send(content: Content, addressee: Addressee) {
    const {userId} = GlobalData.userInfo;
    const message: Outgoing = {
      ...content,
      userId,
      to: addressee.conversation,
      time: String(Date.now()),
      state: 'failed',
    };
    this.messages.push(message);
    return this.deliver(message, addressee);
  }

  /** Sends a message that is new or couldn't be sent before. Both have the state "failed"; for others this does nothing. */
  async deliver(message: Outgoing, addressee: Addressee) {
    if (message.state !== 'failed') {
      return '';
    }
    this.mark(message, 'sending');
    const {rid, problem} = await addressee.initData();
    // Since the first try, the client may have been linked to another visitor. That person must not get this message.
    const isAnother = message.rid && message.rid !== rid;
    if (!rid || isAnother || !this.messages.includes(message)) {
      return this.conclude(message, problem || FAILED);
    }
    message.rid = rid;
    const code = await new Promise<number>((answer) =>
      message.path ? sendImgMessage(rid, message.path, answer) : sendTextMessage(rid, message.msg, answer),
    );
    return this.conclude(message, code === SEND_MESSAGE_SUCC ? '' : FAILED);
  }

  private conclude(message: Outgoing, problem: string) {
    // The user has signed out meanwhile: `endSession` has replaced the message, and nobody is told.
    if (!this.messages.includes(message)) {
      return '';
    }
    this.mark(message, problem ? 'failed' : 'sent');
    // `mark` has removed it if it has arrived after all. Then there is no problem.
    return this.messages.includes(message) ? problem : '';
  }

  /** The host reports each sent message as part of the conversation, as it does with received ones. */
  private arrive = (news: unknown) => {
    const message = imMessage(news);
    if (message && this.messages.some((one) => isAlike(one, message))) {
      this.arrived.push(message);
      this.sortOut();
    }
  };

  /** Keeps the recipients up to date, so that messages to a visitor who becomes a client are still found. */
  private follow = (change: PersonChange) => {
    for (const message of this.messages) {
      message.to = afterChange(message.to, change) ?? {...message.to, client_id: null};
    }
  };

  private mark(message: Outgoing, state: Outgoing['state']) {
    message.state = state;
    this.sortOut();
  }

  /** Removes the messages that are part of the conversation by now: for each arrived one, the one here that it belongs to. */
  private sortOut() {
    this.arrived = this.arrived.filter((message) => {
      const alike = this.messages.filter((one) => isAlike(one, message));
      const isOpen = alike.some(({state}) => state === 'sending');
      // This is the message that counts as sent. If there is none, it may be one that is still being sent: that isn't known yet.
      // If all of them have failed, it is one of these, as the host may report a failure although the message has arrived.
      const found = alike.find(({state}) => state === 'sent') ?? (isOpen ? undefined : alike[0]);
      this.messages = this.messages.filter((one) => one !== found);
      return !found && isOpen;
    });
    DeviceEventEmitter.emit(EVENT_OUTBOX_CHANGE);
  }

  /** The user has signed out. What was on its way counts as failed: after the next login the user can send it again. */
  endSession() {
    this.messages = this.messages
      .filter(({state}) => state !== 'sent')
      .map((message): Outgoing => ({...message, state: 'failed'}));
    this.arrived = [];
  }
}

export const outbox = new Outbox();
