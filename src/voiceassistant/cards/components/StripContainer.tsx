/*
 * Hands the counts in the component's data to `MessageAnalysis`, with their total and unit.
 */
import {StyleSheet, View} from 'react-native';
import {recordOf, recordsOf} from '../../../core/texts/json';
import {MessageAnalysis} from '../../charts/MessageAnalysis';
import {wordsOf} from '../../language/texts';
import {pxToDim, UNIFORM_MARGIN} from '../../language/VALayoutUtils';
import type {ComponentProps} from './ComponentAnswer';

/** How many opinions are good, neutral and bad. */
export const StripContainer = ({component: {data}}: ComponentProps) => {
  const {total, unit} = recordOf(data?.meta);
  const rows = recordsOf(data?.list);
  // Without rows the whole block is left out, since an empty one would still take up its margins.
  return rows.length > 0 ? (
    <View style={styles.strip}>
      <MessageAnalysis rows={rows} total={total} unit={wordsOf(unit)} />
    </View>
  ) : null;
};

const styles = StyleSheet.create({strip: {marginVertical: UNIFORM_MARGIN, paddingHorizontal: pxToDim(32)}});
