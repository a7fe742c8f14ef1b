/** The kinds of product. The table with their names and icons is in another file, as most who need a kind need no pictures. */
export const PRODUCT_TYPE_ID_BANK_FINANCIAL = 0;
export const PRODUCT_TYPE_ID_RAISED_FUNDS = 1;
export const PRODUCT_TYPE_ID_PRIVATE_EQUITY = 2;
export const PRODUCT_TYPE_ID_AFFIANCE = 3;
export const PRODUCT_TYPE_ID_INSURANCE = 4;
export const PRODUCT_TYPE_ID_BOND = 5;
/** The filter of the sentiment fund lists. */
export const PRODUCT_TYPE_ID_PUBLIC_OPINION = 6;
/** Sentiment product lists and their search. */
export const PRODUCT_TYPE_ID_YUQING = 7;
/** The choice of funds for the periodic-investment calculator. */
export const PRODUCT_TYPE_ID_CALCULATOR = 8;
/** The choice of funds for the holdings diagnosis. */
export const PRODUCT_TYPE_ID_CHICANGZHENDUAN = 9;
export const PRODUCT_TYPE_ID_ZHUTIJIJIN = 10;
export const PRODUCT_TYPE_ID_XINFAJIJIN = 11;
