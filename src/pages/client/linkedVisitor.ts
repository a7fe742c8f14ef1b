import {type AssetClient, type ClientListItem, type ClientListSection, relevanceVisitor} from '../../core/api/clients';
import {askBlocking} from '../../core/asking/askBlocking';
import type {BasePage} from '../../core/BasePage';
import {MSG_CHANGE_RELEVANCE_STAUTS} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {type Id, isSameId, type MaybeId} from '../../core/ids';
import {nameOf} from '../../core/people/nameOf';
import type {LinkedVisitor} from '../../core/people/people';
import {Toast} from '../../tessara/Toast';

/** What the callback of the screens that link a client gets. It's empty if the link was removed. */
const linkOf = (visitor?: LinkedVisitor): Partial<AssetClient> =>
  visitor ? {related_visitor_id: visitor.id, visitor_name: nameOf(visitor), visitor_image: visitor.image} : {};

/**
 * Links a client to a visitor, or without one removes the client's link. `done` gets the new link. A client who is still being
 * created has no id, and nothing is saved yet.
 */
export const linkVisitor = (
  page: BasePage,
  {id, portfolio_code}: {id?: MaybeId; portfolio_code?: string | null},
  visitor: LinkedVisitor | undefined,
  done: (link: Partial<AssetClient>) => void,
) => {
  if (!id) {
    done(linkOf(visitor));
    return;
  }
  askBlocking(
    page,
    () => relevanceVisitor(id, visitor?.id),
    () => {
      Toast.show(visitor ? '关联成功，快去创建更多客户吧' : '操作成功，快去创建更多客户吧');
      raiseEvent(MSG_CHANGE_RELEVANCE_STAUTS, {client_id: id, zuhe_code: portfolio_code, relevanceData: visitor});
      done(linkOf(visitor));
    },
    () => Toast.show(visitor ? '关联失败，请稍后再试' : '取消关联失败，请稍后再试'),
  );
};

/** Takes the linked visitor out of the rows to choose from. `found` is this visitor as the server knows them now. */
export const takeOut = (sections: ClientListSection[], id?: Id) => {
  let found: ClientListItem | undefined;
  const others = sections.flatMap((section) => {
    const data = section.data.filter((visitor) => {
      const isFound = isSameId(visitor.id, id);
      found = isFound ? visitor : found;
      return !isFound;
    });
    return data.length > 0 ? [{...section, data}] : [];
  });
  return {found, others};
};
