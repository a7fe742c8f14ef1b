/*
 * Draws a white card with an icon, two texts and a coloured label that looks like a button. The
 * card as a whole takes the tap, and it keeps no state: the caller picks the texts and decides
 * what a tap does.
 */
import {Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/**
 * `action` is only the label's text. `onPress` belongs to the entire card.
 */
type Props = {icon: ImageSourcePropType; title: string; subtitle: string; action: string; onPress: () => void};

/** One thing to do in a contest. */
export const ActionCard = ({icon, title, subtitle, action, onPress}: Props) => (
  <TouchableOpacity style={styles.card} activeOpacity={0.8} accessibilityRole="button" onPress={onPress}>
    <Image source={icon} />
    <View style={styles.texts}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.subtitle} numberOfLines={1}>
        {subtitle}
      </Text>
    </View>
    <View style={styles.action}>
      <Text style={styles.actionText}>{action}</Text>
    </View>
  </TouchableOpacity>
);

/**
 * `texts` takes the width that the icon and the label leave, so a long subtitle is cut there and
 * doesn't push the label out.
 */
const styles = StyleSheet.create({
  card: {
    height: 94,
    marginHorizontal: 16,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  texts: {flex: 1, gap: 6},
  title: {fontSize: 16 * adjustScale, fontWeight: 'bold', color: Colors.black_262626},
  subtitle: {fontSize: 14 * adjustScale, color: Colors.gray_9FA9BA},
  action: {paddingHorizontal: 12, paddingVertical: 6, borderRadius: 4, backgroundColor: '#3377FF'},
  actionText: {fontSize: 14 * adjustScale, color: Colors.white},
});
