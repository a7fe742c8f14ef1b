import {screens} from '../../core/screens';

export const marketingRoutes = screens({
  ChooseTagPage: () => import('./ChooseTagPage'),
});
