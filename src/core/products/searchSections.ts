import type {SearchAnswer, SearchHit} from '../api/products';
import {
  PRODUCT_TYPE_ID_AFFIANCE,
  PRODUCT_TYPE_ID_BANK_FINANCIAL,
  PRODUCT_TYPE_ID_INSURANCE,
  PRODUCT_TYPE_ID_PRIVATE_EQUITY,
  PRODUCT_TYPE_ID_RAISED_FUNDS,
  PRODUCT_TYPE_ID_YUQING,
} from './ProductTypeIds';
import {BANK, INSURANCE, MONETARY_FUND, OTHER_FUND, PRIVATE, TRUST} from './productKinds';

/** A kind of result, with what was found of it. */
export type SearchSection = {
  title: string;
  /** What the server calls the kind. */
  ptype: string;
  /** The kind of product, one of `PRODUCT_TYPE_ID_*`. */
  pageId: number;
  /** More was found than is shown. */
  isMore: boolean;
  data: SearchHit[];
};

export const section = (title: string, ptype: string, pageId: number): SearchSection => ({
  title,
  ptype,
  pageId,
  isMore: false,
  data: [],
});

export const sentimentSections = [
  section('基金', 'fund', PRODUCT_TYPE_ID_YUQING),
  section('债券', 'bond', PRODUCT_TYPE_ID_YUQING),
  section('股票', 'stock', PRODUCT_TYPE_ID_YUQING),
];

export const productSections = [
  section('货基', MONETARY_FUND, PRODUCT_TYPE_ID_RAISED_FUNDS),
  section('非货基', OTHER_FUND, PRODUCT_TYPE_ID_RAISED_FUNDS),
  section('私募', PRIVATE, PRODUCT_TYPE_ID_PRIVATE_EQUITY),
  section('理财', BANK, PRODUCT_TYPE_ID_BANK_FINANCIAL),
  section('保险', INSURANCE, PRODUCT_TYPE_ID_INSURANCE),
  section('信托', TRUST, PRODUCT_TYPE_ID_AFFIANCE),
];

/** The sections with something in them. A kind that the answer lacks was not found. */
export const filledSections = (sections: SearchSection[], answer: SearchAnswer) =>
  sections
    .map((one) => ({...one, isMore: answer[one.ptype]?.has_more ?? false, data: answer[one.ptype]?.products ?? []}))
    .filter(({data}) => data.length > 0);

/** With the section of this kind in front. */
export const beginningWith = (sections: SearchSection[], ptype: string | undefined) =>
  [...sections].sort((a, b) => Number(b.ptype === ptype) - Number(a.ptype === ptype));
