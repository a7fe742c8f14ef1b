import type {StackNavigationOptions} from '@react-navigation/stack';
import type {ReportTask} from '../core/api/performance';
import type {Id} from '../core/ids';
import type {ScreenName, Screens} from '../core/navigation';
import {type ParamsOf, screens} from '../core/screens';
import {calculatorRoutes} from '../pages/calculator/routes';
import {clientRoutes} from '../pages/client/routes';
import {contestRoutes} from '../pages/contest/routes';
import {MODEL_CUOTIJI, MODEL_XUNLIAN, TYPE_END} from '../pages/exam/examModes';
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
    /** The contest: a list of past ones, or the one that is on, which `gotoPage` finds out. */
    ChaoJiPage: Record<string, never>;
  }
}

/** Where a route differs from the others. */
export const routeOptions: Partial<Record<string, StackNavigationOptions>> = {
  // A swipe must not end an exam.
  ExamInfoPage: {gestureEnabled: false},
  BankExamInfoPage: {gestureEnabled: false},
} satisfies {[Name in ScreenName]?: StackNavigationOptions};

const reportOf = ({reportId}: {reportId?: Id}) => [reportId];
const noteOf = ({report_id}: {report_id?: Id}) => [report_id];
const performanceOf = ({data}: {data?: Partial<ReportTask>}) => [
  data?.staff_id,
  data?.dept_id,
  data?.date,
  data?.plan_id,
];

/**
 * Which record a screen answers, fills in or edits, by the ids in its parameters. Such a screen saves all that it holds, so that
 * a second one for the same record would write over what the first has changed. Without any id the record is a new one.
 */
export const records: Partial<Record<string, (params: any) => unknown[]>> = {
  BankExamInfoPage: ({param}) => [param?.paper_id],
  // The wrong questions of a paper are answered apart from it. A review saves nothing, nor does a training have an end.
  ExamInfoPage: ({modelType, type, param}) =>
    type === TYPE_END || modelType === MODEL_XUNLIAN
      ? []
      : [param?.exam_paper_id, modelType === MODEL_CUOTIJI ? 'wrong' : 'all'],
  ChiCangEditMainPage: reportOf,
  ZPHJianYiEditPage: reportOf,
  CompileReportPage: reportOf,
  // It saves nothing, but what it downloads would go on under the title of another file.
  DownloadPdfPage: ({url}) => [url],
  CustomerNotesPage: noteOf,
  ZPHXJNotesPage: noteOf,
  YejiTianbaoPage: performanceOf,
  YejiTianbaoAdminPage: performanceOf,
  AddCommentsPage: ({deptData}) => [deptData?.dept_id, deptData?.date, deptData?.plan_id],
  EditClientPage: ({clientId}) => [clientId],
  AddServiceMemoPage: ({memorandumItem}) => [memorandumItem?.id],
  DTCyclePage: ({selectData}) => [selectData?.pid],
  MoBanDetailsPage: ({data}) => [data?.templateId],
  ModifyFiltratePage: ({planId}) => [planId],
  // There is one conversation, which whoever opens the assistant goes on with, and one login, whoever needs it.
  VAApp: () => ['conversation'],
  LoginPage: () => ['login'],
} satisfies {[Name in ScreenName]?: (params: Screens[Name]) => unknown[]};
