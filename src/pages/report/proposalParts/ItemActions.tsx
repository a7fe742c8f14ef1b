import {Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {onePx} from '../../../core/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type Props = {onEdit: () => void; onDelete: () => void; deleteText?: string};

/** What can be done with the text above. */
export const ItemActions = ({onEdit, onDelete, deleteText = '删除'}: Props) => (
  <View style={styles.actions}>
    <Action picture={Images.item_edit} text="编辑" onPress={onEdit} />
    <View style={styles.divider} />
    <Action picture={Images.delete_item} text={deleteText} onPress={onDelete} />
  </View>
);

type ActionProps = {picture: ImageSourcePropType; text: string; onPress: () => void};

const Action = ({picture, text, onPress}: ActionProps) => (
  <TouchableOpacity style={styles.half} accessibilityRole="button" onPress={onPress}>
    <Image source={picture} />
    <Text style={styles.text}>{text}</Text>
  </TouchableOpacity>
);

/** Stands where nothing has been written yet. */
export const AddBox = ({text, height, onPress}: {text: string; height: number; onPress: () => void}) => (
  <TouchableOpacity style={[styles.add, {height}]} accessibilityRole="button" onPress={onPress}>
    <Image source={Images.add_gray} />
    <Text style={styles.text}>{text}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  actions: {height: 44, flexDirection: 'row', alignItems: 'center'},
  half: {flex: 1, height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6},
  divider: {width: onePx, height: 16, backgroundColor: Colors.gray_D9D9D9},
  text: {fontSize: 14, color: Colors.black_666666},
  add: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 6,
    backgroundColor: Colors.gray_F5F5F7,
  },
});
