import {Component, useEffect, useState} from 'react';
import {Animated, Pressable, StyleSheet} from 'react-native';
import {LoadingAnim} from './LoadingAnim';
import {ModalWindow} from './ModalWindow';

/**
 * In milliseconds. During a shorter wait the spinner would only flash, for example whenever the user ticks a row that is
 * saved at once.
 */
const PATIENCE_MS = 300;

/** What turns while something is awaited. */
export const LoadingBox = () => {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const appearance = Animated.timing(opacity, {toValue: 1, delay: PATIENCE_MS, duration: 100, useNativeDriver: true});
    appearance.start();
    return () => appearance.stop();
  }, [opacity]);
  return (
    <Animated.View style={[styles.box, {opacity}]}>
      <LoadingAnim />
    </Animated.View>
  );
};

/** Covers the whole screen while something is awaited: touches at once, the eye with a spinner when it takes longer. */
export class LoadingModal extends Component {
  override state = {modalVisible: false, canTouchHide: true};

  /**
   * Like `modalVisible`, but it changes at once and not with the next drawing. Right after `hideModal` a screen may send its
   * next request, and must not find that something is still awaited.
   */
  isShown = false;

  private shownAt = 0;

  /** While it is `cancelable`, a tap or the back key takes it away. An overlay that shows already stays as it is. */
  showModal(cancelable = true) {
    if (!this.isShown) {
      this.isShown = true;
      this.shownAt = performance.now();
    }
    this.setState((state: LoadingModal['state']) =>
      state.modalVisible ? null : {modalVisible: true, canTouchHide: cancelable},
    );
  }

  hideModal() {
    this.isShown = false;
    this.setState({modalVisible: false});
  }

  private cancel = () => {
    if (this.state.canTouchHide) {
      this.hideModal();
    }
  };

  /** As long as the spinner can't be seen, a tap doesn't hide the overlay: the user didn't mean it. */
  private tap = () => {
    if (performance.now() - this.shownAt >= PATIENCE_MS) {
      this.cancel();
    }
  };

  override render() {
    if (!this.state.modalVisible) {
      return null;
    }
    return (
      <ModalWindow onBack={this.cancel} isLoading>
        <Pressable style={styles.window} onPress={this.tap} accessibilityLabel="正在加载">
          <LoadingBox />
        </Pressable>
      </ModalWindow>
    );
  }
}

const styles = StyleSheet.create({
  // A browser gives this view the focus when its window opens, and would draw a frame around the whole screen after a key was
  // pressed.
  window: {flex: 1, alignItems: 'center', justifyContent: 'center', outlineStyle: 'solid', outlineWidth: 0},
  box: {
    width: 90,
    height: 90,
    borderRadius: 12,
    backgroundColor: '#3A3A3A',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
