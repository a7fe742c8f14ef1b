import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect} from 'react';

/**
 * Everything that lies over a screen now, each with its screen. Without a screen it belongs to the app's frame, and lies over
 * all screens.
 */
const covers = new Set<{screen?: {isFocused(): boolean}}>();
const watchers = new Set<() => void>();

/** Every dialog, sheet, menu and window calls this. While it's open, the screen around it counts as out of sight. */
export const useCover = (isOpen = true) => {
  const screen = useContext(NavigationContext);
  useEffect(() => {
    if (!isOpen) {
      return undefined;
    }
    const cover = {screen};
    const tell = () => {
      for (const watch of watchers) {
        watch();
      }
    };
    covers.add(cover);
    tell();
    return () => {
      covers.delete(cover);
      tell();
    };
  }, [screen, isOpen]);
};

/** Whether something lies over this screen, even if another screen hides both now. */
export const hasCover = (its?: object) => [...covers].some(({screen}) => screen !== undefined && screen === its);

/** Whether something lies over the screen that is shown. */
export const isCovered = () => [...covers].some(({screen}) => screen?.isFocused() !== false);

/** Calls `watch` when the answer of `isCovered` may have changed. Returns a function that ends this. */
export const watchCovers = (watch: () => void) => {
  watchers.add(watch);
  return () => {
    watchers.delete(watch);
  };
};
