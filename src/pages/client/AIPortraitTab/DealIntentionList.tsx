import {Image, StyleSheet} from 'react-native';
import {IntentionLevel} from '../../../commonView/people/IntentionLevel';
import {IntentionProductCard} from '../../../commonView/people/IntentionProductCard';
import type {DealIntentionProduct} from '../../../core/api/visitorProfile';
import {Images} from '../../../core/Images';
import type {Navigation} from '../../../core/navigation';

type Props = {
  data: DealIntentionProduct;
  /** Radius of the two lower corners. */
  showbordes?: number;
  navigation?: Navigation;
};

/** A product that a visitor may buy, and how likely that is. */
export const DealIntentionList = ({data, showbordes = 0, navigation}: Props) => (
  <IntentionProductCard
    name={data.product_name}
    code={data.product_code}
    type={data.product_type}
    monetary={data.monetary}
    custom={data.custom}
    navigation={navigation}
    style={[styles.row, {borderBottomLeftRadius: showbordes, borderBottomRightRadius: showbordes}]}
  >
    <IntentionLevel level={data.star_level} />
    <Image source={Images.gray_right_arrow} />
  </IntentionProductCard>
);

// The list draws lines between its rows, so the card must not have one of its own.
const styles = StyleSheet.create({row: {gap: 10, borderBottomWidth: 0}});
