import type {NavigationAction} from '@react-navigation/native';
import {type Navigation, type Route, topScreen} from './navigation';
import {type RaiseAction, workAround} from './stack';

/** What an open screen tells about itself, also while others cover it. */
export type OpenPage = {
  props: {navigation?: Navigation; route?: Route};
  isHalfDone: () => boolean;
  // These are missing where nothing is ever entered that could be lost.
  hasUnsaved?: () => boolean;
  askToLeave?: (leave: () => void) => void;
  /** Runs when the user has answered a question, and neither a request nor another question follows. */
  onAnswered?: () => void;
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
 * Asks the user about unsaved input in the screen with this `key`, which `action` would close. If they leave it, the action starts
 * again. A form and the editors opened from it are one piece of work: it comes to the front, and the form asks for all of it.
 */
export const askInSight = (
  navigation: Navigation,
  key: string,
  {type, payload, source, target, agreed = []}: AskedAction,
) => {
  const {routes} = navigation.getState();
  const {first, end} = workAround(
    routes,
    routes.findIndex((entry) => entry.key === key),
  );
  const work = routes.slice(first, end).map((entry) => entry.key);
  const pagesOfWork = work.flatMap((entry) => [...(pages.get(entry) ?? [])].map((page) => ({entry, page})));
  const form = pagesOfWork.find(({page}) => page.hasUnsaved?.());
  const sight = form?.page.props.navigation;
  if (!form || !sight) {
    return;
  }
  const raise = (keys: string[]) => navigation.dispatch({type: 'RAISE', payload: {keys}} satisfies RaiseAction);
  const ask = () => {
    // With its answer, the form gets its editors back above it.
    const settle = () => {
      form.page.onAnswered = undefined;
      raise(work);
    };
    form.page.onAnswered = settle;
    form.page.askToLeave?.(() => {
      settle();
      // A new action: the old one bears the navigator's own note of whom it has asked, and they may hold something new by now.
      navigation.dispatch({type, payload, source, target, agreed: [...agreed, ...work]} as AskedAction);
    });
  };
  if (sight.isFocused()) {
    ask();
    return;
  }
  // Sheets that were left open there come back with this event. If the question came before them, they would lie above it.
  const stop = sight.addListener('focus', () => {
    stop();
    ask();
  });
  raise([...work.filter((entry) => entry !== form.entry), form.entry]);
};
