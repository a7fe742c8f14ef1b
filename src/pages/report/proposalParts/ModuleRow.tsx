import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type Props = {name: string; isOpen: boolean; onPress: () => void};

/** A part of a proposal, with a mark that includes it or leaves it out. */
export const ModuleRow = ({name, isOpen, onPress}: Props) => (
  <View style={styles.row}>
    <Text style={styles.name}>{name}</Text>
    <TouchableOpacity
      style={styles.mark}
      accessibilityRole="checkbox"
      accessibilityLabel={name}
      aria-checked={isOpen}
      onPress={onPress}
    >
      <Image source={isOpen ? Images.icon_kong_blue : Images.zixuan_del_uncheck} />
    </TouchableOpacity>
  </View>
);

/** Opens the screen for the parts of the chapter above this row. */
export const PartsRow = ({onPress}: {onPress: () => void}) => (
  <TouchableOpacity style={[styles.row, styles.parts]} accessibilityRole="button" onPress={onPress}>
    <Text style={styles.partsText}>设置子模块</Text>
    <Image source={Images.gray_right_arrow} />
  </TouchableOpacity>
);

type Choice = {name: string; open: boolean};

export const areAllOpen = (choices: Choice[]) => choices.every(({open}) => open);

/** Includes all. If all are included already, leaves all out. */
export const turnAll = <Any extends Choice>(choices: Any[]) => {
  const open = !areAllOpen(choices);
  return choices.map((choice) => ({...choice, open}));
};

export const turnOne = <Any extends Choice>(choices: Any[], index: number) =>
  choices.map((choice, i) => (i === index ? {...choice, open: !choice.open} : choice));

const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  name: {flex: 1, fontSize: 15, lineHeight: 22, color: Colors.black_262626},
  parts: {minHeight: 44, paddingLeft: 32, paddingRight: 16},
  partsText: {flex: 1, fontSize: 14, color: Colors.black_666666},
  mark: {height: 52, paddingHorizontal: 16, justifyContent: 'center'},
});
