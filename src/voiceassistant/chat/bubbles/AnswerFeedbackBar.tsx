/*
 * A tap sends the verdict at once, but the bubble learns of it later: when the animation has ended
 * or when the row is removed. The step still to be done waits in `settle`, which empties itself,
 * so it can't run twice. Once stored, `isClicked` draws the row with only the chosen face, while a
 * cleared `showFeedBackView` makes `AnswerBubble` leave the bar out.
 */
import {useEffect, useRef, useState} from 'react';
import {Animated, Image, Pressable, StyleSheet, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';
import {sendFeedbackRequest} from '../../conversation/feedback';
import {getQuestionIdfromBubbleId} from '../../conversation/questionIds';
import {getHitSlopWithSize, pxToDim} from '../../language/VALayoutUtils';
import {doShowFeedBackModal} from '../../state/BottomSuggestionReducer';
import {type BubbleMessage, doUpdateFlowerMessageExtraContent} from '../../state/BubbleMessageReducer';
import type {VADispatch} from '../../state/reducers';

const FADE_MS = 150;
const INSET = pxToDim(32);

type Verdict = 'satisfied' | 'notSatisfied';

/** Asks once whether the answer was useful. After "有用" only that button stays. After "没用" a window asks why. */
export const AnswerFeedbackBar = ({bubble}: {bubble: BubbleMessage}) => {
  const {bubbleId, bubbleType, source = '', extraContent} = bubble;
  const dispatch = useDispatch<VADispatch>();
  const [verdict, setVerdict] = useState<Verdict>();
  // The opacity of the question and of the "没用" button, which fade together after either verdict.
  const [others] = useState(() => new Animated.Value(1));
  const [useful] = useState(() => ({opacity: new Animated.Value(1), translateX: new Animated.Value(0)}));
  // The left edge of the "有用" button in the row. Until it is measured, the way to go is INSET -
  // INSET = 0.
  const usefulLeft = useRef(INSET);

  /** Stores the verdict in the bubble. If the row is removed before its animation has ended, this still runs. */
  const settle = useRef<() => void>(undefined);
  // Reads the ref only on removal, so it finds the step set by the last `judge`, or nothing if
  // there was no verdict.
  useEffect(() => () => settle.current?.(), []);

  const judge = (next: Verdict) => {
    const isUseful = next === 'satisfied';
    const keep = (key: string, value: boolean) =>
      dispatch(doUpdateFlowerMessageExtraContent(bubbleId, bubbleType, key, value));
    settle.current = () => {
      // Emptied before the dispatch, because storing can remove the row, and its cleanup would
      // then store again.
      settle.current = undefined;
      return isUseful ? keep('isClicked', true) : keep('showFeedBackView', false);
    };
    // Disables both buttons, so `judge` runs once for each row.
    setVerdict(next);
    sendFeedbackRequest(getQuestionIdfromBubbleId(bubbleId), source, next);
    const move = (value: Animated.Value, toValue: number) => Animated.spring(value, {toValue, useNativeDriver: true});
    // The "有用" button moves to the row's inset: from 200 with an inset of 16 it goes by -184. If
    // the animation is cut short, `finished` is false and the cleanup does the storing.
    Animated.parallel([
      Animated.timing(others, {toValue: 0, duration: FADE_MS, useNativeDriver: true}),
      isUseful ? move(useful.translateX, INSET - usefulLeft.current) : move(useful.opacity, 0),
    ]).start(({finished}) => {
      if (finished && isUseful) {
        settle.current?.();
      } else if (finished) {
        // `settle` keeps waiting here: the flag is cleared when the row is removed, not when the
        // window opens.
        dispatch(doShowFeedBackModal(bubbleId, source));
      }
    });
  };

  // The faces are smaller than a finger.
  const button = {accessibilityRole: 'radio', disabled: Boolean(verdict), hitSlop: getHitSlopWithSize(20)} as const;
  // This face stands at the row's inset, just where the animation has left the button, so the
  // change doesn't show.
  return extraContent?.isClicked ? (
    <View style={styles.row}>
      <Face isGood isChosen />
    </View>
  ) : (
    <View style={styles.row}>
      <Animated.View style={{opacity: others}}>
        <Text style={[styles.text, styles.question]}>答案是否有用?</Text>
      </Animated.View>
      <Animated.View
        style={[styles.good, {opacity: useful.opacity, transform: [{translateX: useful.translateX}]}]}
        onLayout={({nativeEvent: {layout}}) => {
          // The layout leaves transforms out, so the move itself doesn't change this value.
          usefulLeft.current = layout.x;
        }}
      >
        <Pressable {...button} aria-checked={verdict === 'satisfied'} onPress={() => judge('satisfied')}>
          <Face isGood isChosen={verdict === 'satisfied'} />
        </Pressable>
      </Animated.View>
      <Animated.View style={[styles.bad, {opacity: others}]}>
        <Pressable {...button} aria-checked={verdict === 'notSatisfied'} onPress={() => judge('notSatisfied')}>
          <Face isChosen={verdict === 'notSatisfied'} />
        </Pressable>
      </Animated.View>
    </View>
  );
};

const Face = ({isGood, isChosen}: {isGood?: boolean; isChosen?: boolean}) => {
  // `as const` keeps the names as literals, so that they can be used as keys of `Images`.
  const [plain, chosen] = isGood
    ? (['satisfied', 'satisfied_selected'] as const)
    : (['notSatisfied', 'notSatisfied_selected'] as const);
  return (
    <View style={styles.face}>
      <Image source={Images[isChosen ? chosen : plain]} />
      <Text style={styles.text}>{isGood ? '有用' : '没用'}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: pxToDim(32),
    marginBottom: pxToDim(20),
    paddingHorizontal: INSET,
  },
  good: {marginLeft: pxToDim(56)},
  bad: {marginLeft: pxToDim(40)},
  face: {flexDirection: 'row', alignItems: 'center', gap: pxToDim(8)},
  text: {fontSize: pxToDim(28), color: '#666666'},
  question: {color: '#999999'},
});
