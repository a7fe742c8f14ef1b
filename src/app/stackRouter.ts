import type {
  CommonActions,
  NavigationAction,
  ParamListBase,
  Route,
  Router,
  StackActionType,
  StackNavigationState,
} from '@react-navigation/native';
import {tabs} from './routes';

type State = StackNavigationState<ParamListBase>;
type Action = ReturnType<(typeof CommonActions)['navigate' | 'goBack']> | StackActionType;

/** Whether the action comes from the entry itself or from a tab inside it. */
const isFrom = (route: Route<string>, source: string | undefined): boolean =>
  route.key === source ||
  Boolean((route as {state?: {routes: Route<string>[]}}).state?.routes.some((inner) => isFrom(inner, source)));

/**
 * How screens open and close each other. Opening a name that is open already returns to its lowest entry, with the new
 * parameters laid over the old. Going back and replacing mean the screen that asked, even when another covers it by now.
 */
export const stackRouter = <Any extends NavigationAction>(
  original: Router<State, Any>,
): Partial<Router<State, Any>> => ({
  getStateForAction(state, anyAction, options) {
    const action = anyAction as unknown as Action;
    const next = (changed: object) =>
      original.getStateForAction(state, {...action, ...changed} as unknown as Any, options);

    switch (action.type) {
      case 'NAVIGATE': {
        const {name, params} = action.payload as {name: string; params?: object};
        if (tabs.some((tab) => tab.name === name)) {
          return returnTo(state, 'Main', () => ({screen: name, params})) ?? next({});
        }
        return returnTo(state, name, (old) => (params ? {...old, ...params} : old)) ?? next({});
      }
      case 'REPLACE':
      case 'GO_BACK':
      case 'POP': {
        if (!action.source) {
          return next({});
        }
        const source = state.routes.find((route) => isFrom(route, action.source))?.key;
        if (!source && action.type !== 'REPLACE') {
          // The screen is on its way out already, and the one below it must not follow.
          return state;
        }
        // The tabs stay at the bottom: what would take their place goes on top, as it does for a screen that is gone.
        const type = action.type === 'REPLACE' && source !== action.source ? 'PUSH' : action.type;
        return next({type, source, target: state.key});
      }
      default:
        return next({});
    }
  },
});

const returnTo = (state: State, name: string, newParams: (old?: object) => object | undefined): State | null => {
  const index = state.routes.findIndex((route) => route.name === name);
  const route = state.routes[index];
  if (!route) {
    return null;
  }
  return {...state, index, routes: [...state.routes.slice(0, index), {...route, params: newParams(route.params)}]};
};
