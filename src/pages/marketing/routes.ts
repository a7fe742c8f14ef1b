import {screens} from '../../core/screens';

export const marketingRoutes = screens({
  AIPortraitDetailPage: () => import('./AIPortraitDetailPage'),
  AllDataPage: () => import('./MADataOverviewPage/AllDataPage'),
  ChooseTagPage: () => import('./ChooseTagPage'),
  KYCChatDetailPage: () => import('./KYCChatDetailPage'),
  MADataOverviewPage: () => import('./MADataOverviewPage/MADataOverviewPage'),
  MAMainPage: () => import('./MAMainPage/MAMainPage'),
  MAShareSearchPage: () => import('./MAShareSearchPage'),
  MarketingBrowseTracksPage: () => import('./MarketingBrowseTracksPage'),
  MarketingClueDetailsPage: () => import('./MarketingClueDetailsPage'),
  MarketingLeadsDetailPage: () => import('./MarketingLeadsDetailPage'),
  MarketingSearchPage: () => import('./MarketingSearchPage'),
  MarketingShareRecordPage: () => import('./MarketingShareRecordPage'),
  ShareDetailPage: () => import('./ShareDetailPage/ShareDetailPage'),
});
