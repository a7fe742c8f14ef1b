import {
  PRODUCT_TYPE_ID_AFFIANCE,
  PRODUCT_TYPE_ID_BANK_FINANCIAL,
  PRODUCT_TYPE_ID_INSURANCE,
  PRODUCT_TYPE_ID_PRIVATE_EQUITY,
  PRODUCT_TYPE_ID_RAISED_FUNDS,
} from './ProductTypeIds';
import {BANK, INSURANCE, MONETARY_FUND, OTHER_FUND, PRIVATE, TRUST} from './productKinds';

/** The kinds of favourite products, in the order of the favourites tab. */
export const favouriteKinds = [
  {type: OTHER_FUND, title: '非货基', eventId: 'feihuobijijin', pageId: PRODUCT_TYPE_ID_RAISED_FUNDS},
  {type: MONETARY_FUND, title: '货基', eventId: 'huobijijin', pageId: PRODUCT_TYPE_ID_RAISED_FUNDS},
  {type: PRIVATE, title: '私募', eventId: 'simu', pageId: PRODUCT_TYPE_ID_PRIVATE_EQUITY},
  {type: BANK, title: '理财', eventId: 'licai', pageId: PRODUCT_TYPE_ID_BANK_FINANCIAL},
  {type: INSURANCE, title: '保险', eventId: 'baoxian', pageId: PRODUCT_TYPE_ID_INSURANCE},
  {type: TRUST, title: '信托', eventId: 'xintuo', pageId: PRODUCT_TYPE_ID_AFFIANCE},
] as const;

/** What the server calls them. */
export const FavTypeArray: readonly string[] = favouriteKinds.map(({type}) => type);
export const FavTypeIdArray: readonly string[] = favouriteKinds.map(({eventId}) => eventId);
