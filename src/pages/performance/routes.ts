import {screens} from '../../core/screens';

export const performanceRoutes = screens({
  AddCommentsPage: () => import('./AddCommentsPage'),
  RemarkReasonPage: () => import('./RemarkReasonPage'),
  YejiAddPersonCommentPage: () => import('./YejiAddPersonCommentPage'),
  YejiDailuPage: () => import('./YejiDailuPage'),
  YejiDianPingDetailPage: () => import('./YejiDianPingDetailPage'),
  YejiSubmissionReminderPage: () => import('./YejiSubmissionReminderPage'),
  YejiTianbaoAdminPage: () => import('./YejiTianbaoAdminPage'),
  YejiTianbaoPage: () => import('./YejiTianbaoPage'),
  YejiViewSuperAdminPage: () => import('./YejiViewSuperAdminPage'),
  YejiWorkMainPage: () => import('./YejiWorkMainPage/YejiWorkMainPage'),
});
