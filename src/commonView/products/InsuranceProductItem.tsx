import {StyleSheet, View} from 'react-native';
import type {FavouriteInsurance} from '../../core/api/favourites';
import type {InsuranceProduct} from '../../core/api/products';
import {postEvent} from '../../core/api/statistics';
import {Colors} from '../../core/Colors';
import {useOpeners} from '../../core/navigation';
import {jumpBaoxianDetail} from '../../core/products/productDetails';
import {Text} from '../../tessara/Text';
import {toInsuranceProduct} from './favouriteProducts';
import {ProductRow} from './ProductRow';

type Props = {
  insurance: InsuranceProduct | FavouriteInsurance;
  /** The id of a tap in the statistics. */
  itemPressId?: string;
  pageName?: string;
  /** Handed to the product's page. */
  callback?: () => void;
};

/** An insurance: who offers it, and what kinds of insurance it is. */
export const InsuranceProductItem = ({insurance, itemPressId = '', pageName = '', callback}: Props) => {
  const {navigate} = useOpeners();
  const {code, name, issuer_short_name, second_insurance_type} = toInsuranceProduct(insurance);
  const open = () => {
    postEvent(itemPressId, pageName);
    jumpBaoxianDetail(navigate, code, callback);
  };
  const kinds = second_insurance_type ? second_insurance_type.split('、').slice(0, 2) : [];
  return (
    <ProductRow name={name} note={issuer_short_name} height={88} nameShare={1} onPress={open}>
      <View style={styles.kinds}>
        {kinds.map((kind, i) => (
          <Text key={i} style={styles.kind} numberOfLines={1}>
            {kind}
          </Text>
        ))}
      </View>
    </ProductRow>
  );
};

const styles = StyleSheet.create({
  kinds: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingRight: 16},
  kind: {
    flexShrink: 1,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 2,
    overflow: 'hidden',
    fontSize: 12,
    color: Colors.black_595959,
    backgroundColor: Colors.gray_F5F5F5,
  },
});
