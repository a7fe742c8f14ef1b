import {Component} from 'react';
import {Animated, Easing, type StyleProp, View, type ViewStyle} from 'react-native';
import {ArtCircleProgress, type ArtCircleProgressProps} from './ArtCircleProgress';

type Props = ArtCircleProgressProps & {
  /** In milliseconds. */
  animateDuration: number;
  /** Whether `stopAnimation` also empties the ring. */
  stopNeedClear?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A ring that fills up to its `progress` over a set time. */
export class AnimatedCircleProgress extends Component<Props> {
  override state = {progress: 0};

  private progress = new Animated.Value(0);

  override componentDidMount() {
    this.progress.addListener(({value}) => this.setState({progress: value}));
  }

  override componentWillUnmount() {
    this.progress.removeAllListeners();
    this.progress.stopAnimation();
  }

  /** `callback` is called when the ring has filled, not when the animation was stopped. */
  startAnimation(callback?: () => void) {
    const {progress, animateDuration} = this.props;
    this.progress.setValue(0);
    Animated.timing(this.progress, {
      toValue: progress,
      duration: animateDuration,
      easing: Easing.in(Easing.ease),
      useNativeDriver: false,
    }).start(({finished}) => finished && callback?.());
  }

  stopAnimation() {
    this.progress.stopAnimation();
    if (this.props.stopNeedClear) {
      this.removeProgress();
    }
  }

  removeProgress() {
    this.progress.setValue(0);
  }

  override render() {
    const {style, ...ring} = this.props;
    return (
      <View style={style}>
        <ArtCircleProgress {...ring} progress={this.state.progress} />
      </View>
    );
  }
}
