/*
 * Shows review items as cards that open on a tap and slide to the left to uncover a delete button.
 * With no items it renders nothing. It keeps no list of its own: both callbacks receive the item,
 * and a deleted card disappears once the parent passes `data` without it.
 */
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {ROUND_DELETE_WIDTH, RoundDeleteButton} from '../../commonView/lists/RoundDeleteButton';
import type {ReviewItem} from '../../core/api/performance';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {CommonListView} from '../../tessara/CommonListView';
import {Text} from '../../tessara/Text';

/**
 * Members without a `staff_id` are keyed by name, so their names must differ within one list. The
 * list doesn't scroll by itself, so a long one needs a scrolling parent. `onDelete` is called
 * right at the tap, so a question to the user has to come from the parent.
 */
type Props = {
  data: ReviewItem[];
  onPress: (item: ReviewItem) => void;
  onDelete: (item: ReviewItem) => void;
};

/** The members whom a review praises, or reminds. */
export const YejiPraiseSwipeList = ({data, onPress, onDelete}: Props) =>
  data.length ? (
    <CommonListView<ReviewItem>
      data={data}
      scrollEnabled={false}
      useSwipeList
      rightOpenValue={-ROUND_DELETE_WIDTH}
      disableRightSwipe
      closeOnRowPress
      separatorHeight={10}
      separatorColor={Colors.white}
      keyExtractor={({staff_id, name}) => staff_id ?? name}
      renderItem={({item}) => (
        <TouchableOpacity style={styles.card} accessibilityRole="button" onPress={() => onPress(item)}>
          <View style={styles.texts}>
            <Text style={styles.name} numberOfLines={1}>
              {item.name}
            </Text>
            {item.content ? (
              <Text style={styles.content} numberOfLines={1}>
                {item.content}
              </Text>
            ) : null}
          </View>
          <Image source={Images.ic_right_arrow} />
        </TouchableOpacity>
      )}
      renderHiddenItem={({item, index}, rowMap) => (
        <RoundDeleteButton
          onPress={() => {
            rowMap[index]?.closeRow();
            // The item is passed and not its index, so the parent needn't rely on positions, which
            // shift after a deletion.
            onDelete(item);
          }}
        />
      )}
    />
  ) : null;

/**
 * The white background hides the delete button that lies behind a closed card. `flex: 1` on the
 * texts makes a long name end before the arrow instead of pushing it out. The card is at least 60
 * high and grows if larger fonts need it.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: 60,
    paddingVertical: 10,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderWidth: 1,
    borderColor: Colors.gray_E9E9E9,
    borderRadius: 6,
    backgroundColor: Colors.white,
  },
  texts: {flex: 1, gap: 4},
  name: {fontSize: 16, color: Colors.black_262626},
  content: {fontSize: 14, color: Colors.gray_999999},
});
