import {useRef, useState} from 'react';
import {Animated, Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';
import {sendFeedbackRequest, type Verdict} from '../../conversation/feedback';
import {getQuestionIdfromBubbleId} from '../../conversation/questionIds';
import {getHitSlopWithSize, pxToDim} from '../../language/VALayoutUtils';
import {doShowFeedBackModal} from '../../state/BottomSuggestionReducer';
import {type BubbleMessage, doUpdateFlowerMessageExtraContent} from '../../state/BubbleMessageReducer';
import type {VADispatch} from '../../state/reducers';

const FADE_MS = 150;

/** Asks whether the answer was of use. One verdict counts. */
export const AnswerFeedbackBar = ({bubble}: {bubble: BubbleMessage}) => {
  const {bubbleId, bubbleType, source = '', extraContent} = bubble;
  const dispatch = useDispatch<VADispatch>();
  const [isJudged, setIsJudged] = useState(false);
  const opacity = useRef(new Animated.Value(1)).current;

  const judge = (verdict: Verdict, then: () => void) => () => {
    setIsJudged(true);
    sendFeedbackRequest(getQuestionIdfromBubbleId(bubbleId), source, verdict);
    Animated.timing(opacity, {toValue: 0, duration: FADE_MS, useNativeDriver: true}).start(then);
  };
  const praise = judge('satisfied', () =>
    dispatch(doUpdateFlowerMessageExtraContent(bubbleId, bubbleType, 'isClicked', true)),
  );
  const complain = judge('notSatisfied', () => dispatch(doShowFeedBackModal(bubbleId, source)));

  return extraContent?.isClicked ? (
    <View style={styles.row}>
      <Image source={Images.va_face_good} />
      <Text style={styles.text}>有用</Text>
    </View>
  ) : (
    <Animated.View style={[styles.row, {opacity}]}>
      <Text style={[styles.text, styles.question]}>答案是否有用?</Text>
      <Button label="有用" picture="va_face_good" isDisabled={isJudged} onPress={praise} />
      <Button label="没用" picture="va_face_bad" isDisabled={isJudged} onPress={complain} />
    </Animated.View>
  );
};

type ButtonProps = {
  label: string;
  picture: 'va_face_good' | 'va_face_bad';
  isDisabled: boolean;
  onPress: () => void;
};

const Button = ({label, picture, isDisabled, onPress}: ButtonProps) => (
  <TouchableOpacity
    style={styles.button}
    disabled={isDisabled}
    hitSlop={getHitSlopWithSize(16)}
    accessibilityRole="button"
    onPress={onPress}
  >
    <Image source={Images[picture]} />
    <Text style={styles.text}>{label}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: pxToDim(8), marginVertical: pxToDim(16)},
  button: {flexDirection: 'row', alignItems: 'center', gap: pxToDim(8), marginLeft: pxToDim(24)},
  text: {fontSize: pxToDim(28), color: '#666666'},
  question: {color: '#999999'},
});
