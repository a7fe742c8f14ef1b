import type {PageProps} from '../../core/PageView';
import {PRODUCT_TYPE_ID_AFFIANCE} from '../../core/products/ProductTypeIds';
import {ProductTypeListPage} from './ProductTypeListPage/ProductTypeListPage';

/** Trusts. */
export const XintuoPage = (props: PageProps) => (
  <ProductTypeListPage {...props} productTypeId={PRODUCT_TYPE_ID_AFFIANCE} />
);
