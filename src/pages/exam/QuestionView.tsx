import type {ReactNode} from 'react';
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {adjustScale, onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

/** Blanks in front of the question. The picture with the kind of question lies over them. */
const ROOM_FOR_KIND = '\u00a0'.repeat(9);

type QuestionOption = {letter: string; content: string; isChosen: boolean};

type Props = {
  text: string;
  isMultiple: boolean;
  options: readonly QuestionOption[];
  isLocked?: boolean;
  /** Gets the option's index. */
  onChoose: (place: number) => void;
  /** Stands below the options. */
  children?: ReactNode;
};

/** One question with its options. */
export const QuestionView = ({text, isMultiple, options, isLocked = false, onChoose, children}: Props) => (
  <ScrollView style={styles.page} contentContainerStyle={styles.content}>
    <View style={styles.question}>
      <Text style={styles.text}>
        {ROOM_FOR_KIND}
        {text}
      </Text>
      <Image
        source={isMultiple ? Images.icon_duoxuan : Images.icon_danxuan}
        style={styles.kind}
        accessibilityLabel={isMultiple ? '多选题' : '单选题'}
      />
    </View>
    {options.map(({letter, content, isChosen}, i) => (
      <TouchableOpacity
        key={i}
        style={styles.option}
        disabled={isLocked}
        accessibilityRole={isMultiple ? 'checkbox' : 'radio'}
        aria-checked={isChosen}
        onPress={() => onChoose(i)}
      >
        <View style={[styles.circle, isChosen && styles.chosen]}>
          <Text style={[styles.letter, isChosen && styles.chosenLetter]}>{letter}</Text>
        </View>
        <Text style={styles.optionText}>{content}</Text>
      </TouchableOpacity>
    ))}
    {children}
  </ScrollView>
);

type StripProps = {title: string; place: number; total: number};

/** The name of the paper, and the number of the question in sight. */
export const PaperStrip = ({title, place, total}: StripProps) => (
  <View style={styles.strip}>
    <Text style={styles.paper} numberOfLines={1}>
      {title}
    </Text>
    <Text style={[styles.paper, styles.whole]}>
      <Text style={styles.place}>{place}</Text>/{total}
    </Text>
  </View>
);

type BarProps = {
  /** Absent on the first question. */
  onPrevious?: () => void;
  /** "下一题", or what ends the paper. */
  next?: {text: string; onPress: () => void};
};

/** The buttons that lead to other questions. */
export const QuestionBar = ({onPrevious, next}: BarProps) =>
  onPrevious || next ? (
    <View style={styles.bar}>
      {onPrevious ? (
        <TouchableOpacity style={styles.way} accessibilityRole="button" onPress={onPrevious}>
          <Text style={styles.previous}>上一题</Text>
        </TouchableOpacity>
      ) : null}
      {next ? (
        <TouchableOpacity style={[styles.way, styles.next]} accessibilityRole="button" onPress={next.onPress}>
          <Text style={styles.nextText}>{next.text}</Text>
        </TouchableOpacity>
      ) : null}
    </View>
  ) : null;

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  content: {paddingVertical: 18},
  question: {marginHorizontal: 16, marginBottom: 12},
  text: {fontSize: 15 * adjustScale, lineHeight: 24 * adjustScale, color: Colors.black_262626},
  kind: {position: 'absolute', left: 0, top: 3 * adjustScale, width: 36 * adjustScale, height: 18 * adjustScale},
  option: {minHeight: 44, paddingHorizontal: 16, paddingVertical: 8, flexDirection: 'row', gap: 12},
  circle: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#E2E4EA',
    borderRadius: 14,
    backgroundColor: Colors.white,
  },
  chosen: {borderColor: '#1379FF', backgroundColor: '#1379FF'},
  letter: {fontSize: 14 * adjustScale, color: Colors.black_262626},
  chosenLetter: {color: Colors.white},
  optionText: {
    flex: 1,
    paddingTop: 14 - 11 * adjustScale,
    fontSize: 15 * adjustScale,
    lineHeight: 22 * adjustScale,
    color: '#41475D',
  },
  strip: {
    height: 26,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    backgroundColor: '#F5F4F9',
  },
  paper: {flexShrink: 1, fontSize: 12 * adjustScale, color: '#828894'},
  // If there isn't enough room, the title is cut, not this text.
  whole: {flexShrink: 0},
  place: {fontSize: 16 * adjustScale, fontWeight: '500', color: Colors.black_262626},
  bar: {
    height: 44,
    flexDirection: 'row',
    borderTopWidth: onePx,
    borderTopColor: '#1379FF',
    backgroundColor: Colors.white,
  },
  way: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  next: {backgroundColor: '#1379FF'},
  previous: {fontSize: 16, color: '#1379FF'},
  nextText: {fontSize: 16, color: Colors.white},
});
