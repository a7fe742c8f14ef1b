import {screens} from '../../core/screens';

export const homeRoutes = screens({
  ImageAndWordPage: () => import('./ImageAndWordPage/ImageAndWordPage'),
  SimilarNewsPage: () => import('./SimilarNewsPage'),
  TopicMainPage: () => import('./TopicMainPage'),
  TopicZixunListPage: () => import('./TopicZixunListPage'),
  ZixunListPage: () => import('./ZixunListPage'),
  ZixunPage: () => import('./ZixunPage'),
});
