import {NavigationContext} from '@react-navigation/native';
import {type ReactNode, useContext, useEffect, useRef, useState} from 'react';
import {Modal, type ModalProps, StyleSheet} from 'react-native';
import {useCover} from './covers';
import {GestureRoot} from './GestureRoot';
import {Overlay} from './Overlay';
import {WindowShown} from './WindowShown';

type Props = Pick<ModalProps, 'animationType' | 'onShow'> & {
  /** The back key, or the browser's escape key. */
  onBack: () => void;
  /** For a window that only shows a spinner: the screen below still counts as in sight. */
  isLoading?: boolean;
  /** The window is sliding out. */
  isClosing?: boolean;
  children: ReactNode;
};

type OpenWindow = {screen?: object; isLoading: boolean; leave: () => void};

const openWindows = new Set<OpenWindow>();

/**
 * Closes the windows that belong to no screen, as their back key does. Call it before a screen opens without a tap of the user, for
 * example from a push message: the windows would lie above it.
 */
export const leaveWindows = () => {
  for (const {screen, leave} of openWindows) {
    if (!screen) {
      leave();
    }
  }
};

/** Whether a `ModalWindow` of this screen is open. It covers whatever the screen draws without a window. */
export const hasWindow = (screen?: object) =>
  [...openWindows].some((window) => window.screen === screen && !window.isLoading);

/**
 * A transparent window above all screens, for as long as it is drawn. It has its own `GestureRoot` and `Overlay`, as those in
 * the app's frame don't reach it.
 *
 * While another screen covers its own, the window is hidden. It is there again when the user comes back. A phone makes the views
 * inside anew then, so what the user chooses there must be kept outside of them.
 */
export const ModalWindow = ({onBack, isLoading = false, isClosing = false, onShow, children, ...appearance}: Props) => {
  useCover(!isLoading);
  const screen = useContext(NavigationContext);
  const own = useRef({onBack, isClosing});
  own.current = {onBack, isClosing};
  const [isCovered, setIsCovered] = useState(!isClosing && screen?.isFocused() === false);
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    const window = {screen, isLoading, leave: () => own.current.onBack()};
    openWindows.add(window);
    const stops = [
      screen?.addListener('blur', () => {
        setIsCovered(!own.current.isClosing);
        setIsShown(own.current.isClosing);
      }),
      screen?.addListener('focus', () => setIsCovered(false)),
    ];
    return () => {
      openWindows.delete(window);
      for (const stop of stops) {
        stop?.();
      }
    };
  }, [screen, isLoading]);
  return (
    <Modal
      transparent
      statusBarTranslucent
      visible={!isCovered}
      onRequestClose={onBack}
      onShow={(event) => {
        setIsShown(true);
        onShow?.(event);
      }}
      {...appearance}
    >
      <WindowShown value={isShown && !isClosing}>
        <GestureRoot style={styles.window}>{children}</GestureRoot>
        <Overlay />
      </WindowShown>
    </Modal>
  );
};

const styles = StyleSheet.create({window: {flex: 1}});
