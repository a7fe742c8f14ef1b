import type {
  CommonActions,
  NavigationAction,
  ParamListBase,
  Route,
  Router,
  StackActionType,
  StackNavigationState,
} from '@react-navigation/native';
import {text} from '../core/api/shapes';
import {records, tabs} from './routes';

type State = StackNavigationState<ParamListBase>;
type Action = ReturnType<(typeof CommonActions)['navigate' | 'goBack']> | StackActionType;
type Opening = Extract<Action, {type: 'NAVIGATE' | 'PUSH' | 'REPLACE'}>;

/** Whether the action comes from the entry itself or from a tab inside it. */
const isFrom = (route: Route<string>, source: string | undefined): boolean =>
  route.key === source ||
  Boolean((route as {state?: {routes: Route<string>[]}}).state?.routes.some((inner) => isFrom(inner, source)));

/**
 * How screens open and close each other. Each open screen is an entry in the stack; the last entry is the one in sight.
 *
 * - `navigate` returns to a screen of that name if one is open, to the lowest of several, and closes all above it. Its new
 *   parameters are laid over the old ones.
 * - `goBack` and `replace` close the screen that called them, even if another one covers it by now.
 * - `push` does nothing if the caller is covered by a screen of the name that it wants to open: that is a second tap, made before
 *   a slow phone has shown what the first one opened.
 * - A screen that edits a record is open once for each record (`records` in `routes.ts`). Whoever opens the record again gets the
 *   open screen back as it was left. Another record gets its own screen on top.
 * - A screen that a push message opens lies on top and closes nothing. `navigate` from there on returns to no screen below it.
 */
export const stackRouter = <Any extends NavigationAction>(
  original: Router<State, Any>,
): Partial<Router<State, Any>> => ({
  // Called when a tab changes while a screen covers the tabs. By default that would close the screen, without the question about
  // unsaved input that it can ask when an action closes it.
  getStateForRouteFocus: (state) => state,

  getStateForAction(state, anyAction, options) {
    const action = onTop(anyAction as unknown as Action);
    const next = (changed: object) =>
      original.getStateForAction(state, {...action, ...changed} as unknown as Any, options);

    if (action.type === 'NAVIGATE' || action.type === 'PUSH' || action.type === 'REPLACE') {
      const {name, params} = action.payload as {name: string; params?: object};
      const tab = tabIn(name, params);
      const main = (tab || name === 'Main') && returnTo(state, isMain, (old) => tab ?? old);
      if (main) {
        return main;
      }
      const record = recordKey(name, params);
      const at = record ? state.routes.findIndex((route) => recordKey(route.name, route.params) === record) : -1;
      if (at >= 0) {
        const message = state.routes.findIndex((route, place) => place > at && isMessage(route.params));
        return message < 0 ? returnToRecord(state, at, action) : liftRecord(state, at, message, action);
      }
    }
    switch (action.type) {
      case 'NAVIGATE': {
        const {name, params} = action.payload as {name: string; params?: object};
        const from = messageBeneath(state, action.source);
        const isWanted = (route: Route<string>, at: number) => at >= from && route.name === name;
        return returnTo(state, isWanted, (old) => (params ? {...old, ...params} : old)) ?? next({});
      }
      case 'PUSH': {
        const asked = state.routes.findIndex((route) => isFrom(route, action.source));
        const {name, params} = action.payload;
        const isRepeated = asked >= 0 && asked < state.index && isOnTop(state, name) && !isMessage(params);
        return isRepeated ? state : next({});
      }
      case 'REPLACE': {
        const asked = state.routes.find((route) => isFrom(route, action.source));
        // A second tap: the first one has replaced the screen already.
        if (action.source && !asked && isOnTop(state, action.payload.name)) {
          return state;
        }
        const replaced = replacedBy(state, action.source);
        // The tabs are never replaced, and a screen that has closed can't be. Then the new screen opens on top.
        const type = replaced ? action.type : 'PUSH';
        return next({type, source: replaced?.key, target: state.key});
      }
      case 'GO_BACK':
      case 'POP': {
        if (!action.source) {
          return next({});
        }
        const source = state.routes.find((route) => isFrom(route, action.source))?.key;
        // If the screen isn't in the stack any more, it is closing already. Another step back would close the one below it, too.
        return source ? next({source, target: state.key}) : state;
      }
      default:
        return next({});
    }
  },
});

/**
 * The tab that is asked for: by its own name, or as the `screen` of "Main". All other parameters for "Main" are dropped. A push
 * message could send a `state` there, for which the navigator would build all tabs anew.
 */
const tabIn = (name: string, params: object = {}) => {
  const asked: {screen?: unknown; params?: object} = name === 'Main' ? params : {screen: name, params};
  const isTab = Object.keys(tabs).includes(asked.screen as string);
  return isTab ? {screen: asked.screen, params: asked.params} : undefined;
};

const isMessage = (params?: object) => Boolean((params as {fromNotification?: boolean} | undefined)?.fromNotification);

const isMain = ({name}: Route<string>) => name === 'Main';

const isOnTop = (state: State, name: string) => state.routes[state.index]?.name === name;

/** The place of the nearest entry that a push message has opened, at or below the screen that asks; 0 if there is none. */
const messageBeneath = (state: State, source: string | undefined) => {
  const asked = state.routes.findIndex((route) => isFrom(route, source));
  const below = state.routes.slice(0, asked < 0 ? undefined : asked + 1);
  return Math.max(0, ...below.map(({params}, at) => (isMessage(params) ? at : 0)));
};

/**
 * Makes a `push` of a `navigate` that must not return to an open screen: that would lay the new parameters over those of a screen
 * that edits another record, or mix those of a push message with older ones.
 */
const onTop = (action: Action): Action =>
  action.type === 'NAVIGATE' && (records[action.payload.name] || isMessage(action.payload.params))
    ? ({...action, type: 'PUSH'} as Action)
    : action;

/** A text that only entries for the same record share; false for a new record, which has no id yet. */
const recordKey = (name: string, params?: object) => {
  const ids = records[name]?.(params ?? {}) ?? [];
  return ids.length > 0 && ids.every((id) => text(id)) && [name, ...ids].join();
};

/** The entry that a `replace` closes: the screen that called it, or without a `source` the one on top. Never the tabs. */
const replacedBy = (state: State, source: string | undefined) => {
  const asked = source ? state.routes.find((route) => isFrom(route, source)) : state.routes[state.index];
  return asked?.name === 'Main' ? undefined : asked;
};

/**
 * Returns to the open entry for a record, `at` its place in the stack. All screens above it were opened from it, step by step.
 * They close, as for `navigate`.
 */
const returnToRecord = (state: State, at: number, {payload, source}: Opening) => {
  // If the screen that asks is one of them, its callbacks have nobody to tell.
  const isClosing = state.routes.findIndex((route) => isFrom(route, source)) > at;
  const isWanted = (_route: Route<string>, place: number) => place === at;
  return returnTo(state, isWanted, (old) => (isClosing ? old : toldToBoth(old, payload.params)));
};

/**
 * Brings the open entry for a record to the top, from below a screen that a push message has opened. That one and all above it
 * stay open, since the user may be writing there. The screens between the two belong to the entry and stay above it:
 *
 *     before: Main, entry, its screen, message, more
 *     after:  Main, message, more, entry, its screen
 */
const liftRecord = (state: State, at: number, message: number, {type, payload, source}: Opening): State => {
  // The screen that asks with a `replace` closes.
  const replaced = type === 'REPLACE' ? replacedBy(state, source) : undefined;
  const [entry, ...its] = state.routes.slice(at, message) as [State['routes'][number], ...State['routes']];
  const routes = [
    ...state.routes.slice(0, at),
    ...state.routes.slice(message).filter((route) => route !== replaced),
    {...entry, params: toldToBoth(entry.params, payload.params)},
    ...its,
  ];
  return {...state, index: routes.length - 1, routes};
};

/**
 * The parameters of an entry that two screens have opened, both of which are still open. A callback that both have passed calls
 * both, so that each hears the result. All other parameters stay those of the first.
 */
const toldToBoth = (first: object = {}, second: object = {}) => {
  const both: Record<string, unknown> = {...first};
  for (const [name, hear] of Object.entries(second)) {
    const old = both[name];
    if (typeof hear === 'function') {
      both[name] = (...news: unknown[]) => {
        if (typeof old === 'function') {
          old(...news);
        }
        hear(...news);
      };
    }
  }
  return both;
};

/** Closes all screens above the lowest entry that is wanted, and gives that entry its new parameters. Null if there is none. */
const returnTo = (
  state: State,
  isWanted: (route: Route<string>, at: number) => boolean,
  newParams: (old?: object) => object | undefined,
): State | null => {
  const index = state.routes.findIndex(isWanted);
  const route = state.routes[index];
  if (!route) {
    return null;
  }
  return {...state, index, routes: [...state.routes.slice(0, index), {...route, params: newParams(route.params)}]};
};
