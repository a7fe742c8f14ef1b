import {useEffect} from 'react';
import {Image, Pressable, StyleSheet, useWindowDimensions, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {PromptBubble} from '../../../tessara/PromptBubble';
import {useStatusBarHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

const BUTTON_HEIGHT = 40;

type BoxProps = {isChecked: boolean; onPress?: () => void};

/** The box that also recommends a fund which the client holds. */
export const RecommendAgainBox = ({isChecked, onPress}: BoxProps) => (
  <Pressable style={styles.box} accessibilityRole="checkbox" aria-checked={isChecked} onPress={onPress}>
    <Image source={isChecked ? Images.ic_checked : Images.ic_uncheck} style={styles.tick} />
    <Text style={styles.text}>再次推荐该基金</Text>
  </Pressable>
);

type GuideProps = {
  /** The guide points at a place on the screen below it. That screen must be scrolled by `offset`, so that the two match. */
  onShow: (offset: number) => void;
  onEnd: () => void;
};

/** Explains the box of the first fund, the first time that the user sees such a box. */
export const RecommendAgainGuide = ({onShow, onEnd}: GuideProps) => {
  const titleBar = useStatusBarHeight() + 44;
  const buttonTop = titleBar + 576;
  // On a short phone the button would be below the end of the screen, so everything is moved up by this much.
  const offset = Math.max(0, buttonTop + BUTTON_HEIGHT + 16 - useWindowDimensions().height);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when it points elsewhere.
  useEffect(() => onShow(offset), [offset]);
  return (
    <Pressable style={styles.layer} onPress={onEnd}>
      <PromptBubble
        style={[styles.bubble, {top: titleBar + 428 - offset}]}
        promptText="勾选后，将再次推荐该基金"
        width={257}
        arrowLeft={26}
      />
      <View style={[styles.row, {top: titleBar + 488 - offset}]}>
        <RecommendAgainBox isChecked={false} />
      </View>
      <View style={[styles.button, {top: buttonTop - offset}]} role="button">
        <Text style={styles.buttonText}>我知道了</Text>
      </View>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  box: {height: 35, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 8},
  tick: {width: 16, height: 16},
  text: {fontSize: 13, color: Colors.black_595959},
  layer: {...StyleSheet.absoluteFill, backgroundColor: '#00000080'},
  bubble: {position: 'absolute', left: 16},
  row: {
    position: 'absolute',
    left: 16,
    right: 16,
    pointerEvents: 'none',
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  button: {
    position: 'absolute',
    alignSelf: 'center',
    width: 120,
    height: BUTTON_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: Colors.white,
  },
  buttonText: {fontSize: 15, color: Colors.black_262626},
});
