import {type ReactNode, useEffect, useRef} from 'react';
import {Modal, type ModalProps, StyleSheet} from 'react-native';
import {useCover} from './covers';
import {GestureRoot} from './GestureRoot';
import {Overlay} from './Overlay';

type Props = Pick<ModalProps, 'animationType' | 'onShow'> & {
  /** The back key, or the browser's escape key. */
  onBack: () => void;
  /** It only says that something is awaited: the screen beneath stays in sight. */
  isWait?: boolean;
  children: ReactNode;
};

const openWindows = new Set<() => void>();

/** Goes back in every window, as its back key does: a screen that opens by itself would lie beneath them. */
export const leaveWindows = () => {
  for (const leave of openWindows) {
    leave();
  }
};

/** A transparent window above all screens for as long as it is drawn, with what the app's frame gives to a screen. */
export const ModalWindow = ({onBack, isWait = false, children, ...appearance}: Props) => {
  useCover(!isWait);
  const back = useRef(onBack);
  back.current = onBack;
  useEffect(() => {
    const leave = () => back.current();
    openWindows.add(leave);
    return () => {
      openWindows.delete(leave);
    };
  }, []);
  return (
    <Modal transparent statusBarTranslucent onRequestClose={onBack} {...appearance}>
      <GestureRoot style={styles.window}>{children}</GestureRoot>
      <Overlay />
    </Modal>
  );
};

const styles = StyleSheet.create({window: {flex: 1}});
