import {getIMSUserInfo} from '../../../core/api/account';
import {getVisitorImage, queryClient} from '../../../core/api/clients';
import {ERROR_TYPE_USER_GONE} from '../../../core/api/NetWorkUtils';
import type {RequestResult} from '../../../core/api/requestTypes';
import {MSG_CHANGE_RELEVANCE_STAUTS} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {isSameId, type MaybeId} from '../../../core/ids';
import type {Found, Recipient} from '../../../core/messages/Outbox';
import {afterChange, type Link, type PersonChange} from '../../../core/people/people';

/** What is known of the other person: an id at first, and often their name. */
export type Correspondent = Recipient & {
  visitor_id?: MaybeId;
  name?: string;
  image?: string;
  label?: Partial<Record<string, string>>;
  /** Whether the servers have said who the person is, and no client or visitor has changed since. */
  isKnown?: boolean;
};

/** The problem with somebody whom the servers don't know among the manager's clients and visitors. Another try wouldn't help. */
export const NOT_A_CLIENT = '对方不是您的客户';

/** What the servers have told about the person, or what went wrong, in words for the user. */
type Answer = Correspondent | {problem: string};

/**
 * What went wrong, in words for the user. The text is empty if the user has signed out meanwhile: then there is nobody to tell.
 */
const problemOf = (answer: RequestResult | undefined, problem: string) => ({
  problem: answer?.errorType === ERROR_TYPE_USER_GONE ? '' : problem,
});

/**
 * The person with whom the manager chats. Finds out their chat id, and calls `onChange` when the servers have told something new.
 */
export class Peer {
  /** Counts the changes to clients and visitors. If there was one while a question was on its way, the answer may be outdated. */
  private changes = 0;
  private search?: Promise<Found>;

  constructor(
    public conversation: Correspondent,
    private readonly onChange: () => void,
  ) {}

  /** Finds out the person's chat id. All who ask before it's known get the same answer. */
  initData() {
    this.search ??= this.ask().finally(() => {
      this.search = undefined;
    });
    return this.search;
  }

  /** Call it for each change to a client or visitor. It may be about this person. */
  follow(change: PersonChange) {
    const {conversation} = this;
    // A client who was deleted is still a visitor.
    const after = afterChange(conversation, change) ?? {...conversation, client_id: null, zuhe_code: undefined};
    const isAnother = after.visitor_id !== conversation.visitor_id;
    this.changes += 1;
    this.conversation = {
      ...after,
      ...(isAnother && {rid: undefined, image: undefined}),
      // A visitor who becomes a client keeps their chat id. After any other change, only the servers know who the person is.
      isKnown: conversation.isKnown && change.type === 'upgraded',
    };
    if (conversation.isKnown) {
      this.initData();
    }
  }

  /** Sends one question after the other until the chat id is known: first who the person is, then which id they have. */
  private async ask(): Promise<Found> {
    const {rid, isKnown} = this.conversation;
    if (isKnown && rid) {
      return {rid};
    }
    const {changes} = this;
    const answer = await this.askNext();
    if (changes === this.changes) {
      if ('problem' in answer) {
        return answer;
      }
      this.conversation = {...this.conversation, ...answer};
      this.onChange();
    }
    return this.ask();
  }

  private askNext() {
    const {client_id, visitor_id, name, rid, isKnown} = this.conversation;
    if (isKnown) {
      return this._getImsId();
    }
    if (client_id || (visitor_id && name !== undefined)) {
      return this.queryClientInfo();
    }
    // A message names a visitor by the id alone. They may be a client by now, which the servers only tell for the chat id.
    return visitor_id && !rid ? this._getImsId() : this.initDataBySid();
  }

  /** For a chat opened by a push message, which doesn't tell who the person is. */
  private async initDataBySid(): Promise<Answer> {
    const {rid = ''} = this.conversation;
    const answer = rid ? await getVisitorImage(rid) : undefined;
    if (!answer?.isSucc) {
      return {problem: ''};
    }
    const {client_id, visitor_id, name = '', image} = answer.data[rid] ?? {};
    return client_id || visitor_id ? {client_id, visitor_id, name, image} : {problem: NOT_A_CLIENT};
  }

  private async queryClientInfo(): Promise<Answer> {
    const {client_id, rid, ...known} = this.conversation;
    const answer = await queryClient(client_id || known.visitor_id || '', client_id ? 'N' : 'Y');
    const person = answer.isSucc && answer.data;
    if (!person) {
      return problemOf(answer, '获取对方信息出错');
    }
    const {name, label, image, portfolio_code} = person;
    // The screen that opened the chat may know an outdated visitor for this client. Only the client's record counts.
    const visitor_id = client_id ? person.visitor_id : known.visitor_id;
    const isAsBefore = isSameId(visitor_id, known.visitor_id);
    if (known.visitor_id && !isAsBefore) {
      // The link was changed on another phone. Other screens still show the former visitor under the client's name: this event
      // tells them.
      const relevanceData = visitor_id ? {id: visitor_id, image} : undefined;
      const link: Link = {client_id, zuhe_code: portfolio_code, relevanceData};
      raiseEvent(MSG_CHANGE_RELEVANCE_STAUTS, link);
    }
    return {
      isKnown: true,
      name,
      label,
      visitor_id,
      rid: isAsBefore ? rid : undefined,
      image: image || (isAsBefore ? known.image : undefined),
      zuhe_code: portfolio_code || known.zuhe_code,
    };
  }

  private async _getImsId(): Promise<Answer> {
    const {visitor_id} = this.conversation;
    const answer = visitor_id ? await getIMSUserInfo(visitor_id, 'MINI') : undefined;
    return answer?.isSucc && answer.data.ims_id ? {rid: answer.data.ims_id} : problemOf(answer, '获取对方ims_id出错');
  }
}
