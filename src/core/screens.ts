import type {ComponentType} from 'react';
import type {Route, ScreenName} from './navigation';

/**
 * What loads the screens' modules, by route. Each module exports its screen under the name of the route. This is asked of a
 * table when it is handed over, not of its type: otherwise a single misspelt name would take away the types of the whole table.
 */
type Loaders<Routes> = {[Name in keyof Routes]: () => Promise<{[Key in Name]: ComponentType<any>}>};

/**
 * The parameters of each screen in a table of routes. They are read from the type of the screen's `route` prop. Where there is
 * no such module, or no such screen in it, the compiler complains about the route, and not about all who open it as well.
 */
export type ParamsOf<Routes> = {
  [Name in keyof Routes]: Routes[Name] extends () => Promise<{[Key in Name]: infer Screen}> ? ParamsIn<Screen> : any;
};

type ParamsIn<Screen> = Screen extends (new (...its: any) => {props: infer Props}) | ((props: infer Props) => unknown)
  ? Props extends {route?: Route<infer Params>}
    ? Taken<Params>
    : NoParams
  : any;

/** `NoParams` refuses every parameter. The empty type, which a screen without parameters has, would accept them all. */
type Taken<Params> = keyof Params extends never ? NoParams : Params;
type NoParams = {[name: string]: undefined};

/**
 * All names of screens. `screens` adds those of each feature. These two are in no feature's table: see `Screens` in `routes.ts`.
 */
const names = new Set<string>(['Main', 'ChaoJiPage'] satisfies ScreenName[]);

/**
 * A feature's routes: each name with the module behind it, which is loaded, and run, when the screen is first opened. A
 * module that exports no screen of that name doesn't compile.
 */
export const screens = <Routes extends object>(routes: Routes & Loaders<Routes>): Routes => {
  for (const name of Object.keys(routes)) {
    names.add(name);
  }
  return routes;
};

/** The parameters that each step takes from outside. */
const idsOfSteps = new Map<string, string[]>();

/**
 * Routes of screens that trust what the screen before hands them: editors, choices, questions, results. The test: if anything but an
 * id from the parameters is shown as a fact, is saved, or decides whether the user is asked, the screen is a step. Otherwise it
 * belongs to `screens`.
 *
 * Whoever opens a step from outside can't hand it anything, and it is empty. `ids` names what some take all the same: the ids with
 * which they ask the servers for everything else, and where the user begins to read.
 */
export const steps = <Routes extends object>(
  routes: Routes & Loaders<Routes>,
  ids: {[Name in keyof Routes]?: (keyof ParamsOf<Routes>[Name] & string)[]} = {},
): Routes => {
  for (const name of Object.keys(routes) as (keyof Routes & string)[]) {
    idsOfSteps.set(name, ids[name] ?? []);
  }
  return screens(routes);
};

/** The parameters that a step takes from outside. Undefined for a screen that takes all. */
export const idsOfStep = (name: ScreenName) => idsOfSteps.get(name);

/** Whether this app has such a screen. A push message may name one that only a newer version has. */
export const isScreen = (name: string): name is ScreenName => names.has(name);
