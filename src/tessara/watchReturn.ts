import {AppState} from 'react-native';

/**
 * Calls `tell` when the user comes back to the app. For whatever draws texts such as "6分钟前", which have grown old meanwhile.
 * Returns a function that ends the watch.
 */
export const watchReturn = (tell: () => void) => {
  const subscription = AppState.addEventListener('change', (state) => state === 'active' && tell());
  return () => subscription.remove();
};
