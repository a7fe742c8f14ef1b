import type {ComponentType} from 'react';

/** Loads a screen's module, which exports the screen under the name of its route. */
export type LoadScreen<Name extends string = string> = () => Promise<{[Key in Name]: ComponentType<any>}>;

/**
 * A feature's routes: each name with the module behind it, which is loaded, and run, when the screen is first opened. A
 * module that exports no screen of that name doesn't compile.
 */
export const screens = <Name extends string>(loaders: {[Key in Name]: LoadScreen<NoInfer<Key>>}) => loaders;
