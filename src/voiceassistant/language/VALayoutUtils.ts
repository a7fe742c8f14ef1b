import {useWindowDimensions} from 'react-native';

/** Sizes in the assistant's design are twice those on the screen, whatever the window's width. */
export const pxToDim = (px: number) => px / 2;

export const onePx = pxToDim(1);
export const UNIFORM_PADDING = pxToDim(24);
export const UNIFORM_MARGIN = pxToDim(24);

/** How wide the content of a card may be. Follows the window's width. */
export const useCardWidth = () => useWindowDimensions().width - pxToDim(64);

/** Where answers place a chart's legend. */
export const mapPositionToStyle = (position?: string): 'flex-start' | 'center' | 'flex-end' => {
  if (position === '2') {
    return 'center';
  }
  return position === '3' ? 'flex-end' : 'flex-start';
};

/** A touch margin, the same on all sides. */
export const getHitSlopWithSize = (px: number) => {
  const margin = pxToDim(px);
  return {top: margin, left: margin, bottom: margin, right: margin};
};
