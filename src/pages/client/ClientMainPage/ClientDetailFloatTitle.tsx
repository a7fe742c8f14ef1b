import type {ReactNode} from 'react';
import {Animated, Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {adjustScale, onePx, statusBarHeight} from '../../../core/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/** With the status bar. */
export const FLOAT_TITLE_HEIGHT = 44 + statusBarHeight;

type Props = {
  name?: string;
  /** 0 at the top of the page, 1 once it has been scrolled by the bar's height. */
  topOpacity: Animated.Value;
  goBack: () => void;
  clickMore?: () => void;
  children?: ReactNode;
};

/** The title bar over a client's page. It is clear at first; its buttons can be pressed all the time. */
export const ClientDetailFloatTitle = ({name, topOpacity, goBack, clickMore, children}: Props) => {
  const whiteOpacity = topOpacity.interpolate({inputRange: [0, 1], outputRange: [1, 0]});
  return (
    <View style={styles.bar}>
      <Animated.View style={[styles.ground, {opacity: topOpacity}]}>
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
      </Animated.View>
      <BarButton
        label="返回"
        dark={Images.icon_back}
        white={Images.icon_back_white}
        onPress={goBack}
        {...{topOpacity, whiteOpacity}}
      />
      {clickMore ? (
        <BarButton
          label="更多"
          dark={Images.icon_three_more_black}
          white={Images.icon_three_more}
          onPress={clickMore}
          {...{topOpacity, whiteOpacity}}
        />
      ) : null}
      {children}
    </View>
  );
};

type ButtonProps = {
  label: string;
  dark: typeof Images.icon_back;
  white: typeof Images.icon_back;
  topOpacity: Animated.Value;
  whiteOpacity: Animated.AnimatedInterpolation<number>;
  onPress: () => void;
};

const BarButton = ({label, dark, white, topOpacity, whiteOpacity, onPress}: ButtonProps) => (
  <TouchableOpacity style={styles.button} accessibilityRole="button" accessibilityLabel={label} onPress={onPress}>
    <Animated.View style={{opacity: topOpacity}}>
      <Image source={dark} />
    </Animated.View>
    <Animated.View style={[styles.over, {opacity: whiteOpacity}]}>
      <Image source={white} />
    </Animated.View>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: FLOAT_TITLE_HEIGHT,
    paddingTop: statusBarHeight,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  ground: {
    ...StyleSheet.absoluteFill,
    paddingTop: statusBarHeight,
    paddingHorizontal: 60 * adjustScale,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
    backgroundColor: Colors.white,
    pointerEvents: 'none',
  } as object,
  name: {fontSize: 18, color: '#242434'},
  button: {width: 60 * adjustScale, height: 44, alignItems: 'center', justifyContent: 'center'},
  over: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
});
