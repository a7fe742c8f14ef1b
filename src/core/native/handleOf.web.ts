import type {View} from 'react-native';

/** In a browser a view needs no handle: it's an element of the page itself. */
export const handleOf = (view: View): unknown => view;
