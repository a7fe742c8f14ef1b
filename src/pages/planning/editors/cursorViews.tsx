/*
 * Draws a row whose number can be changed in two ways, by typing in a dialog or by moving a ruler.
 * Both report to the form from `useForm` under the row's `field`, and the new number comes back
 * through `value`. The dialog sends each change to `onEdit` and finishes with `endEdit`, whereas
 * the ruler uses `onValueChange`. The row itself only remembers whether its ruler is open.
 */
import {memo, useRef, useState} from 'react';
import {type GestureResponderEvent, Image, Keyboard, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {CommonDialog} from '../../../tessara/CommonDialog';
import {RulerView} from '../../../tessara/RulerView';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Label, type NumberProps, useForm} from './formViews';
import {WealthCurveSetAmtView} from './WealthCurveSetAmtView';

export type CursorProps = NumberProps & {
  /** The ruler reaches at least up to this number. */
  end: number;
};

/**
 * The bounds of the sections, while `STEPS` has the step within each: 0.1 from 0 to 100, 1 up to
 * 1000 and 10 up to 10000. There must be one more bound than there are steps.
 */
const LIMITS = [0, 100, 1000, 10000];
const STEPS = [0.1, 1, 10];

/** The sections of a ruler. The larger the numbers, the coarser its steps. */
const scaleOf = (end: number) => {
  // The first limit that reaches `end` closes the ruler. For an `end` of 20 that is 100, at index
  // 1, which gives the bounds [0, 100] and the step [0.1]. For 1000 it is index 2, with [0, 100,
  // 1000] and [0.1, 1]. `end` has to be above 0 and at most 10000.
  const segments = LIMITS.findIndex((limit) => limit >= end);
  return {boundary: LIMITS.slice(0, segments + 1), steps: STEPS.slice(0, segments)};
};

/** A row with a number that the user types in a dialog, or sets with a ruler that opens below it. */
const CursorView = ({isAmount, ...props}: CursorProps & {isAmount?: boolean}) => {
  const {field, label, value, placeholder, most, end, isMarked} = props;
  const form = useForm();
  const [isOpen, setOpen] = useState(false);
  const keypad = useRef<CommonDialog>(null);
  const turn = (event: GestureResponderEvent) => {
    Keyboard.dismiss();
    setOpen(!isOpen);
    // `isOpen` keeps its old value throughout this handler, so false means that the ruler is
    // opening now.
    if (!isOpen) {
      form.showRuler(event);
    }
  };
  // An empty `value` starts the ruler at 0, as Number('') is 0. What the ruler reports is turned
  // into text with two decimals, so 12.5 reaches the form as '12.50'.
  return (
    <View style={[styles.item, isMarked && styles.marked]}>
      <View style={styles.row}>
        <TouchableOpacity
          style={[styles.number, isAmount && styles.amount]}
          accessibilityRole="button"
          onPress={() => keypad.current?.show()}
        >
          {isAmount ? <Text style={styles.yuan}>¥</Text> : <Label {...props} />}
          <Text style={[styles.text, isAmount && styles.amountText, !value && styles.empty]}>
            {value || placeholder}
          </Text>
        </TouchableOpacity>
        <TouchableOpacity
          style={styles.cursor}
          accessibilityRole="button"
          accessibilityLabel={`${label}标尺`}
          aria-expanded={isOpen}
          onPress={turn}
        >
          <Image source={isOpen ? Images.cursor_blue : Images.cursor_gray} />
        </TouchableOpacity>
      </View>
      {isOpen ? (
        <View style={styles.ruler}>
          <RulerView
            {...scaleOf(end)}
            defaultValue={Number(value)}
            onValueChange={(number) => form.onValueChange(number.toFixed(2), field)}
          />
        </View>
      ) : null}
      <CommonDialog ref={keypad} isModal>
        <WealthCurveSetAmtView
          title={label}
          value={value}
          placeholder={placeholder}
          maxLength={most}
          onChangeText={(text) => form.onEdit(text, field)}
          onClose={() => keypad.current?.close()}
          onEnd={() => form.endEdit(field)}
        />
      </CommonDialog>
    </View>
  );
};

export const NormCursorItem = memo((props: CursorProps) => <CursorView {...props} />);

/** As `AmtView`, with a ruler. */
export const AmoutCursorItem = memo((props: CursorProps) => <CursorView {...props} isAmount />);

/**
 * `empty` comes last in the number's list of styles, so the placeholder of an amount shrinks from
 * 24 to 15 but stays centred.
 */
const styles = StyleSheet.create({
  item: {backgroundColor: Colors.white, borderBottomWidth: onePx, borderBottomColor: Colors.gray_E9E9E9},
  marked: {backgroundColor: '#FFEFEF'},
  row: {flexDirection: 'row', alignItems: 'center'},
  number: {flex: 1, minHeight: 55, paddingLeft: 15, flexDirection: 'row', alignItems: 'center'},
  amount: {minHeight: 60},
  text: {flex: 1, fontSize: 15, color: Colors.black_262626},
  yuan: {fontSize: 24, fontWeight: '500', color: Colors.black_262626},
  amountText: {fontSize: 24, fontWeight: 'bold', textAlign: 'center'},
  empty: {fontSize: 15, fontWeight: '400', color: Colors.gray_B3B3B3},
  cursor: {width: 50, height: 50, alignItems: 'center', justifyContent: 'center'},
  ruler: {
    height: 62,
    marginHorizontal: 15,
    paddingTop: 10,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_E9E9E9,
  },
});
