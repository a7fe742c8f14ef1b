import type {ConnectCode, Conversation, ImMessage} from '../../src/core/native/host.types';
import {
  CONNECT_FAIL,
  CONNECT_ING,
  CONNECT_SUCC,
  SEND_MESSAGE_FAIL,
  SEND_MESSAGE_SUCC,
} from '../../src/core/native/NativeResultCodes';
import type {ChatMail} from '../broker';
import {type ChatLink, openChatLink} from '../openChatLink';
import type {ChatMark, ChatMessage, chatAccount} from '../world/chats';
import type {Surroundings} from './createHost';

type LastWords = Pick<Conversation, 'msg' | 'time' | 'msgState'>;

const NO_MARK: ChatMark = {read: 0, deleted: 0};

/** What one user has said and heard, kept up to date over a link that may break and come back. */
export class Chat {
  private status: ConnectCode = CONNECT_FAIL;
  private link: ChatLink | undefined;
  private isOver = false;

  private isLoaded = false;
  private messages = new Map<string, ChatMessage>();
  private marks: Record<string, ChatMark> = {};
  /** The people whose conversations are open on a screen. Messages from them count as read at once. */
  private open = new Set<string>();
  /** For each person, the last message to them, if it is still being sent or has failed. */
  private unsent = new Map<string, LastWords>();

  constructor(
    readonly account: ReturnType<typeof chatAccount>,
    private address: string,
    private emit: Surroundings['emit'],
  ) {}

  /** Reports the result with the event "status_change", also when the chat was connected already. */
  async connect() {
    if (this.status === CONNECT_ING) {
      return;
    }
    if (this.status === CONNECT_SUCC) {
      // A phone's events always come after the call that has caused them.
      await null;
      this.emit('status_change', this.status);
      return;
    }
    this.status = CONNECT_ING;
    this.link?.end();
    const onDown = () => this.tell(CONNECT_FAIL);
    try {
      this.link = await openChatLink(this.address, this.account, {onMail: this.receive, onDown});
    } catch {
      onDown();
    }
    if (this.isOver) {
      this.end();
    }
  }

  end() {
    this.isOver = true;
    this.link?.end();
  }

  /** The latest first. */
  conversations(): Conversation[] {
    const lastWords = new Map<string, LastWords>();
    for (const message of this.visible()) {
      const {time, msg} = message;
      lastWords.set(this.otherOf(message), {time, msg});
    }
    for (const [rid, attempt] of this.unsent) {
      if (attempt.time > (lastWords.get(rid)?.time ?? '')) {
        lastWords.set(rid, attempt);
      }
    }
    const unread = this.unread();
    return [...lastWords]
      .map(([rid, words]) => ({
        rid,
        cid: `private_${rid}`,
        unread: unread.filter(({sid}) => sid === rid).length,
        ...words,
      }))
      .sort((a, b) => Number(b.time) - Number(a.time));
  }

  /** Up to `count` messages before a time, the oldest first. */
  history(rid: string, count: number, before: number): ImMessage[] {
    return this.visible()
      .filter((message) => this.otherOf(message) === rid && Number(message.time) < before)
      .slice(-count);
  }

  unread() {
    return this.visible().filter((message) => this.isUnread(message));
  }

  look(rid: string) {
    this.open.add(rid);
    this.mark(rid, 'read');
  }

  lookAway(rid: string) {
    this.open.delete(rid);
  }

  delete(rid: string) {
    this.unsent.delete(rid);
    this.mark(rid, 'read', 'deleted');
  }

  async send(rid: string, content: Pick<ImMessage, 'mtype' | 'msg' | 'ext'>) {
    const attempt = {msg: content.msg, time: String(Date.now()), msgState: '3'};
    this.unsent.set(rid, attempt);
    try {
      if (!this.link || this.status !== CONNECT_SUCC) {
        throw new Error('no link');
      }
      await this.link.send({id: Math.random().toString(36).slice(2), rid, ...content});
    } catch {
      attempt.msgState = '2';
      return SEND_MESSAGE_FAIL;
    }
    if (this.unsent.get(rid) === attempt) {
      this.unsent.delete(rid);
    }
    return SEND_MESSAGE_SUCC;
  }

  private tell(status: ConnectCode) {
    if (this.status !== status) {
      this.status = status;
      this.emit('status_change', status);
    }
  }

  private receive = ({messages, marks = {}}: ChatMail) => {
    const isFirst = !this.isLoaded;
    this.isLoaded = true;
    this.marks = {...marks, ...this.marks};
    const unknown = messages.filter(({id}) => !this.messages.has(id));
    for (const message of unknown) {
      this.messages.set(message.id, message);
    }
    // The first mail has the whole history. Of that, only the unread messages are reported to the app.
    const news = unknown.filter((message) => !isFirst || this.isUnread(message));
    for (const {sid} of news) {
      if (this.open.has(sid)) {
        this.mark(sid, 'read');
      }
    }
    this.tell(CONNECT_SUCC);
    for (const message of news) {
      this.emit('receive_message', message);
    }
  };

  private otherOf({sid, rid}: ImMessage) {
    return sid === this.account.ims_id ? rid : sid;
  }

  private markOf(message: ImMessage) {
    return this.marks[this.otherOf(message)] ?? NO_MARK;
  }

  private visible() {
    return [...this.messages.values()].filter((message) => Number(message.time) > this.markOf(message).deleted);
  }

  private isUnread(message: ImMessage) {
    return message.sid !== this.account.ims_id && Number(message.time) > this.markOf(message).read;
  }

  /** All that was said up to now counts as read, or as deleted. */
  private mark(rid: string, ...fields: (keyof ChatMark)[]) {
    if (!this.isLoaded) {
      return;
    }
    const time = Number(
      this.visible()
        .filter((message) => this.otherOf(message) === rid)
        .at(-1)?.time ?? 0,
    );
    const mark = {...(this.marks[rid] ?? NO_MARK), ...Object.fromEntries(fields.map((field) => [field, time]))};
    this.marks[rid] = mark;
    this.link?.mark({[rid]: mark}).catch(() => {});
  }
}
