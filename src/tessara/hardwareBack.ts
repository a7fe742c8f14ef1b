import {BackHandler} from 'react-native';

/** Asks `handle` when the back key is pressed, the newest first; one that returns true keeps it from the others. */
export const onHardwareBack = (handle: () => boolean) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handle);
  return () => subscription.remove();
};
