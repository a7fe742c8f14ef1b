import type {IsVisitor} from '../api/clients';
import type {MaybeId} from '../ids';
import {type Navigate, type Navigation, openers} from '../navigation';

/** The parameters of `ClientMainPage`. */
export type ClientMainPageParams = {
  client_id: MaybeId;
  client_name: string | undefined;
  is_visitor: IsVisitor;
  visitor_id: MaybeId;
  is_sent: string | undefined;
  zuhe_code: string | null | undefined;
  /** "0" when there is no picture. Missing when whoever has opened the page knew only an id. The page then asks the servers. */
  image: string;
  /** The tab to start on: 0 what the client holds, 1 what they read. */
  index: number;
  /** The page was closed. */
  callback?: () => void;
};

/**
 * Opens the page about one person. Pass `push` or `replace`: `navigate` would turn an open page about somebody else into it. It takes
 * what is missing here, such as a portfolio, for something that the person doesn't have. So whoever knows only the id uses
 * `push('ClientMainPage', {client_id})`: then the page asks the servers.
 */
export const openClientMainPage = (
  navigate: Navigate,
  client_id: MaybeId,
  client_name: string | undefined,
  is_visitor: IsVisitor,
  visitor_id: MaybeId,
  is_sent: string | undefined,
  zuhe_code: string | null | undefined,
  image: string | null | undefined,
  index = 0,
  callback?: () => void,
) => {
  const params: ClientMainPageParams = {
    client_id,
    client_name,
    is_visitor,
    visitor_id,
    is_sent,
    zuhe_code,
    image: image || '0',
    index,
    callback,
  };
  navigate('ClientMainPage', params);
};

/**
 * Opens a chat. `name` and `image` are what the calling screen shows of the person. The chat shows them until the servers answer.
 */
export const jumpChatPage = (
  navigation: Navigation | undefined,
  client_id: MaybeId,
  visitor_id?: MaybeId,
  {name, image}: {name?: string; image?: string} = {},
) => openers(navigation).push('ChatPage', {conversation: {client_id, visitor_id, name, image}});
