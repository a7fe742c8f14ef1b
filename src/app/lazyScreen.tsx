import {type ComponentType, useEffect, useRef, useState} from 'react';
import type {BasePage} from '../core/BasePage';
import type {Navigation, Route} from '../core/navigation';
import {Boundary} from '../tessara/Boundary';
import {AbsentScreen} from './AbsentScreen';

type Load = () => Promise<object>;
type Props = {navigation: Navigation; route: Route};

/** A component that loads a screen's code when the screen is first opened, and then draws the screen. */
export const lazyScreen = (name: string, load: Load) => {
  let loaded: ComponentType<any> | undefined;
  // biome-ignore lint/correctness/noComponentHookFactories: it is made once for each route, when the app starts.
  return function LazyScreen(props: Props) {
    const [Screen, setScreen] = useState(() => loaded);
    const [hasFailed, setHasFailed] = useState(false);
    /** The screen that was drawn last. One that fails is unmounted, but its title is still shown. */
    const drawn = useRef<BasePage>(null);
    useEffect(() => {
      if (!Screen && !hasFailed) {
        load().then(
          (module) => {
            loaded = (module as Record<string, ComponentType<any>>)[name];
            setScreen(() => loaded);
          },
          // Only in a browser, which loads the code over the network. On a phone it is part of the app.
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
