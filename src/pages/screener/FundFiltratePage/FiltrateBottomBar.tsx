import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {useKeyboardTop} from '../../../tessara/KeyboardSpace';
import {IOSBottomBarHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {OPERATE_CREATE, OPERATE_FILTRATE} from '../plans/plans';

/** The height of the row that offers to save the plan. */
export const SAVE_HEIGHT = 38;
/** The height from the end of that row to the end of the screen. */
export const BUTTONS_HEIGHT = 46 + 12 + IOSBottomBarHeight;

type Props = {
  operate: number;
  isSaving: boolean;
  onTurnSaving: () => void;
  onRestPress: () => void;
  onOkPress: () => void;
};

/** The editor's buttons, which depend on what it was opened for. They are hidden while the keyboard needs the room. */
export const FiltrateBottomBar = ({operate, isSaving, onTurnSaving, onRestPress, onOkPress}: Props) =>
  useKeyboardTop() < Number.POSITIVE_INFINITY ? null : (
    <View style={styles.bar}>
      {operate === OPERATE_FILTRATE ? (
        <>
          <TouchableOpacity
            style={styles.save}
            accessibilityRole="checkbox"
            aria-checked={isSaving}
            onPress={onTurnSaving}
          >
            <Text style={styles.text}>保存筛选方案，下次一键筛选</Text>
            <Image source={isSaving ? Images.icon_kong_blue : Images.icon_kong} />
          </TouchableOpacity>
          <View style={styles.buttons}>
            <WideButton text="清空已选" isPlain style={styles.button} onPress={onRestPress} />
            <WideButton text="确定" style={styles.button} onPress={onOkPress} />
          </View>
        </>
      ) : (
        <WideButton text={operate === OPERATE_CREATE ? '创建' : '保存'} onPress={onOkPress} />
      )}
    </View>
  );

const styles = StyleSheet.create({
  bar: {
    padding: 12,
    paddingBottom: 12 + IOSBottomBarHeight,
    backgroundColor: Colors.white,
    boxShadow: '0 -2px 8px #0000000F',
  },
  save: {
    height: SAVE_HEIGHT,
    marginTop: -8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  text: {fontSize: 13, color: Colors.black_666666},
  buttons: {flexDirection: 'row', gap: 12},
  button: {flex: 1},
});
