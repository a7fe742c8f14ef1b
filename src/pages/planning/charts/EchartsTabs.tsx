import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import type {LifeCurveRow} from '../../../core/api/lifeCurve';
import {Colors} from '../../../core/Colors';
import {Text} from '../../../tessara/Text';
import type {Curve} from './options';

type Props = {
  curves: Curve[];
  /** The row of the age whose amounts are shown. */
  row?: LifeCurveRow;
};

/** The legend of a chart of curves, with the amounts at one age. */
export const EchartsTabs = memo(({curves, row}: Props) => (
  <View style={styles.legend}>
    {curves.map(({field, label, color}) => (
      <View key={field} style={styles.entry}>
        <View style={[styles.dot, {backgroundColor: color}]} />
        <Text style={styles.text} numberOfLines={1}>
          {label}:{row?.[field].toFixed(2)}万元
        </Text>
      </View>
    ))}
  </View>
));

const styles = StyleSheet.create({
  legend: {flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 15, rowGap: 12, backgroundColor: Colors.white},
  entry: {width: '50%', flexDirection: 'row', alignItems: 'center', gap: 4},
  dot: {width: 10, height: 10, borderRadius: 5},
  text: {flex: 1, fontSize: 12, color: Colors.gray_999999},
});
