import {screens} from '../../core/screens';

export const performanceRoutes = screens({
  AddCommentsPage: () => import('./AddCommentsPage'),
  RemarkReasonPage: () => import('./RemarkReasonPage'),
  YejiAddPersonCommentPage: () => import('./YejiAddPersonCommentPage'),
  YejiDailuPage: () => import('./YejiDailuPage'),
  YejiTianbaoPage: () => import('./YejiTianbaoPage'),
  YejiWorkMainPage: () => import('./YejiWorkMainPage/YejiWorkMainPage'),
});
