/*
 * Draws a pressable title with an arrow that swings between down and up. A press turns the arrow
 * by itself and then tells the owner, while a new `initRotate` makes it jump there without
 * animation.
 */
import {useEffect, useRef} from 'react';
import {Animated, Easing, StyleSheet, TouchableOpacity} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';

const DOWN = 90;
const UP = -90;

type Props = {
  title: string;
  /** Where the arrow points: 90 down, -90 up, 0 to the right. */
  initRotate: number;
  disabled?: boolean;
  onPress?: () => void;
};

/** A title whose arrow turns when it is pressed. */
export const RotateArrowTitle = ({title, initRotate, disabled, onPress}: Props) => {
  const angle = useRef(new Animated.Value(initRotate)).current;
  // The angle the arrow is at or heading for, which during a turn differs from the one drawn.
  const target = useRef(initRotate);
  useEffect(() => {
    // If the owner answers a press from -90 by passing 90, the target is 90 already and the
    // running turn isn't cut short.
    if (target.current !== initRotate) {
      target.current = initRotate;
      angle.setValue(initRotate);
    }
  }, [initRotate, angle]);
  const rotateImage = () => {
    // From 0, the first press turns the arrow down.
    target.current = target.current === DOWN ? UP : DOWN;
    Animated.timing(angle, {
      toValue: target.current,
      duration: 500,
      easing: Easing.linear,
      useNativeDriver: true,
    }).start();
    // Called as the turn starts, not after its 500 ms.
    onPress?.();
  };
  const rotate = angle.interpolate({inputRange: [-180, 180], outputRange: ['-180deg', '180deg']});
  return (
    <TouchableOpacity style={styles.row} disabled={disabled} accessibilityRole="button" onPress={rotateImage}>
      <Animated.Image source={Images.gray_right_arrow} style={{transform: [{rotate}]}} />
      <Text style={styles.title}>{title}</Text>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  row: {height: 44, flexDirection: 'row', alignItems: 'center', gap: 6},
  title: {fontSize: 16, fontWeight: '500', color: Colors.black_262626},
});
