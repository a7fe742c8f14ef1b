/*
 * Shows amounts and rates as a value above a small label. `AssetFigure` does the drawing, and the
 * other components turn a raw amount into text, and a colour where there is one, before handing
 * over to it. A value too long for its line shrinks to fit.
 */
import {type ColorValue, StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {type Figure, translateValueObjToShow, translateValueToShow} from '../../../core/texts/money';
import {narrowScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type Align = 'flex-start' | 'center' | 'flex-end';

type Props = {value: string | number; label: string; color?: ColorValue; align?: Align; size?: number};

/** A figure of a portfolio, with its label below. */
export const AssetFigure = ({value, label, color = Colors.black_262626, align = 'center', size = 16}: Props) => (
  <View style={[styles.figure, {alignItems: align}]}>
    <Text style={[styles.value, {color, fontSize: size * narrowScale}]} numberOfLines={1} adjustsFontSizeToFit>
      {value}
    </Text>
    <Text style={styles.label}>{label}</Text>
  </View>
);

/**
 * Leaves out `color`, so a caller can set alignment and size, but the colour of a profit follows
 * from its amount.
 */
type AmountProps = Pick<Props, 'align' | 'size'> & {label: string; amount: Figure};

/** An amount that the client holds. It has no sign and no colour. */
export const HeldFigure = ({label, amount, ...look}: AmountProps) => {
  // The unit comes with the converted value and belongs in the label: with 万, 持仓金额 becomes
  // 持仓金额(万).
  const {toValue, unit} = translateValueToShow(amount);
  return <AssetFigure value={toValue} label={`${label}(${unit})`} {...look} />;
};

/** A profit or loss, with its sign and colour. */
export const ProfitFigure = ({label, amount, ...look}: AmountProps) => {
  const {toValue, unit, showColor} = translateValueToShow(amount, true, true);
  return <AssetFigure value={toValue} label={`${label}(${unit})`} color={showColor} {...look} />;
};

/** A profit or loss in percent. */
export const RateFigure = ({label, amount, ...look}: AmountProps) => {
  // The percent sign is part of the value here, so the label takes no unit.
  const {toValue, showColor} = translateValueObjToShow({
    value: amount,
    needToWan: false,
    needPlusSign: true,
    needPercentSign: true,
  });
  return <AssetFigure value={toValue} label={label} color={showColor} {...look} />;
};

/**
 * `flex: 1` gives figures in a row equal widths, within which `align` places the texts.
 */
const styles = StyleSheet.create({
  figure: {flex: 1, gap: 4},
  value: {fontWeight: 'bold', fontFamily: 'QRKMoneyfont-Medium'},
  label: {fontSize: 11, color: Colors.gray_B3B3B3},
});
