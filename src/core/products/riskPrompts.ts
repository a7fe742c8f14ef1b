import {number} from '../api/shapes';
import type {ScreenName} from '../navigation';
import {recordOf} from '../texts/json';
import {PRODUCT_TYPE_ID_AFFIANCE, PRODUCT_TYPE_ID_PRIVATE_EQUITY} from './ProductTypeIds';

/** A statement that a qualified investor agrees to once, before the products behind it show. */
export type RiskConfig = {
  content: string;
  /** The key under which the server and `keyValueMap` remember the agreement. */
  localKey: string;
};

export const KEY_SIMU_RISK = 'simu_risk';
export const KEY_XINTUO_RISK = 'xintuo_risk';

export const SIMU_RISK: RiskConfig = {
  localKey: KEY_SIMU_RISK,
  content: [
    '澈衡谨遵基金业协会的《私募投资基金募集行为管理办法》之规定，该类数据查看需进行合格投资者认定。',
    '本人承诺符合中国证监会规定的私募证券投资基金的“合格投资者”条件。即：具备相应风险识别能力和风险承担能力，投资于单只私募基金的金额不低于100万元、且个人金融资产不低于300万元或者最近三年个人年均收入不低于50万元。',
  ].join('\n\n'),
};

export const XINTUO_RISK: RiskConfig = {
  localKey: KEY_XINTUO_RISK,
  content: [
    '（一）具有2年以上投资经历，且满足以下条件之一：家庭金融净资产不低于300万元，家庭金融资产不低于500万元，或者近3年本人年均收入不低于40万元。',
    '（二）最近1年末净资产不低于1000万元的法人单位。',
    '（三）金融管理部门视为合格投资者的其他情形。合格投资者投资于单只固定收益类产品的金额不低于30万元，投资于单只混合类产品的金额不低于40万元，投资于单只权益类产品、单只商品及金融衍生品类产品的金额不低于100万元。投资者不得使用贷款、发行债券等筹集的非自有资金投资资产管理产品。',
  ].join('\n'),
};

const pageNameRiskMap: Partial<Record<ScreenName, RiskConfig>> = {
  PrivateFundsPage: SIMU_RISK,
  XintuoPage: XINTUO_RISK,
};
const searchRiskMap: Partial<Record<number, RiskConfig>> = {
  [PRODUCT_TYPE_ID_PRIVATE_EQUITY]: SIMU_RISK,
  [PRODUCT_TYPE_ID_AFFIANCE]: XINTUO_RISK,
};

/**
 * The statement without which a screen doesn't open. The search for such products needs it as much as their own screen when a message
 * opens it. That screen itself opens its search directly, as whoever sees it has been asked.
 */
export const riskOf = (pageName: ScreenName, params?: object) =>
  pageName === 'SearchProductPage'
    ? searchRiskMap[number(recordOf(params).productTypeId) ?? -1]
    : pageNameRiskMap[pageName];
