import {Component} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {LoadingAnim} from './LoadingAnim';
import {ModalWindow} from './ModalWindow';

/** What turns while something is awaited. */
export const LoadingBox = () => (
  <View style={styles.box}>
    <LoadingAnim />
  </View>
);

/** Covers the whole screen with a spinner while something is awaited. */
export class LoadingModal extends Component {
  override state = {modalVisible: false, canTouchHide: true};

  /** While it is `cancelable`, a tap or the back key takes it away. An overlay that shows already stays as it is. */
  showModal(cancelable = true) {
    this.setState((state: LoadingModal['state']) =>
      state.modalVisible ? null : {modalVisible: true, canTouchHide: cancelable},
    );
  }

  hideModal() {
    this.setState({modalVisible: false});
  }

  private cancel = () => {
    if (this.state.canTouchHide) {
      this.hideModal();
    }
  };

  override render() {
    if (!this.state.modalVisible) {
      return null;
    }
    return (
      <ModalWindow onBack={this.cancel}>
        <Pressable style={styles.window} onPress={this.cancel} accessibilityLabel="正在加载">
          <LoadingBox />
        </Pressable>
      </ModalWindow>
    );
  }
}

const styles = StyleSheet.create({
  window: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  box: {
    width: 90,
    height: 90,
    borderRadius: 12,
    backgroundColor: '#3A3A3A',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
