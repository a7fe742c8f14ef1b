/*
 * Draws the bar at the top of the favourites tab: the switch between products and portfolios on
 * the left, the buttons on the right. It keeps no state. What it shows follows from three flags,
 * and every tap goes straight to a callback of the parent. `IconButton` draws the buttons that
 * have no text.
 */
import {Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {BelowStatusBar} from '../../../tessara/BelowStatusBar';
import {Text} from '../../../tessara/Text';
import {FavTopTabs} from './FavTopTabs';

type Props = {
  /** The portfolios are shown, and not the products. */
  isPortfolio: boolean;
  /**
   * Decides whether the button is there at all, while `hasRows` only disables it. The page sets
   * this for two kinds of funds and for bank products, never for portfolios.
   */
  showCompare: boolean;
  /** There is something to compare and to manage. */
  hasRows: boolean;
  /**
   * Gets 0 for the products and 1 for the portfolios.
   */
  pressTab: (index: number) => void;
  onCompare: () => void;
  onManage: () => void;
  /**
   * Serves both the "新建组合" and the "搜索" button. The header changes only icon and label, so the
   * parent must decide by itself which action is meant.
   */
  onAdd: () => void;
};

export const FavHeader = ({isPortfolio, showCompare, hasRows, pressTab, onCompare, onManage, onAdd}: Props) => (
  <BelowStatusBar height={44} style={styles.header}>
    <FavTopTabs pressTab={pressTab} />
    <View style={styles.buttons}>
      {showCompare ? (
        <TouchableOpacity
          style={[styles.compare, !hasRows && styles.off]}
          disabled={!hasRows}
          accessibilityRole="button"
          onPress={onCompare}
        >
          <Image source={Images.duibi} />
          <Text style={styles.compareText}>产品对比</Text>
        </TouchableOpacity>
      ) : null}
      <IconButton icon={Images.shezhi} label="管理" isOff={!hasRows} onPress={onManage} />
      {isPortfolio ? (
        <IconButton icon={Images.tianjia} label="新建组合" onPress={onAdd} />
      ) : (
        <IconButton icon={Images.searchButton_black} label="搜索" onPress={onAdd} />
      )}
    </View>
  </BelowStatusBar>
);

/**
 * Without `isOff` the button is enabled, as the last button of the header is.
 */
type IconProps = {icon: ImageSourcePropType; label: string; isOff?: boolean; onPress: () => void};

/**
 * The label isn't drawn. It names the button for screen readers, and the tests find the button by
 * it.
 */
const IconButton = ({icon, label, isOff, onPress}: IconProps) => (
  <TouchableOpacity
    style={[styles.button, isOff && styles.off]}
    disabled={isOff}
    accessibilityRole="button"
    accessibilityLabel={label}
    onPress={onPress}
  >
    <Image source={icon} style={styles.icon} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  header: {
    paddingLeft: 16,
    paddingRight: 6,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: Colors.white,
  },
  buttons: {alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center'},
  compare: {
    height: 28,
    marginRight: 6,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    borderRadius: 14,
    backgroundColor: Colors.white_F0F5FF,
  },
  compareText: {fontSize: 12, color: Colors.blue_3377FF},
  button: {width: 40, height: 44, alignItems: 'center', justifyContent: 'center'},
  icon: {width: 20, height: 20},
  off: {opacity: 0.5},
});
