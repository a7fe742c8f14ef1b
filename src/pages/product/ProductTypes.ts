import type {ImageSourcePropType} from 'react-native';
import type {LocalData} from '../../core/GlobalData';
import {Images} from '../../core/Images';
import type {ScreenName} from '../../core/navigation';
import {
  PRODUCT_TYPE_ID_AFFIANCE,
  PRODUCT_TYPE_ID_BANK_FINANCIAL,
  PRODUCT_TYPE_ID_INSURANCE,
  PRODUCT_TYPE_ID_PRIVATE_EQUITY,
  PRODUCT_TYPE_ID_RAISED_FUNDS,
  PRODUCT_TYPE_ID_XINFAJIJIN,
  PRODUCT_TYPE_ID_YUQING,
  PRODUCT_TYPE_ID_ZHUTIJIJIN,
} from '../../core/products/ProductTypeIds';
import * as StatIds from '../../core/StatIds';

/** An entry of the product grid on the data tab. */
export type ProductType = {
  typeId: number;
  toolName: string;
  /** The route that it opens. */
  toolPage: ScreenName;
  toolIcon: ImageSourcePropType;
  eventId: string;
  needLogin?: boolean;
  /** The flag in `localData` that marks the entry as new until its screen was opened. */
  isFirstOpenKey?: keyof LocalData;
};

/** In the order of the grid. */
export const ProductTypes: ProductType[] = [
  {
    typeId: PRODUCT_TYPE_ID_BANK_FINANCIAL,
    toolName: '银行理财',
    toolPage: 'YinhangLicaiPage',
    toolIcon: Images.yinhanglicai,
    eventId: StatIds.ID_LICAI,
  },
  {
    typeId: PRODUCT_TYPE_ID_RAISED_FUNDS,
    toolName: '公募基金',
    toolPage: 'PublicFundsPage',
    toolIcon: Images.gongmujijin,
    eventId: StatIds.ID_GONGMU,
  },
  {
    typeId: PRODUCT_TYPE_ID_PRIVATE_EQUITY,
    toolName: '私募基金',
    toolPage: 'PrivateFundsPage',
    toolIcon: Images.simujijin,
    eventId: StatIds.ID_SIMU,
    needLogin: true,
  },
  {
    typeId: PRODUCT_TYPE_ID_AFFIANCE,
    toolName: '信托',
    toolPage: 'XintuoPage',
    toolIcon: Images.xintuo,
    eventId: StatIds.ID_XINTUO,
    needLogin: true,
  },
  {
    typeId: PRODUCT_TYPE_ID_INSURANCE,
    toolName: '保险',
    toolPage: 'BaoxianPage',
    toolIcon: Images.baoxian,
    eventId: StatIds.ID_BAOXIAN,
  },
  {
    typeId: PRODUCT_TYPE_ID_ZHUTIJIJIN,
    toolName: '主题基金',
    toolPage: 'ThemeFundListPage',
    toolIcon: Images.icon_zhutijijin,
    eventId: StatIds.ID_ZHUTIJIJIN,
    isFirstOpenKey: 'is_first_open_theme_fund',
  },
  {
    typeId: PRODUCT_TYPE_ID_XINFAJIJIN,
    toolName: '新发基金',
    toolPage: 'NewDevelopmentFundPage',
    toolIcon: Images.icon_xinfajijin,
    eventId: StatIds.ID_XINFAJIJIN,
    isFirstOpenKey: 'is_first_open_new_dev_fund',
  },
];

const pageIds = new Map<unknown, string>([
  [PRODUCT_TYPE_ID_BANK_FINANCIAL, StatIds.PAGE_VENTARO_CHANPIN_LICAI],
  [PRODUCT_TYPE_ID_AFFIANCE, StatIds.PAGE_VENTARO_CHANPIN_XINTUO],
  [PRODUCT_TYPE_ID_INSURANCE, StatIds.PAGE_VENTARO_CHANPIN_BAOXIAN],
  [PRODUCT_TYPE_ID_YUQING, StatIds.PAGE_VENTARO_YUQING_SOUSUO],
  [PRODUCT_TYPE_ID_RAISED_FUNDS, StatIds.PAGE_VENTARO_CHANPIN_GONGMU_SHAIXUAN],
  [PRODUCT_TYPE_ID_PRIVATE_EQUITY, StatIds.PAGE_VENTARO_CHANPIN_SIMU_SHAIXUAN],
]);

/** The statistics id of a kind's list screen. The empty text, for every other kind, means that nothing is counted. */
export const productIdToPageId = (kind?: number) => pageIds.get(kind) ?? '';
