import {screens} from '../../core/screens';

export const performanceRoutes = screens({
  AddCommentsPage: () => import('./AddCommentsPage'),
  HistoryPage: () => import('./HistoryPage'),
  RemarkReasonPage: () => import('./RemarkReasonPage'),
  YejiAddPersonCommentPage: () => import('./YejiAddPersonCommentPage'),
  YejiDailuPage: () => import('./YejiDailuPage'),
  YejiDetaiPage: () => import('./YejiDetaiPage'),
  YejiDianPingDetailPage: () => import('./YejiDianPingDetailPage'),
  YejiSubmissionReminderPage: () => import('./YejiSubmissionReminderPage'),
  YejiTianbaoAdminPage: () => import('./YejiTianbaoAdminPage'),
  YejiTianbaoPage: () => import('./YejiTianbaoPage'),
  YejiViewSuperAdminPage: () => import('./YejiViewSuperAdminPage'),
  YejiWorkMainPage: () => import('./YejiWorkMainPage/YejiWorkMainPage'),
});
