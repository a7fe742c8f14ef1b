import {DeviceEventEmitter} from 'react-native';
import {getIMSUserInfo} from '../../../core/api/account';
import {getVisitorImage, queryClient} from '../../../core/api/clients';
import {ERROR_TYPE_USER_GONE} from '../../../core/api/NetWorkUtils';
import type {RequestResult} from '../../../core/api/requestTypes';
import {MSG_CHANGE_RELEVANCE_STAUTS} from '../../../core/EventNames';
import {isSameId, type MaybeId} from '../../../core/ids';
import type {Found, Recipient} from '../../../core/messages/Outbox';
import {afterChange, type Link, type PersonChange} from '../../../core/people/people';

/** What is known of the other person: an id at first, and often their name. */
export type Correspondent = Recipient & {
  visitor_id?: MaybeId;
  name?: string;
  image?: string;
  label?: Partial<Record<string, string>>;
  /** The servers have said who it is, and nobody has changed since. */
  isKnown?: boolean;
};

/** What a question has brought to light, or why it brought nothing. */
type Answer = Correspondent | {problem: string};

/** Who has signed out hears of no problem. */
const problemOf = (answer: RequestResult | undefined, problem: string) => ({
  problem: answer?.errorType === ERROR_TYPE_USER_GONE ? '' : problem,
});

/** With whom the manager talks. It asks the servers when that is needed, and tells when it has learnt something. */
export class Peer {
  /** Counts how often somebody has changed. An answer from before says nothing any more. */
  private changes = 0;
  private search?: Promise<Found>;

  constructor(
    public conversation: Correspondent,
    private readonly onChange: () => void,
  ) {}

  /** Finds out what has to be known to write to them. Whoever asks meanwhile waits for the same answer. */
  initData() {
    this.search ??= this.ask().finally(() => {
      this.search = undefined;
    });
    return this.search;
  }

  /** Somebody has changed, perhaps this person. */
  follow(change: PersonChange) {
    const {conversation} = this;
    const after = afterChange(conversation, change) ?? {...conversation, client_id: null, zuhe_code: undefined};
    const isAnother = after.visitor_id !== conversation.visitor_id;
    this.changes += 1;
    this.conversation = {
      ...after,
      ...(isAnother && {rid: undefined, image: undefined}),
      // A visitor who has become a client stays who they are. As to all others, only the servers know.
      isKnown: conversation.isKnown && change.type === 'upgraded',
    };
    if (conversation.isKnown) {
      this.initData();
    }
  }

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
    const {client_id, visitor_id, isKnown} = this.conversation;
    if (isKnown) {
      return this._getImsId();
    }
    return client_id || visitor_id ? this.queryClientInfo() : this.initDataBySid();
  }

  /** A push message names the person by their id in the chat. */
  private async initDataBySid(): Promise<Answer> {
    const {rid = ''} = this.conversation;
    const answer = rid ? await getVisitorImage(rid) : undefined;
    const {client_id, visitor_id, name, image} = (answer?.isSucc && answer.data[rid]) || {};
    return client_id || visitor_id ? {client_id, visitor_id, name, image} : {problem: ''};
  }

  private async queryClientInfo(): Promise<Answer> {
    const {client_id, rid, ...known} = this.conversation;
    const answer = await queryClient(client_id || known.visitor_id || '', client_id ? 'N' : 'Y');
    const person = answer.isSucc && answer.data;
    if (!person) {
      return problemOf(answer, '获取对方信息出错');
    }
    const {name, label, image, portfolio_code} = person;
    // Whoever opened the chat may have known a client as another visitor: only the client's own record counts.
    const visitor_id = client_id ? person.visitor_id : known.visitor_id;
    const isAsBefore = isSameId(visitor_id, known.visitor_id);
    if (known.visitor_id && !isAsBefore) {
      // Another phone has said so. Here the former visitor still stands under the client's name, and can't be answered.
      const relevanceData = visitor_id ? {id: visitor_id, image} : undefined;
      const link: Link = {client_id, zuhe_code: portfolio_code, relevanceData};
      DeviceEventEmitter.emit(MSG_CHANGE_RELEVANCE_STAUTS, link);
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
