import {isSet} from '../../../core/api/shapes';
import {isRecord} from '../../../core/texts/json';
import {figureOf} from '../../charts/figures';
import {mapPositionToStyle} from '../../language/VALayoutUtils';

/** How an answer wants the legend of a chart. `isShownElse` tells whether there is a legend if the answer doesn't say. */
export const legendOf = (config: any, isShownElse: boolean) => {
  const wish = config?.legend;
  return {
    isLegendShow: isRecord(wish) ? Boolean(isSet(wish.is_show)) : isShownElse,
    legend: {fontSize: figureOf(wish?.font_size) || 12, position: mapPositionToStyle(String(wish?.labelPosition))},
  };
};
