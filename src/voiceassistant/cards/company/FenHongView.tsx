import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {recordsOf} from '../../../core/texts/json';
import {IPHONE_X_WIDTH} from '../../../tessara/ScreenMetrics';
import {MainIndexRow} from '../../charts/MainIndexRow';
import {pxToDim} from '../../language/VALayoutUtils';

type Dividends = {data?: unknown; report?: unknown; process?: unknown};

/** What a company has paid out and raised in each period, or what it has decided for a single period. */
export const FenHongView = ({map: {data, report, process}}: {map: Dividends}) => {
  // The periods take half of the line. On a narrow phone they take less, as the amounts need more room.
  const nameWidth = useWindowDimensions().width < IPHONE_X_WIDTH ? '42%' : '50%';
  const single = report && process ? [{report, cont: process}] : [];
  const entries = Array.isArray(data) ? recordsOf(data) : single;
  return (
    <View style={styles.view}>
      {entries.map((entry, i) => (
        <MainIndexRow key={i} nameData={entry.report} valueData={entry.cont} nameWidth={nameWidth} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({view: {paddingHorizontal: pxToDim(32)}});
