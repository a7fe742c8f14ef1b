import {screens} from '../../core/screens';

export const homeRoutes = screens({
  ForwardFairyMainPage: () => import('./ForwardFairyMainPage/ForwardFairyMainPage'),
  ImageAndWordPage: () => import('./ImageAndWordPage/ImageAndWordPage'),
  LongPicPreViewPage: {load: () => import('./LongPicPreViewPage/LongPicPreViewPage'), fromOutside: []},
  MorningReportPage: () => import('./MorningReportPage'),
  SimilarNewsPage: () => import('./SimilarNewsPage/SimilarNewsPage'),
  TopicMainPage: () => import('./TopicMainPage'),
  TopicZixunListPage: () => import('./TopicZixunListPage'),
  ZfjlZixunH5Page: () => import('./ZfjlZixunH5Page'),
  ZixunListPage: () => import('./ZixunListPage/ZixunListPage'),
  ZixunPage: () => import('./ZixunPage'),
});
