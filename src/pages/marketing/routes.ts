import {editors, screens} from '../../core/screens';

export const marketingRoutes = {
  ...screens({
    AIPortraitDetailPage: {load: () => import('./AIPortraitDetailPage'), fromOutside: ['visitor_id']},
    AllDataPage: {load: () => import('./MADataOverviewPage/AllDataPage'), fromOutside: ['pageIndex']},
    ChengJiaoYiXiangPage: () => import('./ChengJiaoYiXiangPage/ChengJiaoYiXiangPage'),
    DealAllUserPage: () => import('./DealAllUserPage'),
    KYCChatDetailPage: {load: () => import('./KYCChatDetailPage'), fromOutside: ['clue_id', 'visitor_id']},
    MADataOverviewPage: () => import('./MADataOverviewPage/MADataOverviewPage'),
    MAMainPage: () => import('./MAMainPage/MAMainPage'),
    MarketingBrowseTracksPage: {load: () => import('./MarketingBrowseTracksPage'), fromOutside: ['visitorId']},
    MarketingClueDetailsPage: () => import('./MarketingClueDetailsPage'),
    MarketingLeadsDetailPage: {
      load: () => import('./MarketingLeadsDetailPage'),
      fromOutside: ['visitor_id', 'content_id', 'content_subtype'],
    },
    MarketingSearchPage: () => import('./MarketingSearchPage'),
    MarketingShareRecordPage: () => import('./MarketingShareRecordPage'),
    MAShareSearchPage: () => import('./MAShareSearchPage'),
    SearchProductYiXIangPage: () => import('./SearchProductYiXIangPage/SearchProductYiXIangPage'),
    ShareDetailPage: {load: () => import('./ShareDetailPage/ShareDetailPage'), fromOutside: []},
  }),
  ...editors({
    ChooseTagPage: () => import('./ChooseTagPage'),
  }),
};
