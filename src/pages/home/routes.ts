import {screens} from '../../core/screens';

export const homeRoutes = screens({
  ForwardFairyMainPage: () => import('./ForwardFairyMainPage/ForwardFairyMainPage'),
  ImageAndWordPage: () => import('./ImageAndWordPage/ImageAndWordPage'),
  LongPicPreViewPage: {
    load: () => import('./LongPicPreViewPage/LongPicPreViewPage'),
    fromOutside: [],
    followsParams: true,
  },
  MorningReportPage: {load: () => import('./MorningReportPage'), followsParams: true},
  SimilarNewsPage: () => import('./SimilarNewsPage/SimilarNewsPage'),
  TopicMainPage: () => import('./TopicMainPage'),
  TopicZixunListPage: {load: () => import('./TopicZixunListPage'), followsParams: true},
  ZfjlZixunH5Page: () => import('./ZfjlZixunH5Page'),
  ZixunListPage: () => import('./ZixunListPage/ZixunListPage'),
  ZixunPage: {load: () => import('./ZixunPage'), followsParams: true},
});
