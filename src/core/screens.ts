import type {ComponentType} from 'react';
import type {Route, ScreenName} from './navigation';

/** Loads a screen's module, which exports the screen under the name of its route. */
type LoadScreen<Name extends string> = () => Promise<{[Key in Name]: ComponentType<any>}>;

/** The parameters of each screen in a table of routes. They are read from the type of the screen's `route` prop. */
export type ParamsOf<Routes> = {
  [Name in keyof Routes]: Routes[Name] extends () => Promise<{[Key in Name]: infer Screen}> ? ParamsIn<Screen> : never;
};

type ParamsIn<Screen> = Screen extends (new (...its: any) => {props: infer Props}) | ((props: infer Props) => unknown)
  ? Props extends {route?: Route<infer Params>}
    ? Taken<Params>
    : NoParams
  : never;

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
export const screens = <Routes extends {[Name in keyof Routes]: LoadScreen<Name & string>}>(routes: Routes) => {
  for (const name of Object.keys(routes)) {
    names.add(name);
  }
  return routes;
};

const stepNames = new Set<string>();

/**
 * Routes of screens that go on with what the user does on the screen before: editors, choices, questions, results. They show, save
 * and apply what that screen hands them, and trust it. So whoever opens one from outside can't hand it anything, and it is empty.
 * A screen that asks the servers for all that matters, by an id, belongs to `screens`.
 */
export const steps = <Routes extends {[Name in keyof Routes]: LoadScreen<Name & string>}>(routes: Routes) => {
  for (const name of Object.keys(routes)) {
    stepNames.add(name);
  }
  return screens(routes);
};

export const isStep = (name: ScreenName) => stepNames.has(name);

/** Whether this app has such a screen. A push message may name one that only a newer version has. */
export const isScreen = (name: string): name is ScreenName => names.has(name);
