import type {NavigationAction} from '@react-navigation/native';
import type {Navigation, Route} from './navigation';
import {type ArrangeAction, formAround, taskAround} from './stack';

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

const pagesIn = (key: string) => [...(pages.get(key) ?? [])];

/** Whether the user is in the middle of something on this screen. */
export const isHalfDone = (key: string) => pagesIn(key).some((page) => page.isHalfDone());

/** Whether the user has entered something on this screen that would be lost. */
export const hasUnsaved = (key: string) => pagesIn(key).some((page) => page.hasUnsaved?.());

/** Whether the user has entered something on a screen that was opened from this one, and lies above it. */
export const hasUnsavedAbove = (navigation: Navigation | undefined, key: string | undefined) => {
  const {routes} = navigation?.getState() ?? {routes: []};
  const at = routes.findIndex((entry) => entry.key === key);
  return at >= 0 && routes.slice(at + 1, taskAround(routes, at).end).some((entry) => hasUnsaved(entry.key));
};

/** An action with the screens whose loss the user has agreed to. */
type AskedAction = NavigationAction & {agreed?: string[]};

/**
 * Whether a screen must still ask about unsaved input before `action` closes it. It needn't for the ways back, which ask before
 * they start the action, nor when it replaces itself by another screen.
 */
export const mustStillAsk = ({type, source, agreed}: AskedAction, key: string) =>
  !['GO_BACK', 'POP'].includes(type) && !(type === 'REPLACE' && source === key) && !agreed?.includes(key);

const keysOf = (navigation: Navigation) => navigation.getState().routes.map((entry) => entry.key);

/**
 * Brings an open screen to the front for a while. Returns the function that puts all screens back in their places, except those
 * `inFront`, which come to the front. What lies above the screen by then stays there.
 */
const bringToFront = (navigation: Navigation, key: string) => {
  const before = keysOf(navigation);
  const arrange = (inFront: string[], untouched: string[] = []) => {
    const order = [...before.filter((one) => !inFront.includes(one)), ...inFront];
    const keys = order.filter((one) => !untouched.includes(one));
    navigation.dispatch({type: 'ARRANGE', payload: {keys}} satisfies ArrangeAction);
  };
  arrange([key]);
  return (inFront: string[]) => {
    const now = keysOf(navigation);
    arrange(inFront, now.slice(now.indexOf(key) + 1));
  };
};

/** Ends the open question, and puts the screens back in their places. */
let withdraw: (() => void) | undefined;

/**
 * Asks the user about unsaved input in the screen with this `key`, which `action` would close. A form and the editors opened from it
 * are one piece of work, for which the form asks. It comes to the front for that.
 *
 * If the user leaves it, the screens return to their places and the action starts again. It may lead to the next question. If they
 * stay, the form comes to the front with all that was opened from it, even if only an editor had something to lose.
 */
export const askInSight = (
  navigation: Navigation,
  key: string,
  {type, payload, source, target, agreed = []}: AskedAction,
) => {
  withdraw?.();
  const {routes} = navigation.getState();
  const keys = keysOf(navigation);
  const {first, end} = formAround(routes, keys.indexOf(key));
  const work = keys.slice(first, end);
  const form = work.find(hasUnsaved) ?? key;
  const page = pagesIn(form).find((one) => one.hasUnsaved?.());
  const screen = page?.props.navigation;
  if (!page || !screen) {
    return;
  }
  const workAndAbove = keys.slice(first, taskAround(routes, first).end);

  const putBack = bringToFront(navigation, form);
  let stopListening = () => {};
  const endQuestion = (inFront: string[]) => {
    withdraw = undefined;
    page.onAnswered = undefined;
    stopListening();
    putBack(inFront);
  };
  withdraw = () => endQuestion([]);

  const ask = () => {
    stopListening();
    // Whoever turns to another screen before they answer may go on with what they have agreed to lose. Then that is asked again.
    let stillAgreed = agreed;
    stopListening = screen.addListener('blur', () => {
      stillAgreed = [];
    });
    page.onAnswered = () => endQuestion(workAndAbove);
    page.askToLeave?.(() => {
      // Something may have to be saved first, and the user may have opened another screen meanwhile.
      const isThere = screen.isFocused();
      withdraw?.();
      if (isThere) {
        // A new action: the old one bears the navigator's own note of whom it has asked, and they may hold something new by now.
        navigation.dispatch({type, payload, source, target, agreed: [...stillAgreed, ...work]} as AskedAction);
      }
    });
  };
  if (page.isResume) {
    ask();
  } else {
    // Sheets that were left open there come back with this event. If the question came before them, they would lie above it.
    stopListening = screen.addListener('focus', ask);
  }
};
