import {screens} from '../../core/screens';

export const marketingRoutes = screens({
  AIPortraitDetailPage: () => import('./AIPortraitDetailPage'),
  ChooseTagPage: () => import('./ChooseTagPage'),
  KYCChatDetailPage: () => import('./KYCChatDetailPage'),
  MarketingBrowseTracksPage: () => import('./MarketingBrowseTracksPage'),
  MarketingClueDetailsPage: () => import('./MarketingClueDetailsPage'),
});
