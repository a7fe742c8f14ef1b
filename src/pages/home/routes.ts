import {screens} from '../../core/screens';

export const homeRoutes = screens({});
