import type {NavigationAction} from '@react-navigation/native';
import type {Navigation, Route} from './navigation';
import {type ArrangeAction, taskAround, workAround} from './stack';

/** What an open screen tells about itself, also while others cover it. */
type OpenPage = {
  props: {navigation?: Navigation; route?: Route};
  isHalfDone: () => boolean;
  // These are missing where nothing is ever entered that could be lost.
  /** Whether the screen is in sight. */
  isResume?: boolean;
  hasUnsaved?: () => boolean;
  askToLeave?: (leave: () => void) => void;
  /** Set while the screen asks. It runs when the user stays, or when the screen closes. */
  onAnswered?: () => void;
};

/** The open screens, and the views inside them that are pages as well, by the key of the screen's entry in the stack. */
const pages = new Map<string, Set<OpenPage>>();

/** Adds a page for as long as it is open. Returns the function that takes it out. */
export const addOpenPage = (key: string, page: OpenPage) => {
  const inside = pages.get(key) ?? new Set();
  pages.set(key, inside.add(page));
  return () => {
    page.onAnswered?.();
    inside.delete(page);
    if (inside.size === 0) {
      pages.delete(key);
    }
  };
};

/** Whether the user is in the middle of something on this screen. */
export const isHalfDone = (key: string) => [...(pages.get(key) ?? [])].some((page) => page.isHalfDone());

/** Whether the user has entered something on this screen that would be lost. */
export const hasUnsaved = (key: string) => [...(pages.get(key) ?? [])].some((page) => page.hasUnsaved?.());

/** An action with the screens whose loss the user has agreed to. */
type AskedAction = NavigationAction & {agreed?: string[]};

/**
 * Whether a screen must still ask about unsaved input before `action` closes it. It needn't for the ways back, which ask before
 * they start the action, nor when it replaces itself by another screen. A reset comes from another user's login, and closes the
 * screens of the user before without a question.
 */
export const mustStillAsk = ({type, source, agreed}: AskedAction, key: string) =>
  !['GO_BACK', 'POP', 'RESET'].includes(type) && !(type === 'REPLACE' && source === key) && !agreed?.includes(key);

/** Puts the screens in order again while a question is open, for which one of them was brought to the front. */
let putBack: (() => void) | undefined;

/**
 * Asks the user about unsaved input in the screen with this `key`, which `action` would close. If they leave it, the action starts
 * again. The screen comes to the front for that, and if they stay, so does what was opened from it. A form and the editors opened
 * from it are one piece of work, for which the form asks.
 */
export const askInSight = (
  navigation: Navigation,
  key: string,
  {type, payload, source, target, agreed = []}: AskedAction,
) => {
  putBack?.();
  const {routes} = navigation.getState();
  const order = routes.map((entry) => entry.key);
  const {first, end} = workAround(routes, order.indexOf(key));
  const work = order.slice(first, end);
  const form = work.find(hasUnsaved) ?? key;
  const page = [...(pages.get(form) ?? [])].find((one) => one.hasUnsaved?.());
  const sight = page?.props.navigation;
  if (!page || !sight) {
    return;
  }
  const arrange = (keys: string[]) => navigation.dispatch({type: 'ARRANGE', payload: {keys}} satisfies ArrangeAction);
  const withInFront = (keys: string[]) => [...order.filter((entry) => !keys.includes(entry)), ...keys];
  let stopWatching = () => {};
  /** Ends the question, and brings these screens to the front. What lies above the form by now stays there. */
  const settle = (inFront: string[]) => {
    putBack = undefined;
    page.onAnswered = undefined;
    stopWatching();
    const now = navigation.getState().routes.map((entry) => entry.key);
    const above = now.slice(now.indexOf(form) + 1);
    arrange(withInFront(inFront).filter((entry) => !above.includes(entry)));
  };
  putBack = () => settle([]);
  const ask = () => {
    const at = order.indexOf(form);
    page.onAnswered = () => settle(order.slice(at, taskAround(routes, at).end));
    // Whoever turns to another screen before they answer may go on with what they have agreed to lose. Then that is asked again.
    let stillAgreed = agreed;
    stopWatching = sight.addListener('blur', () => {
      stillAgreed = [];
    });
    page.askToLeave?.(() => {
      // Something may have to be saved first, and the user may have opened another screen meanwhile.
      const isThere = sight.isFocused();
      putBack?.();
      if (isThere) {
        // A new action: the old one bears the navigator's own note of whom it has asked, and they may hold something new by now.
        navigation.dispatch({type, payload, source, target, agreed: [...stillAgreed, ...work]} as AskedAction);
      }
    });
  };
  arrange(withInFront([form]));
  if (page.isResume) {
    ask();
    return;
  }
  // Sheets that were left open there come back with this event. If the question came before them, they would lie above it.
  const stop = sight.addListener('focus', () => {
    stop();
    ask();
  });
};
