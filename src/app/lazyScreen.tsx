import {type ComponentType, useEffect, useRef, useState} from 'react';
import type {BasePage} from '../core/BasePage';
import type {Navigation, Route} from '../core/navigation';
import {Boundary} from '../tessara/Boundary';
import {AbsentScreen} from './AbsentScreen';

type Load = () => Promise<object>;
type Props = {navigation: Navigation; route: Route};

/** Stands for a screen whose code is loaded, and run, when it is opened for the first time. */
export const lazyScreen = (name: string, load: Load) => {
  let loaded: ComponentType<any> | undefined;
  // biome-ignore lint/correctness/noComponentHookFactories: it is made once for each route, when the app starts.
  return function LazyScreen(props: Props) {
    const [Screen, setScreen] = useState(() => loaded);
    const [hasFailed, setHasFailed] = useState(false);
    /** The screen that was drawn last: one that has failed is gone, but had a title. */
    const drawn = useRef<BasePage>(null);
    useEffect(() => {
      if (!Screen && !hasFailed) {
        load().then(
          (module) => {
            loaded = (module as Record<string, ComponentType<any>>)[name];
            setScreen(() => loaded);
          },
          // A browser gets it over the network.
          () => setHasFailed(true),
        );
      }
    }, [Screen, hasFailed]);
    if (!Screen) {
      return <AbsentScreen navigation={props.navigation} hasFailed={hasFailed} onRetry={() => setHasFailed(false)} />;
    }
    const keep = (screen: BasePage | null) => {
      drawn.current = screen ?? drawn.current;
    };
    return (
      <Boundary
        of={props.route.params}
        renderFailure={(retry) => (
          <AbsentScreen navigation={props.navigation} title={drawn.current?.pageTitle} hasFailed onRetry={retry} />
        )}
      >
        <Screen {...props} ref={keep} />
      </Boundary>
    );
  };
};

export const lazyScreens = (routes: Record<string, Load>) =>
  Object.entries(routes).map(([name, load]) => ({name, Screen: lazyScreen(name, load) as ComponentType<any>}));
