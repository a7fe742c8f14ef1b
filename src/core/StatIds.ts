/**
 * What the usage statistics call the screens and what is done on them. The service knows these texts, odd ones included.
 */

// Tabs and home
export const PAGE_VENTARO_INDEX = 'ventaro_index';
export const PAGE_VENTARO_MORE = 'ventaro_gengduo';
export const PAGE_VENTARO_CHANPIN = 'ventaro_chanpin';
export const PAGE_VENTARO_WODE = 'ventaro_wode';
export const PAGE_VENTARO_KEHU = 'ventaro_kehu';
export const PAGE_VENTARO_ZIXUAN = 'ventaro_zixuan';

// Products
export const PAGE_VENTARO_CHANPIN_BAOXIAN = 'ventaro_chanpin_baoxian';
export const PAGE_VENTARO_CHANPIN_GONGMU = 'ventaro_chanpin_gongmu';
export const PAGE_VENTARO_CHANPIN_GONGMU_SHAIXUAN = 'ventaro_chanpin_gongmu_shaixuan';
export const PAGE_VENTARO_CHANPIN_LICAI = 'ventaro_chanpin_licai';
export const PAGE_VENTARO_CHANPIN_LICAI_SHAIXUAN = 'ventaro_chanpin_licai_shaixuan';
export const PAGE_VENTARO_CHANPIN_LICAI_SHAIXUAN_YHSOUSUO = 'ventaro_chanpin_licai_shaixuan_yhsousuo';
export const PAGE_VENTARO_CHANPIN_LICAI_SOUSUO = 'ventaro_chanpin_licai_sousuo';
export const PAGE_VENTARO_CHANPIN_SIMU = 'ventaro_chanpin_simu';
export const PAGE_VENTARO_CHANPIN_SIMU_SHAIXUAN = 'ventaro_chanpin_simu_shaixuan';
export const PAGE_VENTARO_CHANPIN_XINFAJIJIN = 'ventaro_chanpin_xinfajijin';
export const PAGE_VENTARO_CHANPIN_XINTUO = 'ventaro_chanpin_xintuo';
export const PAGE_VENTARO_CHANPIN_ZHUTIJIJIN = 'ventaro_chanpin_zhutijijin';
export const PAGE_VENTARO_JIJINJIANSUO = 'ventaro_jijinjiansuo';

// Comparison and diagnosis
export const PAGE_VENTARO_DUIBI = 'ventaro_duibi';
export const PAGE_VENTARO_DUIBI_JIJINADD = 'ventaro_duibi_jijinadd';
export const PAGE_VENTARO_DUIBI_JIZHUN = 'ventaro_duibi_jizhun';
export const PAGE_VENTARO_DUIBI_LICAIADD = 'ventaro_duibi_licaiadd';
export const PAGE_VENTARO_DUIBI_YOUXUAN = 'ventaro_duibi_youxuan';
export const PAGE_VENTARO_ZHENDUAN = 'ventaro_zhenduan';

// Sentiment
export const PAGE_VENTARO_YUQING = 'ventaro_yuqing';
export const PAGE_VENTARO_YUQING_GUANLI = 'ventaro_yuqing_guanli';
export const PAGE_VENTARO_YUQING_JIJIN = 'ventaro_yuqing_jijin';
export const PAGE_VENTARO_YUQING_SOUSUO = 'ventaro_yuqing_sousuo';

// News and forwarding
export const PAGE_VENTARO_HUATI = 'ventaro_huati';
export const PAGE_VENTARO_HUATI_XIANGQING = 'ventaro_huati_xiangqing';
export const PAGE_VENTARO_ZAOBAO = 'ventaro_zaobao';
export const PAGE_VENTARO_WAILIANTIXING = 'ventaro_wailiantixing';
export const PAGE_VENTARO_ZHUANFA = 'ventaro_zhuanfa';

// Calculator; its screens without an id are not counted
export const PAGE_VENTARO_JISUANQI = 'ventaro_xindingtou';
export const PAGE_VENTARO_JISUANQI_DETAILSTEP1 = '';
export const PAGE_VENTARO_JISUANQI_DETAILSTEP2 = 'ventaro_xindingtou_biaodan';
export const PAGE_VENTARO_JISUANQI_DETAILSTEP3 = '';
export const PAGE_VENTARO_EDITMOBANNAME = '';

// Asset planning
export const PAGE_VENTARO_SMQX = 'ventaro_smqx';
export const PAGE_VENTARO_SMQX_SHURU = 'ventaro_smqx_shuru';
export const PAGE_VENTARO_SMQX_XIANGQING = 'ventaro_smqx_xiangqing';
export const PAGE_VENTARO_SMQX_YOUHUA = 'ventaro_smqx_youhua';

// Clients and marketing
export const PAGE_VENTARO_KEHU_KEHUXIANGQING_YINGXIAO = 'ventaro_kehu_kehuxiangqing_yingxiao';
export const PAGE_VENTARO_KEHU_KEHUXIANGQING_ZICHAN = 'ventaro_kehu_kehuxiangqing_zichan';
export const PAGE_VENTARO_MARKETINGASSISTANT_VISITORDETAILS = 'ventaro_marketingassistant_visitordetails';
export const PAGE_VENTARO_YXZS = 'ventaro_yxzs';
export const PAGE_VENTARO_YXZS_FANGKEXIANGQING = 'ventaro_yxzs_fangkexiangqing';
export const PAGE_VENTARO_YXZS_FENXIANGJILU = 'ventaro_yxzs_fenxiangjilu';
export const PAGE_VENTARO_YXZS_FENXIANGXIANGQING = 'ventaro_yxzs_fenxiangxiangqing';
export const PAGE_VENTARO_YXZS_SHUJUZONGLAN = 'ventaro_yxzs_shujuzonglan';
export const PAGE_VENTARO_YXZS_XIANSUOGUIJI = 'ventaro_yxzs_xiansuoguiji';
export const PAGE_VENTARO_YXZS_XIANSUOLIEBIAO = 'ventaro_yxzs_xiansuoliebiao';
export const PAGE_VENTARO_YXZS_XINGWEIDASHUJU = 'ventaro_yxzs_xingweidashuju';
export const PAGE_VENTARO_CHENJIAOYIXIANG_MAIN = 'ventaro_chanpin_chengjiao';
export const PAGE_VENTARO_CHENJIAOYIXIANG_XIANGQING = 'ventaro_chanpin_chengjiao_xiangqing';

// Contest, exams, reports, assistant
export const PAGE_VENTARO_CHAOJI = 'ventaro_chaoji';
export const PAGE_VENTARO_CUS_CHAOJI = 'ventaro_cus_chaoji';
export const PAGE_VENTARO_KAOSHI = 'ventaro_kaoshi';
export const PAGE_VENTARO_JIJINJIANSHI = 'ventaro_jijinjianshi';
export const PAGE_VENTARO_JQR = 'ventaro_jqr';

export const ID_180_DAYS = '180days';
export const ID_30_DAYS = '30days';
export const ID_7_DAYS = '7days';
export const ID_ADD = 'add';
export const ID_BACKEND = 'backend';
export const ID_BAOBEN = 'baoben';
export const ID_BAOCUN = 'baocun';
export const ID_BAOMING = 'baoming';
export const ID_BAOXIAN = 'baoxian';
export const ID_BAOZHANG = 'baozhang';
export const ID_BEIWANG = 'beiwang';
export const ID_BIANGENG = 'biangeng';
export const ID_BIANJI = 'bianji';
export const ID_BIJIAO = 'bijiao';
export const ID_BISAI = 'bisai';
export const ID_BIZHONG = 'bizhong';
export const ID_BOTTOM = 'bottom';
export const ID_CAIFUGUANLI = 'smqx';
export const ID_CANCEL = 'cancel';
export const ID_CELUE = 'celue';
export const ID_CFQX = 'cfqx';
export const ID_CHANGYONG = 'changyong';
export const ID_CHANPIN = 'chanpin';
export const ID_CHANPIN_MING = 'chanpinming';
export const ID_CHENGJIAO = 'chengjiao';
export const ID_CHENGLIRI = 'chengliri';
export const ID_CHICANGZHENDUAN = 'chicangzhenduan';
export const ID_CHUANGJIAN = 'chuangjian';
export const ID_CLICKPUSH = 'clickpush';
export const ID_COSTINTOTAL = 'costintotal';
export const ID_CRSS = 'crss';
export const ID_CUS_CHAOJIDASAI = 'cuschaojidasai';
export const ID_DAORU = 'daoru';
export const ID_DEFAULT_RATE = 'default_rate';
export const ID_DELETE = 'delete';
export const ID_DINGTOU = 'dingtou';
export const ID_DINGTOU_FEILV_TYPE_HOUDUAN = 'houduan';
export const ID_DINGTOU_FEILV_TYPE_QIANDUAN = 'qianduan';
export const ID_DINGTOU_NO_SHUHUI = 'bushuihui';
export const ID_DINGTOU_SHIYONG_FEILV_DEFAULT = 'morenfeilv';
export const ID_DINGTOU_SHIYONG_FEILV_SELF = 'zidingyifeilv';
export const ID_DINGTOU_SHUHUI = 'shuhui';
export const ID_DINGTOU_XIANJIN = 'xianjin';
export const ID_DINGTOU_ZAITOU = 'zaitou';
export const ID_DIQU = 'diqu';
export const ID_DUIBI = 'duibi';
export const ID_DUIBIXIANG = 'duibixiang';
export const ID_EDIT = 'edit';
export const ID_ENTER = 'enter';
export const ID_FANKUI = 'fankui';
export const ID_FEIZAOBAO = 'feizaobao';
export const ID_FENGXIAN = 'fengxian';
export const ID_FENGXIAOJILU = 'fenxiangjilu';
export const ID_FENHONG = 'fenhong';
export const ID_FENLEI = 'fenlei';
export const ID_FENXIANG = 'fenxiang';
export const ID_FOLLOW = 'follow';
export const ID_FRONTEND = 'frontend';
export const ID_FUNDADDING = 'fundadding';
export const ID_GENGDUO = 'gengduo';
export const ID_GONGMU = 'gongmu';
export const ID_GONGSI = 'gongsi';
export const ID_GUANLI = 'guanli';
export const ID_GUIJI = 'guiji';
export const ID_GUIMO = 'guimo';
export const ID_GUPIAO = 'gupiao';
export const ID_HUANGJIN = 'huangjin';
export const ID_HUANYUAN = 'huanyuan';
export const ID_HUATI = 'huati';
export const ID_HUATICLICK = 'huaticlick';
export const ID_HUATIDIANJI = 'huatidianji';
export const ID_HUAXIANG = 'huaxiang';
export const ID_HUNHE = 'hunhe';
export const ID_HUOBI = 'huobi';
export const ID_HUOYUEDU = 'huoyuedu';
export const ID_JIADINGTOU = 'jiadingtou';
export const ID_JIAGU = 'jiagu';
export const ID_JIAJIJIN = 'jiajijin';
export const ID_JIAKEHU = 'jiakehu';
export const ID_JIANYISHU = 'jianyishu';
export const ID_JIAZHAIQUAN = 'jiazhaiquan';
export const ID_JIETU = 'jietu';
export const ID_JIEZHIRI = 'jiezhiri';
export const ID_JIJIN = 'jijin';
export const ID_JIJINDUIBI = 'jijinduibi';
export const ID_JIJINJIANSHI = 'jijinjianshi';
export const ID_JIJINJIANSUO = 'jijinjiansuo';
export const ID_JIJINZHENDUAN = 'jijinzhenduan';
export const ID_JINGJIZHIBIOA = 'jingjizhibiao';
export const ID_JINGLI = 'jingli';
export const ID_JINZHANGHU = 'jinzhanghu';
export const ID_JISUAN1 = 'jisuan1';
export const ID_JISUAN2 = 'jisuan2';
export const ID_JISUANQI = 'jisuanqi';
export const ID_JISUAN_MOBAN = 'moban';
export const ID_JISUAN_SHEZHI = 'shezhi';
export const ID_JRQ = 'jqr';
export const ID_KAOSHI = 'kaoshi';
export const ID_KEHU = 'kehu';
export const ID_KEHUDIANJI = 'kehudianji';
export const ID_KEHUJIJIN = 'kehujijin';
export const ID_KYC = 'kyc';
export const ID_LEFT = 'left';
export const ID_LICAI = 'licai';
export const ID_LICAIDUIBI = 'licaiduibi';
export const ID_LINGYU = 'lingyu';
export const ID_LISTDELETE = 'listdelete';
export const ID_LIST_N = 'list';
export const ID_MARKETINGASSISTANT = 'marketingassistant';
export const ID_MINGPIAN = 'mingpian';
export const ID_MOBAN = 'moban';
export const ID_MOKUAI = 'mokuai';
export const ID_MOKUAIDIANJI = 'mokuaidianji';
export const ID_MONI = 'moni';
export const ID_MONIQUXIAN = 'moniquxian';
export const ID_MOREGU = 'moregu';
export const ID_MOREJI = 'moreji';
export const ID_MOREZHAI = 'morezhai';
export const ID_NALL = 'nall';
export const ID_NIANFEN = 'nianfen';
export const ID_OK = 'ok';
export const ID_OPEN = 'open';
export const ID_PAIMING = 'paiming';
export const ID_PDF = 'pdf';
export const ID_PICTURESHARE = 'pictureshare';
export const ID_PINGJI = 'pingji';
export const ID_QDII = 'qdii';
export const ID_QDII2 = 'QDII';
export const ID_QIANZAI = 'qianzai';
export const ID_QIGOU = 'qigou';
export const ID_QISHIRI = 'qishiri';
export const ID_QITA = 'qita';
export const ID_QIXIAN = 'qixian';
export const ID_QUANBU = 'quanbu';
export const ID_QUANBUHUATI = 'quanbuhuati';
export const ID_QUDAO = 'qudao';
export const ID_QUIT = 'quit';
export const ID_REMEN = 'remen';
export const ID_RENYUAN1 = 'renyuan1';
export const ID_RENYUAN2 = 'renyuan2';
export const ID_RESET = 'reset';
export const ID_RETURN = 'return';
export const ID_RSS = 'rss';
export const ID_SAVE = 'save';
export const ID_SAVE_TO_TEMPLATE = 'save_to_template';
export const ID_SEARCH = 'search';
export const ID_SELECT = 'select';
export const ID_SHAIXUAN = 'shaixuan';
export const ID_SHAIXUAN_SOUSUO = 'shaixuan.sousuo';
export const ID_SHANCHU = 'shanchu';
export const ID_SHARE = 'share';
export const ID_SHENGCHENGJIEGUO = 'shengchengjieguo';
export const ID_SHENGJI = 'shengji';
export const ID_SHENGOU = 'shengou';
export const ID_SHEZHI = 'shezhi';
export const ID_SHICHANG = 'shichang';
export const ID_SHIJIAN = 'shijian';
export const ID_SHIJIANDUAN = 'shijianduan';
export const ID_SHIYONG = 'shiyong';
export const ID_SHOURU = 'shouru';
export const ID_SHOUYE = 'shouye';
export const ID_SHOUYI = 'shouyi';
export const ID_SHOUYILEIXING = 'shouyileixing';
export const ID_SHUAXIN = 'shuaxin';
export const ID_SHUJUZONGLAN = 'shujuzonglan';
export const ID_SHURU = 'shuru';
export const ID_SHUXING = 'shuxing';
export const ID_SIMU = 'simu';
export const ID_SOUSUO = 'sousuo';
export const ID_STARTDATE = 'startdate';
export const ID_SUOYOU = 'suoyou';
export const ID_SZQX = 'szqx';
export const ID_TEMPLET = 'templet';
export const ID_TIANJIA1 = 'tianjia1';
export const ID_TIANJIA2 = 'tianjia2';
export const ID_TODAY = 'today';
export const ID_TONGJI = 'tongji';
export const ID_TOUTIAO = 'toutiao';
export const ID_TOUXIANG = 'touxiang';
export const ID_UNFOLLOW = 'unfollow';
export const ID_VIEWINGCONTENT = 'viewingcontent';
export const ID_WAILIAN = 'wailian';
export const ID_WODE = 'wode';
export const ID_WORD = 'word';
export const ID_XIANGQING = 'xiangqing';
export const ID_XIANGQINGRUKOU = 'xiangqingrukou';
export const ID_XIANSUO = 'xiansuo';
export const ID_XIANSUODIANJI = 'xiansuodianji';
export const ID_XIANZHONG = 'xianzhong';
export const ID_XIAOFEI = 'xiaofei';
export const ID_XIAOXI = 'xiaoxi';
export const ID_XINFAJIJIN = 'xinfajijin';
export const ID_XINGWEIDASHUJU = 'xingweidashuju';
export const ID_XINKE = 'xinke';
export const ID_XINTUO = 'xintuo';
export const ID_XINXI = 'xinxi';
export const ID_YANGLIJISUAN = 'yanglijisuan';
export const ID_YIDU = 'yidu';
export const ID_YIXIANG = 'yixiang';
export const ID_YOUHUA = 'youhua';
export const ID_YOUXUAN = 'youxuan';
export const ID_YUJING = 'yujing';
export const ID_YUQING = 'yuqing';
export const ID_YUQINGCHANPIN = 'yuqingchanpin';
export const ID_YUQINGZIXUN = 'yuqingzixun';
export const ID_YXZS_WODE = 'yxzs2';
export const ID_ZAIPINGHENG = 'zaipingheng';
export const ID_ZAITOU = 'zaitou';
export const ID_ZAOBAO = 'zaobao';
export const ID_ZHAIQUAN = 'zhaiquan';
export const ID_ZHENDUAN = 'zhenduan';
export const ID_ZHENGTI = 'zhengti';
export const ID_ZHENGTIDIANJI = 'zhengtidianji';
export const ID_ZHICHU = 'zhichu';
export const ID_ZHIJIA = 'zhijia';
export const ID_ZHISHU = 'zhishu';
export const ID_ZHIYE = 'zhiye';
export const ID_ZHONGZHIRI = 'zhongzhiri';
export const ID_ZHUANFA = 'zhuanfa';
export const ID_ZHUANFADIANJI = 'zhuanfadianji';
export const ID_ZHUANGTAI = 'zhuangtai';
export const ID_ZHUTIJIJIN = 'zhutijijin';
export const ID_ZICHAN = 'zichan';
export const ID_ZIDINGYI = 'zidingyi';
export const ID_ZIXUAN = 'zixuan';
export const ID_ZIXUN = 'zixun';
export const ID_ZIXUNCLOSE = 'zixunclose';
export const ID_ZONGHE = 'zonghe';
export const ID_ZUHE = 'zuhe';
export const ID_ZUIRE = 'zuire';
export const ID_ZUIREDIANJI = 'zuiredianji';
export const ID_ZUIXINDIANJI = 'zuixindianji';

/** By the position of the item that bank products are compared by. */
export const ID_GENGHUAN = [
  ID_SHOUYI,
  ID_GUIMO,
  ID_BIZHONG,
  ID_QISHIRI,
  ID_JIEZHIRI,
  ID_CHENGLIRI,
  ID_ZHONGZHIRI,
  ID_QIGOU,
  ID_ZHIJIA,
  ID_DIQU,
  ID_QUDAO,
  ID_KEHU,
];

/** By the position of the type tab in the ranking of diagnosed funds. */
export const ID_ZHENDUAN_TYPES = [ID_QUANBU, ID_GUPIAO, ID_ZHAIQUAN, ID_HUNHE, ID_QITA];

/** By the position of the type tab in the list of public funds. */
export const ID_PUBLIC_FUND_TYPES = [
  ID_QUANBU,
  ID_HUOBI,
  ID_GUPIAO,
  ID_ZHISHU,
  ID_ZHAIQUAN,
  ID_HUNHE,
  ID_BAOBEN,
  ID_QDII,
];
