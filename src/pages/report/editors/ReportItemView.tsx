import type {ReactNode} from 'react';
import {Image, type ImageSourcePropType, Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {onePx} from '../../../core/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/** What a card takes up, with the gap below it. */
export const CARD_HEIGHT = 170;
export const CARD_HEIGHT_WITH_FOOTER = 210;

type Props = {
  contentView: ReactNode;
  footerView?: ReactNode;
  onPress: () => void;
  /** On "编辑". */
  leftPress: () => void;
  /** On "删除". */
  rightPress: () => void;
};

/** The card of one fund. */
export const ReportItemView = ({contentView, footerView, onPress, leftPress, rightPress}: Props) => (
  <View style={[styles.place, {height: footerView ? CARD_HEIGHT_WITH_FOOTER : CARD_HEIGHT}]}>
    <Pressable style={({pressed}) => [styles.card, pressed && styles.pressed]} onPress={onPress}>
      <View style={footerView ? styles.aboveFooter : styles.upper}>
        <View style={styles.content}>{contentView}</View>
        <View style={styles.actions}>
          <Action picture={Images.edit} text="编辑" onPress={leftPress} />
          {footerView ? null : <View style={styles.divider} />}
          <Action picture={Images.client_delete_right} text="删除" onPress={rightPress} />
        </View>
      </View>
      {footerView}
    </Pressable>
  </View>
);

const Action = ({picture, text, onPress}: {picture: ImageSourcePropType; text: string; onPress: () => void}) => (
  <TouchableOpacity style={styles.action} accessibilityRole="button" onPress={onPress}>
    <Image source={picture} style={styles.picture} />
    <Text style={styles.actionText}>{text}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  place: {paddingHorizontal: 16, paddingBottom: 12},
  card: {
    flex: 1,
    borderWidth: onePx,
    borderRadius: 8,
    borderColor: Colors.gray_E1E3EC,
    backgroundColor: Colors.white,
    boxShadow: '0 2px 8px rgba(38, 38, 38, 0.05)',
  },
  pressed: {backgroundColor: Colors.white_FAFAFA},
  upper: {flex: 1},
  aboveFooter: {height: 162, borderBottomWidth: onePx, borderBottomColor: Colors.gray_EBEBEB},
  content: {flex: 1, borderBottomWidth: onePx, borderBottomColor: Colors.gray_EBEBEB},
  actions: {height: 44, flexDirection: 'row', alignItems: 'center'},
  action: {flex: 1, height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6},
  picture: {width: 16, height: 16},
  actionText: {fontSize: 14, color: Colors.black_595959},
  divider: {width: onePx, height: 16, backgroundColor: Colors.gray_D9D9D9},
});
