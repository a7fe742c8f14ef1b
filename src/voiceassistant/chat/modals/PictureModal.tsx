/*
 * Shows a picture across the full width on black and lets it grow from a fifth of its size as the
 * window opens. Its measurements are fetched first, and until they arrive only the black ground is
 * drawn. If they can't be had, a toast says so and the window closes.
 */
import {useEffect, useState} from 'react';
import {Animated, Image, Pressable, StyleSheet} from 'react-native';
import {Toast} from '../../../tessara/Toast';
import {useModalWindow} from './useModalWindow';

const TIMING = {inMs: 200, outMs: 200, shadeMs: 200};
const SMALL = 0.2;

/** One picture over the whole screen. A tap anywhere closes it. */
export const PictureModal = ({data: uri}: {data: string}) => {
  const {place, shade, close} = useModalWindow(TIMING);
  // Height divided by width, or 0 while unknown, which also keeps `1 / proportion` from dividing
  // by zero.
  const [proportion, setProportion] = useState(0);
  useEffect(() => {
    // `Image.getSize` can't be cancelled, so an answer that comes after unmounting or for an
    // earlier `uri` is dropped by this flag.
    let isGone = false;
    Image.getSize(
      uri,
      (width, height) => !isGone && setProportion(height / width),
      () => {
        if (!isGone) {
          Toast.show('图片加载失败');
          close();
        }
      },
    );
    return () => {
      isGone = true;
    };
  }, [uri, close]);
  // A picture of 400 by 300 has a proportion of 0.75 and so an `aspectRatio` of 1.33.
  const scale = place.interpolate({inputRange: [0, 1], outputRange: [SMALL, 1]});
  return (
    <Pressable style={StyleSheet.absoluteFill} accessibilityLabel="关闭" onPress={close}>
      <Animated.View style={[styles.ground, {opacity: shade}]}>
        {proportion ? (
          <Animated.Image source={{uri}} style={{width: '100%', aspectRatio: 1 / proportion, transform: [{scale}]}} />
        ) : null}
      </Animated.View>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  ground: {flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: '#000000'},
});
