import {screens} from '../../core/screens';

export const performanceRoutes = screens({
  RemarkReasonPage: () => import('./RemarkReasonPage'),
  YejiDailuPage: () => import('./YejiDailuPage'),
  YejiTianbaoPage: () => import('./YejiTianbaoPage'),
  YejiWorkMainPage: () => import('./YejiWorkMainPage/YejiWorkMainPage'),
});
