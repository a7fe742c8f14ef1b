import {StyleSheet, TouchableOpacity, View} from 'react-native';
import type {ClientListItem} from '../../../core/api/clients';
import {Images} from '../../../core/Images';
import {Icon} from '../../../tessara/Icon';
import type {RowMap} from '../../../tessara/SwipeListView';

export const DELETE_WIDTH = 76;

type Props = {
  data: {item: ClientListItem; index: number};
  rowMap: RowMap;
  deleteCallBack: (client: ClientListItem) => void;
};

/** The button behind a client who was swiped aside. */
export const ClientRowDeleteView = ({data: {item, index}, rowMap, deleteCallBack}: Props) => {
  const deleteRow = () => {
    rowMap[index]?.closeRow();
    deleteCallBack(item);
  };
  return (
    <View style={styles.row}>
      <DeleteButton onPress={deleteRow} />
    </View>
  );
};

export const DeleteButton = ({onPress}: {onPress?: () => void}) => (
  <TouchableOpacity style={styles.button} accessibilityRole="button" accessibilityLabel="删除" onPress={onPress}>
    <Icon source={Images.icon_delete_customer} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {flex: 1, alignItems: 'flex-end'},
  button: {flex: 1, width: DELETE_WIDTH, alignItems: 'center', justifyContent: 'center'},
});
