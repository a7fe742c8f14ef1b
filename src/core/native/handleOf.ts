import {findNodeHandle, type View} from 'react-native';

/** By which the native part knows a view; null when it isn't on the screen. */
export const handleOf = (view: View): unknown => {
  try {
    return findNodeHandle(view);
  } catch {
    return null;
  }
};
