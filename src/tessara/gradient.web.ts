import type {ViewStyle} from 'react-native';

/** Fills a view with a CSS gradient. */
export const gradient = (css: string) => ({backgroundImage: css}) as ViewStyle;
