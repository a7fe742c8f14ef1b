/*
 * Shows one text that mixes Chinese characters, digits and signs.
 */
import {Text} from '../../src/tessara/Text';

export const Shown = () => <Text style={{padding: 20, fontSize: 18}}>沪深300指数增强 +1.25%</Text>;
