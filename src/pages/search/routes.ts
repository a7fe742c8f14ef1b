import {screens} from '../../core/screens';

export const searchRoutes = screens({
  DownloadPdfPage: () => import('./DownloadPdfPage'),
  FundSearchPage: () => import('./FundSearchPage'),
  GlobalSearchPage: () => import('./GlobalSearchPage/GlobalSearchPage'),
  PublicOpinionFundPage: () => import('./PublicOpinionFundPage/PublicOpinionFundPage'),
  SearchFavAllPage: () => import('./SearchFavAllPage'),
  SearchFavProductPage: () => import('./SearchFavProductPage'),
  SearchSentimentMorePage: () => import('./SearchSentimentMorePage'),
  SearchSentimentPage: () => import('./SearchSentimentPage'),
  SentimentMgrPage: () => import('./SentimentMgrPage/SentimentMgrPage'),
  TopicSearchPage: () => import('./TopicSearchPage'),
  YuQingH5Page: () => import('./YuQingH5Page'),
  YuqingJiankongPage: () => import('./YuqingJiankongPage/YuqingJiankongPage'),
});
