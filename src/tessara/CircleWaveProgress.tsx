/*
 * Draws a liquid level in a circle. A new `ratio` starts a two-second animation of `level`; a
 * listener copies its steps into the state, and `render` builds both wave outlines from that. The
 * sideways movement comes from two looping values instead, which shift the finished drawings
 * through a transform. Unmounting ends the loops along with the level's animation.
 */
import {Component, useId} from 'react';
import {Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import Svg, {Defs, LinearGradient, Path, Stop} from 'react-native-svg';
import {runInLoop} from './runInLoop';

type Props = {
  /** Of the square that holds the circle. */
  width?: number;
  /** How full it is, from 0 to 1. */
  ratio?: number;
  /** The height of the waves. */
  radian?: number;
  style?: StyleProp<ViewStyle>;
};

/**
 * An empty vessel shows no wave and a full one has a flat surface, so at 0 and 1 the loops would
 * move nothing visible.
 */
const hasWaves = (ratio: number) => ratio > 0 && ratio < 1;

/** A round vessel, filled up to a level with two waves. */
export class CircleWaveProgress extends Component<Props> {
  override state = {level: this.ratio};

  private level = new Animated.Value(this.ratio);
  // How far each wave has run, from 0 to 1.
  private front = new Animated.Value(0);
  private back = new Animated.Value(0);
  private stops: (() => void)[] = [];

  private get ratio() {
    return this.props.ratio ?? 0.3;
  }

  override componentDidMount() {
    this.level.addListener(({value}) => this.setState({level: value}));
    this.resumeStart();
  }

  override componentDidUpdate({ratio: oldRatio = 0.3}: Props) {
    const {ratio} = this;
    if (ratio === oldRatio) {
      return;
    }
    // From 0 or 1 the loops have to be started; from 0.3 to 0.6 they go on undisturbed.
    if (!hasWaves(oldRatio)) {
      this.startWaves();
    }
    Animated.timing(this.level, {
      toValue: ratio,
      duration: 2000,
      easing: Easing.linear,
      useNativeDriver: false,
    }).start(({finished}) => {
      // A newer `ratio` ends this animation with `finished` false. The newer one may still need
      // the waves, so they stay.
      if (finished && !hasWaves(ratio)) {
        this.stopWaves();
      }
    });
  }

  override componentWillUnmount() {
    // The listener goes first, so that stopping the animation can't set the state of a component
    // that is leaving.
    this.level.removeAllListeners();
    this.level.stopAnimation();
    this.stopWaves();
  }

  resumeStart() {
    if (hasWaves(this.ratio)) {
      this.startWaves();
    }
  }

  resumeStop() {
    if (hasWaves(this.ratio)) {
      this.stopWaves();
    }
  }

  private startWaves() {
    // Without this, a second start would lose the functions that stop the first loops.
    this.stopWaves();
    this.stops = [runInLoop(this.front, 2000), runInLoop(this.back, 5000)];
  }

  private stopWaves() {
    for (const stop of this.stops) {
      stop();
    }
    this.stops = [];
  }

  override render() {
    const {width = 100, radian = 10, style} = this.props;
    const wave = {width, radian, level: this.state.level};
    return (
      <View style={[{width, height: width, borderRadius: width / 2}, styles.vessel, style]}>
        <Wave {...wave} phase={this.back} colors={['#A6F7F8', '#9BA5EF']} startsBelow />
        <Wave {...wave} phase={this.front} colors={['#46FAFF', '#1C2EF2']} />
      </View>
    );
  }
}

type WaveProps = {
  width: number;
  radian: number;
  level: number;
  phase: Animated.Value;
  colors: [top: string, bottom: string];
  startsBelow?: boolean;
};

/** Twice as wide as the vessel: so it can move by the length of one wave and jump back, and nobody sees the jump. */
const Wave = ({width, radian, level, phase, colors, startsBelow}: WaveProps) => {
  const gradient = useId();
  if (level <= 0) {
    return null;
  }
  // The y of the surface, counted from the top: a width of 100 and a level of 0.3 give 70.
  const line = width * (1 - level);
  // At a width of 100 and a level of 0.05 the bend is 5 instead of 10, so waves flatten out near
  // the bottom.
  const height = level < 1 ? Math.min(radian, width * level) : 0;
  const first = startsBelow ? height : -height;
  const half = width / 2;
  const waves = [first, -first, first, -first].map((bend) => `q${half / 2} ${bend} ${half} 0`);
  const translateX = phase.interpolate({inputRange: [0, 1], outputRange: [-width, 0]});
  return (
    <Animated.View style={[styles.wave, {transform: [{translateX}]}]}>
      <Svg width={2 * width} height={width}>
        <Defs>
          <LinearGradient id={gradient} gradientUnits="userSpaceOnUse" x1={0} x2={0} y1={line - radian} y2={width}>
            <Stop offset={0} stopColor={colors[0]} />
            <Stop offset={1} stopColor={colors[1]} />
          </LinearGradient>
        </Defs>
        <Path d={`M0 ${width}V${line}${waves.join('')}V${width}Z`} fill={`url(#${gradient})`} />
      </Svg>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  vessel: {overflow: 'hidden'},
  wave: {position: 'absolute', top: 0, left: 0},
});
