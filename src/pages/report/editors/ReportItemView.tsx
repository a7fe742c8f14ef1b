import type {ReactNode} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {onePx} from '../../../tessara/ScreenMetrics';
import {ItemActions} from '../itemViews';

/** The height of a card and the gap below it. */
export const CARD_HEIGHT = 170;
export const CARD_HEIGHT_WITH_FOOTER = 210;

type Props = {
  contentView: ReactNode;
  footerView?: ReactNode;
  onPress: () => void;
  /** Called for "编辑". */
  leftPress: () => void;
  /** Called for "删除". */
  rightPress: () => void;
};

/** The card of one fund. */
export const ReportItemView = ({contentView, footerView, onPress, leftPress, rightPress}: Props) => (
  <View style={[styles.place, {height: footerView ? CARD_HEIGHT_WITH_FOOTER : CARD_HEIGHT}]}>
    <Pressable style={({pressed}) => [styles.card, pressed && styles.pressed]} onPress={onPress}>
      <View style={footerView ? styles.aboveFooter : styles.upper}>
        <View style={styles.content}>{contentView}</View>
        <ItemActions hasDivider={!footerView} onEdit={leftPress} onDelete={rightPress} />
      </View>
      {footerView}
    </Pressable>
  </View>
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
});
