import {useEffect, useRef, useState} from 'react';
import {Animated, Pressable, ScrollView, StyleSheet, useWindowDimensions, View} from 'react-native';
import {WideButton} from '../../commonView/bars/WideButton';
import {Colors} from '../../core/Colors';
import {BackKey} from '../../tessara/BackKey';
import {adjustScale, useStatusBarHeight} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {AnswerSheetGrid} from './AnswerSheetGrid';
import type {SheetCell} from './answers';

/** How much of the question stays in sight. */
const STRIP = 75;

type Props = {
  cells: readonly SheetCell[];
  isOpen: boolean;
  onClose: () => void;
  onChoose: (place: number) => void;
  onSubmit: () => void;
};

/**
 * The answer sheet, which slides in from the right over the question. A screen must draw it below its dialogs, as a tap on the
 * sheet may open one.
 */
export const AnswerSheetDrawer = ({cells, isOpen, onClose, onChoose, onSubmit}: Props) => {
  const width = useWindowDimensions().width - STRIP;
  const paddingTop = useStatusBarHeight();
  const place = useRef(new Animated.Value(0)).current;
  /** Stays true until the sheet has slid out. */
  const [isInSight, setInSight] = useState(isOpen);
  useEffect(() => {
    const slide = Animated.timing(place, {toValue: isOpen ? 1 : 0, duration: 300, useNativeDriver: true});
    setInSight(true);
    slide.start(({finished}) => finished && setInSight(isOpen));
    return () => slide.stop();
  }, [isOpen, place]);
  if (!isOpen && !isInSight) {
    return null;
  }
  const close = () => {
    onClose();
    return true;
  };
  return (
    // While the sheet slides out, taps must not reach the question below it.
    <View style={[StyleSheet.absoluteFill, styles.window]} pointerEvents={isOpen ? 'auto' : 'box-only'}>
      {isOpen ? <BackKey onPress={close} /> : null}
      <Animated.View style={[StyleSheet.absoluteFill, styles.veil, {opacity: place}]}>
        <Pressable style={styles.strip} accessibilityRole="button" accessibilityLabel="关闭题卡" onPress={onClose} />
      </Animated.View>
      <Animated.View
        style={[
          styles.panel,
          {paddingTop, transform: [{translateX: place.interpolate({inputRange: [0, 1], outputRange: [width, 0]})}]},
        ]}
      >
        <ScrollView>
          <Text style={styles.title}>题卡</Text>
          <AnswerSheetGrid cells={cells} width={width} rowNum={5} onPress={onChoose} />
          <WideButton text="提交试卷" style={styles.button} onPress={onSubmit} />
        </ScrollView>
      </Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  window: {overflow: 'hidden'},
  veil: {backgroundColor: 'rgba(0, 0, 0, 0.7)'},
  strip: {width: STRIP, height: '100%'},
  panel: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: STRIP,
    backgroundColor: Colors.white,
  },
  title: {marginTop: 16, marginHorizontal: 20, fontSize: 18 * adjustScale, color: Colors.black_262626},
  button: {marginHorizontal: 20, marginVertical: 32},
});
