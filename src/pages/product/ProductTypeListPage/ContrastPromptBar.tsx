/*
 * Plays one animation after mounting: a strip with a hint widens from the right edge, waits and
 * narrows again, then the basket's button springs in. Two animated values drive it, the strip's
 * width and the button's distance from the right edge. Mounting the component anew plays it again.
 */
import {useEffect, useState} from 'react';
import {Animated, Easing, Image, StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {LinearGradientView} from '../../../tessara/LinearGradientView';
import {Text} from '../../../tessara/Text';
import {ContrastFloatButton, FLOAT_BUTTON_SIZE} from '../ContrastFloatButton/ContrastFloatButton';

const PROMPT_WIDTH = 154;

/** Tells once how products get into the comparison basket, and leaves the basket's button on the screen. */
export const ContrastPromptBar = () => {
  // The state initialiser runs once, so each value stays the same object over all renders. A new
  // one per render would restart the effect below.
  const [promptWidth] = useState(() => new Animated.Value(0));
  // Starts one button width beyond the right edge, so the button is out of sight until the spring.
  const [buttonRight] = useState(() => new Animated.Value(-FLOAT_BUTTON_SIZE));

  useEffect(() => {
    // The native driver can't animate layout properties such as `width` and `right`, so it is off
    // here and in the spring.
    const widen = (toValue: number) =>
      Animated.timing(promptWidth, {toValue, duration: 300, easing: Easing.linear, useNativeDriver: false});
    // The button starts to move after 800 + 300 + 2000 + 300 = 3400 ms.
    const play = Animated.sequence([
      Animated.delay(800),
      widen(PROMPT_WIDTH),
      Animated.delay(2000),
      widen(0),
      Animated.spring(buttonRight, {toValue: 12, friction: 5, useNativeDriver: false}),
    ]);
    play.start();
    return () => play.stop();
  }, [promptWidth, buttonRight]);

  return (
    <>
      <Animated.View style={[styles.prompt, {width: promptWidth}]}>
        <LinearGradientView startColor={Colors.blue_09A8FC} endColor={Colors.blue_005FFF} style={styles.strip}>
          <View style={styles.content}>
            <Image source={Images.finger} />
            <Text style={styles.text}>长按产品加对比~</Text>
          </View>
        </LinearGradientView>
      </Animated.View>
      <Animated.View style={[styles.button, {right: buttonRight}]}>
        <ContrastFloatButton />
      </Animated.View>
    </>
  );
};

/**
 * The strip is 154 wide from the start and `prompt` clips it, so the text is uncovered rather than
 * wrapped anew as the width grows. Touches pass through the hint to what lies beneath.
 */
const styles = StyleSheet.create({
  prompt: {
    position: 'absolute',
    right: 0,
    bottom: 146,
    height: 40,
    borderTopLeftRadius: 20,
    borderBottomLeftRadius: 20,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  strip: {width: PROMPT_WIDTH, height: 40},
  content: {height: 40, paddingLeft: 10, flexDirection: 'row', alignItems: 'center', gap: 4},
  text: {fontSize: 14, color: Colors.white},
  button: {position: 'absolute', bottom: 140},
});
