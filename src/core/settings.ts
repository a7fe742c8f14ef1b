/**
 * Everything that differs from one build to the next. The bundler puts the values in while it builds, and finds them only
 * where they are written out like this; `sandbox/settings.env` explains each and holds the sandbox's.
 */
const settings = {
  apiHostProduction: process.env.EXPO_PUBLIC_API_HOST_PRODUCTION,
  apiHostTest: process.env.EXPO_PUBLIC_API_HOST_TEST,
  apiHostPreRelease: process.env.EXPO_PUBLIC_API_HOST_PRE_RELEASE,
  apiHostInternalTest: process.env.EXPO_PUBLIC_API_HOST_INTERNAL_TEST,
  loginHostProduction: process.env.EXPO_PUBLIC_LOGIN_HOST_PRODUCTION,
  loginHostTest: process.env.EXPO_PUBLIC_LOGIN_HOST_TEST,
  cancellationHostProduction: process.env.EXPO_PUBLIC_CANCELLATION_HOST_PRODUCTION,
  cancellationHostTest: process.env.EXPO_PUBLIC_CANCELLATION_HOST_TEST,
  loginSuccessUrl: process.env.EXPO_PUBLIC_LOGIN_SUCCESS_URL,
  cookieDomain: process.env.EXPO_PUBLIC_COOKIE_DOMAIN,
  statisticsHost: process.env.EXPO_PUBLIC_STATISTICS_HOST,
  weblogHost: process.env.EXPO_PUBLIC_WEBLOG_HOST,
  servicePageHost: process.env.EXPO_PUBLIC_SERVICE_PAGE_HOST,
  pushHost: process.env.EXPO_PUBLIC_PUSH_HOST,
  pushTestHost: process.env.EXPO_PUBLIC_PUSH_TEST_HOST,
  uploadAccessTag: process.env.EXPO_PUBLIC_UPLOAD_ACCESS_TAG,
  // Only iPhones register with it: the bundler drops it from every other package, where anybody could read it.
  pushSignSuffix: process.env.EXPO_OS === 'ios' ? process.env.EXPO_PUBLIC_PUSH_SIGN_SUFFIX : '',
  channel: process.env.EXPO_PUBLIC_CHANNEL,
  staticHost: process.env.EXPO_PUBLIC_STATIC_HOST,
  articlesWechat: process.env.EXPO_PUBLIC_ARTICLES_WECHAT,
  articlesPublisher: process.env.EXPO_PUBLIC_ARTICLES_PUBLISHER,
  publisherDomain: process.env.EXPO_PUBLIC_PUBLISHER_DOMAIN,
  articlesCommunity: process.env.EXPO_PUBLIC_ARTICLES_COMMUNITY,
  articlesNews: process.env.EXPO_PUBLIC_ARTICLES_NEWS,
  fundExamsPage: process.env.EXPO_PUBLIC_FUND_EXAMS_PAGE,
  securitiesExamsPage: process.env.EXPO_PUBLIC_SECURITIES_EXAMS_PAGE,
  tradingAppPackage: process.env.EXPO_PUBLIC_TRADING_APP_PACKAGE,
  tradingAppScheme: process.env.EXPO_PUBLIC_TRADING_APP_SCHEME,
  assistantQuery: process.env.EXPO_PUBLIC_ASSISTANT_QUERY,
  assistantConversation: process.env.EXPO_PUBLIC_ASSISTANT_CONVERSATION,
  assistantAgents: process.env.EXPO_PUBLIC_ASSISTANT_AGENTS,
  assistantAlarms: process.env.EXPO_PUBLIC_ASSISTANT_ALARMS,
  assistantPush: process.env.EXPO_PUBLIC_ASSISTANT_PUSH,
  assistantSearch: process.env.EXPO_PUBLIC_ASSISTANT_SEARCH,
  assistantSearchTest: process.env.EXPO_PUBLIC_ASSISTANT_SEARCH_TEST,
  assistantStockData: process.env.EXPO_PUBLIC_ASSISTANT_STOCK_DATA,
  assistantMarketData: process.env.EXPO_PUBLIC_ASSISTANT_MARKET_DATA,
  assistantWeb: process.env.EXPO_PUBLIC_ASSISTANT_WEB,
  assistantCommunity: process.env.EXPO_PUBLIC_ASSISTANT_COMMUNITY,
  assistantQuotes: process.env.EXPO_PUBLIC_ASSISTANT_QUOTES,
  assistantSignSuffix: process.env.EXPO_PUBLIC_ASSISTANT_SIGN_SUFFIX,
  appPackage: process.env.EXPO_PUBLIC_APP_PACKAGE,
  assistantStock: process.env.EXPO_PUBLIC_ASSISTANT_STOCK,
};

/** Every value is there: a build without one fails (`metro.config.js`). */
export default settings as Record<keyof typeof settings, string>;
