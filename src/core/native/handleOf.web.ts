import type {View} from 'react-native';

/** A view is an element of the page, which is all that is needed of it. */
export const handleOf = (view: View): unknown => view;
