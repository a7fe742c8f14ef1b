import type {ComponentType} from 'react';
import type {Route, ScreenName} from './navigation';

type Load<Module> = () => Promise<Module>;

/** What a route says about its screen. */
type Rules<Params> = {
  /**
   * All that a push message or a web page may pass. Without this list the screen takes whatever they send, which is right if it only
   * shows that. One that saves, sends or hands on what it is given needs the list, and so does a step that relies on the screen before
   * it. Such a screen takes ids and where to begin, and asks the servers for the rest.
   */
  fromOutside?: NameIn<Params>[];
  /**
   * The ids of the record that the screen is about. It is open only once for each, as a second form would overwrite the changes made in
   * the first: `stackRouter` shows the open one again instead. A new record has no id yet, and always gets its own screen.
   */
  openOnceFor?: (params: Params) => unknown[];
  /** The screen follows parameters that change while it is open. Any other is made anew with them: see `stackRouter`. */
  followsParams?: true;
};

/** The name of a parameter or, as in "item.clue_id", of a field in one. */
type NameIn<Params> = {
  [Name in keyof Params & string]-?: Name | `${Name}.${FieldOf<NonNullable<Params[Name]>>}`;
}[keyof Params & string];

type FieldOf<Value> = Value extends string | number | boolean | readonly unknown[] | ((...its: any) => unknown)
  ? never
  : keyof Value & string;

/** Routes by their names, under which the modules export the screens. One without rules is only what loads the module. */
type Routes<Modules> = {
  [Name in keyof Modules]: RouteTo<Modules[Name] & {[Key in Name]: ComponentType<any>}, ParamsIn<Modules[Name], Name>>;
};
type RouteTo<Module, Params> = Load<Module> | ({load: Load<Module>} & Rules<Params>);

type Loaders<Modules> = {[Name in keyof Modules]: Load<Modules[Name]>};

/**
 * The parameters of each screen, by its route. Where there is no such module, or no such screen in it, the compiler complains about the
 * route, and not about all who open it as well.
 */
export type ParamsOf<Its> = {
  [Name in keyof Its]: Its[Name] extends Load<infer Module> ? Taken<ParamsIn<Module, Name>> : any;
};

/** They are read from the type of the screen's `route` prop. */
type ParamsIn<Module, Name extends PropertyKey> = Module extends {
  [Key in Name]: (new (...its: any) => {props: infer Props}) | ((props: infer Props) => unknown);
}
  ? Props extends {route?: Route<infer Params>}
    ? Params
    : NoParams
  : any;

/** `NoParams` refuses every parameter. The empty type, which a screen without parameters has, would accept them all. */
type Taken<Params> = keyof Params extends never ? NoParams : Params;
type NoParams = {[name: string]: undefined};

/** `screens` and `editors` add those of each feature. These two are in no feature's table: see `Screens` in `routes.ts`. */
const rules = new Map<string, Rules<any> & {isEditor?: boolean}>([
  ['Main', {fromOutside: ['screen']}],
  ['ChaoJiPage', {}],
] satisfies [ScreenName, Rules<any>][]);

const add = <Modules>(routes: Routes<Modules>, isEditor: boolean) => {
  const loaders: Partial<Loaders<Modules>> = {};
  for (const name of Object.keys(routes) as (keyof Modules & string)[]) {
    const route = routes[name];
    const {load, ...its} = typeof route === 'function' ? {load: route} : route;
    rules.set(name, isEditor ? {fromOutside: [], ...its, isEditor} : its);
    loaders[name] = load;
  }
  return loaders as Loaders<Modules>;
};

/** A feature's routes. The code behind each is loaded, and run, when the screen is first opened. */
export const screens = <Modules>(routes: Routes<Modules>) => add(routes, false);

/**
 * Those of small editors and choices, which hand their result to the screen below them. They come and go with that screen, and take
 * nothing from outside unless they list it.
 */
export const editors = <Modules>(routes: Routes<Modules>) => add(routes, true);

export const rulesOf = (name: string) => rules.get(name) ?? {};

/** Whether this app has such a screen. A push message may name one that only a newer version has. */
export const isScreen = (name: string): name is ScreenName => rules.has(name);
