import type {CommonListView} from '../../tessara/CommonListView';
import type {IsVisitor} from '../api/clients';
import {marketingClueStat} from '../api/visitorProfile';
import {isSameId, type MaybeId} from '../ids';
import type {Navigate} from '../navigation';
import {openClientMainPage} from './clientPages';
import {type Person, type PersonChange, watchPeople} from './people';

/** Somebody in a list of what visitors did. The lists differ in what they call the visitor's fields. */
export type VisitorLike = {
  id?: MaybeId;
  visitor_id?: MaybeId;
  /** Whether the visitor is a client by now. */
  client?: boolean;
  is_visitor?: IsVisitor;
  client_id?: MaybeId;
  portfolio_code?: string | null;
  is_sent?: string;
  /** The manager's own name for them. */
  remark_name?: string | null;
  client_name?: string | null;
  name?: string | null;
  visitor_name?: string | null;
  icon?: string | null;
  visitor_image?: string | null;
};

const idOf = ({visitor_id, id}: VisitorLike) => visitor_id ?? id;

/** What the manager calls them: as a client, by a name of their own choice, or as the chat app does. */
export const shortNameOf = ({client_name, remark_name, name, visitor_name}: VisitorLike) =>
  client_name || remark_name || name || visitor_name || undefined;

/**
 * Everything about the visitor, beginning with what they read. If nobody has told yet whether they are a client by now, their page
 * asks the servers.
 */
export const openVisitor = (open: Navigate, visitor: VisitorLike) => {
  const {is_visitor, client = is_visitor === 'N', client_id, portfolio_code, is_sent, icon, visitor_image} = visitor;
  if (visitor.client === undefined && !is_visitor) {
    open('ClientMainPage', {visitor_id: idOf(visitor), index: 1});
    return;
  }
  openClientMainPage(
    open,
    client_id,
    shortNameOf(visitor),
    client ? 'N' : 'Y',
    idOf(visitor),
    is_sent,
    portfolio_code,
    icon || visitor_image,
    1,
  );
};

/** A visitor in a list as they are after a change: the same object if the change is about somebody else. */
export const visitorAfter = <One extends VisitorLike>(visitor: One, change: PersonChange): One => {
  const {client_id} = visitor;
  const isOne = (id: MaybeId) => isSameId(idOf(visitor), id);
  const asClient = ({client_id: id, zuhe_code}: Pick<Person, 'client_id' | 'zuhe_code'>) => ({
    ...visitor,
    client: true,
    client_id: id,
    portfolio_code: zuhe_code ?? undefined,
  });
  const asStranger = () => ({
    ...visitor,
    client: false,
    client_id: undefined,
    client_name: undefined,
    portfolio_code: undefined,
  });
  switch (change.type) {
    case 'upgraded':
      return isOne(change.visitor_id) || isSameId(client_id, change.client_id) ? asClient(change) : visitor;
    case 'deleted':
      return isSameId(client_id, change.client_id) ? asStranger() : visitor;
    case 'renamed':
      return isOne(change.visitor_id) ? {...visitor, remark_name: change.remark_name} : visitor;
    case 'edited': {
      const {link} = change;
      if (link && isOne(link.relevanceData?.id)) {
        return asClient(link);
      }
      return isSameId(client_id, link?.client_id) ? asStranger() : visitor;
    }
    default:
      return visitor;
  }
};

/**
 * Keeps the visitors of a list up to date, whichever screen changes them. Returns a function that ends this. If the elements of
 * the list aren't visitors themselves, `after` must apply a change to an element. After an edit the list loads its pages again;
 * its `request` then gets false as the flag, which tells that the user hasn't pulled the list.
 */
export const watchVisitors = <Element = VisitorLike>(
  listOf: () => CommonListView<any> | null,
  after: (element: Element, change: PersonChange) => Element = visitorAfter as never,
) =>
  watchPeople((change) => {
    const list = listOf();
    if (change.type === 'edited') {
      if (!list?.isIDLE()) {
        list?.refreshLoaded(false);
      }
    } else if (list?.hasData()) {
      list.updateData(list.getData().map((element: Element) => after(element, change)));
    }
  });

/**
 * Keeps the visitor up to date whom a screen is about. After an edit it asks the servers for the name that the manager has given
 * them, as the event doesn't tell.
 */
export const watchVisitor = <One extends VisitorLike>(visitorOf: () => One | undefined, take: (visitor: One) => void) =>
  watchPeople((change) => {
    const visitor = visitorOf();
    const id = visitor && idOf(visitor);
    if (!id) {
      return;
    }
    const changed = visitorAfter(visitor, change);
    // Several events may come before the screen has taken the first.
    if (changed !== visitor) {
      take(changed);
    }
    if (change.type === 'edited') {
      marketingClueStat(id, '', '', (isSucc, stat) => {
        const now = visitorOf();
        if (isSucc && now && isSameId(idOf(now), id)) {
          take({...now, remark_name: stat.remark_name});
        }
      });
    }
  });
