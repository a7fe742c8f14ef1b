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

/** Whether the action comes from the entry itself or from a tab inside it. */
const isFrom = (route: Route<string>, source: string | undefined): boolean =>
  route.key === source ||
  Boolean((route as {state?: {routes: Route<string>[]}}).state?.routes.some((inner) => isFrom(inner, source)));

/**
 * How screens open and close each other. Opening a name that is open already returns to its lowest entry, with the new
 * parameters laid over the old. Going back and replacing mean the screen that asked, even when another covers it by now.
 * Nor does the covered one open that other a second time: a finger may be faster than a slow phone shows what it has opened.
 * A record that is being edited comes back as it was left, whichever way it is opened again; another one lies above it.
 *
 * A message closes nothing: what it opens lies on top, and whoever walks on from there returns to no entry beneath it.
 */
export const stackRouter = <Any extends NavigationAction>(
  original: Router<State, Any>,
): Partial<Router<State, Any>> => ({
  // A tab may change beneath a screen, which stays: only an action closes screens, since they can refuse that.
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
        return bringBack(state, at, params, action.source, action.type === 'REPLACE');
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
        if (action.source && !asked && isOnTop(state, action.payload.name)) {
          return state;
        }
        const replaced = replacedBy(state, action.source);
        // What would take the place of the tabs, or of a screen that is gone, goes on top.
        const type = replaced ? action.type : 'PUSH';
        return next({type, source: replaced?.key, target: state.key});
      }
      case 'GO_BACK':
      case 'POP': {
        if (!action.source) {
          return next({});
        }
        const source = state.routes.find((route) => isFrom(route, action.source))?.key;
        // Without it the screen is on its way out already, and the one below it must not follow.
        return source ? next({source, target: state.key}) : state;
      }
      default:
        return next({});
    }
  },
});

/**
 * The tab that is asked for, by its own name or through the main screen's. Whatever else a message wants to tell the main
 * screen would build all its tabs anew.
 */
const tabIn = (name: string, params: object = {}) => {
  const asked: {screen?: unknown; params?: object} = name === 'Main' ? params : {screen: name, params};
  const isTab = Object.keys(tabs).includes(asked.screen as string);
  return isTab ? {screen: asked.screen, params: asked.params} : undefined;
};

const isMessage = (params?: object) => Boolean((params as {fromNotification?: boolean} | undefined)?.fromNotification);

const isMain = ({name}: Route<string>) => name === 'Main';

const isOnTop = (state: State, name: string) => state.routes[state.index]?.name === name;

/** The entry with which the latest message has begun, seen from the screen that asks; the bottom without any. */
const messageBeneath = (state: State, source: string | undefined) => {
  const asked = state.routes.findIndex((route) => isFrom(route, source));
  const below = state.routes.slice(0, asked < 0 ? undefined : asked + 1);
  return Math.max(0, ...below.map(({params}, at) => (isMessage(params) ? at : 0)));
};

/** Nobody returns to an entry for another record than it edits, nor for a message, which tells all that its screen needs. */
const onTop = (action: Action): Action =>
  action.type === 'NAVIGATE' && (records[action.payload.name] || isMessage(action.payload.params))
    ? ({...action, type: 'PUSH'} as Action)
    : action;

/** What tells a record from all others; nothing for a new one. */
const recordKey = (name: string, params?: object) => {
  const ids = records[name]?.(params ?? {}) ?? [];
  return ids.length > 0 && ids.every((id) => text(id)) && [name, ...ids].join();
};

/** The entry that makes room for another. The tabs never do: they stay at the bottom. */
const replacedBy = (state: State, source: string | undefined) => {
  const asked = source ? state.routes.find((route) => isFrom(route, source)) : state.routes[state.index];
  return asked?.name === 'Main' ? undefined : asked;
};

/**
 * Shows an entry as it was left. What a message has laid above it goes below, since somebody may be writing there, and what the
 * entry had opened itself comes along. Without a message all above it was reached from there, and closes.
 */
const bringBack = (
  state: State,
  at: number,
  params: object | undefined,
  source: string | undefined,
  isReplace: boolean,
): State => {
  const before = state.routes.slice(0, at);
  const [entry, ...above] = state.routes.slice(at) as [State['routes'][number], ...State['routes']];
  const opened = above.findIndex(({params}) => isMessage(params));
  const told = {...entry, params: toldToBoth(entry.params, params)};
  if (opened < 0) {
    const isClosing = above.some((route) => isFrom(route, source));
    return {...state, index: at, routes: [...before, isClosing ? entry : told]};
  }
  const replaced = isReplace ? replacedBy(state, source) : undefined;
  const stays = above.slice(opened).filter((route) => route !== replaced);
  const routes = [...before, ...stays, told, ...above.slice(0, opened)];
  return {...state, index: routes.length - 1, routes};
};

/** Whoever has opened an entry again stays open too, and hears what becomes of it like the first. */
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
