import type {ComponentType} from 'react';
import type {Route, ScreenName} from './navigation';

/** Loads a screen's module, which exports the screen under the name of its route. */
type LoadScreen<Name extends string> = () => Promise<{[Key in Name]: ComponentType<any>}>;

/** What the screens behind some routes can be opened with: each says so itself. */
export type ParamsOf<Routes> = {
  [Name in keyof Routes]: Routes[Name] extends () => Promise<{[Key in Name]: infer Screen}> ? ParamsIn<Screen> : never;
};

type ParamsIn<Screen> = Screen extends (new (...its: any) => {props: infer Props}) | ((props: infer Props) => unknown)
  ? Props extends {route?: Route<infer Params>}
    ? Taken<Params>
    : NoParams
  : never;

/** Without this, a screen that takes nothing would let everything pass. */
type Taken<Params> = keyof Params extends never ? NoParams : Params;
type NoParams = {[name: string]: undefined};

/** The tabs' own, and the contest, which has several screens, are in no feature's list. */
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

/** A message may know the screens of a newer app. */
export const isScreen = (name: string): name is ScreenName => names.has(name);
