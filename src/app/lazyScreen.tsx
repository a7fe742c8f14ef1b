import {type ComponentType, useEffect, useState} from 'react';
import type {LoadScreen} from '../core/screens';

/** Stands for a screen whose code is loaded, and run, when it is opened for the first time. */
export const lazyScreen = (name: string, load: LoadScreen) => {
  let loaded: ComponentType<any> | undefined;
  // biome-ignore lint/correctness/noComponentHookFactories: it is made once for each route, when the app starts.
  return function LazyScreen(props: object) {
    const [Screen, setScreen] = useState(() => loaded);
    useEffect(() => {
      if (!Screen) {
        load().then((module) => {
          loaded = module[name];
          setScreen(() => loaded);
        });
      }
    }, [Screen]);
    return Screen ? <Screen {...props} /> : null;
  };
};
