import type {NavigationAction} from '@react-navigation/native';
import {type Navigation, type Route, topScreen} from './navigation';
import {type RaiseAction, workAround} from './stack';

/** What an open screen tells about itself, also while others cover it. */
export type OpenPage = {
  props: {navigation?: Navigation; route?: Route};
  isHalfDone: () => boolean;
  /** Missing where nothing is ever entered that could be lost. */
  askToLeave?: (leave: () => void) => void;
};

/** The open screens, and the views inside them that are pages as well, by the key of the screen's entry in the stack. */
const pages = new Map<string, Set<OpenPage>>();

/** Adds a page for as long as it is open. Returns the function that takes it out. */
export const addOpenPage = (key: string, page: OpenPage) => {
  const inside = pages.get(key) ?? new Set();
  pages.set(key, inside.add(page));
  return () => {
    inside.delete(page);
    if (inside.size === 0) {
      pages.delete(key);
    }
  };
};

/** Whether the user is in the middle of something on this screen. */
export const isHalfDone = (key: string) => [...(pages.get(key) ?? [])].some((page) => page.isHalfDone());

/**
 * The `navigation` of the screen in front. For what the app's frame opens as a part of what the user is doing there, such as the
 * login after a session has ended. What the frame opens with its own `navigation` counts as a push message.
 */
export const navigationInFront = (navigation?: Navigation) => {
  const [page] = pages.get(topScreen(navigation)?.key ?? '') ?? [];
  return page?.props.navigation ?? navigation;
};

/** An action with the screens whose loss the user has agreed to. */
type AskedAction = NavigationAction & {agreed?: string[]};

/**
 * Whether a screen must still ask about unsaved input before `action` closes it. It needn't for the ways back, which ask before
 * they start the action, nor when it replaces itself by another screen. A reset comes from another user's login, and closes the
 * screens of the user before without a question.
 */
export const mustStillAsk = ({type, source, agreed}: AskedAction, key: string) =>
  !['GO_BACK', 'POP', 'RESET'].includes(type) && !(type === 'REPLACE' && source === key) && !agreed?.includes(key);

/**
 * Asks the user about unsaved input in `page`, which `action` would close, and starts the action again if they leave it. A form
 * and the editors opened from it are one piece of work: they come to the front together, and the one on top asks for all.
 */
export const askInSight = (page: OpenPage, key: string, action: AskedAction) => {
  const navigation = page.props.navigation as Navigation;
  const {routes} = navigation.getState();
  const {first, end} = workAround(
    routes,
    routes.findIndex((entry) => entry.key === key),
  );
  const keys = routes.slice(first, end).map((entry) => entry.key);
  const inFront = keys.at(-1) === key ? page : ([...(pages.get(keys.at(-1) ?? '') ?? [])].find(isScreen) ?? page);
  const ask = () =>
    inFront.askToLeave?.(() =>
      navigation.dispatch({...action, agreed: [...(action.agreed ?? []), ...keys]} as AskedAction),
    );
  const sight = inFront.props.navigation as Navigation;
  if (sight.isFocused()) {
    ask();
    return;
  }
  // Sheets that were left open there come back with this event. If the question came before them, they would lie above it.
  const stop = sight.addListener('focus', () => {
    stop();
    ask();
  });
  navigation.dispatch({type: 'RAISE', payload: {keys}} satisfies RaiseAction);
};

/** Only screens have a `route` prop. */
const isScreen = ({props}: OpenPage) => props.route !== undefined;
