/*
 * Slides a short message in from above, lets it stand and slides it out again, driven by calls on
 * the instance and not by props. `showPopup` starts the cycle, a timer leads on to `hidePopup`,
 * and the view is drawn only from the first step until the way out has ended.
 */
import {Component} from 'react';
import {Animated, Easing, StyleSheet, View} from 'react-native';
import {adjustScale} from './ScreenMetrics';
import {Text} from './Text';

const HEIGHT = 32;

type State = {text: string; isSuccess: boolean; isShown: boolean};

/** A thin banner at the top of its parent, which tells whether a refresh worked. */
export class PopupView extends Component<{onHide?: () => void}, State> {
  override state: State = {text: '', isSuccess: true, isShown: false};

  private top = new Animated.Value(-HEIGHT);
  private timer?: ReturnType<typeof setTimeout>;

  /**
   * Without this, a pending timer would still call `onHide` after the banner has gone.
   */
  override componentWillUnmount() {
    clearTimeout(this.timer);
  }

  showPopup(text: string, isSuccess = true) {
    this.setState({text, isSuccess, isShown: true});
    this.slide(0, 300, () => {
      // A second message doesn't lengthen the time shown.
      this.timer ??= setTimeout(this.hidePopup, 600);
    });
  }

  /** Tells whether the newest rows of a list could be loaded. */
  tellLoaded(isSucc: boolean) {
    this.showPopup(isSucc ? '已显示最新内容' : '数据加载失败，请重试', isSucc);
  }

  /**
   * The timer is forgotten here, or `??=` in `showPopup` would set no new one and the next banner
   * would stay. `onHide` is called as the banner starts to leave, 200 ms before it is gone.
   */
  hidePopup = () => {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.props.onHide?.();
    this.slide(-HEIGHT, 200, () => this.setState({isShown: false}));
  };

  /**
   * A new slide stops the one under way, which then reports `finished` as false. So a message that
   * comes while the banner leaves isn't taken away by the earlier slide's `done`.
   */
  private slide(toValue: number, duration: number, done: () => void) {
    Animated.timing(this.top, {toValue, duration, easing: Easing.linear, useNativeDriver: true}).start(
      ({finished}) => finished && done(),
    );
  }

  override render() {
    const {text, isSuccess, isShown} = this.state;
    if (!isShown) {
      return null;
    }
    const [color, backgroundColor] = isSuccess ? ['#3377ff', '#f0f4ff'] : ['#ff5b60', '#ffefef'];
    return (
      <View style={styles.place}>
        <Animated.View
          style={[styles.banner, {backgroundColor, transform: [{translateY: this.top}]}]}
          aria-live="polite"
        >
          <Text style={[styles.text, {color}]}>{text}</Text>
        </Animated.View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  place: {position: 'absolute', top: 0, left: 0, right: 0, height: HEIGHT, overflow: 'hidden', pointerEvents: 'none'},
  banner: {height: HEIGHT, alignItems: 'center', justifyContent: 'center'},
  text: {fontSize: 12 * adjustScale},
});
