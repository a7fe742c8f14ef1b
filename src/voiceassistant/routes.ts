import {screens} from '../core/screens';

export const assistantRoutes = screens({
  VAApp: () => import('./screen/VAApp'),
  VASubMain: () => import('./screen/VASubMain'),
  VideoListPage: () => import('./screen/VideoListPage'),
});
