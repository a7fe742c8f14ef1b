/*
 * Draws the panel in which the items of a bank product comparison are turned on and off. It keeps
 * no state: a tap works out a new choice and hands it to the owner, which must pass it back as
 * `choice` for the chips to change. The owner also has to hold this draft apart from the confirmed
 * choice, because 取消 closes the panel without a word about the draft.
 */
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import {ID_GENGHUAN, ID_LICAI, ID_OK, PAGE_VENTARO_DUIBI} from '../../../core/StatIds';
import {turnItem} from '../../../core/turnItem';
import {adjustScale, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {allItems, type ItemChoice} from '../comparisonItems';
import {ItemChips} from '../ItemChips';

type Props = {
  choice: ItemChoice;
  onChoose: (choice: ItemChoice) => void;
  onConfirm: () => void;
  /**
   * Called after 确定 as well as on 取消, so it doesn't mean that the draft was given up.
   */
  willClose: () => void;
};

/**
 * The default covers an item that has no entry in `ID_GENGHUAN`, so that the word "undefined"
 * doesn't get into the event's name.
 */
const count = (eventId = '') => postEvent(`${ID_LICAI}.${eventId}`, PAGE_VENTARO_DUIBI);

/** Chooses the items by which bank products are compared. They count only once "确定" is pressed. */
export const ContrastItemPicker = ({choice, onChoose, onConfirm, willClose}: Props) => {
  const turn = (item: number) => {
    count(ID_GENGHUAN[item]);
    onChoose(turnItem(choice, item));
  };
  // Confirms before closing, so that an owner which drops the draft on closing has already taken
  // it over.
  const confirm = () => {
    count(ID_OK);
    onConfirm();
    willClose();
  };
  // 重置 merely replaces the draft by `allItems`. It is not counted, and a 取消 after it leaves the
  // confirmed choice alone.
  return (
    <View style={styles.panel}>
      <View style={styles.head}>
        <Text style={styles.title}>更换对比项</Text>
        <TouchableOpacity style={styles.cancel} accessibilityRole="button" onPress={willClose}>
          <Text style={styles.cancelText}>取消</Text>
        </TouchableOpacity>
      </View>
      <ItemChips choice={choice} onPress={turn} />
      <View style={styles.buttons}>
        <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={() => onChoose(allItems)}>
          <Text style={styles.resetText}>重置</Text>
        </TouchableOpacity>
        <TouchableOpacity style={[styles.button, styles.ok]} accessibilityRole="button" onPress={confirm}>
          <Text style={styles.okText}>确定</Text>
        </TouchableOpacity>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  panel: {width: '100%', backgroundColor: Colors.white},
  head: {
    height: 55,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  title: {fontSize: 15 * adjustScale, color: Colors.black_323232},
  cancel: {position: 'absolute', left: 0, height: 55, paddingHorizontal: 16, justifyContent: 'center'},
  cancelText: {fontSize: 16 * adjustScale, color: Colors.blue_2E6CFF},
  buttons: {marginTop: 28, flexDirection: 'row'},
  button: {
    flex: 1,
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_E9E9E9,
  },
  ok: {borderTopWidth: 0, backgroundColor: Colors.blue_1379FF},
  resetText: {fontSize: 16, color: Colors.gray_999999},
  okText: {fontSize: 16, color: Colors.white},
});
