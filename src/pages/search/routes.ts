import {screens} from '../../core/screens';

export const searchRoutes = screens({
  SearchFavAllPage: () => import('./SearchFavAllPage'),
  SearchFavProductPage: () => import('./SearchFavProductPage'),
  SearchSentimentMorePage: () => import('./SearchSentimentMorePage'),
  SearchSentimentPage: () => import('./SearchSentimentPage'),
});
