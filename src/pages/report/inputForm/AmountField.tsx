/*
 * Wraps the shared money field for the report forms, with a fixed height and a line on top. What
 * is typed goes through `typedAmount` first, with `isProfit` deciding whether a minus survives;
 * the parent holds the text and gets changes through `onChange`.
 */
import {StyleSheet, View} from 'react-native';
import {MoneyField} from '../../../commonView/fields/MoneyField';
import {Colors} from '../../../core/Colors';
import {isIPhone, onePx} from '../../../tessara/ScreenMetrics';
import {typedAmount} from './enteredFunds';

type Props = {
  title: string;
  placeholder?: string;
  value?: string;
  isMust?: boolean;
  /** The amount may be negative. */
  isProfit?: boolean;
  onChange: (amount: string) => void;
};

/**
 * A missing `value` becomes an empty text, and the props not named here go to the money field
 * unchanged.
 */
export const AmountField = ({isProfit, value = '', onChange, ...field}: Props) => (
  <View style={styles.field}>
    <MoneyField
      {...field}
      // The numeric keyboard of an iPhone has no minus.
      keyboardType={isProfit && isIPhone ? 'default' : 'numeric'}
      decimalCount={2}
      maxLength={14}
      value={value}
      handleChangeValue={(typed) => typedAmount(typed, isProfit)}
      onChangeText={onChange}
    />
  </View>
);

const styles = StyleSheet.create({
  field: {
    height: 105,
    marginLeft: 16,
    paddingTop: 16,
    paddingRight: 16,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
  },
});
