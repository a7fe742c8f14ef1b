import type {CommonListView} from '../tessara/CommonListView';
import {openClientMainPage} from './clientPages';
import type {Navigate} from './navigation';
import {afterChange, type PersonChange, watchPeople} from './people';

/** Somebody in a list of what visitors did. The lists differ in what they call the visitor's fields. */
export type VisitorLike = {
  id?: string | null;
  visitor_id?: string | null;
  /** Whether the visitor is a client by now. */
  client?: boolean;
  client_id?: string | null;
  portfolio_code?: string | null;
  is_sent?: string;
  /** The manager's own name for them. */
  remark_name?: string | null;
  name?: string | null;
  visitor_name?: string | null;
  icon?: string | null;
  visitor_image?: string | null;
};

const idOf = ({visitor_id, id}: VisitorLike) => visitor_id ?? id;

/** Everything about the visitor, beginning with what they read. */
export const openVisitor = (open: Navigate, visitor: VisitorLike) => {
  const {client, client_id, portfolio_code, is_sent, remark_name, name, visitor_name, icon, visitor_image} = visitor;
  openClientMainPage(
    open,
    client_id,
    remark_name || name || visitor_name || undefined,
    client ? 'N' : 'Y',
    idOf(visitor),
    is_sent,
    portfolio_code,
    icon || visitor_image,
    1,
  );
};

/** What a change makes of a visitor in a list: the same record where it concerns others. */
export const visitorAfter = <One extends VisitorLike>(visitor: One, change: PersonChange): One => {
  const visitor_id = idOf(visitor);
  const {client_id, portfolio_code: zuhe_code} = visitor;
  const person = {visitor_id, client_id, zuhe_code};
  const next = afterChange(person, change);
  if (next === null) {
    return {...visitor, client: false, client_id: undefined, portfolio_code: undefined};
  }
  if (next !== person) {
    return {...visitor, client: true, client_id: String(next.client_id), portfolio_code: next.zuhe_code ?? undefined};
  }
  const isRenamed = change.type === 'renamed' && Boolean(visitor_id) && change.visitor_id === visitor_id;
  return isRenamed ? {...visitor, remark_name: change.remark_name} : visitor;
};

/** Keeps the visitors of a list right, whichever screen changes them. Gives what ends it. */
export const watchVisitors = (listOf: () => CommonListView | null) =>
  watchPeople((change) => {
    const list = listOf();
    if (change.type === 'edited') {
      if (!list?.isIDLE()) {
        list?.refresh();
      }
    } else if (list?.hasData()) {
      list.updateData(list.getData().map((visitor: VisitorLike) => visitorAfter(visitor, change)));
    }
  });
