/*
 * Describes, for each kind of product, what the filter screen offers: groups of options, the
 * heading for issuers, whether issuers and areas can be chosen, and the ids for the statistics.
 * The groups are built from strings of labels parted by spaces, and a label serves as both id and
 * name. At the end a map ties product types to these configs, and the lookup below it is how the
 * filter page gets its own. Changing a label therefore changes what is handed back as chosen, not
 * just what is shown.
 */
import {FilterType, SubFilterType} from '../../../core/products/FilterType';
import * as Kinds from '../../../core/products/ProductTypeIds';
import * as StatIds from '../../../core/StatIds';

/** What the filter screen offers for a kind of product. */
type FilterPageConfig = {
  allFilterTypes: FilterType<SubFilterType>[];
  /** The heading of the issuers. */
  issuerName: string;
  /**
   * Left out counts as false here, while `showSearch` left out counts as true, since the page
   * tests that one against false.
   */
  hasIssuerAreaFilter?: boolean;
  /** False offers no issuers. */
  showSearch?: boolean;
  /** For news: offers the products that they are about, in place of issuers. */
  choosesProducts?: boolean;
  pageEventId: string;
  /** Sent to the statistics when the search for issuers is opened. */
  searchEventId?: string;
};

/**
 * Both flags are off unless given, so a group without a config lets several options be chosen and
 * has no "不限". Groups that need both spread the two into one object.
 */
const SINGLE = {isSingleSelection: true};
const WITH_ALL = {hasSelectAllType: true};

/** The server knows groups and options by their labels. */
const group = (name: string, eventId: string, options: string, config = {}) =>
  new FilterType(
    name,
    name,
    options.split(' ').map((option) => new SubFilterType(option, option)),
    config,
    eventId,
  );

export const bankProductFilterConfig: FilterPageConfig = {
  allFilterTypes: [
    group('产品期限', StatIds.ID_QIXIAN, '无固定期限 90天以内 91-180天 181-360天 360天以上', SINGLE),
    group('收益类型', StatIds.ID_SHOUYILEIXING, '保本固定收益 保本浮动收益 非保本浮动收益'),
    group('币种', StatIds.ID_BIZHONG, '人民币 美元 港币 欧元 澳元 英镑 其它货币'),
    group('风险等级', StatIds.ID_FENGXIAN, '低风险 较低风险 中等风险 较高风险 高风险'),
  ],
  issuerName: '发行银行',
  pageEventId: StatIds.PAGE_VENTARO_CHANPIN_LICAI_SHAIXUAN,
  searchEventId: StatIds.ID_SOUSUO,
};

/**
 * The pieces are joined before they are split at spaces, so each piece but the last must end in a
 * space. Without it, 特殊风险保险 and 投资连结保险 would become one option.
 */
const INSURANCE_KINDS =
  '疾病保险 万能寿险 两全寿险 分红寿险 农业保险 终身寿险 年金保险 工程保险 医疗保险 定期保险 合同保证保险 特殊风险保险 ' +
  '投资连结保险 雇主责任保险 职业责任保险 产品责任保险 公众责任保险 家庭财产保险 货物运输保险 企业财产保险 运输工具保险 ' +
  '产品保证保险 忠诚保证保险 收入补偿保险 特定意外伤害保险 普通意外伤害保险 一般商业信用保险';

/**
 * "不限" is chosen at first in all three groups. Only the first group is single-choice; in the
 * others, several options can be on together once "不限" is off.
 */
export const insuranceProductFilterConfig: FilterPageConfig = {
  allFilterTypes: [
    group('保障期限', StatIds.ID_BAOZHANG, '终身 非终身', {...SINGLE, ...WITH_ALL}),
    group('险种类型', StatIds.ID_XIANZHONG, INSURANCE_KINDS, WITH_ALL),
    group('缴费方式', StatIds.ID_XIAOFEI, '趸交 年交 半年交 季交 月交 其它', WITH_ALL),
  ],
  issuerName: '保险公司',
  pageEventId: StatIds.PAGE_VENTARO_CHANPIN_BAOXIAN,
  searchEventId: StatIds.ID_SHAIXUAN_SOUSUO,
};

/**
 * The only config with the area filter, whose options come from `issuerAreas` below.
 */
export const affianceProductFilterConfig: FilterPageConfig = {
  allFilterTypes: [
    group('产品期限', StatIds.ID_QIXIAN, '12个月以内 12个月 13-23个月 24个月 24个月以上', SINGLE),
    group('预期最高收益率', StatIds.ID_SHOUYI, '5%以下 5-7.9% 8-9.9% 10%及以上', SINGLE),
    group('产品状态', StatIds.ID_ZHUANGTAI, '待募集 募集期 待成立 存续期', SINGLE),
    group('投资领域', StatIds.ID_LINGYU, '金融市场 房地产 基础设施 工商企业 证券市场 其它'),
  ],
  issuerName: '发行机构',
  hasIssuerAreaFilter: true,
  pageEventId: StatIds.PAGE_VENTARO_CHANPIN_XINTUO,
  searchEventId: StatIds.ID_SHAIXUAN_SOUSUO,
};

/** The server's names for the areas. Some provinces end in "省" there, others don't. */
const AREA_IDS =
  '北京市 上海市 重庆市 天津市 浙江省 江苏省 广东省 福建省 河北省 河南省 山东省 山西省 辽宁省 吉林省 黑龙江省 安徽省 ' +
  '江西省 湖北省 湖南省 四川 贵州省 云南省 广西 海南 陕西省 甘肃省 青海省 西藏 宁夏 新疆 内蒙古 港澳台';

/**
 * The id keeps the full name and just the shown name loses its ending: 浙江省 is shown as 浙江 and 北京市
 * as 北京, while 四川 and 内蒙古 stay as they are. The pattern is tied to the end, so a character
 * elsewhere in a name is kept.
 */
export const issuerAreas = AREA_IDS.split(' ').map((areaId) => ({areaId, areaName: areaId.replace(/[省市]$/, '')}));

export const publicFundsProductFilterConfig: FilterPageConfig = {
  allFilterTypes: [group('基金排名', StatIds.ID_PAIMING, '周前1/3 月前1/3 季前1/3 年前1/3', SINGLE)],
  issuerName: '基金公司',
  pageEventId: StatIds.PAGE_VENTARO_CHANPIN_GONGMU_SHAIXUAN,
};

/**
 * Without the search the issuer section isn't drawn and the callback gets null for issuers, so
 * `issuerName` is there only because the type demands it.
 */
export const privateFundsProductFilterConfig: FilterPageConfig = {
  allFilterTypes: [
    group('公司类型', StatIds.ID_GONGSI, '阳光私募 PE VC 信托公司 一般企业 其它', {...SINGLE, ...WITH_ALL}),
    group('所在地区', StatIds.ID_DIQU, '北京 上海 广州 深圳 杭州 其它', {...SINGLE, ...WITH_ALL}),
    group('融智评级', StatIds.ID_PINGJI, '3年五星 2年五星 1年五星 其它', {...SINGLE, ...WITH_ALL}),
  ],
  issuerName: '基金公司',
  showSearch: false,
  pageEventId: StatIds.PAGE_VENTARO_CHANPIN_SIMU_SHAIXUAN,
};

/**
 * With `choosesProducts` the search opens `FundSearchPage`, and what is picked there is kept in
 * the page's `issuers`, under the heading 产品.
 */
export const publicOpinionFilterConfig: FilterPageConfig = {
  allFilterTypes: [group('时间', StatIds.ID_SHIJIAN, '近1日 近1周 近2周 近1月', SINGLE)],
  issuerName: '产品',
  choosesProducts: true,
  pageEventId: StatIds.PAGE_VENTARO_YUQING_JIJIN,
};

/**
 * The key type is unknown so that the lookup also accepts undefined. Keys match without
 * conversion: a type id given as a string doesn't find one that is a number.
 */
const configs = new Map<unknown, FilterPageConfig>([
  [Kinds.PRODUCT_TYPE_ID_BANK_FINANCIAL, bankProductFilterConfig],
  [Kinds.PRODUCT_TYPE_ID_RAISED_FUNDS, publicFundsProductFilterConfig],
  [Kinds.PRODUCT_TYPE_ID_PRIVATE_EQUITY, privateFundsProductFilterConfig],
  [Kinds.PRODUCT_TYPE_ID_AFFIANCE, affianceProductFilterConfig],
  [Kinds.PRODUCT_TYPE_ID_INSURANCE, insuranceProductFilterConfig],
  [Kinds.PRODUCT_TYPE_ID_PUBLIC_OPINION, publicOpinionFilterConfig],
]);

/**
 * Gives undefined for a type that isn't in the map, so callers need a fallback.
 */
export const getFilterPageConfig = (productTypeId?: number) => configs.get(productTypeId);
