import {NavigationContext} from '@react-navigation/native';
import {Component, type ComponentProps, type ReactNode} from 'react';
import {Animated, type ColorValue, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Backdrop, DIM} from './Backdrop';
import {BackKey} from './BackKey';
import {KeyboardSpace} from './KeyboardSpace';
import {hasWindow, ModalWindow} from './ModalWindow';
import {onePx, windowHeight} from './ScreenMetrics';
import {Text} from './Text';

type DialogButton = {label: string; onPress?: (() => void) | null};

type Content = {
  title?: string | null;
  text?: string;
  left?: DialogButton;
  middle?: DialogButton;
  right?: DialogButton;
  view?: ReactNode;
};

export type CommonDialogProps = {
  /** The screen's `navigation`. The back key closes the dialog only while this screen is in front. */
  navigation?: ComponentProps<typeof BackKey>['navigation'];
  /** False keeps a tap beside the dialog and the back key from closing it, whatever `show` was given. */
  outsideCancel?: boolean;
  /**
   * Always shows the dialog in a window of its own, where the keyboard doesn't cover it. Without this it gets one only while another
   * window of the screen is open, which would cover it.
   */
  isModal?: boolean;
  rightBtnColor?: ColorValue;
  /** Called when the dialog begins or ends to cover the screen without a window of its own. See `Behind`. */
  onCover?: (isCovered: boolean) => void;
  /** Called when the dialog has closed, unless it was shown again meanwhile. */
  onClosed?: () => void;
  /** Shown in place of title, text and buttons. */
  children?: ReactNode;
};

type State = {
  /**
   * What the dialog shows now; null while it is closed. `titleContent`, `leftBtn` and the like only prepare the next `show`.
   */
  shown: Content | null;
  canCancel: boolean;
  isInWindow: boolean;
  /** The dialog is still appearing. A tap now was meant for what lay there before, so it doesn't count. */
  isNew: boolean;
  isClosing: boolean;
};

const covers = ({shown, isInWindow, isClosing}: State) => shown !== null && !isInWindow && !isClosing;

/** A message with up to three buttons, or a view of the caller's, in the middle of the screen. */
export class CommonDialog extends Component<CommonDialogProps, State> {
  static override contextType = NavigationContext;

  override state: State = {shown: null, canCancel: true, isInWindow: false, isNew: false, isClosing: false};

  private content: Content = {};
  private appearance = new Animated.Value(0);

  override componentDidUpdate(_props: CommonDialogProps, before: State) {
    const isCovered = covers(this.state);
    if (isCovered !== covers(before)) {
      this.props.onCover?.(isCovered);
    }
  }

  reset() {
    this.content = {};
  }

  setContentView(view: ReactNode) {
    this.content = {...this.content, view};
  }

  titleContent(title: string | null, text: string) {
    this.content = {...this.content, title, text};
  }

  leftBtn(label: string, onPress?: (() => void) | null) {
    this.content = {...this.content, left: {label, onPress}};
  }

  rightBtn(label: string, onPress?: (() => void) | null) {
    this.content = {...this.content, right: {label, onPress}};
  }

  midBtn(label: string, onPress?: (() => void) | null) {
    this.content = {...this.content, middle: {label, onPress}};
  }

  show(outsideCancel = true) {
    if (!this.state.shown) {
      // The last showing's view lets go of its animated value a moment after it has disappeared. With the same value, that
      // would stop this animation.
      this.appearance = new Animated.Value(0);
    }
    const isInWindow = this.props.isModal === true || hasWindow(this.context as object | undefined);
    this.setState({shown: this.content, canCancel: outsideCancel, isInWindow, isNew: true, isClosing: false});
    this.appear();
  }

  private appear = () => this.animate(1, () => this.setState({isNew: false}));

  isShow() {
    return this.state.shown !== null && !this.state.isClosing;
  }

  close() {
    this.setState({isClosing: true});
    // If the dialog is shown again meanwhile, this animation is stopped and doesn't call its callback: the dialog stays.
    this.animate(0, () => this.setState({shown: null}, this.props.onClosed));
  }

  private animate(toValue: number, done: () => void) {
    Animated.timing(this.appearance, {toValue, duration: 150, useNativeDriver: true}).start(
      ({finished}) => finished && done(),
    );
  }

  private cancel = () => {
    if (this.props.outsideCancel !== false && this.state.canCancel) {
      this.close();
    }
  };

  private goBack = () => {
    const isOpen = !this.state.isClosing;
    if (isOpen) {
      this.cancel();
    }
    return isOpen;
  };

  private press({onPress}: DialogButton) {
    this.close();
    onPress?.();
  }

  override render() {
    const {shown, isInWindow, isNew, isClosing} = this.state;
    if (!shown) {
      return null;
    }
    const {children, navigation} = this.props;
    // While the dialog appears or closes, its buttons take no taps.
    const isDeaf = isNew || isClosing;
    const scale = this.appearance.interpolate({inputRange: [0, 1], outputRange: [0.94, 1]});
    const dim = this.appearance.interpolate({inputRange: [0, 1], outputRange: [0, 0.7]});
    const dialog = (
      <View style={[isInWindow ? styles.window : StyleSheet.absoluteFill, isDeaf && styles.deaf]}>
        <Backdrop opacity={dim} onPress={this.cancel} />
        <Animated.View
          style={[styles.middle, isDeaf && styles.deafMiddle, {opacity: this.appearance, transform: [{scale}]}]}
        >
          {children ?? shown.view ?? this.renderMessage(shown)}
        </Animated.View>
      </View>
    );
    // Another screen may have hidden the window while the dialog was appearing, which stops the animation: it runs again then.
    const onShow = isClosing ? undefined : this.appear;
    return isInWindow ? (
      <ModalWindow onBack={this.cancel} isClosing={isClosing} onShow={onShow}>
        {dialog}
        <KeyboardSpace style={{opacity: dim, backgroundColor: DIM}} />
      </ModalWindow>
    ) : (
      <>
        {dialog}
        <BackKey navigation={navigation} onPress={this.goBack} />
      </>
    );
  }

  private renderMessage({title, text, left, middle, right}: Content) {
    return (
      <View style={styles.box} role="alertdialog" aria-modal>
        {title ? <Text style={styles.title}>{title}</Text> : null}
        {text ? (
          <ScrollView style={[styles.scroll, {maxHeight: windowHeight() / 2}]} contentContainerStyle={styles.content}>
            <Text style={[styles.text, !title && styles.lone]}>{text}</Text>
          </ScrollView>
        ) : null}
        <View style={styles.buttons}>
          {left ? this.renderButton(left, '#595959') : null}
          {middle ? this.renderButton(middle, '#3377ff') : null}
          {right ? this.renderButton(right, this.props.rightBtnColor ?? '#3377ff') : null}
        </View>
      </View>
    );
  }

  private renderButton(button: DialogButton, color: ColorValue) {
    return (
      <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={() => this.press(button)}>
        <Text style={[styles.label, {color}]} numberOfLines={1}>
          {button.label}
        </Text>
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  window: {flex: 1},
  deaf: {pointerEvents: 'box-only'},
  // In a browser, the views inside a "box-none" view get taps even when the view around it is "box-only".
  deafMiddle: {pointerEvents: 'none'},
  middle: {flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none'},
  box: {width: '80%', borderRadius: 12, backgroundColor: '#ffffff', overflow: 'hidden'},
  title: {
    paddingTop: 24,
    paddingHorizontal: 20,
    fontSize: 17,
    lineHeight: 24,
    fontWeight: '600',
    color: '#262626',
    textAlign: 'center',
  },
  scroll: {flexGrow: 0, marginTop: 8},
  content: {paddingHorizontal: 20},
  text: {fontSize: 15, lineHeight: 22, color: '#595959', textAlign: 'center'},
  lone: {paddingTop: 20, fontSize: 16, lineHeight: 24, color: '#262626'},
  buttons: {flexDirection: 'row', marginTop: 24, borderTopWidth: onePx, borderTopColor: '#E2E4EA'},
  button: {flex: 1, height: 50, paddingHorizontal: 8, alignItems: 'center', justifyContent: 'center'},
  label: {fontSize: 16, fontWeight: '500'},
});
