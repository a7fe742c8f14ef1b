import type {PageProps} from '../../core/PageView';
import {PRODUCT_TYPE_ID_INSURANCE} from '../../core/products/ProductTypeIds';
import {ProductTypeListPage} from './ProductTypeListPage/ProductTypeListPage';

/** Insurances. */
export const BaoxianPage = (props: PageProps) => (
  <ProductTypeListPage {...props} productTypeId={PRODUCT_TYPE_ID_INSURANCE} />
);
