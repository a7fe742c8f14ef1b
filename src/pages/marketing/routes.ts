import {screens} from '../../core/screens';

export const marketingRoutes = screens({
  AIPortraitDetailPage: () => import('./AIPortraitDetailPage'),
  ChooseTagPage: () => import('./ChooseTagPage'),
  KYCChatDetailPage: () => import('./KYCChatDetailPage'),
  MAMainPage: () => import('./MAMainPage/MAMainPage'),
  MarketingBrowseTracksPage: () => import('./MarketingBrowseTracksPage'),
  MarketingClueDetailsPage: () => import('./MarketingClueDetailsPage'),
  MarketingSearchPage: () => import('./MarketingSearchPage'),
});
