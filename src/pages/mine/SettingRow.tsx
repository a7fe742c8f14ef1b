import type {ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {
  title: string;
  /** Without it, the row has no arrow and can't be pressed. */
  onPress?: () => void;
  height?: number;
  /** What stands at the right: a text, or a view. */
  children?: ReactNode;
};

/** A line of a settings screen. */
export const SettingRow = ({title, onPress, height = 50, children}: Props) => {
  const content = (
    <>
      <Text style={styles.title}>{title}</Text>
      <View style={styles.right}>
        {typeof children === 'string' ? (
          <Text style={styles.value} numberOfLines={1}>
            {children}
          </Text>
        ) : (
          children
        )}
      </View>
    </>
  );
  return onPress ? (
    <TouchableOpacity style={[styles.row, {height}]} accessibilityRole="button" onPress={onPress}>
      {content}
      <Image source={Images.gray_right_arrow} />
    </TouchableOpacity>
  ) : (
    <View style={[styles.row, {height}]}>{content}</View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  title: {fontSize: 16, color: Colors.black_262626},
  right: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end'},
  value: {flexShrink: 1, fontSize: 14, color: Colors.gray_999999},
});
