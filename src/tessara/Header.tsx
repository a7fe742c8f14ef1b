/*
 * Lays out one row, 44 units high, below the room for the status bar and over a gradient. The
 * title stands in the flow of the row, while the left and right parts lie over it at the edges, so
 * their widths don't shift it. `Header` settles the size, the colours and the hairline, and hands
 * its props on to `renderTitle` and `renderLeft`, which each pick one of several forms.
 */
import type {ReactNode} from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import {FROM_LEFT_TO_RIGHT, LinearGradientView} from './LinearGradientView';
import {adjustScale, IPHONE_X_WIDTH, onePx, useStatusBarHeight} from './ScreenMetrics';
import {Text} from './Text';

const backArrow = require('./pictures/icon_back.png');

const WHITE = '#FFFFFF';
const ROW_HEIGHT = 44;

type Props = {
  navigation?: {goBack: () => void};
  /** Shows the back arrow, where no `leftView` is given. */
  canGoBack?: boolean;
  /**
   * Handles a press on `leftView` and on the arrow alike. For the arrow it replaces
   * `navigation.goBack`, so whoever passes it has to go back by itself.
   */
  onLeftViewPress?: () => void;
  backIcon?: ImageSourcePropType;
  leftView?: ReactNode;
  leftViewContainerStyle?: StyleProp<ViewStyle>;
  title?: string;
  /** Of a title without a subtitle. */
  titleStyle?: StyleProp<TextStyle>;
  subTitle?: string;
  subTitleStyle?: StyleProp<TextStyle>;
  titleView?: ReactNode;
  titleViewContainerStyle?: StyleProp<ViewStyle>;
  rightView?: ReactNode;
  rightViewContainerStyle?: StyleProp<ViewStyle>;
  hideSeparator?: boolean;
  /**
   * Takes away the room kept for the status bar. The status bar itself isn't touched here.
   */
  hideStatusBar?: boolean;
  /** The hairline below the bar is drawn only for exactly "#FFFFFF", not for "#ffffff" or "white". */
  backgroundStartColor?: string;
  backgroundEndColor?: string;
};

/** The title bar at the top of a screen. */
export const Header = (props: Props) => {
  const {width} = useWindowDimensions();
  const statusBar = useStatusBarHeight();
  // With one colour given, the other stays white: a blue start alone fades to white, and gets no
  // hairline.
  const {backgroundStartColor = WHITE, backgroundEndColor = WHITE, hideSeparator, hideStatusBar} = props;
  const isWhite = backgroundStartColor === WHITE && backgroundEndColor === WHITE;
  const hasLine = isWhite && !hideSeparator;
  const barHeight = hideStatusBar ? 0 : statusBar;
  // The padding is part of the height. With a status bar of 47, the whole is 91 high: 47 of
  // padding and the row of 44.
  return (
    <LinearGradientView
      startColor={backgroundStartColor}
      endColor={backgroundEndColor}
      gradientDirection={FROM_LEFT_TO_RIGHT}
      style={[{width, height: barHeight + ROW_HEIGHT, paddingTop: barHeight}, hasLine && styles.line]}
    >
      <View style={styles.row}>
        {renderTitle(props)}
        {renderLeft(props)}
        {props.rightView ? <View style={[styles.right, props.rightViewContainerStyle]}>{props.rightView}</View> : null}
      </View>
    </LinearGradientView>
  );
};

const renderLeft = (props: Props) => {
  const {leftView, leftViewContainerStyle, canGoBack, backIcon, onLeftViewPress, navigation} = props;
  // A `leftView` wins over the arrow, even with `canGoBack`. It doesn't fall back on `goBack` when
  // `onLeftViewPress` is missing, as the arrow does.
  if (leftView) {
    return (
      <TouchableOpacity style={[styles.left, leftViewContainerStyle]} onPress={onLeftViewPress}>
        {leftView}
      </TouchableOpacity>
    );
  }
  if (!canGoBack) {
    return null;
  }
  return (
    <TouchableOpacity
      style={[styles.left, leftViewContainerStyle]}
      accessibilityRole="button"
      accessibilityLabel="返回"
      onPress={onLeftViewPress ?? (() => navigation?.goBack())}
    >
      <Image source={backIcon ?? backArrow} style={styles.arrow} />
    </TouchableOpacity>
  );
};

/**
 * The first that is given wins: `titleView`, then `subTitle` with the title above it, then the
 * title alone. An empty `subTitle` counts as missing.
 */
const renderTitle = ({titleView, titleViewContainerStyle, title, titleStyle, subTitle, subTitleStyle}: Props) => {
  if (titleView) {
    return <View style={[styles.titleView, titleViewContainerStyle]}>{titleView}</View>;
  }
  if (subTitle) {
    return (
      <>
        <Text style={[styles.title, styles.narrow]} numberOfLines={1}>
          {title}
        </Text>
        <Text style={[styles.subTitle, styles.narrow, subTitleStyle]} numberOfLines={1}>
          {subTitle}
        </Text>
      </>
    );
  }
  // The margin at each side is the least width of the left part. A wider `leftView` can still
  // cover a long title.
  return (
    <Text style={[styles.title, styles.wide, titleStyle]} numberOfLines={1}>
      {title}
    </Text>
  );
};

/**
 * `adjustScale` goes in once, when the module loads. The percentages follow the width of the row,
 * so they adapt when the window is resized.
 */
const styles = StyleSheet.create({
  row: {height: ROW_HEIGHT, alignItems: 'center', justifyContent: 'center'},
  left: {
    position: 'absolute',
    left: 0,
    top: 0,
    minWidth: 60 * adjustScale, // On a phone, a longer text would break in a fixed width.
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
  },
  arrow: {width: 22, height: 22, marginLeft: 15},
  title: {fontSize: 18 * adjustScale, fontWeight: '500', color: '#242434', textAlign: 'center'},
  wide: {alignSelf: 'stretch', marginHorizontal: 60 * adjustScale},
  narrow: {width: `${(220 / IPHONE_X_WIDTH) * 100}%`},
  subTitle: {fontSize: 10 * adjustScale, color: '#B2B7C2', textAlign: 'center'},
  titleView: {
    width: `${(240 / IPHONE_X_WIDTH) * 100}%`,
    height: ROW_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  right: {
    position: 'absolute',
    right: 16 * adjustScale,
    top: 0,
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  line: {borderBottomWidth: onePx, borderBottomColor: '#E2E4EA'},
});
