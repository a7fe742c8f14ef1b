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

/** What the manager has handed over and the talk doesn't hold yet. It outlasts the screen on which it was written. */
class Outbox {
  private messages: Outgoing[] = [];
  /** In the talk already, while the host hasn't said which of those alike was sent: all pictures are alike. */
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

  /** Answers what went wrong, in words for the user, or nothing. */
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

  /** For what couldn't be sent this is another try. */
  async deliver(message: Outgoing, addressee: Addressee) {
    if (message.state !== 'failed') {
      return '';
    }
    this.mark(message, 'sending');
    const {rid, problem} = await addressee.initData();
    // A client may be another visitor by now: what was written to the former is none of theirs.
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
    // The user has signed out, and hears no more of it.
    if (!this.messages.includes(message)) {
      return '';
    }
    this.mark(message, problem ? 'failed' : 'sent');
    return this.messages.includes(message) ? problem : '';
  }

  /** What was sent comes back as a message of the talk. */
  private arrive = (news: unknown) => {
    const message = imMessage(news);
    if (message && this.messages.some((one) => isAlike(one, message))) {
      this.arrived.push(message);
      this.sortOut();
    }
  };

  /** A visitor who has become a client is still written to. */
  private follow = (change: PersonChange) => {
    for (const message of this.messages) {
      message.to = afterChange(message.to, change) ?? {...message.to, client_id: null};
    }
  };

  private mark(message: Outgoing, state: Outgoing['state']) {
    message.state = state;
    this.sortOut();
  }

  /** Lets go of what the talk holds. */
  private sortOut() {
    this.arrived = this.arrived.filter((message) => {
      const alike = this.messages.filter((one) => isAlike(one, message));
      const isOpen = alike.some(({state}) => state === 'sending');
      // One that the host has given up may have arrived all the same.
      const found = alike.find(({state}) => state === 'sent') ?? (isOpen ? undefined : alike[0]);
      this.messages = this.messages.filter((one) => one !== found);
      return !found && isOpen;
    });
    DeviceEventEmitter.emit(EVENT_OUTBOX_CHANGE);
  }

  /** The user has signed out. What was on its way waits for them to come back and decide. */
  endSession() {
    this.messages = this.messages
      .filter(({state}) => state !== 'sent')
      .map((message): Outgoing => ({...message, state: 'failed'}));
    this.arrived = [];
  }
}

export const outbox = new Outbox();
