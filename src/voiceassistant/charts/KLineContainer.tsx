/*
 * Shows one price chart in a fixed-height card, with the request's progress and the prices held in
 * the Redux store. An effect dispatches two actions for the pair of `bubbleId` and `index`, and a
 * selector reads the entry of that same pair. The entry's `successfulRequest` then decides between
 * chart, spinner and failure text.
 */
import {useEffect} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import type {Id} from '../../core/ids';
import {Text} from '../../tessara/Text';
import {queryKLineData} from '../conversation/KLineDataProcessor';
import {pxToDim, useCardWidth} from '../language/VALayoutUtils';
import {STATE_REQUEST_SENDING, STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {doAddKLineConfig, klineConfigOf} from '../state/KLineConfigReducer';
import type {VADispatch, VAState} from '../state/reducers';
import {KLine} from './KLine';

const HEIGHT = pxToDim(384);

type Props = {
  data: {code: string; mark_num?: unknown; date?: string};
  hqmarketcode: string;
  bubbleId: Id;
  /** Where the chart stands in its bubble. Its prices are kept under this key. */
  index: number | string;
};

/** A chart of the latest prices of what an answer is about. */
export const KLineContainer = ({data: {code, mark_num, date}, hqmarketcode, bubbleId, index}: Props) => {
  const width = useCardWidth();
  const dispatch = useDispatch<VADispatch>();
  // `mark_num` and `date` are left out of the dependencies because they only go to `KLine`: a
  // change in them redraws the chart without a new query.
  useEffect(() => {
    dispatch(doAddKLineConfig(bubbleId, index));
    dispatch(queryKLineData(bubbleId, code, hqmarketcode, index));
  }, [dispatch, bubbleId, index, code, hqmarketcode]);

  // Effects run after the first render, so there may be no entry yet, and the card is then empty.
  // An entry in any state other than success or sending shows the failure text.
  const config = useSelector(({KLineConfigReducer}: VAState) => klineConfigOf(KLineConfigReducer, bubbleId, index));
  return (
    <View style={styles.card}>
      {config?.successfulRequest === STATE_REQUEST_SUCCESS ? (
        <KLine
          width={width}
          height={HEIGHT}
          data={config.data}
          effectDataNum={config.effectDataNum}
          markNum={mark_num}
          markStartDate={date}
        />
      ) : null}
      {config?.successfulRequest === STATE_REQUEST_SENDING ? <ActivityIndicator size="large" /> : null}
      {config &&
      config.successfulRequest !== STATE_REQUEST_SUCCESS &&
      config.successfulRequest !== STATE_REQUEST_SENDING ? (
        <Text style={styles.failure}>你的网络好像有点问题噢!</Text>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    height: HEIGHT,
    marginTop: pxToDim(32),
    marginBottom: pxToDim(16),
    alignItems: 'center',
    justifyContent: 'center',
  },
  failure: {fontSize: pxToDim(28), color: '#666666'},
});
