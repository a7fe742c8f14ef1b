/*
 * Draws the rows of the plan forms and tidies the numbers typed into them. The views keep no
 * state: the parent passes `value` in and stores what `onChange` gives back. A typed number goes
 * through two steps, a loose one at each keystroke and a finishing one when the field loses the
 * focus. The finishing functions are exported too, because `InvestmentCyclePage` applies them
 * again when it builds a setting.
 */
import type {ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {MoneyField} from '../../../commonView/fields/MoneyField';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {TextInput} from '../../../tessara/TextInput';
import {toDecimal, toPlusTwoDecimal, typedDecimal} from '../decimals';

/** The longest amount is 9999999.99. */
const AMOUNT_DIGITS = 7;
const FEE_DIGITS = 2;

/**
 * Needed beyond the blur as well: a save or a fee request may come while the field still has the
 * focus and holds unfinished text.
 */
export const finishAmount = (typed: string) => toPlusTwoDecimal(typed, 11);
/**
 * A fee that `toDecimal` turns into an empty text becomes "0.00", so a stored setting has a fee
 * even if none was typed.
 */
export const finishFee = (typed: string | number) => toDecimal(typed, 5) || '0.00';

/**
 * `onChange` runs on blur too, even if nothing was typed, so a parent must cope with a text it
 * already has.
 */
type FieldProps = {value: string; isLocked?: boolean; onChange: (text: string) => void};

/** How much is invested each time. */
export const AmountBlock = ({value, isLocked = false, onChange, children}: FieldProps & {children?: ReactNode}) => (
  <View style={styles.amount}>
    <MoneyField
      title="定投金额"
      isMust
      keyboardType="decimal-pad"
      editable={!isLocked}
      value={value}
      onChangeText={(text) => onChange(typedDecimal(text, AMOUNT_DIGITS))}
      onBlur={() => onChange(finishAmount(value))}
    />
    {children}
  </View>
);

type RowProps = {title: string; value: string; isLocked?: boolean; onPress: () => void};

/** Something that is chosen on a sheet. */
export const ChoiceRow = ({title, value, isLocked = false, onPress}: RowProps) => (
  <TouchableOpacity style={styles.row} disabled={isLocked} accessibilityRole="button" onPress={onPress}>
    <Text style={[styles.title, isLocked && styles.locked]}>{title}</Text>
    <Text style={[styles.value, isLocked && styles.locked]}>{value}</Text>
    <Image source={Images.gray_right_arrow} />
  </TouchableOpacity>
);

/**
 * A row for something other than a fee needs both `type` and `finish`. With `type` alone, the blur
 * would still write the number as a fee.
 */
type NumberProps = FieldProps & {
  title: string;
  isRequired?: boolean;
  placeholder?: string;
  /** How many characters can be typed. */
  most?: number;
  type?: (text: string) => string;
  /**
   * Gets `value` from the parent, not the text in the field, so the parent must have stored each
   * change by then.
   */
  finish?: (typed: string) => string;
  children?: ReactNode;
};

const typedFee = (text: string) => typedDecimal(text, FEE_DIGITS);

/**
 * A row with a number to type. It's a fee in percent, unless `type` and `finish` tell how to write another number while it's
 * typed and afterwards.
 */
export const FeeRow = ({
  title,
  isRequired = false,
  placeholder,
  value,
  isLocked = false,
  onChange,
  most = 5,
  type = typedFee,
  finish = finishFee,
  children,
}: NumberProps) => (
  <View style={styles.row}>
    <Text style={styles.title}>
      {title}
      {isRequired ? star : null}
    </Text>
    <TextInput
      style={[styles.value, styles.fee, isLocked && styles.locked]}
      keyboardType="decimal-pad"
      returnKeyType="done"
      selectTextOnFocus
      maxLength={most}
      editable={!isLocked}
      placeholder={placeholder}
      accessibilityLabel={title}
      value={value}
      onChangeText={(text) => onChange(type(text))}
      onBlur={() => onChange(finish(value))}
    />
    {children}
  </View>
);

/**
 * Declared below `FeeRow`, which works because the row reads it only when it renders, after the
 * module has loaded.
 */
const star = <Text style={{color: Colors.red_FF3D33}}>*</Text>;

export const formStyles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  gap: {height: 10},
  button: {margin: 16, marginTop: 32},
});

const styles = StyleSheet.create({
  amount: {padding: 16, backgroundColor: Colors.white},
  title: {fontSize: 15, color: Colors.black_262626},
  row: {
    minHeight: 52,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  value: {flex: 1, fontSize: 15, textAlign: 'right', color: Colors.black_262626},
  // Without this, browsers make a field at least twenty letters wide.
  fee: {minWidth: 0, height: 44, padding: 0},
  locked: {color: Colors.gray_BBBBBB},
});
