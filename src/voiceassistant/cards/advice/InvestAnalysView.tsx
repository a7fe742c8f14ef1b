/*
 * Lists pieces of advice, and wraps such a list in a card with a title above and a link to the
 * whole analysis below. The card builds the state key from its place in the answer and hands it
 * down to the items, which keep their folding under it.
 */
import {StyleSheet, View} from 'react-native';
import {recordsOf} from '../../../core/texts/json';
import {MoreView} from '../../charts/MoreView';
import {CardTitle} from '../../charts/titles';
import {pxToDim} from '../../language/VALayoutUtils';
import {InvestAnalysisUrl} from '../../language/VAUrls';
import {type CardProps, useAnswer} from '../answerContext';
import {InvestAdviceItem} from './InvestAdviceItem';

/**
 * Whoever draws the items must pass a `stateKey` that no other list in the bubble uses, because
 * the items add only their index to it.
 */
type Props = {items: unknown; stateKey: string};

/** Pieces of advice, one below the other. At first only the first one is unfolded. */
export const InvestAnalysisItems = ({items, stateKey}: Props) => (
  <View style={styles.items}>
    {recordsOf(items).map((item, i) => (
      <InvestAdviceItem key={i} data={item} index={i} stateKey={stateKey} />
    ))}
  </View>
);

/** What advisers think of a stock. */
export const InvestAnalysView = ({card: {data}, place}: CardProps) => {
  const {stockCode} = useAnswer();
  // The card's own code goes first, and the answer's code steps in only if that is null or
  // undefined. An empty text would be used as it is.
  const code = data?.show_info?.code ?? stockCode;
  return (
    <View>
      <View style={styles.title}>
        <CardTitle title="投顾分析" />
      </View>
      <InvestAnalysisItems items={data?.result} stateKey={`InvestAnalysView${place}`} />
      <MoreView url={`${InvestAnalysisUrl}${encodeURIComponent(code)}`} />
    </View>
  );
};

const styles = StyleSheet.create({
  title: {paddingHorizontal: pxToDim(32)},
  items: {marginHorizontal: pxToDim(32)},
});
