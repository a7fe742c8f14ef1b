import type {StackNavigationOptions} from '@react-navigation/stack';
import type {ScreenName, Screens} from '../core/navigation';
import {type ParamsOf, screens} from '../core/screens';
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
export const routes = {
  ...screens({
    LoginPage: {load: () => import('./LoginPage'), openOnceFor: () => ['the login']},
    BrowserPage: {load: () => import('../commonView/BrowserPage/BrowserPage'), followsParams: true},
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
export const tabs = screens({
  FirstPage: () => import('../pages/home/FirstPage/FirstPage'),
  ClientPage: () => import('../pages/client/ClientPage/ClientPage'),
  FavMainPage: () => import('../pages/product/FavMainPage/FavMainPage'),
  ProductPage: () => import('../pages/product/ProductPage/ProductPage'),
  MinePage: () => import('../pages/mine/MinePage/MinePage'),
});

declare module '../core/navigation' {
  interface Screens extends ParamsOf<typeof routes>, ParamsOf<typeof tabs> {
    Main: {screen?: keyof typeof tabs; params?: object};
    /** Not a screen of its own: `gotoPage` opens the contest's main page, or the page that asks for its pass code. */
    ChaoJiPage: Record<string, never>;
  }
}

/** Where a route differs from the others. */
export const routeOptions: Partial<Record<string, StackNavigationOptions>> = {
  // A swipe must not end an exam.
  ExamInfoPage: {gestureEnabled: false},
  BankExamInfoPage: {gestureEnabled: false},
} satisfies {[Name in ScreenName]?: StackNavigationOptions};

/**
 * The ids of the person in a chat, which is open only once as well. A message knows one of them and a screen another, so the first
 * that both know tells whether it is the same person. Whoever asks for a client may name somebody else's visitor: that one only counts
 * once the servers have told the id in the chat.
 */
export const personInChat = ({sid, conversation}: Partial<Screens['ChatPage']>): unknown[] => {
  const {client_id, visitor_id} = conversation ?? {};
  return [client_id, sid, sid || !client_id ? visitor_id : undefined];
};
