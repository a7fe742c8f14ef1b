import settings from '../../core/settings';

/** Questions, their history, saved questions, suggestions, and the ids of conversations. */
export const QUERY_URL = `${settings.assistantQuery}/quorra/interface.php`;
/** The stocks that the user follows. */
export const STRATEGY_DATA_URL = `${settings.assistantQuery}/ccyd/interface/userConcernCodeInfo.php`;
/** The price alarms. The name of the request follows. */
export const YuJingUrl = `${settings.assistantAlarms}/alarm/index.php?reqtype=`;
export const INIT_KEFU_URL = `${settings.assistantConversation}/aiquorra/conversationInit`;
export const KEFU_WEBSOCKET = `${settings.assistantAgents}/websocket`;
export const UPDATE_CONVERSION_URL = `${settings.assistantConversation}/aiquorra/CustomerService/robotcustomer/updateConversation.do`;
export const PUSH_QUERY_URL = `${settings.assistantPush}/interface/main.php`;
export const QUERY_KLINE_URL = `${settings.assistantQuotes}/talvo`;
/** Takes the user's rating of an answer. The second address is a page where they can say more. */
export const FEEDBACK_DATA_URL = `${settings.assistantQuery}/newOpinion/app/main.php`;
export const FEEDBACK_URL = `${settings.assistantQuery}/ai/webapp/feedback.html`;
/** Takes the user's rating of an agent. */
export const COMMENTS_URL = `${settings.assistantWeb}/CustomerService/robotcustomer/addEvaluation.do`;
const RESULT_PAGES = '/html/quorramobileresult';
/** The page with the whole result of a question. The question follows. Answers from the test host lead to the second address. */
export const QuoRra = `${settings.assistantSearch}${RESULT_PAGES}/result.html?`;
export const QuoRraTest = `${settings.assistantSearchTest}${RESULT_PAGES}/result.html?`;
/** The page with a whole table. The address of its data follows. */
export const QuoRraMore = `${settings.assistantSearch}${RESULT_PAGES}/mactable.html?notitle=1&url=`;
/** What stands behind one value of a table. */
export const VALUE_DETAIL_URL = `${settings.assistantSearch}${RESULT_PAGES}/detail.html`;
/** Shows how a choice of stocks would have done in the past. The question that chooses them follows. */
export const HUICE = `${settings.assistantSearch}${RESULT_PAGES}/backTest.html?isShowBack=false&query=`;
/** What advisers see in a stock. Its code follows. */
export const InvestAnalysisUrl = `${settings.assistantSearch}${RESULT_PAGES}/analysis.html?qs=gx_diag_zntgfx&q=`;
/** A company's records. Its code and a page's name follow. */
export const FTenBasicUrl = `${settings.assistantStockData}/mobile/`;
export const BonusMoreUrl = FTenBasicUrl;
export const RsiMoreUrl = `${settings.assistantMarketData}/market/rsi/`;
/** What is said about a stock. Its code follows. */
export const Monitor = `${settings.assistantWeb}/webapp/detailPage.html?action=msgMonitor&w=`;
export const MyYuJingUrl = `${settings.assistantAlarms}/alarm/html/myAlarm.html`;
/** Where advisers talk to their readers, and a list of what they answered. */
export const GET_INVESTMENT_CIRCLE = `${settings.assistantCommunity}/api.php`;
export const INVESTMENT_CIRCLE_PAGE = `${settings.assistantQuery}/ai/webapp/newsList.html`;
/** The page with all messages. */
export const PUSH_KRTM_MESSAGE_CENTER = `${settings.assistantQuery}/newscenter/assistant.html`;
/** The page that answers. */
export const VA_ROBOT_URL = `${settings.assistantQuery}/ai/pubrobot/`;

/** Where the services are now. A host may hand over other addresses when the assistant opens. */
export const VAUrls = {
  query_url: QUERY_URL,
  init_kefu_url: INIT_KEFU_URL,
  kefu_websocket: KEFU_WEBSOCKET,
  update_conversion_url: UPDATE_CONVERSION_URL,
  push_query_url: PUSH_QUERY_URL,
  strategy_data_url: STRATEGY_DATA_URL,
  va_robot_url: VA_ROBOT_URL,
};

export type ServiceAddresses = typeof VAUrls;
