/*
 * Turns a picture without end by feeding one looping animated value into its rotation.
 */
import {useEffect, useState} from 'react';
import {Animated, type ImageSourcePropType, type ImageStyle, type StyleProp, View, type ViewStyle} from 'react-native';
import {runInLoop} from './runInLoop';

const spinner = require('./pictures/loadingGray.png');

const STEPS = 10;

type Props = {
  imgSource?: ImageSourcePropType;
  imgStyle?: StyleProp<ImageStyle>;
  style?: StyleProp<ViewStyle>;
};

/** A spinner: its picture turns once a second, from spoke to spoke. */
export const LoadingAnim = ({imgSource = spinner, imgStyle, style}: Props) => {
  const [turn] = useState(() => new Animated.Value(0));
  // A time of 0.57 is floored to 0.5, which is 180deg, so the picture jumps by 36deg instead of
  // gliding. What `runInLoop` returns serves as the effect's cleanup.
  useEffect(() => runInLoop(turn, 1000, (time) => Math.floor(time * STEPS) / STEPS), [turn]);
  const rotate = turn.interpolate({inputRange: [0, 1], outputRange: ['0deg', '360deg']});
  return (
    <View style={style}>
      <Animated.Image source={imgSource} style={[imgStyle, {transform: [{rotate}]}]} />
    </View>
  );
};
