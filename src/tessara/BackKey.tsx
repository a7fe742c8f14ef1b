import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useRef} from 'react';
import {useCover} from './covers';
import {onHardwareBack} from './hardwareBack';

/** The part of the screen's `navigation` that tells whether the screen is in front. */
type Sight = {isFocused: () => boolean; addListener: (event: 'focus', handle: () => void) => () => void};

type Props = {
  /** Returns true when it has handled the press. The screen doesn't get it then. */
  onPress: () => boolean;
  /** The screen below. When not given, it is the screen in which this is drawn. */
  navigation?: Sight;
};

/**
 * For a dialog, sheet or menu that lies over its screen: while this is drawn inside, a press of the back key goes to
 * `onPress` first, and only then to the screen.
 */
export const BackKey = ({onPress, navigation}: Props) => {
  const around = useContext(NavigationContext) as Sight | undefined;
  const screen = navigation ?? around;
  useCover();
  const press = useRef(onPress);
  press.current = onPress;
  useEffect(() => {
    const listen = () => onHardwareBack(() => screen?.isFocused() !== false && press.current());
    let release = listen();
    // The screen registers for the back key again whenever it comes to the front, and the newest handler is asked first. So
    // we register again after it.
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
