import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect} from 'react';

/** What lies over a screen now, with that screen. What the app's frame shows lies over them all. */
const covers = new Set<{screen?: {isFocused(): boolean}}>();
const watchers = new Set<() => void>();

/** For every dialog, sheet, menu and window: as long as it is open, the screen around it is out of sight. */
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

/** Whether something lies over the screen that is shown. */
export const isCovered = () => [...covers].some(({screen}) => screen?.isFocused() !== false);

/** Calls `watch` when that may have changed. Gives its end. */
export const watchCovers = (watch: () => void) => {
  watchers.add(watch);
  return () => {
    watchers.delete(watch);
  };
};
