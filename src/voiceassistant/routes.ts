import {screens} from '../core/screens';

export const assistantRoutes = screens({
  VAApp: {load: () => import('./screen/VAApp'), openOnceFor: () => ['the conversation']},
  VASubMain: () => import('./screen/VASubMain'),
  VideoListPage: () => import('./screen/VideoListPage'),
});
