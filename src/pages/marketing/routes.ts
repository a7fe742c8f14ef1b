import {screens, steps} from '../../core/screens';

export const marketingRoutes = {
  ...screens({
    ChengJiaoYiXiangPage: () => import('./ChengJiaoYiXiangPage/ChengJiaoYiXiangPage'),
    ChooseTagPage: () => import('./ChooseTagPage'),
    DealAllUserPage: () => import('./DealAllUserPage'),
    MADataOverviewPage: () => import('./MADataOverviewPage/MADataOverviewPage'),
    MAMainPage: () => import('./MAMainPage/MAMainPage'),
    MAShareSearchPage: () => import('./MAShareSearchPage'),
    MarketingClueDetailsPage: () => import('./MarketingClueDetailsPage'),
    MarketingSearchPage: () => import('./MarketingSearchPage'),
    MarketingShareRecordPage: () => import('./MarketingShareRecordPage'),
    SearchProductYiXIangPage: () => import('./SearchProductYiXIangPage/SearchProductYiXIangPage'),
  }),
  ...steps(
    {
      AIPortraitDetailPage: () => import('./AIPortraitDetailPage'),
      AllDataPage: () => import('./MADataOverviewPage/AllDataPage'),
      KYCChatDetailPage: () => import('./KYCChatDetailPage'),
      MarketingBrowseTracksPage: () => import('./MarketingBrowseTracksPage'),
      MarketingLeadsDetailPage: () => import('./MarketingLeadsDetailPage'),
      ShareDetailPage: () => import('./ShareDetailPage/ShareDetailPage'),
    },
    {
      AIPortraitDetailPage: ['visitor_id'],
      AllDataPage: ['pageIndex'],
      KYCChatDetailPage: ['clue_id', 'visitor_id'],
      MarketingBrowseTracksPage: ['visitorId'],
      MarketingLeadsDetailPage: ['visitor_id', 'content_id', 'content_subtype'],
    },
  ),
};
