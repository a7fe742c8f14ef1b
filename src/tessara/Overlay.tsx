import {type ReactNode, useEffect, useReducer} from 'react';
import {StyleSheet, View} from 'react-native';
import {Boundary} from './Boundary';

let shown: ReactNode = null;
const places: (() => void)[] = [];

const redraw = () => {
  for (const place of places) {
    place();
  }
};

/** Shows one element above everything, in place of the one shown before. */
export const setOverlay = (element: ReactNode) => {
  shown = element;
  redraw();
};

/**
 * A place where the element of `setOverlay` is shown. The app's frame has one, and so has every modal window, as a window
 * covers everything below it. Only the newest place shows the element.
 */
export const Overlay = () => {
  const [, update] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    places.push(update);
    redraw();
    return () => {
      places.splice(places.indexOf(update), 1);
      redraw();
    };
  }, []);
  return places.at(-1) === update ? (
    <View style={styles.layer}>
      <Boundary of={shown}>{shown}</Boundary>
    </View>
  ) : null;
};

const styles = StyleSheet.create({layer: {...StyleSheet.absoluteFill, pointerEvents: 'box-none'}});
