import {screens} from '../../core/screens';

export const performanceRoutes = screens({});
