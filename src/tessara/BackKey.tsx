import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useRef} from 'react';
import {useCover} from './covers';
import {onHardwareBack} from './hardwareBack';

/** Of the screen's navigator, what tells whether the screen is looked at. */
type Sight = {isFocused: () => boolean; addListener: (event: 'focus', handle: () => void) => () => void};

type Props = {
  /** True keeps the press from the screen. */
  onPress: () => boolean;
  /** The screen around it, when not given. */
  navigation?: Sight;
};

/** Drawn inside something that lies over its screen, it asks that before the screen when the back key is pressed. */
export const BackKey = ({onPress, navigation}: Props) => {
  const around = useContext(NavigationContext) as Sight | undefined;
  const screen = navigation ?? around;
  useCover();
  const press = useRef(onPress);
  press.current = onPress;
  useEffect(() => {
    const listen = () => onHardwareBack(() => screen?.isFocused() !== false && press.current());
    let release = listen();
    // The screen takes the key anew whenever it comes back into view, and the last one who takes it is asked first.
    const stop = screen?.addListener('focus', () => {
      release();
      release = listen();
    });
    return () => {
      release();
      stop?.();
    };
  }, [screen]);
  return null;
};
