import {Image, StyleSheet, TouchableOpacity} from 'react-native';
import type {IntentionProduct} from '../../../core/api/marketing';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {type Navigation, openers} from '../../../core/navigation';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type Props = {
  product: IntentionProduct;
  /** Called just before the screen with these people opens. */
  pressBottom: () => void;
  navigation?: Navigation;
};

/** Leads to everybody who may buy a product. */
export const IntentionAllUsersEntry = ({product, pressBottom, navigation}: Props) => {
  const {product_type: type, product_name: name, product_code: code, monetary, custom, intention_visitors} = product;
  const open = () => {
    pressBottom();
    openers(navigation).push('DealAllUserPage', {type, name, code, monetary, custom});
  };
  return (
    <TouchableOpacity style={styles.row} activeOpacity={0.7} accessibilityRole="link" onPress={open}>
      <Text style={styles.text}>全部意向客户</Text>
      <Text style={styles.count}>{intention_visitors}人</Text>
      <Image source={Images.gray_right_arrow} />
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  row: {
    height: 48,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
    borderBottomLeftRadius: 8,
    borderBottomRightRadius: 8,
    backgroundColor: Colors.white,
  },
  text: {flex: 1, fontSize: 14, color: Colors.black_595959},
  count: {fontSize: 14, color: '#e93030'},
});
