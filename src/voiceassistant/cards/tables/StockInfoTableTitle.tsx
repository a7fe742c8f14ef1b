import {StyleSheet, View} from 'react-native';
import {recordOf, recordsOf} from '../../../core/texts/json';
import {Text} from '../../../tessara/Text';
import {figureOf} from '../../charts/figures';
import {wordsOf} from '../../language/texts';
import {pxToDim} from '../../language/VALayoutUtils';
import {useKept} from '../answerContext';
import {FoldArrow} from '../FoldArrow';
import {TextRuler} from '../TextRuler';

type Kept = {isShowFoldText: boolean; textLines: number};

type Props = {
  /** The number of results, and the conditions of the search. */
  content: unknown;
  stateKey: string;
};

/** The conditions, without the number of results that each would have alone. */
const conditionsIn = (entries: unknown) =>
  recordsOf(entries).flatMap(
    ({name}) =>
      wordsOf(name)
        ?.trim()
        .replace(/\(\d+\)/g, '') || [],
  );

/**
 * The number of results, and the conditions of the search. Only the first line of the conditions is seen until they are unfolded.
 */
export const StockInfoTableTitle = ({content, stateKey}: Props) => {
  const [{isShowFoldText: isOpen = false, textLines}, keep] = useKept<Kept>(stateKey);
  const {total, data} = recordOf(content);
  const conditions = conditionsIn(data);
  if (!Array.isArray(data)) {
    return null;
  }
  const text = conditions.join('；\n');
  const isOne = conditions.length === 1;
  return (
    <View style={styles.title}>
      {figureOf(total) ? <Text style={styles.count}>{`筛选结果(${total})`}</Text> : null}
      {text ? (
        <View>
          <Text style={styles.conditions} numberOfLines={isOpen ? undefined : 1}>
            {text}
          </Text>
          {isOne && !textLines ? (
            <TextRuler
              text={text}
              style={styles.conditions}
              onLines={(count) => count > 0 && keep({textLines: count})}
            />
          ) : null}
        </View>
      ) : null}
      {text && !(isOne && textLines === 1) ? (
        <FoldArrow isOpen={isOpen} style={styles.arrow} onFold={() => keep({isShowFoldText: !isOpen})} />
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  title: {paddingTop: pxToDim(24), paddingBottom: pxToDim(12)},
  count: {marginBottom: pxToDim(8), fontSize: pxToDim(32), textAlign: 'center', color: '#323232'},
  conditions: {fontSize: pxToDim(28), lineHeight: pxToDim(44), textAlign: 'center', color: '#666666'},
  arrow: {paddingTop: pxToDim(16), paddingBottom: pxToDim(12)},
});
