import type {ReactNode} from 'react';
import {Modal, StyleSheet} from 'react-native';
import {GestureRoot} from './GestureRoot';
import {Overlay} from './Overlay';

type Props = {
  /** The back key, or the browser's escape key. */
  onBack: () => void;
  children: ReactNode;
};

/** A transparent window above all screens for as long as it is drawn, with what the app's frame gives to a screen. */
export const ModalWindow = ({onBack, children}: Props) => (
  <Modal transparent statusBarTranslucent onRequestClose={onBack}>
    <GestureRoot style={styles.window}>{children}</GestureRoot>
    <Overlay />
  </Modal>
);

const styles = StyleSheet.create({window: {flex: 1}});
