import {Component, createRef} from 'react';
import {Animated, Easing, type GestureResponderEvent, Image, StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {AnimatedCircleProgress} from '../../../tessara/AnimatedCircleProgress';
import {Text} from '../../../tessara/Text';
import {durations, Toast} from '../../../tessara/Toast';
import {everyTap} from '../../../tessara/tapPairs';
import {MAX_RECORD_TIME} from './VoiceRecorder';

/** If the finger moves up by more than this, the recording is cancelled. */
const CANCEL_DISTANCE = 10;

const SIZE = 60;

type Props = {
  /** How many circles spread at a time. */
  ripple: number;
  initialDiameter: number;
  endDiameter: number;
  rippleColor: string;
  /** Milliseconds between the beginnings of two circles, and how long one spreads. */
  intervals: number;
  spreadSpeed: number;
  onPressIn: () => void;
  onPressOut: () => void;
  needCancel: (flag: boolean) => void;
};

/** The button that the user holds while speaking. */
export class RecordButton extends Component<Props, {isRecording: boolean}> {
  static defaultProps = {
    ripple: 4,
    initialDiameter: 56,
    endDiameter: 120,
    rippleColor: '#3377FF33',
    intervals: 500,
    spreadSpeed: 1000,
  };

  override state = {isRecording: false};

  private ring = createRef<AnimatedCircleProgress>();
  private ripples = Array.from({length: this.props.ripple}, () => new Animated.Value(0));
  private spreading?: Animated.CompositeAnimation;
  private startY = 0;
  private isCancelled = false;

  override componentWillUnmount() {
    this.spreading?.stop();
  }

  /** Makes the button look idle, even if the user still holds it. */
  stopVoice() {
    if (this.state.isRecording) {
      // The message on the screen may still ask the user to speak.
      Toast.hide();
    }
    this.spreading?.stop();
    this.ring.current?.stopAnimation();
    for (const ripple of this.ripples) {
      ripple.setValue(0);
    }
    this.setState({isRecording: false});
  }

  private press = ({nativeEvent}: GestureResponderEvent) => {
    this.startY = nativeEvent.pageY;
    this.isCancelled = false;
    this.props.needCancel(false);
    Toast.show('请说话,我在听~', 0, {duration: durations.LONG});
    this.props.onPressIn();
    this.setState({isRecording: true});
    this.ring.current?.startAnimation();
    this.spread();
  };

  private spread() {
    const {intervals, spreadSpeed} = this.props;
    for (const ripple of this.ripples) {
      ripple.setValue(0);
    }
    this.spreading = Animated.stagger(
      intervals,
      this.ripples.map((ripple) =>
        Animated.timing(ripple, {toValue: 1, duration: spreadSpeed, easing: Easing.linear, useNativeDriver: true}),
      ),
    );
    this.spreading.start(({finished}) => finished && this.spread());
  }

  private move = ({nativeEvent}: GestureResponderEvent) => {
    if (!this.isCancelled && this.startY - nativeEvent.pageY > CANCEL_DISTANCE) {
      this.isCancelled = true;
      this.props.needCancel(true);
      Toast.show('松开取消~', 0, {duration: durations.LONG});
    }
  };

  /** The user has let go, or the system has taken the touch away, for instance to ask for the microphone. */
  private release = () => {
    this.stopVoice();
    this.props.onPressOut();
  };

  override render() {
    const {isRecording} = this.state;
    return (
      <View style={styles.place}>
        <Text style={styles.caption}>{isRecording ? '松开 结束' : '按住 说话'}</Text>
        <View
          style={styles.touch}
          accessibilityRole="button"
          accessibilityLabel="按住说话"
          onStartShouldSetResponder={() => true}
          onResponderTerminationRequest={() => false}
          onResponderGrant={this.press}
          onResponderMove={this.move}
          // A user who has let go too soon presses again at once. That must not count as a double tap.
          onResponderRelease={everyTap(this.release)}
          onResponderTerminate={this.release}
        >
          {isRecording ? this.ripples.map(this.renderRipple) : null}
          <View style={[styles.button, isRecording && styles.recording]}>
            <Image source={isRecording ? Images.ic_voice_white : Images.ic_voice_black} />
          </View>
          <AnimatedCircleProgress
            ref={this.ring}
            style={styles.ring}
            radius={SIZE / 2}
            strokeWidth={2}
            progress={100}
            isShowProgress
            progressColor={Colors.blue_3377FF}
            backColor={Colors.gray_EBEBEB}
            animateDuration={MAX_RECORD_TIME * 1000}
            stopNeedClear
          />
        </View>
      </View>
    );
  }

  private renderRipple = (ripple: Animated.Value, i: number) => {
    const {initialDiameter: from, endDiameter: to, rippleColor: backgroundColor} = this.props;
    const scale = ripple.interpolate({inputRange: [0, 1], outputRange: [1, to / from]});
    const opacity = ripple.interpolate({inputRange: [0, 1], outputRange: [1, 0]});
    const circle = {width: from, height: from, borderRadius: from / 2, backgroundColor};
    return <Animated.View key={i} style={[styles.ripple, circle, {opacity, transform: [{scale}]}]} />;
  };
}

const styles = StyleSheet.create({
  place: {alignItems: 'center', gap: 12, paddingVertical: 12},
  caption: {fontSize: 13, color: Colors.gray_9FA9BA},
  touch: {width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center', userSelect: 'none'} as object,
  ripple: {position: 'absolute'},
  button: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.gray_EBEBEB,
  },
  recording: {backgroundColor: Colors.blue_3377FF},
  ring: {position: 'absolute', pointerEvents: 'none'} as object,
});
