import {screens} from '../../core/screens';

export const marketingRoutes = screens({
  AIPortraitDetailPage: () => import('./AIPortraitDetailPage'),
  AllDataPage: () => import('./MADataOverviewPage/AllDataPage'),
  ChengJiaoYiXiangPage: () => import('./ChengJiaoYiXiangPage/ChengJiaoYiXiangPage'),
  ChooseTagPage: () => import('./ChooseTagPage'),
  DealAllUserPage: () => import('./DealAllUserPage'),
  KYCChatDetailPage: () => import('./KYCChatDetailPage'),
  MADataOverviewPage: () => import('./MADataOverviewPage/MADataOverviewPage'),
  MAMainPage: () => import('./MAMainPage/MAMainPage'),
  MAShareSearchPage: () => import('./MAShareSearchPage'),
  MarketingBrowseTracksPage: () => import('./MarketingBrowseTracksPage'),
  MarketingClueDetailsPage: () => import('./MarketingClueDetailsPage'),
  MarketingLeadsDetailPage: () => import('./MarketingLeadsDetailPage'),
  MarketingSearchPage: () => import('./MarketingSearchPage'),
  MarketingShareRecordPage: () => import('./MarketingShareRecordPage'),
  SearchProductYiXIangPage: () => import('./SearchProductYiXIangPage/SearchProductYiXIangPage'),
  ShareDetailPage: () => import('./ShareDetailPage/ShareDetailPage'),
});
