import {screens} from '../../core/screens';

export const productRoutes = screens({});
