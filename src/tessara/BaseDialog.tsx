import {Component, type ReactNode} from 'react';
import {Animated, Easing, type LayoutChangeEvent, Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Backdrop, DIM} from './Backdrop';
import {BackKey} from './BackKey';
import {BelowStatusBar} from './BelowStatusBar';
import {KeyboardSpace} from './KeyboardSpace';
import {ModalWindow} from './ModalWindow';
import {IOSStatusBarHeight, windowHeight, windowWidth} from './ScreenMetrics';
import {Text} from './Text';

export type BaseDialogProps = {
  /** True: a sheet that rises from the bottom. False: a panel that drops from the top. */
  isPopup?: boolean;
  /** Shows it in a window of its own above the whole screen; else it fills its parent. */
  useModal?: boolean;
  /** Whether a tap beside the content, or the back key, closes it. */
  touchOutsideHide?: boolean;
  onTouchCancel?: () => void;
  onHide?: () => void;
  /** What stays free above a panel with a window of its own: the title bar, most often. */
  topHeight?: number;
  /** The content's height, when known: spares measuring it. */
  contentHeight?: number;
  appearDuration?: number;
  dismissDuration?: number;
  children?: ReactNode;
};

/**
 * A dialog that slides in and out over a dimmed ground. A subclass draws the content in `renderChildren`, and may give
 * `show` arguments of its own. Content that is higher than a turned phone needs `flexShrink`, and a part that scrolls.
 */
export class BaseDialog<Props extends object = object, State = object> extends Component<
  BaseDialogProps & Props,
  State
> {
  /** 0 until it's known. */
  contentHeight = this.props.contentHeight ?? 0;
  appearDuration = this.props.appearDuration || this.usualDuration();
  dismissDuration = this.props.dismissDuration || this.usualDuration();

  /** 0 while hidden, 1 in its place. */
  private appearance = new Animated.Value(0);
  /** It's "hiding" while it slides out, and "gone" once its screen was closed. */
  private stage: 'hidden' | 'shown' | 'hiding' | 'gone' = 'hidden';

  override componentWillUnmount() {
    this.stage = 'gone';
  }

  private usualDuration() {
    return (this.props.contentHeight ?? 0) >= windowWidth() / 2 ? 300 : 200;
  }

  setContentHeight(height: number) {
    this.contentHeight = height;
  }

  update(callback?: () => void) {
    this.forceUpdate(callback);
  }

  show(..._own: any[]) {
    // A closing animation may still run. Without this, its end would hide the dialog again.
    this.appearance.stopAnimation();
    if (!this.isShow()) {
      this.appearance.setValue(0);
    }
    this.stage = 'shown';
    this.update(() => {
      if (this.contentHeight) {
        this.startShowAnimate();
      }
    });
  }

  /** True from `show` on, until the dialog has slid out. */
  isShow() {
    return this.stage === 'shown' || this.stage === 'hiding';
  }

  /** Slides out, then calls `callback`. It's called as well if the dialog wasn't shown. */
  hide(callback?: () => void) {
    if (this.isShow()) {
      this.stage = 'hiding';
    }
    this.update();
    this.slide(0, this.dismissDuration, (finished) => {
      if (this.stage === 'gone') {
        // The dialog's screen was closed, which also ended this animation. Nobody waits for `callback` any more.
        return;
      }
      if (finished) {
        this.stage = 'hidden';
        this.props.onHide?.();
        if (!this.isPopup()) {
          this.contentHeight = 0;
        }
      }
      callback?.();
      this.update();
    });
  }

  startShowAnimate() {
    // `hide` may have been called before the content was drawn or measured.
    if (this.stage === 'shown') {
      this.slide(1, this.appearDuration);
    }
  }

  private slide(toValue: number, duration: number, done?: (finished: boolean) => void) {
    Animated.timing(this.appearance, {toValue, duration, easing: Easing.linear, useNativeDriver: true}).start(
      ({finished}) => done?.(finished),
    );
  }

  private isPopup() {
    return this.props.isPopup !== false;
  }

  private measure = ({nativeEvent}: LayoutChangeEvent) => {
    this.contentHeight = nativeEvent.layout.height;
    // This may not be the first time: if another screen hides the window, its views are made anew later. If the dialog was
    // still sliding in when it was hidden, it has to slide in now.
    this.update(() => this.startShowAnimate());
  };

  /**
   * For a tap beside the content and for the back key. Returns false if the dialog may not be closed this way or is closing
   * already. Then the screen gets the key.
   */
  private touchOutSide = () => {
    const closes = this.props.touchOutsideHide !== false && this.stage === 'shown';
    if (closes) {
      this.props.onTouchCancel?.();
      this.hide();
    }
    return closes;
  };

  override render(): ReactNode {
    return this.isShow() ? this.renderForShow() : null;
  }

  renderForShow(): ReactNode {
    const {useModal, topHeight = 44 + IOSStatusBarHeight} = this.props;
    // While the dialog slides out, its content gets no taps. Otherwise a quick second tap would choose something more.
    const closing = this.stage === 'hiding' && styles.closing;
    if (!useModal) {
      return (
        <View style={[styles.inPlace, closing]}>
          {this.renderDialog()}
          <BackKey onPress={this.touchOutSide} />
        </View>
      );
    }
    const isPopup = this.isPopup();
    return (
      <ModalWindow onBack={this.touchOutSide} isClosing={this.stage === 'hiding'}>
        {isPopup ? null : (
          <Pressable tabIndex={-1} accessible={false} onPress={this.touchOutSide}>
            <BelowStatusBar height={topHeight} />
          </Pressable>
        )}
        <View style={[styles.window, closing]}>{this.renderDialog()}</View>
        <KeyboardSpace style={{opacity: this.appearance, backgroundColor: isPopup ? '#ffffff' : DIM}} />
      </ModalWindow>
    );
  }

  renderDialog(): ReactNode {
    return (
      <>
        {this.renderOutSide()}
        {this.renderContent()}
      </>
    );
  }

  renderOutSide(): ReactNode {
    return <Backdrop opacity={this.appearance} onPress={this.touchOutSide} />;
  }

  renderContent(): ReactNode {
    const isPopup = this.isPopup();
    // Until it has been measured, the content stands outside the window.
    const distance = this.contentHeight || windowHeight();
    const translateY = this.appearance.interpolate({
      inputRange: [0, 1],
      outputRange: [isPopup ? distance : -distance, 0],
    });
    return (
      <Animated.View
        style={[styles.content, isPopup && styles.atBottom, {transform: [{translateY}]}]}
        onLayout={this.measure}
      >
        {this.renderChildren() ?? this.props.children}
      </Animated.View>
    );
  }

  renderChildren(): ReactNode {
    return undefined;
  }
}

type TitleOptions = {
  title?: string;
  leftText?: string;
  rightText?: string;
  onLeftPress?: () => void;
  onRightPress?: () => void;
};

/** The row on top of a picker. Its handlers close the dialog themselves. */
export const renderDialogTitleView = ({
  title,
  leftText = '取消',
  rightText = '确定',
  onLeftPress,
  onRightPress,
}: TitleOptions) => (
  <View style={styles.titleRow}>
    {renderSide(leftText, onLeftPress)}
    <Text style={styles.title} numberOfLines={1}>
      {title}
    </Text>
    {renderSide(rightText, onRightPress)}
  </View>
);

const renderSide = (text: string, onPress?: () => void) => (
  <TouchableOpacity style={styles.side} accessibilityRole="button" onPress={onPress}>
    <Text style={styles.sideText}>{text}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  inPlace: {...StyleSheet.absoluteFill, overflow: 'hidden'},
  window: {flex: 1, overflow: 'hidden'},
  closing: {pointerEvents: 'box-only'},
  content: {flexShrink: 1},
  atBottom: {marginTop: 'auto'},
  titleRow: {height: 48, flexDirection: 'row', alignItems: 'center', backgroundColor: '#ECEBF0'},
  title: {flex: 1, textAlign: 'center', fontSize: 18, color: '#242434'},
  side: {height: 48, paddingHorizontal: 15, justifyContent: 'center'},
  sideText: {fontSize: 18, color: '#1379ff'},
});
