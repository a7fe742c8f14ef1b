import {findNodeHandle, type View} from 'react-native';

/** The handle by which the native part knows a view. Null when the view isn't on the screen. */
export const handleOf = (view: View): unknown => {
  try {
    return findNodeHandle(view);
  } catch {
    return null;
  }
};
