/*
 * Shows the right answer, the user's own answer, the verdict and the explanation of one question.
 * The verdict comes from the caller or, if that is null, from comparing the two answers, and it
 * also sets the colour of the user's letters.
 */
import {StyleSheet, View} from 'react-native';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {isRightAnswer, lettersOf} from '../answers';

const GREEN = '#1FBF6B';
const RED = '#FC5C65';

export type AnswerAnalysis = {
  /**
   * Null stands for a question without an answer.
   */
  answers: string | readonly string[] | null;
  /** Whether the answer was right. If it's null, the view finds out by itself. */
  answerType: boolean | null;
  /** The right answer. */
  answer: string;
  /** The explanation. */
  answerInfo: string;
};

/**
 * Turns "A,B,C" into "A B C". Without letters the result is empty, and the view shows "--" for the
 * user's answer.
 */
const spaced = (answer: AnswerAnalysis['answers']) => lettersOf(answer).join(' ');

/** How one question was answered, what would have been right, and why. */
export const AnswerAnalysisView = ({answers, answerType, answer, answerInfo}: AnswerAnalysis) => {
  // With `??`, a verdict of false is kept. With `||`, it would be judged anew as if it were null.
  const isRight = answerType ?? isRightAnswer(answers, answer);
  const color = isRight ? GREEN : RED;
  return (
    <View style={styles.analysis}>
      <View style={styles.box}>
        <Text style={[styles.text, styles.half]}>
          正确答案：<Text style={{color: GREEN}}>{spaced(answer)}</Text>
        </Text>
        <Text style={[styles.text, styles.half]}>
          我的答案：<Text style={{color}}>{spaced(answers) || '--'}</Text>
        </Text>
        <Text style={styles.text}>
          本题判定结果：<Text style={{color}}>{isRight ? '正确' : '错误'}</Text>
        </Text>
      </View>
      <Text style={styles.text}>解析：</Text>
      <Text style={styles.explanation}>{answerInfo}</Text>
    </View>
  );
};

/**
 * The two halves fill the first line of the box, so the verdict wraps to a second one.
 */
const styles = StyleSheet.create({
  analysis: {padding: 16, gap: 8},
  box: {
    marginBottom: 8,
    padding: 16,
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 12,
    borderRadius: 6,
    backgroundColor: '#F9FAFB',
  },
  half: {width: '50%'},
  text: {fontSize: 15 * adjustScale, lineHeight: 22 * adjustScale, color: '#41475D'},
  explanation: {fontSize: 14 * adjustScale, lineHeight: 22 * adjustScale, color: '#666F83'},
});
