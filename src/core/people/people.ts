import {
  DELETE_CLIENT_SUCCESS,
  MSG_ADD_NEW_CLIENT,
  MSG_CHANGE_RELEVANCE_STAUTS,
  MSG_CHANGE_VISITOR_REMARKNAME,
  MSG_MODIFY_CLIENT,
  MSG_UPDATE_TO_CLIENT,
} from '../EventNames';
import {hearEvent, raiseEvent} from '../events';
import {type Id, isSameId, type MaybeId} from '../ids';

/** A visitor, a client, or the client whom a visitor has become: whichever ids are known. */
export type Person = {
  client_id?: MaybeId;
  visitor_id?: MaybeId;
  zuhe_code?: string | null;
  is_visitor?: string;
  remark_name?: string | null;
};

/** A visitor has become a client, or an older client has got a portfolio. */
export type Upgrade = Pick<Person, 'client_id' | 'visitor_id' | 'zuhe_code'>;

/** The visitor who is a certain client. */
export type LinkedVisitor = {id: Id; name?: string; remark_name?: string; image?: string};

/** The manager has linked a client to a visitor, or, without `relevanceData`, has removed that link. */
export type Link = {client_id: MaybeId; zuhe_code?: string | null; relevanceData?: LinkedVisitor};

export type PersonChange =
  | ({type: 'upgraded'} & Upgrade)
  | {type: 'deleted'; client_id: MaybeId}
  /** The manager has given a visitor another name. For a client's name, "edited" comes. */
  | {type: 'renamed'; visitor_id?: MaybeId; remark_name: string}
  /** There is a new client. If it was a visitor before, an "upgraded" has come first and tells which one. */
  | {type: 'added'}
  /** Somebody was edited, or linked to a visitor. Only the servers know all that follows. */
  | {type: 'edited'; link?: Link};

/** If one of the two is a client, only the client ids count: the manager may have linked the client to another visitor since. */
export const isSamePerson = (one: Person, other: Person) =>
  one.client_id || other.client_id
    ? isSameId(one.client_id, other.client_id)
    : isSameId(one.visitor_id, other.visitor_id);

/** A person as they are after a change: the same object if the change is about somebody else, null if the person was deleted. */
export const afterChange = <One extends Person>(person: One, change: PersonChange): One | null => {
  switch (change.type) {
    case 'upgraded': {
      const isMeant = isSameId(person.visitor_id, change.visitor_id) || isSameId(person.client_id, change.client_id);
      const {client_id, zuhe_code} = change;
      return isMeant ? {...person, client_id, zuhe_code, is_visitor: 'N'} : person;
    }
    case 'deleted':
      return isSameId(person.client_id, change.client_id) ? null : person;
    case 'renamed':
      return isSameId(person.visitor_id, change.visitor_id) ? {...person, remark_name: change.remark_name} : person;
    case 'edited':
      return isSameId(person.client_id, change.link?.client_id)
        ? {...person, visitor_id: change.link?.relevanceData?.id}
        : person;
    default:
      return person;
  }
};

/**
 * Tells all screens of a new client. `upgrade` tells which visitor or older client it was before: lists of visitors show that.
 */
export const tellNewClient = (upgrade?: Upgrade) => {
  if (upgrade) {
    raiseEvent(MSG_UPDATE_TO_CLIENT, upgrade);
  }
  raiseEvent(MSG_ADD_NEW_CLIENT);
};

/** Calls `onChange` for each change to a client or visitor, whichever screen makes it. Returns a function that ends this. */
export const watchPeople = (onChange: (change: PersonChange) => void) => {
  const subscriptions = [
    hearEvent(MSG_UPDATE_TO_CLIENT, (upgrade) => onChange({type: 'upgraded', ...upgrade})),
    hearEvent(DELETE_CLIENT_SUCCESS, (client_id) => onChange({type: 'deleted', client_id})),
    hearEvent(MSG_CHANGE_VISITOR_REMARKNAME, (remark_name, visitor_id) =>
      onChange({type: 'renamed', visitor_id, remark_name}),
    ),
    hearEvent(MSG_ADD_NEW_CLIENT, () => onChange({type: 'added'})),
    hearEvent(MSG_MODIFY_CLIENT, () => onChange({type: 'edited'})),
    hearEvent(MSG_CHANGE_RELEVANCE_STAUTS, (link) => onChange({type: 'edited', link})),
  ];
  return () => {
    for (const subscription of subscriptions) {
      subscription.remove();
    }
  };
};
