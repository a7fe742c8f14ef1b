import {screens} from '../../core/screens';

export const examRoutes = screens({
  ExamStartPage: () => import('./ExamStartPage'),
});
