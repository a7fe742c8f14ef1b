import {
  findFocusedRoute,
  type NavigationAction,
  NavigationContext,
  type NavigationProp,
  type ParamListBase,
  type RouteProp,
  StackActions,
} from '@react-navigation/native';
import {useContext} from 'react';
import {DeviceEventEmitter} from 'react-native';
import {JUMP_TO_OTHER_TAB} from './EventNames';

/** What the navigator hands to each screen. */
export type Navigation = Omit<NavigationProp<ParamListBase>, 'navigate'> & {navigate: Navigate};
export type Route<Params = object> = Omit<RouteProp<ParamListBase>, 'params'> & {params?: Params};

/** What each screen can be opened with, by its name. `app/routes.ts` fills it, so that features need no import from each other. */
// biome-ignore lint/suspicious/noEmptyInterface: see above.
export interface Screens {}

export type ScreenName = keyof Screens;

/**
 * Opens a screen by its name.
 *
 * A function that opens one certain screen takes the way to open it first. A screen passes its own, a view inside it that
 * of the `navigation` which it was given:
 *
 *     jumpFundDetail(this.push, fundType, code, name);
 *     jumpFundDetail(openers(navigation).push, fundType, code, name);
 */
export type Navigate = <Name extends ScreenName, Given>(pageName: Name, params?: Only<Screens[Name], Given>) => void;

/**
 * What a screen declares, and nothing else: the compiler by itself finds a misspelt parameter only where it is written out, not in
 * what is spread or comes by a name. It calls one "not assignable to type 'undefined'".
 */
export type Only<Declared, Given> = Declared & {
  [Key in keyof Given]?: Key extends keyof Declared ? unknown : never;
};

/** The ways to open a screen from the one that has this `navigation`. */
export const openers = (navigation?: Navigation) => {
  /** Returns to the screen where it is open already, with the new parameters laid over the old. */
  const navigate: Navigate = (pageName, params) => navigation?.navigate(pageName, params);
  /** On top, also of another one of that name: for a screen about one person, record or paper. */
  const push: Navigate = (pageName, params) => navigation?.dispatch(StackActions.push(pageName, params));
  /** In place of the screen that opens it. */
  const replace: Navigate = (pageName, params) => navigation?.dispatch(StackActions.replace(pageName, params));
  return {navigate, push, replace};
};

/** Shows a tab. What lies above the tabs goes away. */
export const showTab = (name: ScreenName) => DeviceEventEmitter.emit(JUMP_TO_OTHER_TAB, name);

/**
 * Whether a screen that `action` would close has to be asked for what was entered there. The ways back have asked already, and so
 * has a screen that makes room for the next one. After another user's login nobody is asked.
 */
export const isUnasked = ({type, source}: NavigationAction, route?: Route) =>
  !['GO_BACK', 'POP', 'RESET'].includes(type) && !(type === 'REPLACE' && source === route?.key);

/** Closes what covers a screen that has to be asked. All of it was asked before, and is about to close with the screen. */
export const closeAbove = (navigation: Navigation, route?: Route) => {
  const {key, index, routes} = navigation.getState();
  const count = index - routes.findIndex((entry) => entry.key === route?.key);
  if (count > 0) {
    navigation.dispatch({...StackActions.pop(count), target: key, source: undefined});
  }
};

/** The `navigation` of the screen around a view that isn't given it, such as a row. */
export const useScreen = () => useContext(NavigationContext) as Navigation | undefined;

export const useOpeners = () => openers(useScreen());

/** The screen that the user looks at, whoever asks. */
export const topScreen = (navigation?: Navigation): {key?: string; name: string} | undefined => {
  const parent = navigation?.getParent();
  return parent ? topScreen(parent) : navigation && findFocusedRoute(navigation.getState());
};

/**
 * Gives what tells later whether the user still looks at the same screen. An answer that would open a screen must not cover
 * what they have turned to meanwhile:
 *
 *     const isStillHere = rememberPlace(this.props.navigation);
 *     askServer((isSucc) => isSucc && isStillHere() && this.push('ResultPage'));
 */
export const rememberPlace = (navigation?: Navigation) => {
  const before = topScreen(navigation)?.key;
  return () => topScreen(navigation)?.key === before;
};
