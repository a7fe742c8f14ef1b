import {screens} from '../../core/screens';

export const contestRoutes = screens({});
