import {Dimensions} from 'react-native';
import {windowWidth} from './ScreenMetrics';

/**
 * Calls `tell` when the window's width has changed: the phone was turned or unfolded, or its screen was split. A keyboard
 * that takes some of the height doesn't count. Returns a function that ends the watch.
 */
export const watchWidth = (tell: () => void) => {
  let width = windowWidth();
  const subscription = Dimensions.addEventListener('change', ({window}) => {
    if (window.width !== width) {
      width = window.width;
      tell();
    }
  });
  return () => subscription.remove();
};
