import {
  type CommonActions,
  type NavigationAction,
  type ParamListBase,
  type Route,
  type Router,
  StackActions,
  type StackActionType,
  type StackNavigationState,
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
 */
export const stackRouter = <Any extends NavigationAction>(
  original: Router<State, Any>,
): Partial<Router<State, Any>> => ({
  getStateForAction(state, anyAction, options) {
    const action = stackedRecord(anyAction as unknown as Action);
    const next = (changed: object) =>
      original.getStateForAction(state, {...action, ...changed} as unknown as Any, options);

    if (action.type === 'NAVIGATE' || action.type === 'PUSH' || action.type === 'REPLACE') {
      const {name, params} = action.payload as {name: string; params?: object};
      const tab = tabIn(name, params);
      const main = (tab || name === 'Main') && returnTo(state, isNamed('Main'), (old) => tab ?? old);
      if (main) {
        return main;
      }
      const record = recordOf(name, params);
      const at = record ? state.routes.findIndex((route) => recordOf(route.name, route.params) === record) : -1;
      if (at >= 0) {
        return bringBack(state, at, params, action.type === 'REPLACE' ? replacedBy(state, action.source) : undefined);
      }
    }
    switch (action.type) {
      case 'NAVIGATE': {
        const {name, params} = action.payload as {name: string; params?: object};
        const reached = returnTo(state, isNamed(name), (old) => (params ? {...old, ...params} : old));
        if (reached && isMessage(params)) {
          return original.getStateForAction(
            reached,
            {...StackActions.replace(name, params), target: state.key} as unknown as Any,
            options,
          );
        }
        return reached ?? next({});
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

/**
 * A push message tells all that its screen needs, of another client perhaps: nothing of the one who was shown may stay. It
 * comes through the home tab, which most screens cover.
 */
const isMessage = (params?: object) => Boolean((params as {fromNotification?: boolean} | undefined)?.fromNotification);

const isOnTop = (state: State, name: string) => state.routes[state.index]?.name === name;

const isNamed = (name: string) => (route: Route<string>) => route.name === name;

/** Screens that edit a record each keep to theirs: none is returned to for another one. */
const stackedRecord = (action: Action): Action =>
  action.type === 'NAVIGATE' && records[action.payload.name] ? ({...action, type: 'PUSH'} as Action) : action;

/** What tells a record from all others; nothing for a new one. */
const recordOf = (name: string, params?: object) => {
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
const bringBack = (state: State, at: number, asked?: object, replaced?: Route<string>): State => {
  const before = state.routes.slice(0, at);
  const [entry, ...above] = state.routes.slice(at) as [State['routes'][number], ...State['routes']];
  const opened = above.findIndex(({params}) => isMessage(params));
  const routes =
    opened < 0
      ? [...before, entry]
      : [
          ...before,
          ...above.slice(opened).filter((route) => route !== replaced),
          {...entry, params: toldToBoth(entry.params, asked)},
          ...above.slice(0, opened),
        ];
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
  isWanted: (route: Route<string>) => boolean,
  newParams: (old?: object) => object | undefined,
): State | null => {
  const index = state.routes.findIndex(isWanted);
  const route = state.routes[index];
  if (!route) {
    return null;
  }
  return {...state, index, routes: [...state.routes.slice(0, index), {...route, params: newParams(route.params)}]};
};
