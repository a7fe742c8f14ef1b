/*
 * Draws a centred title with a close button at the right edge. A press on the button runs
 * `onClose`, and the owner has to do the closing.
 */
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

/**
 * `height` sets both the bar and the button, which keeps the press area as tall as the bar.
 */
type Props = {title: string; height: number; onClose: () => void};

/** Stands on top of a sheet that only tells something. */
export const SheetTitle = ({title, height, onClose}: Props) => (
  <View style={[styles.bar, {height}]}>
    <Text style={styles.title}>{title}</Text>
    <TouchableOpacity
      style={[styles.close, {height}]}
      accessibilityRole="button"
      accessibilityLabel="关闭"
      onPress={onClose}
    >
      <Image source={Images.icon_close} />
    </TouchableOpacity>
  </View>
);

/**
 * `close` is positioned absolutely, so its width doesn't push the title off centre.
 */
const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  title: {fontSize: 17, fontWeight: 'bold', color: Colors.black_262626},
  close: {position: 'absolute', right: 0, width: 52, alignItems: 'center', justifyContent: 'center'},
});
