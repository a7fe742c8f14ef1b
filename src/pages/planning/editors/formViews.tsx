/*
 * Provides the rows from which forms are built, and the context that ties them to their form. A
 * form puts its `FormHooks` into `FormProvider`; the rows fetch them with `useForm` and call them
 * with their own `field`. The rows hold no state: what they show comes in through props, so a
 * change is visible only after the form has passed new values down. `memo` compares those props
 * shallowly, but a new context value redraws the rows regardless, so the hooks object should stay
 * the same between renders.
 */
import {createContext, memo, type ReactNode, useContext} from 'react';
import {type GestureResponderEvent, Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {TextInputWithClearIcon} from '../../../tessara/TextInputWithClearIcon';

/** What the rows of a form call when something happens. `field` names the row's field. */
export type FormHooks = {
  /** Returns the text that the field has afterwards. */
  onEdit: (text: string, field: string) => string;
  /**
   * `InputView` and `AmtView` call this. The typing dialog of `CursorView` doesn't, so an
   * `endEdit` can come without an `onFocus` before it.
   */
  onFocus: (field: string) => void;
  /**
   * Called on blur or when the typing dialog is unmounted, thus also if the user has changed
   * nothing.
   */
  endEdit: (field: string) => void;
  /**
   * Comes from a ruler, with the number already written with two decimals, such as '12.50'.
   */
  onValueChange: (value: string, field: string) => void;
  /**
   * `value` is the text of the chosen option in a `ChooseView`. The other rows leave it out, so
   * the form has to tell from `field` alone what was pressed.
   */
  onPress: (field: string, value?: string) => void;
  /**
   * Gets the state that is wanted, not the present one.
   */
  onChangeType: (isDefault: boolean, field: string) => void;
  /**
   * Called as a ruler opens, with the press that opened it. Closing isn't reported.
   */
  showRuler: (event: GestureResponderEvent) => void;
};

const FormContext = createContext<FormHooks | null>(null);

export const FormProvider = FormContext.Provider;

/**
 * Gives a row the hooks of its form. The test for null makes a row without a provider fail at its
 * first render instead of at the first tap, and spares the callers a test of their own.
 */
export const useForm = () => {
  const form = useContext(FormContext);
  if (!form) {
    throw new Error('A row stands in a form');
  }
  return form;
};

// Each row is wrapped in `memo`, so that it is only redrawn when its own values change. A form has dozens of rows, and a ruler
// changes one of them at every frame.

export type LabelProps = {
  label: string;
  unit?: string;
  /** Whether the row belongs to the one above. */
  isIndented?: boolean;
  /** Whether the row is highlighted, because a question from the server is about it. */
  isMarked?: boolean;
};

/**
 * The form gets `field` back as it was given, for instance 'client_age' or, for an item of a list,
 * a path such as '3.val'.
 */
type RowProps = LabelProps & {field: string};

export type NumberProps = RowProps & {
  value: string;
  placeholder: string;
  /** The largest number of characters. */
  most: number;
  /**
   * Brings up the ordinary keyboard instead of the one for decimals, as for the client's name.
   */
  isText?: boolean;
};

export const Label = ({label, unit, isIndented}: LabelProps) => (
  <Text style={[styles.label, isIndented && styles.indented]}>
    {label}
    {unit ? <Text style={styles.unit}> {unit}</Text> : null}
  </Text>
);

/**
 * The form controls the text: `onEdit` gets what was typed, and the input shows whatever `value`
 * the form sends back. Leaving the field calls `endEdit`.
 */
export const InputView = memo(({field, value, placeholder, most, isText, ...label}: NumberProps) => {
  const form = useForm();
  return (
    <View style={styles.row}>
      <Label {...label} />
      <TextInputWithClearIcon
        wrapStyle={styles.input}
        style={styles.inputText}
        keyboardType={isText ? 'default' : 'decimal-pad'}
        returnKeyType="done"
        accessibilityLabel={label.label}
        placeholder={placeholder}
        maxLength={most}
        value={value}
        handleChangeValue={(text) => form.onEdit(text, field)}
        onFocus={() => form.onFocus(field)}
        onBlur={() => form.endEdit(field)}
      />
    </View>
  );
});

/** A field for an amount in large figures, without a label. */
export const AmtView = memo(({field, value, placeholder, most, label}: NumberProps) => {
  const form = useForm();
  return (
    <View style={[styles.row, styles.amount]}>
      <Text style={styles.yuan}>¥</Text>
      <TextInputWithClearIcon
        wrapStyle={styles.input}
        style={[styles.inputText, styles.amountText, !value && styles.placeholder]}
        keyboardType="decimal-pad"
        returnKeyType="done"
        accessibilityLabel={label}
        placeholder={placeholder}
        maxLength={most}
        value={value}
        handleChangeValue={(text) => form.onEdit(text, field)}
        onFocus={() => form.onFocus(field)}
        onBlur={() => form.endEdit(field)}
      />
    </View>
  );
});

/**
 * `first` and `second` are at once the texts on screen, the React keys and the values that are
 * compared and reported. So they must differ, and `value` must equal one of them for a choice to
 * show. For the client's sex, 'M' comes in as '男', and `sexOf` turns a reported '男' back into 'M'.
 */
type ChoiceProps = RowProps & {value: string; first: string; second: string};

/** A choice between two options. */
export const ChooseView = memo(({field, value, first, second, isMarked, ...label}: ChoiceProps) => {
  const form = useForm();
  return (
    <View style={[styles.row, isMarked && styles.marked]}>
      <Label {...label} />
      {[first, second].map((option) => (
        <TouchableOpacity
          key={option}
          style={styles.choice}
          accessibilityRole="radio"
          aria-checked={option === value}
          onPress={() => form.onPress(field, option)}
        >
          <Image source={option === value ? Images.icon_kong_blue : Images.zixuan_del_uncheck} />
          <Text style={[styles.text, option === value && styles.blue]}>{option}</Text>
        </TouchableOpacity>
      ))}
    </View>
  );
});

/**
 * `text` is only shown. The press reports `field` alone, and the form decides what opens.
 */
type SetProps = RowProps & {text: string; isLink?: boolean};

/** Opens a picker, or another screen. */
export const SetView = memo(({field, text, isLink, isMarked, ...label}: SetProps) => {
  const form = useForm();
  return (
    <TouchableOpacity
      style={[styles.row, isMarked && styles.marked]}
      accessibilityRole="button"
      onPress={() => form.onPress(field)}
    >
      <Label {...label} />
      <Text style={[styles.text, styles.value, isLink && styles.link]} numberOfLines={1}>
        {text}
      </Text>
      <Image source={Images.gray_right_arrow} />
    </TouchableOpacity>
  );
});

type SwitchProps = RowProps & {isOn: boolean};

/**
 * Reports the press without a new state, so the form has to flip the value itself, unlike with
 * `DefaultView`, which names the state it wants.
 */
export const ClickView = memo(({field, isOn, isMarked, ...label}: SwitchProps) => {
  const form = useForm();
  return (
    <TouchableOpacity
      style={[styles.row, isMarked && styles.marked]}
      accessibilityRole="checkbox"
      aria-checked={isOn}
      onPress={() => form.onPress(field)}
    >
      <Label {...label} />
      <View style={styles.value} />
      <Image source={isOn ? Images.icon_kong_blue : Images.zixuan_del_uncheck} />
    </TouchableOpacity>
  );
});

type TitleProps = RowProps & {
  /** The text of the button that adds an item. The button is disabled while an item is incomplete. */
  action?: string;
  /**
   * Has an effect only together with `action`, as there is no button without it.
   */
  isDisabled?: boolean;
};

export const TitleView = memo(({field, action, isDisabled, label, unit, isMarked}: TitleProps) => {
  const form = useForm();
  return (
    <View style={[styles.row, isMarked && styles.marked]}>
      <Text style={styles.title}>
        {label}
        {unit ? <Text style={styles.unit}> {unit}</Text> : null}
      </Text>
      {action ? (
        <TouchableOpacity
          style={styles.action}
          disabled={isDisabled}
          accessibilityRole="button"
          accessibilityLabel={`${action}${label}`}
          onPress={() => form.onPress(field)}
        >
          <Text style={[styles.text, styles.blue, isDisabled && styles.pale]}>{action}</Text>
        </TouchableOpacity>
      ) : null}
    </View>
  );
});

/** The heading of a list's item, with a button that removes the item. */
export const SectionView = memo(({field, label}: RowProps) => {
  const form = useForm();
  return (
    <View style={styles.section}>
      <Text style={styles.sectionText}>{label}</Text>
      <TouchableOpacity
        style={styles.remove}
        accessibilityRole="button"
        accessibilityLabel={`删除${label}`}
        onPress={() => form.onPress(field)}
      >
        <Image source={Images.ic_delete} />
      </TouchableOpacity>
    </View>
  );
});

type DefaultProps = {field: string; name: string; value: string; isDefault: boolean};

/**
 * Ticking asks for the default and unticking gives it up. In `PresetNormItem`, ticking replaces
 * the typed number by the default, while unticking keeps the number that stands there.
 */
export const DefaultView = memo(({field, name, value, isDefault}: DefaultProps) => {
  const form = useForm();
  return (
    <TouchableOpacity
      style={styles.default}
      accessibilityRole="checkbox"
      accessibilityLabel={`${name}使用默认值${value}`}
      aria-checked={isDefault}
      onPress={() => form.onChangeType(!isDefault, field)}
    >
      <Image source={isDefault ? Images.icon_kong_blue : Images.zixuan_del_uncheck} />
      <Text style={styles.defaultText}>使用默认值</Text>
      <Text style={styles.defaultText}>{value}</Text>
    </TouchableOpacity>
  );
});

export const BottomBtn = ({title, field}: {title: string; field: string}) => {
  const form = useForm();
  return <WideButton text={title} style={styles.button} onPress={() => form.onPress(field)} />;
};

/** Rows that belong together. */
export const Group = ({children}: {children: ReactNode}) => <View style={styles.group}>{children}</View>;

/**
 * The label widths add up: an indented label has a margin of 24 and a width of 126, together the
 * 150 of a plain one, so the fields after both start at the same place.
 */
const styles = StyleSheet.create({
  group: {marginBottom: 10},
  row: {
    minHeight: 55,
    paddingHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  marked: {backgroundColor: '#FFEFEF'},
  label: {flexShrink: 1, width: 150, paddingRight: 6, fontSize: 14, color: Colors.black_262626},
  indented: {width: 126, marginLeft: 24},
  unit: {fontSize: 12, color: Colors.gray_9FA9BA},
  input: {flex: 1},
  inputText: {height: 44, fontSize: 15, color: Colors.black_262626},
  amount: {minHeight: 66},
  yuan: {fontSize: 24, fontWeight: '500', color: Colors.black_262626},
  amountText: {fontSize: 24, fontWeight: 'bold', textAlign: 'center'},
  placeholder: {fontSize: 15, fontWeight: '400'},
  // On a narrow phone the label makes room for their texts.
  choice: {flexGrow: 1, height: 44, paddingRight: 8, flexDirection: 'row', alignItems: 'center', gap: 6},
  text: {fontSize: 15, color: Colors.black_262626},
  value: {flex: 1},
  link: {marginRight: 4, textAlign: 'right', color: Colors.blue_3377FF},
  blue: {color: Colors.blue_3377FF},
  pale: {opacity: 0.4},
  title: {flex: 1, fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  action: {width: 100, height: 44, alignItems: 'flex-end', justifyContent: 'center'},
  section: {
    height: 32,
    paddingLeft: 15,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: Colors.gray_F5F5F7,
  },
  sectionText: {flex: 1, fontSize: 12, color: Colors.gray_9FA9BA},
  remove: {width: 60, height: 32, alignItems: 'center', justifyContent: 'center'},
  default: {
    height: 40,
    paddingHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  defaultText: {minWidth: 110, fontSize: 13, color: Colors.gray_9FA9BA},
  button: {marginHorizontal: 15, marginVertical: 30},
});
