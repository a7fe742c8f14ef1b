import type {ReactNode} from 'react';
import {
  Animated,
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {Images} from '../../core/Images';
import {adjustScale, onePx, useStatusBarHeight} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {
  title?: string | null;
  subTitle?: string | null;
  onBackPress?: () => void;
  rightView?: ReactNode;
  /** The bar lies below the status bar instead of covering it. */
  hideStatus?: boolean;
  backgroundStyle?: StyleProp<ViewStyle>;
  /** The style of the white ground behind the texts, which may be transparent. */
  topStyle?: Animated.WithAnimatedValue<StyleProp<ViewStyle>>;
  titleStyle?: StyleProp<TextStyle>;
  subTitleStyle?: StyleProp<TextStyle>;
  /** For dark grounds: the white arrow. */
  blackType?: boolean;
  backIcon?: ImageSourcePropType;
  hideBaseLine?: boolean;
};

/** The title bar of web pages. */
export const WebTitleBar = (props: Props) => {
  const {title, subTitle, hideStatus, blackType, backIcon, rightView} = props;
  const bar = useStatusBarHeight();
  const place = hideStatus ? {height: BAR, marginTop: bar} : {height: BAR + bar, paddingTop: bar};
  return (
    <View style={[place, props.backgroundStyle]}>
      <Animated.View style={[styles.ground, props.topStyle]} />
      <View style={styles.row}>
        <View style={styles.titles}>
          {title ? (
            <Text style={[styles.title, props.titleStyle]} numberOfLines={1}>
              {title}
            </Text>
          ) : null}
          {subTitle ? (
            <Text style={[styles.subTitle, props.subTitleStyle]} numberOfLines={1}>
              {subTitle}
            </Text>
          ) : null}
        </View>
        <TouchableOpacity
          style={styles.back}
          accessibilityRole="button"
          accessibilityLabel="返回"
          onPress={props.onBackPress}
        >
          <Image source={backIcon ?? (blackType ? Images.icon_back_white : Images.icon_back)} style={styles.arrow} />
        </TouchableOpacity>
        {rightView ? <View style={styles.right}>{rightView}</View> : null}
      </View>
      {props.hideBaseLine ? null : <View style={styles.line} />}
    </View>
  );
};

const BAR = 44;

const styles = StyleSheet.create({
  ground: {...StyleSheet.absoluteFill, backgroundColor: '#ffffff'},
  row: {height: BAR - onePx, justifyContent: 'center'},
  titles: {marginHorizontal: 60, alignItems: 'center'},
  title: {fontSize: 18 * adjustScale, fontWeight: '500', color: '#242434'},
  subTitle: {fontSize: 10 * adjustScale, color: '#B2B7C2'},
  back: {position: 'absolute', left: 0, width: 60 * adjustScale, height: BAR, justifyContent: 'center'},
  arrow: {width: 22, height: 22, marginLeft: 15},
  right: {position: 'absolute', right: 16 * adjustScale, top: 0, bottom: 0, justifyContent: 'center'},
  line: {height: onePx, backgroundColor: '#E2E4EA'},
});
