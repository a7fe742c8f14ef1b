import {editors, screens} from '../../core/screens';

export const performanceRoutes = {
  ...screens({
    AddCommentsPage: {
      load: () => import('./AddCommentsPage'),
      fromOutside: [],
      openOnceFor: ({deptData}) => [deptData?.dept_id, deptData?.date, deptData?.plan_id],
    },
    HistoryPage: () => import('./HistoryPage'),
    YejiDetaiPage: () => import('./YejiDetaiPage'),
    YejiDianPingDetailPage: {
      load: () => import('./YejiDianPingDetailPage'),
      fromOutside: ['review_id', 'data.review_id'],
    },
    YejiSubmissionReminderPage: () => import('./YejiSubmissionReminderPage'),
    YejiTianbaoAdminPage: {
      load: () => import('./YejiTianbaoAdminPage'),
      fromOutside: [],
      openOnceFor: ({data}) => [data?.staff_id, data?.dept_id, data?.date, data?.plan_id],
    },
    YejiTianbaoPage: {
      load: () => import('./YejiTianbaoPage'),
      fromOutside: [],
      openOnceFor: ({data}) => [data?.staff_id, data?.dept_id, data?.date, data?.plan_id],
    },
    YejiViewSuperAdminPage: {load: () => import('./YejiViewSuperAdminPage'), fromOutside: []},
    YejiWorkMainPage: () => import('./YejiWorkMainPage/YejiWorkMainPage'),
  }),
  ...editors({
    RemarkReasonPage: () => import('./RemarkReasonPage'),
    YejiAddPersonCommentPage: () => import('./YejiAddPersonCommentPage'),
    YejiDailuPage: () => import('./YejiDailuPage'),
  }),
};
