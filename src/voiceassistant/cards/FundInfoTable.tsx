import {StyleSheet, View} from 'react-native';
import {recordsOf} from '../../core/texts/json';
import {MainIndexRow} from '../charts/MainIndexRow';
import {VASectionTitle} from '../charts/titles';
import {pxToDim} from '../language/VALayoutUtils';
import type {CardProps} from './answerContext';

/** Facts about a fund. The last one has a long text of several lines. */
export const FundInfoTable = ({card}: CardProps) => {
  const rows = recordsOf(card.data);
  return rows.length > 0 ? (
    <View style={styles.table}>
      <VASectionTitle title="基金信息" />
      {rows.map(({label, text}, i) => (
        <MainIndexRow
          key={i}
          nameData={label}
          valueData={text}
          nameWidth="40%"
          valueStyle={i === rows.length - 1 && styles.last}
        />
      ))}
    </View>
  ) : null;
};

const styles = StyleSheet.create({
  table: {paddingHorizontal: pxToDim(32)},
  last: {textAlign: 'left'},
});
