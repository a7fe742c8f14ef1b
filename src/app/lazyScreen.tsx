import {type ComponentType, useEffect, useRef, useState} from 'react';
import type {BasePage} from '../core/BasePage';
import type {Navigation, Route} from '../core/navigation';
import type {LoadScreen} from '../core/screens';
import {Boundary} from '../tessara/Boundary';
import {FailedScreen} from './FailedScreen';

type Props = {navigation: Navigation; route: Route};

/** Stands for a screen whose code is loaded, and run, when it is opened for the first time. */
export const lazyScreen = (name: string, load: LoadScreen) => {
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
            loaded = module[name];
            setScreen(() => loaded);
          },
          // A browser gets it over the network.
          () => setHasFailed(true),
        );
      }
    }, [Screen, hasFailed]);
    if (hasFailed) {
      return <FailedScreen navigation={props.navigation} onRetry={() => setHasFailed(false)} />;
    }
    if (!Screen) {
      return null;
    }
    const keep = (screen: BasePage | null) => {
      drawn.current = screen ?? drawn.current;
    };
    return (
      <Boundary
        of={props.route.params}
        renderFailure={(retry) => (
          <FailedScreen navigation={props.navigation} title={drawn.current?.pageTitle} onRetry={retry} />
        )}
      >
        <Screen {...props} ref={keep} />
      </Boundary>
    );
  };
};
