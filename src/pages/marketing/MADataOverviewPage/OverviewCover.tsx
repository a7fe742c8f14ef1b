/*
 * Draws the coloured cover with the total of clues, a button that shows the interval, and two
 * cards with numbers of visitors. It keeps no state: texts and figures come in as props, and a
 * press on the button only calls `onPress`. The figures may still be missing, and go through
 * `translateCutRMB` in that case too.
 */
import {Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {ClueOverview} from '../../../core/api/marketing';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {type Figure, translateCutRMB} from '../../../core/texts/money';
import {filling} from '../../../tessara/ImageView';
import {FROM_LEFT_TO_RIGHT, LinearGradientView} from '../../../tessara/LinearGradientView';
import {Text} from '../../../tessara/Text';

/** The title bar has the same colours, so that the two look like one. */
export const COVER = {startColor: '#3377FF', endColor: '#5C9BFF', gradientDirection: FROM_LEFT_TO_RIGHT};

/**
 * The parts with a fixed height take 48 for the top, 14 for the margin and 88 for the cards, 150
 * together. The label between them has to fit into the remaining 40.
 */
export const COVER_HEIGHT = 190;

type Props = {
  /**
   * Drawn on the button as it stands, so it has to be a text for the user, not a name for the
   * servers such as `NEARLY_7D`.
   */
  interval: string;
  /** The figures for that interval, as far as they have been loaded. */
  figures: Partial<ClueOverview>;
  onPress: () => void;
};

/** How many clues and visitors there were. */
export const OverviewCover = ({interval, figures, onPress}: Props) => (
  <LinearGradientView {...COVER} style={styles.cover}>
    <View style={styles.top}>
      <Text style={styles.total}>{translateCutRMB(figures.total_clues)}</Text>
      <TouchableOpacity style={styles.interval} accessibilityRole="button" onPress={onPress}>
        <Text style={styles.intervalText}>{interval}</Text>
        <Image source={Images.yxzs_today_arrow} />
      </TouchableOpacity>
    </View>
    <Text style={styles.label}>累计线索</Text>
    <View style={styles.cards}>
      <Card label="累计访客" value={figures.total_visitors} icon={Images.yxzs_visitor_count} />
      <Card label="新增访客" value={figures.new_visitors} icon={Images.yxzs_new_visitor} />
    </View>
  </LinearGradientView>
);

/**
 * The background image comes first because later siblings are drawn over it. The icon is placed
 * absolutely, so it takes no room from the figure and the label at the bottom.
 */
const Card = ({label, value, icon}: {label: string; value: Figure; icon: ImageSourcePropType}) => {
  // The font size depends on the length of the finished text, separators included: `123,456` has 7
  // characters and keeps size 24, while 8 or more get size 18.
  const text = translateCutRMB(value);
  return (
    <View style={styles.card}>
      <Image source={Images.yxzs_card_background} style={filling} resizeMode="stretch" />
      <Image source={icon} style={styles.icon} />
      <Text style={[styles.figure, text.length > 7 && styles.longFigure]}>{text}</Text>
      <Text style={styles.label}>{label}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  cover: {width: '100%', height: COVER_HEIGHT, paddingHorizontal: 16},
  top: {height: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  total: {fontSize: 36, fontWeight: 'bold', color: Colors.white},
  interval: {
    width: 88,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 16,
    backgroundColor: Colors.white_opacity33,
  },
  intervalText: {fontSize: 14, color: Colors.white},
  label: {fontSize: 12, color: Colors.white},
  cards: {marginTop: 14, flexDirection: 'row', gap: 11},
  card: {flex: 1, height: 88, padding: 14, justifyContent: 'flex-end', gap: 4},
  icon: {position: 'absolute', top: 12, right: 12},
  figure: {fontSize: 24, fontWeight: 'bold', color: Colors.white},
  longFigure: {fontSize: 18},
});
