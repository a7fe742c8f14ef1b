import {createRef, useState} from 'react';
import {Animated, type GestureResponderHandlers, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../../core/Colors';
import {Images} from '../../../../core/Images';
import {Icon} from '../../../../tessara/Icon';
import {SwipeRow} from '../../../../tessara/SwipeRow';
import {Text} from '../../../../tessara/Text';

export const MANAGE_ROW_HEIGHT = 60;
const DELETE_WIDTH = 75;

type Props = {
  name: string;
  isFirst: boolean;
  handle: GestureResponderHandlers;
  /** Runs from 0 to 1 while the row's buttons slide in from its edges. */
  appearance: Animated.Value;
  onRowOpen: (row: SwipeRow | null) => void;
  onTop: () => void;
  onDelete: () => void;
};

/** A favourite that can be dragged, moved to the top or deleted. The first delete button only uncovers the second. */
export const FavManageRow = ({name, isFirst, handle, appearance, onRowOpen, onTop, onDelete}: Props) => {
  const [row] = useState(() => createRef<SwipeRow>());
  const slide = (from: number) => ({
    transform: [{translateX: appearance.interpolate({inputRange: [0, 1], outputRange: [from, 0]})}],
  });
  return (
    <SwipeRow
      ref={row}
      disableLeftSwipe
      disableRightSwipe
      closeOnRowPress
      onRowOpen={() => onRowOpen(row.current)}
      style={styles.row}
    >
      <TouchableOpacity style={styles.delete} accessibilityRole="button" onPress={onDelete}>
        <Text style={styles.deleteText}>删除</Text>
      </TouchableOpacity>
      <View style={styles.front}>
        <Animated.View style={slide(-20)}>
          <TouchableOpacity
            style={styles.remove}
            accessibilityRole="button"
            accessibilityLabel={`删除${name}`}
            onPress={() => row.current?.manuallySwipeRow(-DELETE_WIDTH)}
          >
            <Icon source={Images.zuhe_remove} />
          </TouchableOpacity>
        </Animated.View>
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
        <TouchableOpacity
          style={[styles.control, isFirst && styles.dimmed]}
          disabled={isFirst}
          accessibilityRole="button"
          accessibilityLabel={`置顶${name}`}
          onPress={onTop}
        >
          <Icon source={Images.zuhe_top} />
        </TouchableOpacity>
        <Animated.View
          {...handle}
          style={[styles.control, styles.handle, slide(-40)]}
          accessibilityLabel={`拖动${name}`}
        >
          <Icon source={Images.zuhe_move} />
        </Animated.View>
      </View>
    </SwipeRow>
  );
};

const styles = StyleSheet.create({
  row: {height: MANAGE_ROW_HEIGHT, backgroundColor: Colors.white},
  front: {height: MANAGE_ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.white},
  remove: {height: MANAGE_ROW_HEIGHT, paddingLeft: 20, paddingRight: 12, justifyContent: 'center'},
  name: {flex: 1, fontSize: 15, color: Colors.black_262626},
  control: {width: 45, height: MANAGE_ROW_HEIGHT, alignItems: 'center', justifyContent: 'center'},
  dimmed: {opacity: 0.4},
  // Without `touchAction`, a browser scrolls the list instead of dragging the row.
  handle: {marginRight: 10, touchAction: 'none', cursor: 'grab'} as object,
  delete: {
    width: DELETE_WIDTH,
    height: MANAGE_ROW_HEIGHT,
    marginLeft: 'auto',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.red_FF3D33,
  },
  deleteText: {fontSize: 15, color: Colors.white},
});
