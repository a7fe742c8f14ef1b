/*
 * Lays out four fixed cards in two columns and hands the pressed one to its parent. The texts,
 * pictures and statistics ids are built in, and the server supplies just the plan behind each
 * card. The card's `plan` key finds that plan in the answer.
 */
import {Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';
import type {OptimizeInfo, OptimizePlan} from '../../../core/api/lifeCurve';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type Card = {
  title: string;
  subTitle: string;
  /** Written on the picture. */
  mainTitle: string;
  /** The event's id in the statistics. */
  keyID: string;
  picture: ImageSourcePropType;
  /**
   * The field of the server's answer that holds this card's plan. `draw_data` is excluded because
   * it is the curve for the charts, not a plan to explain.
   */
  plan: Exclude<keyof OptimizeInfo, 'draw_data'>;
};

/**
 * The order here is the order on the screen. `plan` also serves as the React key, so two cards
 * must not share one.
 */
const cards: Card[] = [
  {
    title: '合理规划',
    subTitle: '财富自由传承',
    mainTitle: '财富自由路',
    keyID: 'hlgh',
    picture: Images.caifuziyouzhilu,
    plan: 'rational_planning',
  },
  {
    title: '提前退休',
    subTitle: '退休后可投资金融资产',
    mainTitle: '30岁提前退休',
    keyID: 'cfzy',
    picture: Images.tiqiantuixiu,
    plan: 'early_retirement',
  },
  {
    title: '家庭保障',
    subTitle: '为家庭保障护航',
    mainTitle: '中产家庭理财',
    keyID: 'jtbz',
    picture: Images.zhongchanjiating,
    plan: 'family_security',
  },
  {
    title: '老有所养',
    subTitle: '退休后可投资金融资产',
    mainTitle: '老年人计划',
    keyID: 'ylyl',
    picture: Images.laonianren,
    plan: 'old_security',
  },
];

/** What `OptimazationAdvicePage` gets, to explain the plan. */
export type PlanCard = Pick<Card, 'title' | 'subTitle' | 'mainTitle' | 'keyID'> & {data: OptimizePlan | null};

/**
 * `onPress` is also called for a card whose plan is null, so the parent must deal with that.
 */
type Props = {plans: OptimizeInfo; onPress: (card: PlanCard) => void};

/** The cards of the four plans that the server proposes. */
export const PlanCards = ({plans, onPress}: Props) => {
  // The 45 are the padding of 15 on both sides and 15 between the columns. A window 375 wide gives
  // cards of 165, about 131 high.
  const width = (useWindowDimensions().width - 45) / 2;
  // A card that grows can't have an `aspectRatio`: unlike a browser, a phone would make it only as high as what is in it.
  const size = {width, height: (width * 133) / 167};
  // `picture` and `plan` are taken out first, so `card` holds just the texts and the id that
  // `PlanCard` allows.
  return (
    <View style={styles.cards}>
      {cards.map(({picture, plan, ...card}) => (
        <TouchableOpacity
          key={plan}
          style={[styles.card, size]}
          accessibilityRole="button"
          onPress={() => onPress({...card, data: plans[plan]})}
        >
          <View style={styles.picture}>
            <Image source={picture} style={styles.ground} resizeMode="cover" />
            <Text style={styles.mainTitle}>{card.mainTitle}</Text>
          </View>
          <Text style={styles.title}>{card.title}</Text>
          <Text style={styles.subTitle}>{card.subTitle}</Text>
        </TouchableOpacity>
      ))}
    </View>
  );
};

/**
 * `ground` is positioned absolutely, so it fills the picture area without pushing the title from
 * its centre. `overflow` cuts it off at the card's round corners.
 */
const styles = StyleSheet.create({
  cards: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 15,
    paddingHorizontal: 15,
    marginBottom: 24,
  },
  card: {
    alignItems: 'center',
    borderRadius: 8,
    borderWidth: onePx,
    borderColor: Colors.gray_E1E3EC,
    overflow: 'hidden',
  },
  picture: {width: '100%', height: '50%', alignItems: 'center', justifyContent: 'center'},
  ground: {position: 'absolute', width: '100%', height: '100%'},
  mainTitle: {fontSize: 16, fontWeight: 'bold', color: Colors.white},
  title: {marginTop: 12, fontSize: 15, fontWeight: '500', color: Colors.black_262626},
  subTitle: {marginTop: 4, fontSize: 12, color: Colors.gray_9FA9BA},
});
