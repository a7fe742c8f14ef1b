import {Image, StyleSheet, TouchableOpacity} from 'react-native';
import {Images} from '../../core/Images';
import {Header} from '../../tessara/Header';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {clockText, type ExamClock, useSeconds} from './ExamClock';

const Time = ({clock, isLate}: {clock: ExamClock; isLate?: boolean}) => (
  <Text style={[styles.time, isLate && styles.late]}>{clockText(useSeconds(clock))}</Text>
);

type Props = {
  title: string;
  clock?: ExamClock;
  /** Whether little time is left. Then the time is red. */
  isLate?: boolean;
  onBack: () => void;
  /** Opens the answer sheet. Without it there is no button for that. */
  onOpenSheet?: () => void;
};

/** The title bar above a question. A tick of the clock draws only the time anew. */
export const ExamHeader = ({title, clock, isLate, onBack, onOpenSheet}: Props) => (
  <Header
    canGoBack
    onLeftViewPress={onBack}
    title={title}
    titleView={
      clock ? (
        <>
          <Text style={styles.title}>{title}</Text>
          <Time clock={clock} isLate={isLate} />
        </>
      ) : null
    }
    rightView={
      onOpenSheet ? (
        <TouchableOpacity
          style={styles.sheet}
          accessibilityRole="button"
          accessibilityLabel="题卡"
          onPress={onOpenSheet}
        >
          <Image source={Images.quanju_datika_black} />
        </TouchableOpacity>
      ) : null
    }
  />
);

const styles = StyleSheet.create({
  title: {fontSize: 17 * adjustScale, lineHeight: 23 * adjustScale, fontWeight: '500', color: '#242434'},
  time: {fontSize: 12 * adjustScale, lineHeight: 16 * adjustScale, fontVariant: ['tabular-nums'], color: '#323232'},
  late: {color: '#FF5B60'},
  sheet: {height: 44, paddingLeft: 16, justifyContent: 'center'},
});
