import {useEffect, useState} from 'react';
import {Animated, type ImageSourcePropType, type ImageStyle, type StyleProp, View, type ViewStyle} from 'react-native';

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
  useEffect(() => {
    const animation = Animated.loop(
      Animated.timing(turn, {
        toValue: 1,
        duration: 1000,
        easing: (time) => Math.floor(time * STEPS) / STEPS,
        useNativeDriver: true,
      }),
    );
    animation.start();
    return () => animation.stop();
  }, [turn]);
  const rotate = turn.interpolate({inputRange: [0, 1], outputRange: ['0deg', '360deg']});
  return (
    <View style={style}>
      <Animated.Image source={imgSource} style={[imgStyle, {transform: [{rotate}]}]} />
    </View>
  );
};
