import {NavigationContext} from '@react-navigation/native';
import {type ReactNode, useContext, useEffect, useRef, useState} from 'react';
import {Modal, type ModalProps, StyleSheet} from 'react-native';
import {useCover} from './covers';
import {GestureRoot} from './GestureRoot';
import {Overlay} from './Overlay';

type Props = Pick<ModalProps, 'animationType' | 'onShow'> & {
  /** The back key, or the browser's escape key. */
  onBack: () => void;
  /** It only says that something is awaited: the screen beneath stays in sight. */
  isLoading?: boolean;
  /**
   * While another screen covers the one around it, the window is out of sight, and whoever comes back finds what they have typed and
   * ticked. One that is sliding out doesn't come back.
   */
  comesBack?: boolean;
  children: ReactNode;
};

const openWindows = new Set<() => void>();

/** Goes back in every window that can't wait, as its back key does: a screen that opens by itself would lie beneath them. */
export const leaveWindows = () => {
  for (const leave of openWindows) {
    leave();
  }
};

/** A transparent window above all screens for as long as it is drawn, with what the app's frame gives to a screen. */
export const ModalWindow = ({onBack, isLoading = false, comesBack = false, children, ...appearance}: Props) => {
  useCover(!isLoading);
  const screen = useContext(NavigationContext);
  const own = useRef({onBack, canWait: false});
  own.current = {onBack, canWait: comesBack && screen !== undefined};
  const [isCovered, setIsCovered] = useState(comesBack && screen?.isFocused() === false);
  useEffect(() => {
    const leave = () => own.current.canWait || own.current.onBack();
    openWindows.add(leave);
    const stops = [
      screen?.addListener('blur', () => setIsCovered(own.current.canWait)),
      screen?.addListener('focus', () => setIsCovered(false)),
      // The screen asks whether it may close, and the question lies beneath.
      screen?.addListener('beforeRemove', ({defaultPrevented}) => defaultPrevented && own.current.onBack()),
    ];
    return () => {
      openWindows.delete(leave);
      for (const stop of stops) {
        stop?.();
      }
    };
  }, [screen]);
  return (
    <Modal transparent statusBarTranslucent visible={!isCovered} onRequestClose={onBack} {...appearance}>
      <GestureRoot style={styles.window}>{children}</GestureRoot>
      <Overlay />
    </Modal>
  );
};

const styles = StyleSheet.create({window: {flex: 1}});
