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

const reportOf = ({reportId}: {reportId?: Id}) => [reportId];
const noteOf = ({report_id}: {report_id?: Id}) => [report_id];
const performanceOf = ({data}: {data?: Partial<ReportTask>}) => [
  data?.staff_id,
  data?.dept_id,
  data?.date,
  data?.plan_id,
];

/**
 * Forms, and other screens that may be open only once for each record. The functions take the record's ids out of a screen's
 * parameters. A form saves the whole record, so a second one for the same record would overwrite the changes made in the first.
 * `stackRouter` shows the open one again instead. Without an id the record is new, and always gets its own screen.
 */
export const records: Partial<Record<string, (params: any) => unknown[]>> = {
  BankExamInfoPage: ({param}) => [param?.paper_id],
  // A finished paper can only be read, and a training has no paper: neither needs protection. The wrong questions of a paper are
  // saved apart from the paper itself, so both may be open.
  ExamInfoPage: ({modelType, type, param}) =>
    type === TYPE_END || modelType === MODEL_XUNLIAN
      ? []
      : [param?.exam_paper_id, modelType === MODEL_CUOTIJI ? 'wrong' : 'all'],
  ChiCangEditMainPage: reportOf,
  ZPHJianYiEditPage: reportOf,
  CompileReportPage: reportOf,
  // It edits nothing. But if an open one were reused for another file, the old download would go on under the new title.
  DownloadPdfPage: ({url}) => [url],
  CustomerNotesPage: noteOf,
  ZPHXJNotesPage: noteOf,
  YejiTianbaoPage: performanceOf,
  YejiTianbaoAdminPage: performanceOf,
  AddCommentsPage: ({deptData}) => [deptData?.dept_id, deptData?.date, deptData?.plan_id],
  EditClientPage: ({clientId}) => [clientId],
  AddServiceMemoPage: ({client_id, memorandumItem}) => [client_id, memorandumItem?.id || 'new'],
  DTCyclePage: ({selectData}) => [selectData?.pid],
  MoBanDetailsPage: ({data}) => [data?.templateId],
  ModifyFiltratePage: ({planId}) => [planId],
  // These are open only once at all: there is one conversation with the assistant, and one login for all who need it.
  VAApp: () => ['conversation'],
  LoginPage: () => ['login'],
} satisfies {[Name in ScreenName]?: (params: Screens[Name]) => unknown[]};

/**
 * The ids of the person in a chat, which is open only once as well. A message knows one of them and a screen another, so a single
 * one in common tells that it is the same person.
 */
export const personInChat = ({sid, conversation}: Partial<Screens['ChatPage']>): unknown[] => [
  sid,
  conversation?.client_id || undefined,
  conversation?.visitor_id || undefined,
];
