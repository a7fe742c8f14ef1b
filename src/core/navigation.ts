import {
  CommonActions,
  findFocusedRoute,
  type NavigationAction,
  NavigationContext,
  type NavigationProp,
  type ParamListBase,
  type RouteProp,
  StackActions,
} from '@react-navigation/native';
import {useContext} from 'react';
import {JUMP_TO_OTHER_TAB} from './EventNames';
import {raiseEvent} from './events';
import {type Entry, taskAround} from './stack';

/** What the navigator hands to each screen. */
export type Navigation = Omit<NavigationProp<ParamListBase>, 'navigate'> & {navigate: Navigate};
export type Route<Params = object> = Omit<RouteProp<ParamListBase>, 'params'> & {params?: Params};

/**
 * What each screen can be opened with, by its name. `app/routes.ts` fills it, so that features need no import from each other.
 */
// biome-ignore lint/suspicious/noEmptyInterface: see above.
export interface Screens {}

export type ScreenName = keyof Screens;

/**
 * Opens a screen by its name.
 *
 * A function that opens one certain screen, such as `jumpFundDetail`, leaves it to its caller whether to navigate, push or
 * replace: its first argument is one of the three. A screen passes its own method. A view inside a screen uses its `navigation`:
 *
 *     jumpFundDetail(this.push, fundType, code, name);
 *     jumpFundDetail(openers(navigation).push, fundType, code, name);
 */
export type Navigate = <Name extends ScreenName, Given>(pageName: Name, params?: Only<Screens[Name], Given>) => void;

/**
 * Allows only parameters that the screen declares. Without this, the compiler finds a misspelt parameter only in an object that
 * is written out in the call, not in a variable or a spread.
 */
export type Only<Declared, Given> = Declared & {
  [Key in keyof Given]?: Key extends keyof Declared ? unknown : NoSuchParameter;
};

/** Its name stands in the compiler's error. Nothing is one. */
interface NoSuchParameter {
  [nothing]: never;
}
declare const nothing: unique symbol;

/** The ways to open a screen from the one that has this `navigation`. */
export const openers = (navigation?: Navigation) => {
  /** Opens the screen, or returns to it if it is open already, with the new parameters laid over the old ones. */
  const navigate: Navigate = (pageName, params) => navigation?.navigate(pageName, params);
  /** Opens the screen on top, even if one of that name is open: for a screen about one person, record or paper. */
  const push: Navigate = (pageName, params) => navigation?.dispatch(StackActions.push(pageName, params));
  /** Opens the screen in place of the one that calls this. */
  const replace: Navigate = (pageName, params) => navigation?.dispatch(StackActions.replace(pageName, params));
  return {navigate, push, replace};
};

/** Shows a tab, and closes all screens above the tabs. */
export const showTab = (name: ScreenName) => raiseEvent(JUMP_TO_OTHER_TAB, name);

/** The `navigation` of the screen around a view, for views that don't get it as a prop, such as rows. */
export const useScreen = () => useContext(NavigationContext) as Navigation | undefined;

export const useOpeners = () => openers(useScreen());

/** The screen that the user sees now. Any screen's `navigation` will do, also a covered one's or a tab's. */
export const topScreen = (navigation?: Navigation): {key?: string; name: string} | undefined => {
  const parent = navigation?.getParent();
  return parent ? topScreen(parent) : navigation && findFocusedRoute(navigation.getState());
};

/**
 * Opens screens in the name of the one in front. For what the app's frame opens as a part of what the user is doing there, such as
 * the login after a session has ended. What the frame opens with its own `navigation` counts as a push message.
 */
export const navigationInFront = (navigation?: Navigation): Navigation | undefined => {
  const source = topScreen(navigation)?.key;
  const dispatch: Navigation['dispatch'] = (action) => navigation?.dispatch({source, ...(action as NavigationAction)});
  return navigation && {...navigation, dispatch, navigate: (...page) => dispatch(CommonActions.navigate(...page))};
};

/** The stack of all open screens. */
const openScreens = (navigation: Navigation): Entry[] => {
  const parent = navigation.getParent();
  return parent ? openScreens(parent) : navigation.getState().routes;
};

/**
 * The name of the screen that an entry shows: of the tabs, the chosen one. The stack doesn't know the tabs' own state until another tab
 * is chosen. Before that there is only the name that they were opened with, if any.
 */
export const shownIn = (entry: Entry) => {
  const {name, params} = findFocusedRoute({routes: [entry]}) as Entry;
  return name === 'Main' ? ((params as Screens['Main'] | undefined)?.screen ?? 'FirstPage') : name;
};

/**
 * Returns a function that tells later whether the user is still on the screen that they see now, or comes back to it by closing
 * the push messages that cover it. For answers that open a screen: it must not appear when the user has left meanwhile.
 *
 *     const isStillHere = rememberPlace(this.props.navigation);
 *     askServer((isSucc) => isSucc && isStillHere() && this.push('ResultPage'));
 *
 * What a covered screen opens lies beneath the messages, so it disturbs nobody, and the user finds it on the way back. A page has
 * this function as `isStillHere`.
 */
export const rememberPlace = (navigation?: Navigation) => {
  if (!navigation) {
    return () => true;
  }
  /** What the user sees once the messages above are closed, from the bottom. */
  const places = () => {
    const entries = openScreens(navigation);
    const isLast = (_entry: Entry, at: number) => taskAround(entries, at).end === at + 1;
    return entries.filter(isLast).map((entry) => `${entry.key} ${shownIn(entry)}`);
  };
  const before = places().at(-1) ?? '';
  return () => places().includes(before);
};
