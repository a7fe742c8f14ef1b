import {useRef} from 'react';
import {swallowClick} from './swallowClick';

/** What a `Pressable` needs to answer to a long press by opening something above itself. */
export const useHold = (onLongPress?: () => void) => {
  const isHeld = useRef(false);
  return {
    onLongPress:
      onLongPress &&
      (() => {
        isHeld.current = true;
        onLongPress();
      }),
    onTouchEnd: () => {
      // A browser sends a click to what has opened under the finger meanwhile.
      if (isHeld.current) {
        isHeld.current = false;
        swallowClick();
      }
    },
  };
};
