import {AppState} from 'react-native';

/**
 * Calls `tell` when the user comes back to the app. For what has grown old meanwhile, such as the text "6分钟前". Returns a function
 * that ends the watch.
 */
export const watchReturn = (tell: () => void) => {
  const subscription = AppState.addEventListener('change', (state) => state === 'active' && tell());
  return () => subscription.remove();
};
