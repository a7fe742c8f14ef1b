import {type ReactNode, useEffect, useRef} from 'react';
import {Modal, StyleSheet} from 'react-native';
import {GestureRoot} from './GestureRoot';
import {Overlay} from './Overlay';

type Props = {
  /** The back key, or the browser's escape key. */
  onBack: () => void;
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
export const ModalWindow = ({onBack, children}: Props) => {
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
    <Modal transparent statusBarTranslucent onRequestClose={onBack}>
      <GestureRoot style={styles.window}>{children}</GestureRoot>
      <Overlay />
    </Modal>
  );
};

const styles = StyleSheet.create({window: {flex: 1}});
