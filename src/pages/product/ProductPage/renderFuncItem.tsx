import {Image, type ImageSourcePropType, Pressable, StyleSheet, View} from 'react-native';
import {Images} from '../../../core/Images';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/** A wide button on the data tab, which opens a feature. */
export const renderFuncItem = (
  background: ImageSourcePropType,
  title: string,
  subtitle: string,
  onPress?: () => void,
) => (
  <Pressable style={styles.card} accessibilityRole="button" onPress={onPress}>
    <Image source={background} style={styles.background} />
    <View style={styles.texts}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.subtitle}>{subtitle}</Text>
    </View>
    <Image source={Images.product_gray_arrow_right} style={styles.arrow} />
  </Pressable>
);

const styles = StyleSheet.create({
  card: {
    height: 89,
    marginHorizontal: 10,
    marginBottom: 12,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 8,
    overflow: 'hidden',
  },
  // On a narrow phone the left end of the picture is cut off. If it shrank instead, its drawing would touch the arrow.
  background: {position: 'absolute', right: 0, top: 0, width: '100%', minWidth: 355, height: 89},
  texts: {flex: 1, marginLeft: 12, gap: 4},
  title: {fontSize: 18 * adjustScale, fontWeight: 'bold', color: '#262626'},
  subtitle: {fontSize: 14 * adjustScale, color: '#b3b3b3'},
  arrow: {marginRight: 12},
});
