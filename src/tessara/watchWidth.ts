import {Dimensions} from 'react-native';

/**
 * Tells of another window width, for what needs it as a number: a phone is turned or unfolded, or its screen split. A keyboard that
 * takes some of the height is no reason to draw anew. Gives the end of the watch.
 */
export const watchWidth = (tell: () => void) => {
  let {width} = Dimensions.get('window');
  const subscription = Dimensions.addEventListener('change', ({window}) => {
    if (window.width !== width) {
      width = window.width;
      tell();
    }
  });
  return () => subscription.remove();
};
