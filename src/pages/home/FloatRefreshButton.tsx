import {Component} from 'react';
import {Animated, Easing, Image, Pressable, StyleSheet} from 'react-native';
import {postEvent} from '../../core/api/statistics';
import {Images} from '../../core/Images';
import {ID_SHUAXIN, PAGE_VENTARO_INDEX} from '../../core/StatIds';

const FADE_MS = 200;
/** How far each tap turns the arrow, in degrees. */
const TURN = 1200;
const TURN_MS = 2300;

type Props = {
  onPress: () => void;
  /** How far above the bottom it floats. */
  bottom?: number;
};

/** Floats over the news, and turns when it is pressed. */
export class FloatRefreshButton extends Component<Props, {isThere: boolean}> {
  override state = {isThere: false};

  private isHidden = true;
  private angle = 0;
  private opacity = new Animated.Value(0);
  private rotation = new Animated.Value(0);

  override componentWillUnmount() {
    this.opacity.stopAnimation();
    this.rotation.stopAnimation();
  }

  show() {
    if (this.isHidden) {
      this.isHidden = false;
      this.setState({isThere: true});
      this.fade(1);
    }
  }

  hide() {
    if (!this.isHidden) {
      this.isHidden = true;
      this.fade(0, () => this.setState({isThere: false}));
    }
  }

  /** Stops the turning arrow where it is. */
  stop() {
    this.rotation.stopAnimation();
  }

  private fade(toValue: number, done?: () => void) {
    Animated.timing(this.opacity, {toValue, duration: FADE_MS, easing: Easing.linear, useNativeDriver: true}).start(
      ({finished}) => finished && done?.(),
    );
  }

  private press = () => {
    postEvent(ID_SHUAXIN, PAGE_VENTARO_INDEX);
    this.angle += TURN;
    Animated.timing(this.rotation, {
      toValue: this.angle,
      duration: TURN_MS,
      easing: Easing.linear,
      useNativeDriver: true,
    }).start();
    this.props.onPress();
  };

  override render() {
    const rotate = this.rotation.interpolate({inputRange: [0, 360], outputRange: ['0deg', '360deg']});
    return this.state.isThere ? (
      <Animated.View style={[styles.button, {bottom: this.props.bottom ?? 16, opacity: this.opacity}]}>
        <Pressable onPress={this.press} accessibilityRole="button" aria-label="刷新">
          <Animated.View style={[styles.circle, {transform: [{rotate}]}]}>
            <Image source={Images.refresh} style={styles.icon} />
          </Animated.View>
        </Pressable>
      </Animated.View>
    ) : null;
  }
}

const styles = StyleSheet.create({
  button: {position: 'absolute', right: 15},
  circle: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#ffffff',
    boxShadow: '0 2px 8px rgba(38, 38, 38, 0.16)',
  },
  icon: {width: 22, height: 22},
});
