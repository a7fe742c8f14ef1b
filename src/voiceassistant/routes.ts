import {screens} from '../core/screens';

export const assistantRoutes = screens({
  VAApp: () => import('./screen/VAApp'),
});
