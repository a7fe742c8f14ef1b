import type {ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {CountFigure} from '../../commonView/people/CountFigure';
import type {SharedContent} from '../../core/api/marketing';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {getSearchKeyText} from '../../core/texts/getSearchKeyText';
import {translateCutRMB} from '../../core/texts/money';
import {getTimeDiff} from '../../core/texts/relativeTimes';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {
  content: SharedContent;
  /** The text that was searched for. It is highlighted in the title. */
  keyword?: string;
  /** Shows the whole title, however long it is. */
  isWhole?: boolean;
  /** Drawn beside the number of clues. */
  clueNote?: ReactNode;
  onPress?: () => void;
};

/** Something that the manager shared, and what became of it. */
export const SharedContentCard = ({content, keyword, isWhole, clueNote, onPress}: Props) => {
  const {time, title, total_view_visitor, total_clue, total_forward_visitor} = content;
  const parts = (
    <>
      <View style={styles.line}>
        <Image source={Images.icon_forward} />
        <Text style={styles.shared}>分享了</Text>
        <Text style={styles.time}>{getTimeDiff(time)}</Text>
      </View>
      {isWhole ? (
        <View style={styles.line}>
          <Text style={[styles.title, styles.whole]}>{title}</Text>
          {onPress ? <Image source={Images.gray_right_arrow} /> : null}
        </View>
      ) : (
        getSearchKeyText(title, keyword, styles.title)
      )}
      <View style={styles.figures}>
        <CountFigure align="flex-start" label="访问人数" value={translateCutRMB(total_view_visitor)} />
        <CountFigure label="线索总数" value={translateCutRMB(total_clue)}>
          {clueNote}
        </CountFigure>
        <CountFigure align="flex-end" label="转发人数" value={translateCutRMB(total_forward_visitor)} />
      </View>
    </>
  );
  // A card that is only disabled would tell screen readers that the note on it is disabled too.
  return onPress ? (
    <TouchableOpacity style={styles.card} accessibilityRole="link" onPress={onPress}>
      {parts}
    </TouchableOpacity>
  ) : (
    <View style={styles.card}>{parts}</View>
  );
};

const styles = StyleSheet.create({
  card: {padding: 12, gap: 8, borderRadius: 8, backgroundColor: Colors.white},
  line: {flexDirection: 'row', alignItems: 'center', gap: 4},
  shared: {flex: 1, fontSize: 13, color: Colors.gray_69707F},
  time: {fontSize: 12, color: Colors.gray_9FA9BA},
  title: {fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: Colors.black_262626},
  whole: {flex: 1},
  figures: {
    marginTop: 4,
    paddingTop: 12,
    flexDirection: 'row',
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
  },
});
