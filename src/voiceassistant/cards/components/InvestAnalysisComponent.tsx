/*
 * Shows the advice found in the `list` of a piece and keeps its state under the place of that
 * piece.
 */
import {View} from 'react-native';
import {Logger} from '../../../core/Logger';
import {UNIFORM_PADDING} from '../../language/VALayoutUtils';
import {InvestAnalysisItems} from '../advice/InvestAnalysView';
import type {ComponentProps} from './ComponentAnswer';

/** What advisers think of a stock, without a heading. */
export const InvestAnalysisComponent = ({component: {data}, place}: ComponentProps) => {
  // Only logged: drawing goes on, and `data?.list` below copes with missing data.
  if (!data) {
    Logger.log('InvestAnalysisComponent', 'an answer without advice');
  }
  return (
    <View style={{paddingVertical: UNIFORM_PADDING}}>
      <InvestAnalysisItems items={data?.list} stateKey={`investAnalysis_${place}`} />
    </View>
  );
};
