import type {StackNavigationOptions} from '@react-navigation/stack';
import {type LoadScreen, screens} from '../core/screens';
import {clientRoutes} from '../pages/client/routes';
import {homeRoutes} from '../pages/home/routes';
import {productRoutes} from '../pages/product/routes';
import {searchRoutes} from '../pages/search/routes';

/** Every screen by the name under which other screens, the server and push messages open it. */
export const routes: Record<string, LoadScreen> = {
  ...screens({
    LoginPage: () => import('./LoginPage'),
    BrowserPage: () => import('../commonView/BrowserPage/BrowserPage'),
  }),
  ...clientRoutes,
  ...homeRoutes,
  ...productRoutes,
  ...searchRoutes,
};

/** The tabs of the main screen, in their order. A tab whose screen is still to come shows its name. */
export const tabs: {name: string; label: string; load?: LoadScreen}[] = [
  {name: 'FirstPage', label: '首页', load: () => import('../pages/home/FirstPage/FirstPage')},
  {name: 'ClientPage', label: '客户', load: () => import('../pages/client/ClientPage/ClientPage')},
  {name: 'FavMainPage', label: '自选', load: () => import('../pages/product/FavMainPage/FavMainPage')},
  {name: 'ProductPage', label: '数据', load: () => import('../pages/product/ProductPage/ProductPage')},
  {name: 'MinePage', label: '我的'},
];

/** Where a route differs from the others. */
export const routeOptions: Partial<Record<string, StackNavigationOptions>> = {
  // A swipe must not end an exam.
  ExamInfoPage: {gestureEnabled: false},
};
