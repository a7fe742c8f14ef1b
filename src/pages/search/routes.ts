import {editors, screens} from '../../core/screens';

export const searchRoutes = {
  ...screens({
    DownloadPdfPage: {
      load: () => import('./DownloadPdfPage'),
      // It edits nothing. But if an open one were reused for another file, the old download would go on under the new title.
      openOnceFor: ({url}) => [url],
    },
    GlobalSearchPage: () => import('./GlobalSearchPage/GlobalSearchPage'),
    PublicOpinionFundPage: () => import('./PublicOpinionFundPage/PublicOpinionFundPage'),
    SearchFavAllPage: () => import('./SearchFavAllPage'),
    SearchFavProductPage: () => import('./SearchFavProductPage'),
    SearchSentimentMorePage: () => import('./SearchSentimentMorePage'),
    SearchSentimentPage: () => import('./SearchSentimentPage'),
    SentimentMgrPage: () => import('./SentimentMgrPage/SentimentMgrPage'),
    TopicSearchPage: {load: () => import('./TopicSearchPage'), followsParams: true},
    YuQingH5Page: () => import('./YuQingH5Page'),
    YuqingJiankongPage: () => import('./YuqingJiankongPage/YuqingJiankongPage'),
  }),
  ...editors({
    FundSearchPage: () => import('./FundSearchPage'),
  }),
};
