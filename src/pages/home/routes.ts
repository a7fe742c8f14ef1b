import {screens} from '../../core/screens';

export const homeRoutes = screens({
  ImageAndWordPage: () => import('./ImageAndWordPage/ImageAndWordPage'),
  ZixunListPage: () => import('./ZixunListPage'),
  ZixunPage: () => import('./ZixunPage'),
});
