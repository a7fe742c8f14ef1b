import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {onEdit: () => void; onDelete: () => void; deleteText?: string; hasDivider?: boolean};

/** What can be done with the fund or text above. */
export const ItemActions = ({onEdit, onDelete, deleteText = '删除', hasDivider = true}: Props) => (
  <View style={styles.actions}>
    <Action picture={Images.edit} text="编辑" onPress={onEdit} />
    {hasDivider ? <View style={styles.divider} /> : null}
    <Action picture={Images.client_delete_right} text={deleteText} onPress={onDelete} />
  </View>
);

const Action = ({picture, text, onPress}: {picture: ImageSourcePropType; text: string; onPress: () => void}) => (
  <TouchableOpacity style={styles.action} accessibilityRole="button" onPress={onPress}>
    <Image source={picture} style={styles.picture} />
    <Text style={styles.text}>{text}</Text>
  </TouchableOpacity>
);

/** Shown in place of an empty list or text. A tap adds something. */
export const AddTile = ({text, style, onPress}: {text: string; style?: StyleProp<ViewStyle>; onPress: () => void}) => (
  <TouchableOpacity style={[styles.tile, style]} accessibilityRole="button" onPress={onPress}>
    <Image source={Images.add_gray} />
    <Text style={styles.text}>{text}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  actions: {height: 44, flexDirection: 'row', alignItems: 'center'},
  action: {flex: 1, height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6},
  picture: {width: 16, height: 16},
  text: {fontSize: 14, color: Colors.black_595959},
  divider: {width: onePx, height: 16, backgroundColor: Colors.gray_D9D9D9},
  tile: {
    height: 96,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 8,
    backgroundColor: Colors.gray_F5F5F7,
  },
});
