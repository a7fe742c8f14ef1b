import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {type HiddenDeleteProps, useDeleteTwice} from '../../../commonView/lists/SwipeDeleteHiddenItem';
import type {ReportRecord} from '../../../core/api/reports';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';

/** How far a row is swiped open to show the button. */
export const DELETE_WIDTH = 56;

/** The round button behind a report. The first tap makes it wider and asks "确定删除", the second deletes. */
export const ReportDeleteBar = (props: HiddenDeleteProps<ReportRecord>) => {
  const {isAsking, press} = useDeleteTwice(props, 128);
  return (
    <View style={styles.behind}>
      <TouchableOpacity
        style={[styles.button, isAsking && styles.wide]}
        accessibilityRole="button"
        accessibilityLabel={isAsking ? undefined : '删除'}
        onPress={press}
      >
        <Image source={Images.delete_item} />
        {isAsking ? <Text style={styles.text}>确定删除</Text> : null}
      </TouchableOpacity>
    </View>
  );
};

const styles = StyleSheet.create({
  behind: {flex: 1, paddingRight: 12, alignItems: 'flex-end', justifyContent: 'center'},
  button: {
    width: 44,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 22,
    backgroundColor: Colors.white,
  },
  wide: {width: 116},
  text: {fontSize: 14, color: Colors.red_FF3D33},
});
