import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {Colors} from '../../core/Colors';
import {type Navigate, type Navigation, openers} from '../../core/navigation';
import {
  jumpBankLicaiDetail,
  jumpBaoxianDetail,
  jumpFundDetail,
  jumpSimuFundDetail,
  jumpXintuoDetail,
} from '../../core/products/productDetails';
import {
  BANK,
  INSURANCE,
  MONETARY_FUND,
  OTHER_FUND,
  PRIVATE,
  PRIVATE_FUND,
  PUBLIC_FUND,
  TRUST,
} from '../../core/products/productKinds';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {WordTag} from '../labels/WordTag';

type Product = {
  name: string;
  code: string;
  /** A kind key of `EventNames`, such as "bank". */
  type: string;
  /** Whether it is a money-market fund. */
  monetary?: boolean;
  /** The institution has entered it itself: it has no page. */
  custom?: boolean;
};

type Kind = {
  label: string;
  color: string;
  ground: string;
  open?: (navigate: Navigate, product: Product) => void;
};

const fund = (typeOf: (product: Product) => '货币' | '非货币'): Kind => ({
  label: '基金',
  color: '#3377ff',
  ground: '#f0f7ff',
  open: (navigate, product) => jumpFundDetail(navigate, typeOf(product), product.code, product.name),
});

const privateFund: Kind = {
  label: '私募',
  color: '#e93030',
  ground: '#fff2f0',
  open: (navigate, {code, name}) => jumpSimuFundDetail(navigate, code, name),
};

const KINDS: Partial<Record<string, Kind>> = {
  [MONETARY_FUND]: fund(() => '货币'),
  [OTHER_FUND]: fund(() => '非货币'),
  [PUBLIC_FUND]: fund(({monetary}) => (monetary ? '货币' : '非货币')),
  [BANK]: {
    label: '理财',
    color: '#6839bf',
    ground: '#f8f0ff',
    open: (navigate, {code}) => jumpBankLicaiDetail(navigate, code),
  },
  [TRUST]: {
    label: '信托',
    color: '#4181a6',
    ground: '#e9f2f4',
    open: (navigate, {code}) => jumpXintuoDetail(navigate, code),
  },
  [PRIVATE]: privateFund,
  [PRIVATE_FUND]: privateFund,
  [INSURANCE]: {
    label: '保险',
    color: '#f261a5',
    ground: '#fff0f4',
    open: (navigate, {code}) => jumpBaoxianDetail(navigate, code),
  },
};

const OTHER_KIND: Kind = {label: '其他', color: '#595959', ground: '#f5f5f5'};

type Props = Product & {
  /** Called before the product's page is opened. */
  pressTitle?: () => void;
  navigation?: Navigation;
  style?: StyleProp<ViewStyle>;
  /** Drawn to the right of the name, which then isn't bold. */
  children?: ReactNode;
};

/** A product that somebody may buy. It opens the product's page. */
export const IntentionProductCard = ({pressTitle, navigation, style, children, ...product}: Props) => {
  const {name, type, custom} = product;
  const {label, color, ground, open} = KINDS[type] ?? OTHER_KIND;
  const press = () => {
    if (custom) {
      Toast.show('自定义产品暂不支持查看详情');
    } else {
      pressTitle?.();
      open?.(openers(navigation).push, product);
    }
  };
  return (
    <TouchableOpacity style={[styles.card, style]} activeOpacity={0.7} accessibilityRole="link" onPress={press}>
      <View style={styles.texts}>
        <Text style={children ? styles.name : styles.title} numberOfLines={1}>
          {name}
        </Text>
        <View style={styles.tags}>
          <WordTag text={label} color={color} ground={ground} />
          <WordTag text={custom ? '自定义产品' : '澈衡产品'} color="#595959" ground="#f5f5f5" />
        </View>
      </View>
      {children}
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  card: {
    height: 71 + onePx,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
    backgroundColor: Colors.white,
  },
  texts: {flex: 1, gap: 8},
  title: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  name: {fontSize: 15, color: Colors.black_262626},
  tags: {flexDirection: 'row', gap: 6},
});
