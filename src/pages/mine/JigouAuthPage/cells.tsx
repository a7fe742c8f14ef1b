import type {ComponentProps} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {StaffEntry} from '../../../core/api/institution';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {TextInputWithClearIcon} from '../../../tessara/TextInputWithClearIcon';

/** A row of a card with a text field. */
export const TextCell = ({label, ...input}: {label: string} & ComponentProps<typeof TextInputWithClearIcon>) => (
  <View style={styles.cell}>
    <Text style={styles.label}>{label}</Text>
    <TextInputWithClearIcon
      {...input}
      accessibilityLabel={label}
      clearIcon={Images.clear}
      wrapStyle={styles.field}
      style={styles.text}
    />
  </View>
);

type ChoiceProps = {label: string; value: string; placeholder: string; onPress: () => void};

/** A row of a card that opens a choice. */
export const ChoiceCell = ({label, value, placeholder, onPress}: ChoiceProps) => (
  <TouchableOpacity style={styles.cell} accessibilityRole="button" onPress={onPress}>
    <Text style={styles.label}>{label}</Text>
    <Text style={[styles.value, !value && styles.none]} numberOfLines={1}>
      {value || placeholder}
    </Text>
    <Image source={Images.arrow_down} />
  </TouchableOpacity>
);

export type PersonFields = {
  mostOfName?: number;
  /** What the empty fields say, if not "请输入". */
  placeholders?: [name: string, number: string];
};

/** Removes the blanks around what was typed. A name of blanks only counts as none. */
export const trimmed = ({name, number}: StaffEntry): StaffEntry => ({name: name.trim(), number: number.trim()});

type PersonProps = PersonFields & {person: StaffEntry; onChange: (person: StaffEntry) => void};

/** The fields for the name and the number that the user has in the institution. */
export const PersonCells = ({
  person,
  onChange,
  mostOfName = 10,
  placeholders: [namePlaceholder, numberPlaceholder] = ['请输入', '请输入'],
}: PersonProps) => (
  <>
    <TextCell
      label="姓名"
      placeholder={namePlaceholder}
      maxLength={mostOfName}
      value={person.name}
      onChangeText={(name) => onChange({...person, name})}
    />
    <TextCell
      label="工号"
      placeholder={numberPlaceholder}
      maxLength={50}
      autoCapitalize="none"
      value={person.number}
      onChangeText={(number) => onChange({...person, number})}
    />
  </>
);

export const cardStyles = StyleSheet.create({
  card: {paddingHorizontal: 16, borderRadius: 8, backgroundColor: Colors.white},
});

const styles = StyleSheet.create({
  cell: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  label: {width: 88, fontSize: 15, color: Colors.black_262626},
  field: {flex: 1},
  text: {fontSize: 15, height: 44},
  value: {flex: 1, fontSize: 15, color: Colors.black_262626},
  none: {color: Colors.gray_B3B3B3},
});
