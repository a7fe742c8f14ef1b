import {appEvent, hearEvent, raiseEvent} from '../events';
import {GlobalData} from '../GlobalData';
import type {ImMessage} from '../native/host.types';
import {SEND_MESSAGE_SUCC} from '../native/NativeResultCodes';
import {EVENT_RECEIVE_MESSAGE, getMessageList, imMessage, sendImgMessage, sendTextMessage} from '../native/TLIMModule';
import {afterChange, isSamePerson, type Person, type PersonChange, watchPeople} from '../people/people';

/** Something was handed over, has arrived, or couldn't be sent. */
export const EVENT_OUTBOX_CHANGE = appEvent('outbox_change');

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
  /** The time of the last message that the talk had before. The phone's clock, which may be wrong, only tells if that isn't known. */
  after: string;
  state: 'sending' | 'sent' | 'failed';
};

const isAlike = ({rid, mtype, msg}: Outgoing, other: Pick<Outgoing, 'rid' | 'mtype' | 'msg'>) =>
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
   * Messages that the host still calls unsent, but that seem to be part of the conversation already, each with what has arrived
   * there. That may belong to another one that looks the same, as all pictures do. The host's answers will tell.
   */
  private arrived = new Map<Outgoing, ImMessage>();
  /** The times of those in the conversation whose own message was found: no two of a talk have the same. */
  private found = new Set<string>();

  constructor() {
    hearEvent(EVENT_RECEIVE_MESSAGE, this.arrive);
    watchPeople(this.follow);
  }

  /** Those of the signed-in user. Others who use this phone may have written the same words to the same client. */
  private get own() {
    const {userId} = GlobalData.userInfo;
    return this.messages.filter((message) => message.userId === userId);
  }

  messagesTo(person: Recipient) {
    return this.own.filter((message) => isFor(person, message) && !this.arrived.has(message));
  }

  /** Resolves to what went wrong, in words for the user, or to an empty text. */
  sendText(msg: string, addressee: Addressee, after?: string) {
    return this.send({mtype: 'txt', msg}, addressee, after);
  }

  sendPicture(path: string, addressee: Addressee) {
    const fileUrl = path.startsWith('/') ? `file://${path}` : path;
    return this.send({mtype: 'img', msg: '', ext: JSON.stringify({fileUrl}), path}, addressee);
  }

  private send(content: Content, addressee: Addressee, after?: string) {
    const {userId} = GlobalData.userInfo;
    const time = String(Date.now());
    const message: Outgoing = {
      ...content,
      userId,
      to: addressee.conversation,
      time,
      after: after ?? time,
      state: 'sending',
    };
    this.messages.push(message);
    return this.deliver(message, addressee);
  }

  /**
   * For a message that couldn't be sent. If it's on its way again already, this does nothing. Nor if it's part of the talk, as it
   * can be when the host's answer was lost: the client must not get it twice.
   */
  async sendAgain(message: Outgoing, addressee: Addressee) {
    if (message.state !== 'failed') {
      return '';
    }
    const {rid, after, mtype} = message;
    if (rid && mtype === 'txt') {
      this.mark(message, 'sending');
      const talk = await new Promise<ImMessage[]>((answer) => getMessageList(`private_${rid}`, 20, '0', answer));
      const inTalk = talk.filter(
        (one) => isAlike(message, one) && Number(one.time) > Number(after) && !this.found.has(one.time),
      );
      // The manager may have written the same words more than once. What belongs to the others doesn't count: a text that comes twice
      // does less harm than one that never comes.
      const others = this.own.filter((one) => one !== message && one.state !== 'failed' && isAlike(message, one));
      const [its] = inTalk.slice(0, inTalk.length - others.length);
      if (its && this.messages.includes(message)) {
        this.arrived.delete(message);
        this.mark(message, 'sent');
        // The host's own report was lost. Without it the message would be missing from the open chat.
        raiseEvent(EVENT_RECEIVE_MESSAGE, its);
        return '';
      }
    }
    return this.deliver(message, addressee);
  }

  private async deliver(message: Outgoing, addressee: Addressee) {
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
    if (message && this.own.some((one) => isAlike(one, message))) {
      this.sortOut(message);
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

  /** Finds the message that each arrived one belongs to, and removes it unless it's still being sent. */
  private sortOut(...news: ImMessage[]) {
    const arrived = [...this.arrived.values(), ...news];
    this.arrived.clear();
    for (const message of arrived) {
      const alike = this.own.filter((one) => isAlike(one, message) && !this.arrived.has(one));
      const inState = (state: Outgoing['state']) => alike.find((one) => one.state === state);
      // It may even be one that has failed: the host may report a failure although the message has arrived.
      const found = inState('sent') ?? inState('sending') ?? inState('failed');
      if (found?.state === 'sending') {
        this.arrived.set(found, message);
      } else if (found) {
        this.found.add(message.time);
        this.messages = this.messages.filter((one) => one !== found);
      }
    }
    raiseEvent(EVENT_OUTBOX_CHANGE);
  }

  /** The user has signed out. What was on its way counts as failed: after the next login the user can send it again. */
  endSession() {
    this.messages = this.messages
      .filter(({state}) => state !== 'sent')
      .map((message): Outgoing => ({...message, state: 'failed'}));
    this.arrived.clear();
  }
}

export const outbox = new Outbox();
