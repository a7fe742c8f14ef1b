import {useMemo, useState} from 'react';
import {View} from 'react-native';
import type {FavouriteBankProduct} from '../../../core/api/favourites';
import type {BankProduct} from '../../../core/api/products';
import {postEvent} from '../../../core/api/statistics';
import {MSG_CONTRASTITEMHIDE} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {useOpeners} from '../../../core/navigation';
import {jumpBankLicaiDetail} from '../../../core/products/productDetails';
import {toBankProduct} from '../favouriteProducts';
import {ProductFigure, ProductRow} from '../ProductRow';
import {yieldOf} from '../yieldOf';
import {ContrastOverlay} from './ContrastOverlay';

type Props = {
  bankProduct: BankProduct | FavouriteBankProduct;
  /** A long press offers to compare the product. */
  canContrast?: boolean;
  /** The id of a tap in the statistics. */
  itemPressId?: string;
  pageName?: string;
  /** Handed to the product's page. */
  callback?: () => void;
};

/** A bank's wealth product: its bank, its term and what it yields. */
export const BankProductItem = ({bankProduct, canContrast, itemPressId = '', pageName = '', callback}: Props) => {
  const {navigate} = useOpeners();
  const [isOffering, setIsOffering] = useState(false);
  // The comparison basket keeps this very object, so it isn't made again at each drawing.
  const product = useMemo(() => toBankProduct(bankProduct), [bankProduct]);
  const {code, name, issuer_short_name, commission_period, income_date, product_revenue, return_rate} = product;

  const open = () => {
    postEvent(itemPressId, pageName);
    jumpBankLicaiDetail(navigate, code, callback);
    raiseEvent(MSG_CONTRASTITEMHIDE);
  };
  return (
    <View>
      <ProductRow
        name={name}
        note={issuer_short_name}
        onPress={open}
        onLongPress={canContrast ? () => setIsOffering(true) : undefined}
      >
        <ProductFigure text={commission_period || '--'} isLeft />
        <ProductFigure {...yieldOf(income_date ? product_revenue : return_rate, true)} />
      </ProductRow>
      {isOffering ? <ContrastOverlay product={product} onClosed={() => setIsOffering(false)} /> : null}
    </View>
  );
};
