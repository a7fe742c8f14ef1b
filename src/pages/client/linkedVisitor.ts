import type {ClientListItem, ClientListSection} from '../../core/api/clients';
import {type Id, isSameId} from '../../core/ids';
import {nameOf} from '../../core/people/nameOf';
import type {LinkedVisitor} from '../../core/people/people';

/** What the callback of the screens that link a client gets. It's empty if the link was removed. */
export const linkOf = (visitor?: LinkedVisitor) =>
  visitor ? {related_visitor_id: visitor.id, visitor_name: nameOf(visitor), visitor_image: visitor.image} : {};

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
