import {DeviceEventEmitter} from 'react-native';
import {
  DELETE_CLIENT_SUCCESS,
  MSG_ADD_NEW_CLIENT,
  MSG_CHANGE_RELEVANCE_STAUTS,
  MSG_CHANGE_VISITOR_REMARKNAME,
  MSG_MODIFY_CLIENT,
  MSG_UPDATE_TO_CLIENT,
} from '../EventNames';

type Id = string | number | null | undefined;

/** A visitor, a client, or the client whom a visitor has become: whichever ids are known. */
export type Person = {client_id?: Id; visitor_id?: Id; zuhe_code?: string | null; is_visitor?: string};

/** A visitor has become a client, or an older client has got a portfolio. */
export type Upgrade = {client_id: string; visitor_id: string; zuhe_code: string};

export type PersonChange =
  | ({type: 'upgraded'} & Upgrade)
  | {type: 'deleted'; client_id: Id}
  /** The manager sees them under another name. */
  | {type: 'renamed'; visitor_id?: Id; remark_name: string}
  /** There is a new client. If it is one of the visitors, an upgrade has told who. */
  | {type: 'added'}
  /** Somebody was edited, or linked to a visitor. Only the servers know what follows. */
  | {type: 'edited'};

const isSame = (one: Id, other: Id) => Boolean(one) && String(one) === String(other);

/** A visitor who is a client counts as the client, who may be another visitor by now. */
export const isSamePerson = (one: Person, other: Person) =>
  one.client_id || other.client_id ? isSame(one.client_id, other.client_id) : isSame(one.visitor_id, other.visitor_id);

/** What a change makes of somebody on a screen: the same record where it concerns others, and null for who is gone. */
export const afterChange = <One extends Person>(person: One, change: PersonChange): One | null => {
  switch (change.type) {
    case 'upgraded': {
      const isMeant = isSame(person.visitor_id, change.visitor_id) || isSame(person.client_id, change.client_id);
      const {client_id, zuhe_code} = change;
      return isMeant ? {...person, client_id, zuhe_code, is_visitor: 'N'} : person;
    }
    case 'deleted':
      return isSame(person.client_id, change.client_id) ? null : person;
    default:
      return person;
  }
};

/** Tells of a new client and, if it has been a visitor or an older client, who that was: lists of visitors must know. */
export const tellNewClient = (upgrade?: Pick<Person, 'client_id' | 'visitor_id' | 'zuhe_code'>) => {
  if (upgrade) {
    DeviceEventEmitter.emit(MSG_UPDATE_TO_CLIENT, upgrade);
  }
  DeviceEventEmitter.emit(MSG_ADD_NEW_CLIENT);
};

/** Tells of everything that happens to clients and visitors, whichever screen does it. Gives what ends it. */
export const watchPeople = (onChange: (change: PersonChange) => void) => {
  const edited = () => onChange({type: 'edited'});
  const subscriptions = [
    DeviceEventEmitter.addListener(MSG_UPDATE_TO_CLIENT, (upgrade: Upgrade) =>
      onChange({type: 'upgraded', ...upgrade}),
    ),
    DeviceEventEmitter.addListener(DELETE_CLIENT_SUCCESS, (client_id: Id) => onChange({type: 'deleted', client_id})),
    DeviceEventEmitter.addListener(MSG_CHANGE_VISITOR_REMARKNAME, (_image: string, remark_name = '', visitor_id?: Id) =>
      onChange({type: 'renamed', visitor_id, remark_name}),
    ),
    DeviceEventEmitter.addListener(MSG_ADD_NEW_CLIENT, () => onChange({type: 'added'})),
    DeviceEventEmitter.addListener(MSG_MODIFY_CLIENT, edited),
    DeviceEventEmitter.addListener(MSG_CHANGE_RELEVANCE_STAUTS, edited),
  ];
  return () => {
    for (const subscription of subscriptions) {
      subscription.remove();
    }
  };
};
