import type {LocalData} from './GlobalData';
import type {Images} from './Images';
import type {ScreenName} from './navigation';
import type {RiskConfig} from './products/riskPrompts';
import * as Ids from './StatIds';

type EventId = Extract<(typeof Ids)[keyof typeof Ids], string>;

/** Most tools have none. The tool for client reports names a flag that doesn't exist; the servers are told that name, too. */
type FirstOpenKey = keyof LocalData | 'is_first_open_zcjs_report' | '';

export type ToolEntry = {
  /** The server's name for the tool, in the user's own order of tools and in the institution's permissions. */
  code: string;
  icon: keyof typeof Images;
  toolName: string;
  toolPage: ScreenName;
  needLogin: boolean;
  eventId: EventId;
  /** The name of the flag in `GlobalData.localData` that is true until the tool is first opened. */
  isFirstOpenKey: FirstOpenKey;
  urlIcon: string;
  riskConfig: RiskConfig | null;
};

const tool = (
  code: string,
  icon: keyof typeof Images,
  toolName: string,
  toolPage: ScreenName,
  needLogin: boolean,
  eventId: EventId,
  isFirstOpenKey: FirstOpenKey = '',
): ToolEntry => ({code, icon, toolName, toolPage, needLogin, eventId, isFirstOpenKey, urlIcon: '', riskConfig: null});

export const YUQING = tool('YQJK', 'lyricalAnalysis', '舆情监控', 'YuqingJiankongPage', true, Ids.ID_YUQING);
export const JIJINZUHE = tool('JJZHGL', 'fundCombination', '基金组合', 'JijinZuhePage', true, Ids.ID_GUANLI);
export const SHICHANG = tool('SCFX', 'analysisMarket', '市场分析', 'MarketAnalysisPage', false, Ids.ID_SHICHANG);
export const JISUANQI = tool('DTJSQ', 'financialCalculator', '定投计算', 'JisuanqiMainPage', true, Ids.ID_JISUANQI);
export const DUIBI = tool('CPDB', 'productCompare', '产品对比', 'ProductComparePage', false, Ids.ID_DUIBI);
export const CHAOJIDASAI = tool('CJDS', 'ic_cjds', '炒基大赛', 'ChaoJiPage', true, Ids.ID_CUS_CHAOJIDASAI);
export const ZHENDUAN = tool('JJQJZD', 'icon_zhenduan', '基金诊断', 'JijinZhenduanPage', false, Ids.ID_JIJINZHENDUAN);
export const JINGLING = tool('ZFJL', 'jingling', '转发精灵', 'ForwardFairyMainPage', false, Ids.ID_ZHUANFA);
export const AIMP = tool('AIMP', 'icon_ai', '财富微店', 'AICardNewPage', true, Ids.ID_MINGPIAN, 'is_first_open_aimp');
export const KAOSHI = tool(
  'KAOSHI',
  'icon_kaoshi',
  '从业考试',
  'ExamMainPage',
  true,
  Ids.ID_KAOSHI,
  'is_first_open_kszq',
);
export const CAIFUGUANLI = tool(
  'CFGL',
  'caifuguanli',
  '财务诊断',
  'WealthCurvePage',
  true,
  Ids.ID_CAIFUGUANLI,
  'is_first_open_cfgl',
);
export const CHICANGZHENDUAN = tool(
  'CCZD',
  'chicangzhenduan',
  '客户报告',
  'ChiCangDiagnosisPage',
  true,
  Ids.ID_JIJINJIANSHI,
  'is_first_open_zcjs_report',
);
export const JJJS = tool('JJJS', 'jijinjiansuo', '基金检索', 'FundFilterSearchPage', true, Ids.ID_JIJINJIANSUO);
export const YINHANGLICAI = tool('YHLC', 'yinhanglicai', '银行理财', 'YinhangLicaiPage', false, Ids.ID_LICAI);
export const JIJINPAIHANG = tool('JJPH', 'gongmujijin', '基金排行', 'PublicFundsPage', false, Ids.ID_GONGMU);
export const SIMUJIJIN = tool('SMJJ', 'simujijin', '私募基金', 'PrivateFundsPage', true, Ids.ID_SIMU);
export const XINTUO = tool('XTJJ', 'xintuo', '信托', 'XintuoPage', true, Ids.ID_XINTUO);
export const BAOXIAN = tool('BXJJ', 'baoxian', '保险', 'BaoxianPage', false, Ids.ID_BAOXIAN);
export const CHENJIAOYIXIANG = tool(
  'CJYX',
  'ic_entrance_deal',
  '成交意向',
  'ChengJiaoYiXiangPage',
  true,
  Ids.ID_CHENGJIAO,
);
export const YUYINZHUSHOU = tool('YYZS', 'ic_entrance_assistant', '语音助手', 'VAApp', true, Ids.ID_JRQ);
export const ZHUTIJIJIN = tool(
  'ZTJJ',
  'icon_zhutijijin',
  '主题基金',
  'ThemeFundListPage',
  false,
  Ids.ID_ZHUTIJIJIN,
  'is_first_open_theme_fund',
);
export const XINFAJIJIN = tool(
  'XFJJ',
  'icon_xinfajijin',
  '新发基金',
  'NewDevelopmentFundPage',
  false,
  Ids.ID_XINFAJIJIN,
  'is_first_open_new_dev_fund',
);
export const MORE = tool(
  'MORE',
  'ic_entrance_more',
  '更多',
  'AllGongGePage',
  true,
  Ids.ID_GENGDUO,
  'is_first_open_more_gongge',
);

// All screens that show tools share these lists, and the lists change while the app runs: the home tab's grid takes out the tools
// that the user's institution doesn't permit, and puts them back for a user who may have them.

/** Tools with a badge "new" until they are first opened. At present there are none. */
export const newTool: ToolEntry[] = [];

export const defaultTool = [CHICANGZHENDUAN, ZHENDUAN, AIMP, YUQING, KAOSHI, JIJINZUHE, JISUANQI, DUIBI, CHAOJIDASAI];

export const productTool = [
  YINHANGLICAI,
  JIJINPAIHANG,
  SIMUJIJIN,
  XINTUO,
  BAOXIAN,
  ZHUTIJIJIN,
  XINFAJIJIN,
  CAIFUGUANLI,
  SHICHANG,
  CHENJIAOYIXIANG,
  YUYINZHUSHOU,
  JINGLING,
];

export const allTool = [...defaultTool, JJJS, ...productTool];

const ownNames = new Map(allTool.map((tool) => [tool, tool.toolName]));

/** Gives the tools the names that the server has for this user, by their codes. All others get their own names back. */
export const nameTools = (names: Partial<Record<string, string | null>> = {}) => {
  for (const [tool, ownName] of ownNames) {
    tool.toolName = names[tool.code] || ownName;
  }
};

export const defaultSearchTool = [YINHANGLICAI, JIJINPAIHANG, SIMUJIJIN, XINTUO, BAOXIAN, ZHUTIJIJIN, XINFAJIJIN];

export const JIJINFUWU = [JIJINPAIHANG, JJJS, ZHUTIJIJIN, XINFAJIJIN, ZHENDUAN, JIJINZUHE, JISUANQI];
export const YINGXIAOZHUSHOU = [AIMP, JINGLING, CHENJIAOYIXIANG];
export const TESEGONGJU = [CHICANGZHENDUAN, YUQING, CAIFUGUANLI, DUIBI, YUYINZHUSHOU];
export const ZICANGSHUJU = [YINHANGLICAI, BAOXIAN, SIMUJIJIN, XINTUO];
export const XUEXI = [KAOSHI, CHAOJIDASAI];
export const HONGGUANGFENXI = [SHICHANG];

/** The sections of the page with all tools; each draws its group as one row of tiles. */
export const TypeArray = [
  {title: '基金服务', data: [JIJINFUWU]},
  {title: '营销辅助', data: [YINGXIAOZHUSHOU]},
  {title: '特色工具', data: [TESEGONGJU]},
  {title: '资产数据', data: [ZICANGSHUJU]},
  {title: '学习提升', data: [XUEXI]},
  {title: '宏观分析', data: [HONGGUANGFENXI]},
];

/** The tools that the search can find. The home tab fills this list. */
export const GLOGAL_TOOLS: ToolEntry[] = [];
