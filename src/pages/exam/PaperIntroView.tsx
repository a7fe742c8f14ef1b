/*
 * Lays out the start view of a paper: a card with the name and whatever the caller puts in, a
 * start button and a hint. The caller fills the card with the exported parts, IntroLine,
 * PaperProgress and introText, so different kinds of papers share one look. Nothing here keeps
 * state or runs a clock; pressing the button just calls onStart.
 */
import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {WideButton} from '../../commonView/bars/WideButton';
import {Colors} from '../../core/Colors';
import {NO_TIME} from '../../core/texts/dates';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {DashedFrameView} from './DashedFrameView';

/**
 * The height goes to the card and to the dashed frame alike, so the two can't drift apart. It does
 * not grow with the children: the caller has to choose it large enough for them.
 */
type Props = {
  name: string;
  /** The height of the card. */
  height: number;
  onStart: () => void;
  /** What the card tells about the paper: texts in the style `introText`, alone or in an `IntroLine`, and the `PaperProgress`. */
  children: ReactNode;
};

/** The view before the questions of a paper, in practice and in formal exams. */
export const PaperIntroView = ({name, height, onStart, children}: Props) => (
  <ScrollView style={styles.page} contentContainerStyle={styles.content}>
    <View style={[styles.card, {height}]}>
      <DashedFrameView height={height} />
      <Text style={styles.name} numberOfLines={2}>
        {name}
      </Text>
      <View style={styles.lines}>{children}</View>
    </View>
    <WideButton text="开始答题" style={styles.button} onPress={onStart} />
    <Text style={styles.hint}>答题后将开始自动计时</Text>
  </ScrollView>
);

/** Texts side by side. */
export const IntroLine = ({children}: {children: ReactNode}) => <View style={styles.line}>{children}</View>;

/**
 * NaN seconds mean that the time is unknown, and NO_TIME is shown instead of figures. Otherwise
 * 125 becomes 2 minutes and 5 seconds. Hours are not split off: 3725 becomes 62 minutes and 5
 * seconds.
 */
type ProgressProps = {done: number; total: number; seconds: number};

/** How far the candidate has come, and in what time. */
export const PaperProgress = ({done, total, seconds}: ProgressProps) => (
  <IntroLine>
    <Text style={introText}>
      已完成：<Text style={styles.figure}>{done}</Text>/{total}题
    </Text>
    <Text style={introText}>
      已用时：
      {Number.isNaN(seconds) ? (
        NO_TIME
      ) : (
        <>
          <Text style={styles.figure}>{Math.floor(seconds / 60)}</Text>分钟
          <Text style={styles.figure}>{seconds % 60}</Text>秒
        </>
      )}
    </Text>
  </IntroLine>
);

/**
 * Exported because the callers write the texts of the card themselves.
 */
export const introText = {fontSize: 13 * adjustScale, lineHeight: 20 * adjustScale, color: Colors.black_41475D};

/**
 * The paddings of the card take 60 + 15 of its height, so a card of 300 has 225 for the name and
 * the lines. The name may take two lines of that, and the children are spread evenly over the
 * rest.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  content: {paddingTop: 20, paddingBottom: 40},
  card: {
    marginHorizontal: 15,
    paddingTop: 60,
    paddingHorizontal: 25,
    paddingBottom: 15,
    borderRadius: 8,
    backgroundColor: Colors.white,
    boxShadow: '0 2px 12px rgba(38, 38, 38, 0.1)',
  },
  name: {
    fontSize: 18 * adjustScale,
    lineHeight: 24 * adjustScale,
    fontWeight: 'bold',
    textAlign: 'center',
    color: Colors.black_262626,
  },
  lines: {flex: 1, alignItems: 'center', justifyContent: 'space-evenly'},
  line: {flexDirection: 'row', justifyContent: 'center', gap: 24},
  figure: {fontWeight: 'bold', color: Colors.black_262626},
  button: {height: 50, marginTop: 44, marginHorizontal: 30, backgroundColor: Colors.blue_1379FF},
  hint: {marginTop: 12, fontSize: 12 * adjustScale, textAlign: 'center', color: '#858B9C'},
});
