import {useRef, useState} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {type KycDialogDetail, kycDialogHistoryAnswers} from '../../core/api/visitorProfile';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import {getNotExactTimeDiff} from '../../core/texts/relativeTimes';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {FoldableText} from './FoldableText';

type Answer = {answer: string; access_time: number};

const AnswerRow = ({label, answer, access_time}: Answer & {label: string}) => (
  <View style={styles.answer}>
    <View style={styles.top}>
      <Image source={Images.kyc_zxdaan} />
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.time}>{getNotExactTimeDiff(access_time)}</Text>
    </View>
    <FoldableText text={answer} style={styles.text} />
  </View>
);

type Props = {visitorId: Id; data: KycDialogDetail['questions'][number]};

/** The latest answer to a question, and a button that shows the earlier ones. */
export const KYCAnswerView = ({visitorId, data}: Props) => {
  const {question, answer, access_time, has_history} = data;
  const [earlier, setEarlier] = useState<Answer[]>([]);
  const isOpen = earlier.length > 0;
  const isAsked = useRef(false);

  const turn = () => {
    if (isOpen) {
      setEarlier([]);
      return;
    }
    if (isAsked.current) {
      return;
    }
    isAsked.current = true;
    kycDialogHistoryAnswers(visitorId, question, (isSucc, answers) => {
      isAsked.current = false;
      if (isSucc) {
        // The server sends the latest answer, too, but that is on the screen already.
        setEarlier(answers.filter((one) => one.access_time !== access_time || one.answer !== answer));
      } else {
        Toast.show(answers);
      }
    });
  };

  return (
    <>
      <AnswerRow label="答案" answer={answer} access_time={access_time} />
      {earlier.map((one, i) => (
        <AnswerRow key={i} label={`答案${i + 1}`} {...one} />
      ))}
      {has_history === 'Y' ? (
        <TouchableOpacity style={styles.turn} accessibilityRole="button" aria-expanded={isOpen} onPress={turn}>
          <Text style={styles.turnText}>{isOpen ? '折叠回答' : '历史回答'}</Text>
          <Image source={isOpen ? Images.icon_up : Images.icon_down} />
        </TouchableOpacity>
      ) : null}
    </>
  );
};

const styles = StyleSheet.create({
  answer: {gap: 8},
  top: {flexDirection: 'row', alignItems: 'center', gap: 4},
  label: {flex: 1, fontSize: 13, color: Colors.blue_3377FF},
  time: {fontSize: 12, color: Colors.gray_B3B3B3},
  text: {fontSize: 15, lineHeight: 22, color: Colors.black_595959},
  turn: {
    height: 40,
    marginBottom: -14,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EFEFEF,
  },
  turnText: {fontSize: 13, color: Colors.gray_999999},
});
