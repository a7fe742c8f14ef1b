import type {StackNavigationOptions} from '@react-navigation/stack';
import {type LoadScreen, screens} from '../core/screens';
import {calculatorRoutes} from '../pages/calculator/routes';
import {clientRoutes} from '../pages/client/routes';
import {contestRoutes} from '../pages/contest/routes';
import {examRoutes} from '../pages/exam/routes';
import {homeRoutes} from '../pages/home/routes';
import {marketingRoutes} from '../pages/marketing/routes';
import {mineRoutes} from '../pages/mine/routes';
import {performanceRoutes} from '../pages/performance/routes';
import {planningRoutes} from '../pages/planning/routes';
import {productRoutes} from '../pages/product/routes';
import {reportRoutes} from '../pages/report/routes';
import {screenerRoutes} from '../pages/screener/routes';
import {searchRoutes} from '../pages/search/routes';
import {assistantRoutes} from '../voiceassistant/routes';

/** Every screen by the name under which other screens, the server and push messages open it. */
export const routes: Record<string, LoadScreen> = {
  ...screens({
    LoginPage: () => import('./LoginPage'),
    BrowserPage: () => import('../commonView/BrowserPage/BrowserPage'),
  }),
  ...assistantRoutes,
  ...calculatorRoutes,
  ...clientRoutes,
  ...contestRoutes,
  ...examRoutes,
  ...homeRoutes,
  ...marketingRoutes,
  ...mineRoutes,
  ...performanceRoutes,
  ...planningRoutes,
  ...productRoutes,
  ...reportRoutes,
  ...screenerRoutes,
  ...searchRoutes,
};

/** The tabs of the main screen, in their order. */
export const tabs: {name: string; load: LoadScreen}[] = [
  {name: 'FirstPage', load: () => import('../pages/home/FirstPage/FirstPage')},
  {name: 'ClientPage', load: () => import('../pages/client/ClientPage/ClientPage')},
  {name: 'FavMainPage', load: () => import('../pages/product/FavMainPage/FavMainPage')},
  {name: 'ProductPage', load: () => import('../pages/product/ProductPage/ProductPage')},
  {name: 'MinePage', load: () => import('../pages/mine/MinePage/MinePage')},
];

/** Where a route differs from the others. */
export const routeOptions: Partial<Record<string, StackNavigationOptions>> = {
  // A swipe must not end an exam.
  ExamInfoPage: {gestureEnabled: false},
  BankExamInfoPage: {gestureEnabled: false},
};
