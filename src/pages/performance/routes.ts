import {screens, steps} from '../../core/screens';

export const performanceRoutes = {
  ...screens({
    HistoryPage: () => import('./HistoryPage'),
    YejiDetaiPage: () => import('./YejiDetaiPage'),
    YejiDianPingDetailPage: () => import('./YejiDianPingDetailPage'),
    YejiSubmissionReminderPage: () => import('./YejiSubmissionReminderPage'),
    YejiWorkMainPage: () => import('./YejiWorkMainPage/YejiWorkMainPage'),
  }),
  ...steps({
    AddCommentsPage: () => import('./AddCommentsPage'),
    RemarkReasonPage: () => import('./RemarkReasonPage'),
    YejiAddPersonCommentPage: () => import('./YejiAddPersonCommentPage'),
    YejiDailuPage: () => import('./YejiDailuPage'),
    YejiTianbaoAdminPage: () => import('./YejiTianbaoAdminPage'),
    YejiTianbaoPage: () => import('./YejiTianbaoPage'),
    YejiViewSuperAdminPage: () => import('./YejiViewSuperAdminPage'),
  }),
};
