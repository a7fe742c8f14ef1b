import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {renderFooterComponent} from '../../../tessara/renderFooterComponent';
import {REQUEST_STATE_LOAD_SUCCESS_NO_MORE_DATA} from '../../../tessara/requestStates';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/** The mark that tells whether a row is ticked. A pale mark can't be changed. */
export const Tick = ({isTicked, isPale}: {isTicked: boolean; isPale?: boolean}) => (
  <Image source={isTicked ? Images.icon_kong_blue : Images.icon_kong} style={isPale && styles.pale} />
);

type Props = {name: string; text?: string; height: number; isTicked: boolean; isPale?: boolean; onPress: () => void};

/** A fund that can be ticked. */
export const TickRow = ({name, text, height, isTicked, isPale, onPress}: Props) => (
  <TouchableOpacity
    style={[styles.row, {height}]}
    activeOpacity={0.7}
    accessibilityRole="checkbox"
    aria-checked={isTicked}
    onPress={onPress}
  >
    <View style={styles.texts}>
      <Text style={styles.name} numberOfLines={1}>
        {name}
      </Text>
      {text ? <Text style={styles.text}>{text}</Text> : null}
    </View>
    <Tick isTicked={isTicked} isPale={isPale} />
  </TouchableOpacity>
);

/** Adds the ticked funds to the report's list. */
export const ImportButton = (props: {disabled: boolean; onPress: () => void}) => (
  <WideButton text="导入" style={barButton} {...props} />
);

/** The text below a list that has no further pages. */
export const allShown = (rows: unknown[]) => renderFooterComponent(REQUEST_STATE_LOAD_SUCCESS_NO_MORE_DATA, rows);

/** A button as wide as the screen. */
export const barButton = {height: 52, margin: 0, borderRadius: 0};

const styles = StyleSheet.create({
  pale: {opacity: 0.3},
  row: {
    paddingHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
    backgroundColor: Colors.white,
  },
  texts: {flex: 1, gap: 6},
  name: {fontSize: 15, color: Colors.black_262626},
  text: {fontSize: 13, color: Colors.gray_999999},
});
