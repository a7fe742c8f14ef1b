/*
 * Draws a row with a title and a check mark, which as a whole is one checkbox. A press only calls
 * `onClickSelAll`; the mark changes when the owner answers, either with a new `isSelAll` prop or
 * by calling `updateSelAll` through a ref. The prop wins over the state, so an owner should keep
 * to one of the two ways.
 */
import {Component} from 'react';
import {
  type ColorValue,
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {
  /** The owner selects its rows, and calls `updateSelAll` or gives `isSelAll`. */
  onClickSelAll: () => void;
  /**
   * Leave it out to let `updateSelAll` steer the mark. `false` counts as given.
   */
  isSelAll?: boolean;
  title?: string;
  checkedImg?: ImageSourcePropType;
  uncheckedImg?: ImageSourcePropType;
  backgroundColor?: ColorValue;
  noLine?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The row "全选" above a list that is being edited. */
export class AssetsTemplateSelectAllBar extends Component<Props, {isSelAll: boolean}> {
  override state = {isSelAll: false};

  /** Call this when all rows have become selected, and when they no longer are. */
  updateSelAll() {
    // This flips the mark and doesn't set it, so it must be called once for each change: two calls
    // in a row cancel each other out. The updater form makes this hold for calls in one batch too.
    this.setState(({isSelAll}) => ({isSelAll: !isSelAll}));
  }

  override render() {
    // The default applies only to `undefined`. With `isSelAll={false}` the row stays unticked even
    // if the state is true.
    const {isSelAll = this.state.isSelAll} = this.props;
    const {onClickSelAll, title = '全选', backgroundColor = Colors.white, noLine, style} = this.props;
    const {checkedImg = Images.icon_kong_blue, uncheckedImg = Images.zixuan_del_uncheck} = this.props;
    return (
      <TouchableOpacity
        style={[{backgroundColor}, style]}
        activeOpacity={0.7}
        accessibilityRole="checkbox"
        aria-checked={isSelAll}
        onPress={onClickSelAll}
      >
        <View style={styles.row}>
          <Text style={styles.title}>{title}</Text>
          <Image source={isSelAll ? checkedImg : uncheckedImg} />
        </View>
        {noLine ? null : <View style={styles.line} />}
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    width: '100%',
    height: 50,
    paddingHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  title: {fontSize: 15 * adjustScale, color: Colors.gray_7E7E7E},
  line: {width: '100%', height: 1, backgroundColor: Colors.gray_E9E9E9},
});
