import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {isSet} from '../../core/api/shapes';
import {isRecord, recordOf} from '../../core/texts/json';
import {Text} from '../../tessara/Text';
import {figureOf} from '../charts/figures';
import {wordsOf} from '../language/texts';
import {onePx, pxToDim} from '../language/VALayoutUtils';
import {jumpFenshi, jumpToClientAction} from '../services/VAHostBridge';

/** A stock, an index or a fund that an answer is about. */
type AnswerSubject = {
  name?: string;
  code?: string;
  hqcode?: string;
  hqmarketcode?: string;
  type?: string;
  latest_price?: unknown;
  rise_fall_rate?: unknown;
  is_suspended?: unknown;
};

/** What an answer is about. If it has several subjects, `defaultCode` names the right one. Without that, it is the last one. */
export const subjectOf = (global: unknown): AnswerSubject | undefined => {
  const {subjects, defaultCode} = recordOf(global);
  const subject = defaultCode ? recordOf(subjects)[defaultCode] : Object.values(recordOf(subjects)).at(-1);
  return isRecord(subject) ? subject : undefined;
};

const DARK = '#323232';

/** The price's change of the day, in percent. A change that rounds to 0 is neither red nor green. */
const changeOf = ({rise_fall_rate, is_suspended}: AnswerSubject) => {
  const rate = figureOf(rise_fall_rate)?.toFixed(2);
  if (rate === undefined) {
    return {text: isSet(is_suspended) ? '停牌' : '--', colour: DARK};
  }
  if (Number(rate) === 0) {
    return {text: `${rate}%`, colour: DARK};
  }
  return Number(rate) > 0 ? {text: `+${rate}%`, colour: '#e93030'} : {text: `${rate}%`, colour: '#009900'};
};

/** What an answer is about, with its price. A tap asks the host for its chart, but only a host that trades has one. */
export const GlobalTitleItem = ({subject}: {subject: AnswerSubject}) => {
  const {name, hqcode, hqmarketcode, latest_price} = subject;
  const isFund = subject.type === 'fund';
  const code = wordsOf((isFund && subject.code) || hqcode) ?? '';
  const {text, colour} = changeOf(subject);
  return (
    <TouchableOpacity
      style={styles.row}
      onPress={() =>
        isFund
          ? jumpToClientAction(`client.html?action=vostrel^action=fund,code=${code}`)
          : jumpFenshi(code, hqmarketcode)
      }
    >
      <View style={styles.group}>
        <Text style={[styles.text, styles.name]}>{wordsOf(name) ?? '--'}</Text>
        <Text style={[styles.text, styles.code]}>{code}</Text>
      </View>
      {isFund ? null : (
        <View style={styles.group}>
          <Text style={[styles.text, {color: colour}]}>{figureOf(latest_price)?.toFixed(2) ?? '--'}</Text>
          <Text style={[styles.text, {color: colour}]}>{text}</Text>
        </View>
      )}
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  // If a narrow window has no room for the name and the price in one line, the price moves to a second line.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'space-between',
    columnGap: pxToDim(16),
    minHeight: pxToDim(96),
    paddingHorizontal: pxToDim(32),
    paddingVertical: pxToDim(12),
    borderBottomWidth: onePx,
    borderColor: '#eeeeee',
  },
  group: {flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: pxToDim(12)},
  text: {fontSize: pxToDim(36)},
  name: {flexShrink: 1, color: DARK},
  code: {color: '#999999'},
});
