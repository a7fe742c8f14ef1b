import type {ClientListItem, ClientListSection} from '../../core/api/clients';

/** The visitor who is a certain client. */
export type LinkedVisitor = {id: string; name?: string; image?: string};

/** What the screen that asked for a visitor learns: nothing in it when the two were parted. */
export const linkOf = (visitor?: LinkedVisitor) =>
  visitor ? {related_visitor_id: visitor.id, visitor_name: visitor.name, visitor_image: visitor.image} : {};

/** Takes the linked visitor out of the rows to choose from, and gives them as the server knows them now. */
export const takeOut = (sections: ClientListSection[], id?: string) => {
  let found: ClientListItem | undefined;
  const others = sections.flatMap((section) => {
    const data = section.data.filter((visitor) => {
      const isFound = visitor.id === String(id);
      found = isFound ? visitor : found;
      return !isFound;
    });
    return data.length > 0 ? [{...section, data}] : [];
  });
  return {found, others};
};
