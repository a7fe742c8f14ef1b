import type {ReactNode} from 'react';
import {Animated, Pressable, StyleSheet, useWindowDimensions, View} from 'react-native';
import {useModalWindow} from './useModalWindow';

const TIMING = {inMs: 500, outMs: 400, shadeMs: 100};

/** The part of the window's height that a sheet covers at most. */
const MOST = 0.8;

type Props = {
  /** The height of the sheet, if the window has room for it. */
  childrenHeight: number;
  /** Of the shade over everything else. */
  backdropOpacity?: number;
  /** Runs once the window is gone. */
  modelClose?: () => void;
  children: ReactNode;
};

/** A sheet that comes up from the bottom. A tap beside it closes it. */
export const ModalContainer = ({childrenHeight, backdropOpacity = 0.7, modelClose, children}: Props) => {
  const {height} = useWindowDimensions();
  const {place, shade, isClosing, close} = useModalWindow(TIMING, modelClose);
  const translateY = place.interpolate({inputRange: [0, 1], outputRange: [height, 0]});
  const opacity = shade.interpolate({inputRange: [0, 1], outputRange: [0, backdropOpacity]});
  return (
    <View style={[StyleSheet.absoluteFill, isClosing && styles.leaving]}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.shade, {opacity}]}>
        <Pressable style={StyleSheet.absoluteFill} accessibilityLabel="关闭" onPress={close} />
      </Animated.View>
      <Animated.View
        style={[styles.sheet, {height: Math.min(childrenHeight, MOST * height), transform: [{translateY}]}]}
      >
        {children}
      </Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  leaving: {pointerEvents: 'none'},
  shade: {backgroundColor: '#000000'},
  sheet: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    maxHeight: '100%',
    overflow: 'hidden',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: '#ffffff',
  },
});
