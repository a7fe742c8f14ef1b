import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WordTag} from '../../../commonView/WordTag';
import type {DealIntentionProduct} from '../../../core/api/visitorProfile';
import {Colors} from '../../../core/Colors';
import {
  BANK,
  INSURANCE,
  MONETARY_FUND,
  OTHER_FUND,
  PRIVATE,
  PRIVATE_FUND,
  PUBLIC_FUND,
  TRUST,
} from '../../../core/EventNames';
import {Images} from '../../../core/Images';
import {type Navigate, type Navigation, openers} from '../../../core/navigation';
import {
  jumpBankLicaiDetail,
  jumpBaoxianDetail,
  jumpFundDetail,
  jumpSimuFundDetail,
  jumpXintuoDetail,
} from '../../../core/productDetails';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';

type Kind = {
  name: string;
  color: string;
  background: string;
  open?: (navigate: Navigate, product: DealIntentionProduct) => void;
};

const fund = (typeOf: (product: DealIntentionProduct) => '货币' | '非货币'): Kind => ({
  name: '基金',
  color: '#3377ff',
  background: '#f0f7ff',
  open: (navigate, product) => jumpFundDetail(navigate, typeOf(product), product.product_code, product.product_name),
});

const privateFund: Kind = {
  name: '私募',
  color: '#e93030',
  background: '#fff2f0',
  open: (navigate, {product_code, product_name}) => jumpSimuFundDetail(navigate, product_code, product_name),
};

const KINDS: Partial<Record<string, Kind>> = {
  [MONETARY_FUND]: fund(() => '货币'),
  [OTHER_FUND]: fund(() => '非货币'),
  [PUBLIC_FUND]: fund(({monetary}) => (monetary ? '货币' : '非货币')),
  [BANK]: {
    name: '理财',
    color: '#6839bf',
    background: '#f8f0ff',
    open: (navigate, {product_code}) => jumpBankLicaiDetail(navigate, product_code),
  },
  [TRUST]: {
    name: '信托',
    color: '#4181a6',
    background: '#e9f2f4',
    open: (navigate, {product_code}) => jumpXintuoDetail(navigate, product_code),
  },
  [PRIVATE]: privateFund,
  [PRIVATE_FUND]: privateFund,
  [INSURANCE]: {
    name: '保险',
    color: '#f261a5',
    background: '#fff0f4',
    open: (navigate, {product_code}) => jumpBaoxianDetail(navigate, product_code),
  },
};

const OTHER_KIND: Kind = {name: '其他', color: '#595959', background: '#f5f5f5'};

/** How much of each of the three marks is filled. */
const levelIcons = (star_level: number) => {
  const {level_full: full, level_half: half, level_zero: none} = Images;
  switch (star_level) {
    case 0.5:
      return [half, none, none];
    case 1:
      return [full, none, none];
    case 2:
      return [full, full, none];
    default:
      return [full, full, full];
  }
};

type Props = {
  data: DealIntentionProduct;
  /** Radius of the two lower corners. */
  showbordes?: number;
  navigation?: Navigation;
};

/** A product that a visitor may buy. */
export const DealIntentionList = ({data, showbordes = 0, navigation}: Props) => {
  const kind = KINDS[data.product_type] ?? OTHER_KIND;
  const open = () => {
    if (data.custom) {
      Toast.show('自定义产品暂不支持查看详情');
    } else {
      kind.open?.(openers(navigation).push, data);
    }
  };
  return (
    <TouchableOpacity
      style={[styles.row, {borderBottomLeftRadius: showbordes, borderBottomRightRadius: showbordes}]}
      accessibilityRole="link"
      onPress={open}
    >
      <View style={styles.texts}>
        <Text style={styles.name} numberOfLines={1}>
          {data.product_name}
        </Text>
        <View style={styles.chips}>
          <WordTag text={kind.name} color={kind.color} ground={kind.background} />
          <WordTag text={data.custom ? '自定义产品' : '澈衡产品'} color="#595959" ground="#f5f5f5" />
        </View>
      </View>
      {levelIcons(data.star_level).map((icon, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a mark is its place.
        <Image key={i} source={icon} />
      ))}
      <Image source={Images.gray_right_arrow} style={styles.arrow} />
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  row: {
    height: 71,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    backgroundColor: Colors.white,
  },
  texts: {flex: 1, marginRight: 12, gap: 8},
  name: {fontSize: 15, color: Colors.black_262626},
  chips: {flexDirection: 'row', gap: 6},
  arrow: {marginLeft: 8},
});
