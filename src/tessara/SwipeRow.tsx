import {Children, Component, type ReactNode} from 'react';
import {Animated, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Glide} from './Glide';
import {swallowClick} from './swallowClick';

export type SwipeRowSettings = {
  /** How far the row opens. A negative value opens it to the left. */
  rightOpenValue?: number;
  /** True: it can't be swiped to the left, or right, by hand. */
  disableLeftSwipe?: boolean;
  disableRightSwipe?: boolean;
  /** A press on the open row closes it. */
  closeOnRowPress?: boolean;
};

type Props = SwipeRowSettings & {
  onRowOpen?: (offset: number) => void;
  onRowClose?: () => void;
  /** Asked at every press on the row. If it answers true, `onTakenPress` gets the press, and the row doesn't. */
  takesPress?: () => boolean;
  onTakenPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** The view behind, and the row in front of it. */
  children: ReactNode;
};

/** A row that slides sideways and uncovers another behind it. */
export class SwipeRow extends Component<Props, {isUncovered: boolean}> {
  override state = {isUncovered: false};

  /** The place where it stands or to which it moves: 0 is closed. */
  private offset = 0;
  private openValue = 0;
  private onClosed?: () => void;

  private glide = new Glide({
    isHorizontal: true,
    accepts: (distance) => {
      const isDisabled = distance < 0 ? this.props.disableLeftSwipe : this.props.disableRightSwipe;
      // An open row can always be pushed shut.
      return this.isOpen() ? !(this.props.disableLeftSwipe && this.props.disableRightSwipe) : !isDisabled;
    },
    range: () => [Math.min(0, this.openTo), Math.max(0, this.openTo)],
    rest: (at, speed) =>
      Math.abs(at + speed * 150) > Math.abs(this.openTo) / 2 && at * this.openTo > 0 ? this.openTo : 0,
    onStart: () => this.uncover(),
    onRelease: (rest) => this.settle(rest),
    onRest: () => {
      if (!this.isOpen()) {
        this.onClosed?.();
        this.setState({isUncovered: false});
      }
    },
  });

  isOpen() {
    return this.offset !== 0;
  }

  closeRow() {
    this.manuallySwipeRow(0);
  }

  /** Slides the row to an offset. */
  manuallySwipeRow(offset: number) {
    if (offset !== 0) {
      this.uncover();
    }
    this.settle(offset);
    this.glide.moveTo(offset);
  }

  /** How far the row opens from now on. 0 means `rightOpenValue` again. */
  updateRightOpenValue(offset: number) {
    this.openValue = offset;
  }

  /** The handler is called once the row has closed. */
  setOnRowClose(handler: () => void) {
    this.onClosed = handler;
  }

  private get openTo() {
    return this.openValue || (this.props.rightOpenValue ?? 0);
  }

  private uncover() {
    if (!this.state.isUncovered) {
      this.setState({isUncovered: true});
    }
  }

  private settle(offset: number) {
    const wasOpen = this.isOpen();
    this.offset = offset;
    if (offset !== 0) {
      this.props.onRowOpen?.(offset);
    } else if (wasOpen) {
      this.props.onRowClose?.();
    }
  }

  private takesPress = () => this.props.takesPress?.() ?? (this.props.closeOnRowPress === true && this.isOpen());

  private onTakenPress = () => {
    swallowClick();
    if (this.props.onTakenPress) {
      this.props.onTakenPress();
    } else {
      this.closeRow();
    }
  };

  override render() {
    const [behind, front] = Children.toArray(this.props.children);
    return (
      <View {...this.glide.handlers} style={[styles.row, this.props.style]}>
        {this.state.isUncovered ? <View style={StyleSheet.absoluteFill}>{behind}</View> : null}
        <Animated.View
          style={{transform: [{translateX: this.glide.position}]}}
          onStartShouldSetResponderCapture={this.takesPress}
          onResponderRelease={this.onTakenPress}
        >
          {front}
        </Animated.View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // In a browser, we handle sideways movement ourselves, and the browser scrolls the list for any other.
  row: {touchAction: 'pan-y', overflow: 'hidden'} as object,
});
