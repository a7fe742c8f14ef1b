import {isIPhone} from '../tessara/ScreenMetrics';
import {h5RouterMap} from './H5Router';
import settings from './settings';
import {buildGetUrl, type UrlParams} from './texts/buildGetUrl';

export const API_DOMAIN_DEV = `http://${settings.apiHostProduction}`;
export const API_DOMAIN_TEST = `http://${settings.apiHostTest}`;
export const API_DOMAIN_PRODUCT = `https://${settings.apiHostProduction}`;
export const API_DOMAIN_PRE_PRO = `http://${settings.apiHostPreRelease}`;
export const API_DOMAIN_TEST_LOCAL = `http://${settings.apiHostInternalTest}`;

export const API_DOMAIN_CANCELLATION_DEV = `https://${settings.cancellationHostTest}`;
export const API_DOMAIN_CANCELLATION_PRO = `https://${settings.cancellationHostProduction}`;

const DEV = 0;
const TEST = 1;
const PRODUCT = 2;
const PRE_PRO = 3;
const TEST_LOCAL = 4;

/** The servers by the index that the phone stores. */
export const API_DOMAINS = [
  API_DOMAIN_DEV,
  API_DOMAIN_TEST,
  API_DOMAIN_PRODUCT,
  API_DOMAIN_PRE_PRO,
  API_DOMAIN_TEST_LOCAL,
] as const;

/** The environment that the app talks to, chosen once at the start. */
export const API = {domain_index: PRODUCT, baseUrl: API_DOMAIN_PRODUCT};

// How the paths of the servers' families begin. The operations write theirs whole, so that a search for a path finds them.
export const PATH_TEMPLATE = '/bank/periodical_investment/template/';
export const PATH_PRODUCTS = '/bank/market/products/';
export const PATH_VISITOR = '/bank/visitor/';
export const PATH_DIAG = '/bank/analysis/diag/';
export const PATH_ASSISTANT = '/bank/assistant/';
export const PATH_APP = '/bank/app/';
export const PATH_BANNER = '/bank/banner/';
export const PATH_CLIENT = '/bank/client/';
export const PATH_SENTIMENT = '/bank/sentiment/user/';
export const PATH_PORTFOLIO = '/bank/portfolio/';
export const UMS_PATH_CLIENT = '/ums/postClientData';
export const UMS_PATH_EVENT = '/ums/postEvent';

/** Ignores an index that names no environment: it may come from the phone's storage or the launch properties. */
export const setApi = (index: number) => {
  const baseUrl = API_DOMAINS[index];
  if (baseUrl) {
    API.domain_index = index;
    API.baseUrl = baseUrl;
  }
};

// These compare the index, as two environments may share a host.
export const isDev = () => API.domain_index === DEV;
export const isTest = () => API.domain_index === TEST;
export const isPro = () => API.domain_index === PRODUCT;
export const isPrePro = () => API.domain_index === PRE_PRO;
export const isLocalTest = () => API.domain_index === TEST_LOCAL;

export const httpOrs = () => (isPro() ? 'https' : 'http');

/** The id under which the push service knows this app. */
export const getPushAppId = () => {
  const [production, others] = isIPhone ? ['182', '241'] : ['181', '240'];
  return isPro() ? production : others;
};

const loginServer = () => {
  if (isTest()) {
    return API_DOMAIN_TEST;
  }
  const host = isPro() || isDev() ? settings.loginHostProduction : settings.loginHostTest;
  return `${httpOrs()}://${host}`;
};

/** The login web page. It goes to the success address once the user is signed in. */
export const API_LOGIN_PAGE = () =>
  buildGetUrl(`${loginServer()}/login?`, {
    platform: 'phone',
    view: 'public',
    style: 'blue',
    source: 'ventaro',
    redir: settings.loginSuccessUrl,
    detail: 0,
  });

export const privacy_policy_url = () =>
  `${API.baseUrl}/finance/static/iquorra/VentaroPrivacyPolicy${isIPhone ? 'IOS' : 'Android'}.html`;

export const user_policy_url = () => `${API.baseUrl}/finance/static/iquorra/VentaroUserPolicy.html`;

export const user_server_url = () => `${httpOrs()}://${settings.servicePageHost}/new/server/html/4910.html`;

export const cancellation_url = () =>
  `${isTest() ? API_DOMAIN_CANCELLATION_DEV : API_DOMAIN_CANCELLATION_PRO}/bindingCheck/mobileAccountWithdraw.html#/`;

/** A picture that the app shows or shares, but doesn't carry. */
export const staticPicture = (name: string) => `${httpOrs()}://${settings.staticHost}/m/ventaro/${name}`;

/** Usage statistics. The path of a record's kind follows the question mark. */
export const RAZOR_URL = () => `${httpOrs()}://${settings.statisticsHost}/razor/index.php?`;

/** Where the clicks on news are counted. */
export const WEBLOG_URL = () => `${httpOrs()}://${settings.weblogHost}/q?`;

/** The address of one of the server's own web pages. */
export const getH5Url = (pageId: string, params?: UrlParams | null) =>
  buildGetUrl(API.baseUrl + (h5RouterMap[pageId] ?? `/finance/#/${pageId}`), params);
