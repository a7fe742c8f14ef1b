import type {PageProps} from '../../core/PageView';
import {PRODUCT_TYPE_ID_BANK_FINANCIAL} from '../../core/products/ProductTypeIds';
import {ProductTypeListPage} from './ProductTypeListPage/ProductTypeListPage';

/** Banks' wealth products. */
export const YinhangLicaiPage = (props: PageProps) => (
  <ProductTypeListPage {...props} productTypeId={PRODUCT_TYPE_ID_BANK_FINANCIAL} />
);
