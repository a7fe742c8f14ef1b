import type {ReactNode} from 'react';
import {Animated, Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {adjustScale, onePx, statusBarHeight, useStatusBarHeight} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

/** Including the status bar. */
export const titleBarHeight = () => 44 + statusBarHeight();

type Props = {
  title?: string;
  /** The title shows from the start, in white. Otherwise it appears together with the white ground of the bar. */
  showsTitle?: boolean;
  /** 0 while the bar is clear, at the top of the page, and 1 once it is white. */
  fade: Animated.Value;
  goBack: () => void;
  /** What stands at the right. */
  children?: ReactNode;
};

/** Lies over a page that begins with a dark picture, and turns white when that is scrolled away. */
export const FadingTitleBar = ({title, showsTitle = false, fade, goBack, children}: Props) => {
  const paddingTop = useStatusBarHeight();
  return (
    <View style={[styles.bar, {height: 44 + paddingTop, paddingTop}]}>
      {showsTitle ? (
        <View style={[styles.ground, {paddingTop}]} aria-hidden>
          <Text style={[styles.title, styles.whiteTitle]}>{title}</Text>
        </View>
      ) : null}
      <Animated.View style={[styles.ground, styles.white, {paddingTop, opacity: fade}]}>
        <Text style={styles.title} numberOfLines={1}>
          {title}
        </Text>
      </Animated.View>
      <FadingButton label="返回" dark={Images.icon_back} white={Images.icon_back_white} fade={fade} onPress={goBack} />
      {children}
    </View>
  );
};

type FadingProps = {fade: Animated.Value; white: ReactNode; dark: ReactNode};

/** Draws the white or the dark look of something in the bar. They change over when the bar is half white. */
export const Fading = ({fade, white, dark}: FadingProps) => {
  const between = (...outputRange: number[]) =>
    fade.interpolate({inputRange: [0.4, 0.6], outputRange, extrapolate: 'clamp'});
  return (
    <>
      <Animated.View style={{opacity: between(0, 1)}}>{dark}</Animated.View>
      <Animated.View style={[styles.over, {opacity: between(1, 0)}]} aria-hidden>
        {white}
      </Animated.View>
    </>
  );
};

type ButtonProps = {
  label: string;
  dark: typeof Images.icon_back;
  white: typeof Images.icon_back;
  fade: Animated.Value;
  onPress: () => void;
};

export const FadingButton = ({label, dark, white, fade, onPress}: ButtonProps) => (
  <TouchableOpacity style={styles.button} accessibilityRole="button" accessibilityLabel={label} onPress={onPress}>
    <Fading fade={fade} dark={<Image source={dark} />} white={<Image source={white} />} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  ground: {
    ...StyleSheet.absoluteFill,
    paddingHorizontal: 60 * adjustScale,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  } as object,
  white: {borderBottomWidth: onePx, borderBottomColor: Colors.gray_EBEBEB, backgroundColor: Colors.white},
  title: {fontSize: 18, color: '#242434'},
  whiteTitle: {color: Colors.white},
  button: {width: 60 * adjustScale, height: 44, alignItems: 'center', justifyContent: 'center'},
  over: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
});
