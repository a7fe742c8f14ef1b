import type {SearchAnswer} from '../../src/core/api/products';
import {type Asked, pageOf} from '../operations';
import type {Fund} from '../world/funds';
import {matches, PRODUCT_KINDS} from '../world/productKinds';

/** What is found of each kind that was asked for, or of all. */
export const searchProducts = ({params: {type, query, page, size}, world, visitor}: Asked): SearchAnswer => {
  const kinds = Object.entries(PRODUCT_KINDS).filter(([kind]) => !type || kind === type);
  return Object.fromEntries(
    kinds.map(([kind, products]) => {
      const found = products(world).filter(matches(query));
      const rows = pageOf(found, page, size);
      return [
        kind,
        {
          total: found.length,
          has_more: found.length > Number(page) * Number(size),
          products: rows.map(({code, name, ...product}) => ({
            code,
            name,
            type: (product as Partial<Fund>).kind?.name,
            has_selected: visitor?.favourites[kind]?.includes(code) ?? false,
          })),
        },
      ];
    }),
  );
};
