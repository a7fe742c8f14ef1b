import type {FavouriteTrust} from '../../core/api/favourites';
import type {TrustProduct} from '../../core/api/products';
import {useOpeners} from '../../core/navigation';
import {jumpXintuoDetail} from '../../core/products/productDetails';
import {isNoneOrZero} from '../../core/texts/money';
import {isWithoutTerm, toTrustProduct} from './favouriteProducts';
import {ProductFigure, ProductRow} from './ProductRow';
import {yieldOf} from './yieldOf';

const termInMonths = (months: TrustProduct['survival_period']) => {
  if (months == null || Number.isNaN(months)) {
    return '--';
  }
  return isWithoutTerm(months) ? '无固定期限' : `${months < 1 ? '<1' : months}个月`;
};

/** A trust: who issues it and for what, its highest yield and its term. */
export const TrustProductItem = ({fiduciary}: {fiduciary: TrustProduct | FavouriteTrust}) => {
  const {navigate} = useOpeners();
  const {code, name, issuer_short_name, status, investment_field, return_rate, survival_period} =
    toTrustProduct(fiduciary);
  return (
    <ProductRow
      name={name}
      note={[issuer_short_name, status, investment_field].map((part) => part ?? '').join('·')}
      onPress={() => jumpXintuoDetail(navigate, code)}
    >
      <ProductFigure {...yieldOf(isNoneOrZero(return_rate) ? null : return_rate)} />
      <ProductFigure text={termInMonths(survival_period)} />
    </ProductRow>
  );
};
