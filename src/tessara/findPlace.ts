import type {LayoutRectangle, View} from 'react-native';

/**
 * Tells where a view lies in the window, counted from the window's top as touches and a `ModalWindow` are. On phones before
 * Android 15, `measureInWindow` counts from below the status bar, although the app begins behind it.
 */
export const findPlace = (view: View | null, tell: (place: LayoutRectangle) => void) =>
  view?.measure((_left, _top, width, height, x, y) => tell({x, y, width, height}));
