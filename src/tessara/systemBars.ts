import {useLayoutEffect, useSyncExternalStore} from 'react';
import {StatusBar} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

// React Native reads this once, and finds 0 while the app isn't in front or a splash picture hides the bar.
let height = StatusBar.currentHeight ?? 0;
const listeners = new Set<() => void>();

/** How much of the window's top the system's status bar covers now. */
export const systemStatusBarHeight = () => height;

/** Calls `tell` when that has changed. Returns a function that ends the watch. */
export const watchStatusBar = (tell: () => void) => {
  listeners.add(tell);
  return () => {
    listeners.delete(tell);
  };
};

export const useSystemStatusBarHeight = () => useSyncExternalStore(watchStatusBar, systemStatusBarHeight);

/** Draws nothing. Inside the `SafeAreaProvider`, it hears from the system how high the bar is. */
export const StatusBarWatch = () => {
  const {top} = useSafeAreaInsets();
  useLayoutEffect(() => {
    if (top !== height) {
      height = top;
      for (const tell of [...listeners]) {
        tell();
      }
    }
  }, [top]);
  return null;
};
