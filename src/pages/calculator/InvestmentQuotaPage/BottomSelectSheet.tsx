/*
 * Shows a list of texts in a box over the screen and reports the one that is tapped. The parent
 * owns `visible`: the sheet never hides itself but calls `onRequestClose`, after a choice as well
 * as for a cancel. `didSelect` gets the text alone, so the parent has to find out what it stands
 * for.
 */
import {type ModalProps, Pressable, ScrollView, StyleSheet, TouchableOpacity} from 'react-native';
import {Colors} from '../../../core/Colors';
import {ModalWindow} from '../../../tessara/ModalWindow';
import {adjustScale, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/**
 * Also the unit of the list's greatest height: 5 rows of 52 make 260. Two texts take only 104,
 * while six need 312 and scroll.
 */
const ROW_HEIGHT = 52;
const MOST_ROWS = 5;

type Props = {
  visible: boolean;
  /** A tap beside the box closes it. */
  backAble?: boolean;
  animationType?: ModalProps['animationType'];
  onRequestClose: () => void;
  onShow?: () => void;
  /**
   * Each text is also the key of its row, so no text may occur twice.
   */
  showData: string[];
  showTitle?: string;
  closeText?: string;
  didSelect: (text: string) => void;
};

/** A few texts to choose from, in the middle of the screen. */
export const BottomSelectSheet = (props: Props) => {
  const {visible, backAble, animationType, onRequestClose, onShow} = props;
  const {showData, showTitle, closeText, didSelect} = props;
  // The inner `Pressable` has no action but takes the taps on the box, which would otherwise reach
  // the ground and close the sheet if `backAble` is set.
  return visible ? (
    <ModalWindow animationType={animationType} onBack={onRequestClose} onShow={onShow}>
      <Pressable style={styles.ground} onPress={backAble ? onRequestClose : undefined}>
        <Pressable style={styles.box} tabIndex={-1}>
          {showTitle ? <Text style={[styles.title, styles.line]}>{showTitle}</Text> : null}
          <ScrollView style={styles.list}>
            {showData.map((text) => (
              <TouchableOpacity
                key={text}
                accessibilityRole="button"
                onPress={() => {
                  // The choice is reported before the closing. `InvestmentQuotaPage` reads in
                  // `didSelect` which sheet is open, and its `onRequestClose` clears just that.
                  didSelect(text);
                  onRequestClose();
                }}
              >
                <Text style={[styles.choice, styles.line]}>{text}</Text>
              </TouchableOpacity>
            ))}
          </ScrollView>
          {closeText ? (
            <TouchableOpacity accessibilityRole="button" onPress={onRequestClose}>
              <Text style={styles.title}>{closeText}</Text>
            </TouchableOpacity>
          ) : null}
        </Pressable>
      </Pressable>
    </ModalWindow>
  ) : null;
};

const styles = StyleSheet.create({
  ground: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#000000AA'},
  box: {width: 270 * adjustScale, borderRadius: 12, overflow: 'hidden', backgroundColor: Colors.white},
  title: {height: 45, lineHeight: 45, fontSize: 16, textAlign: 'center', color: Colors.black_262626},
  line: {borderBottomWidth: onePx, borderBottomColor: Colors.gray_E9E9E9},
  list: {maxHeight: ROW_HEIGHT * MOST_ROWS},
  choice: {height: ROW_HEIGHT, lineHeight: ROW_HEIGHT, fontSize: 17, textAlign: 'center', color: Colors.blue_1379FF},
});
