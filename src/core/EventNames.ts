/**
 * The app-wide events. They travel over React Native's `DeviceEventEmitter`, with at most one payload.
 */
export const MSG_MODIFY_NICKNAME_SUCC = 'modify_nickname_succ';
export const MSG_MODIFY_USER_FROM_H5 = 'modify_user_from_h5';
export const MSG_LOGOUT = 'logout';
export const MSG_LOGIN = 'login';
export const MSG_LOGIN_PAGE_SUCC = 'login_page_succ';
/** Another day has begun; the payload is its date as "yyyy-MM-dd". What depends on the date must be loaded or drawn again. */
export const NEW_DAY = 'new_day';
export const MSG_HAS_NEW_VERSION_APP = 'has_new_version_app';
/** Something was starred, or its star taken away. The server's answer may come when the list of stars is in sight already. */
export const MSG_STAR_CHANGED = 'star_changed';
/** The user has left the marketing assistant, and the servers have been told what was seen there, if they could be reached. */
export const MSG_CLUES_SEEN = 'clues_seen';
export const MSG_PRODUCTCONTRAST = 'product_contrast_changeCount';
export const MSG_CONTRASTITEMHIDE = 'contrast_itemHide';
export const MSG_CHANGE_VISITOR_REMARKNAME = 'change_visitor_remarkName';
export const MSG_UPDATE_UNREADER = 'update_unreader';
export const MSG_GOTO_HOME = 'goto_home';
export const MSG_GOBACK_HOME = 'goback_home';
export const MSG_ADD_NEW_CLIENT = 'add_new_client';
export const MSG_UPDATE_TO_CLIENT = 'update_to_client';
export const MSG_CHANGE_RELEVANCE_STAUTS = 'changeRelevanceStatus';
export const MSG_MODIFY_CLIENT = 'modify_client';
/** A saved calculation was changed, deleted or replaced. With its `templateId`, or its `templateName`, which no other has. */
export const TEMPLATE_CHANGED = 'template_changed';
export const MSG_REFRESH_DINGTOU_HISTORY = 'refresh_dingtou_history';
export const JUMP_TO_OTHER_TAB = 'jump_to_other_tab';
export const THEME_WILL_CHANGE_NOTIFICATION = 'ThemeWillChangeNotification';
export const ZAOBAO_HEAD_TITLE_CHANGE = 'zaobao_head_title_change';
export const GONGGE_CHANGE = 'gongge_change';
/** The user has put together their tools for the home tab, which come with it. */
export const GONGGE_CHOSEN = 'gongge_chosen';
export const SHIJUAN_LIST_WRONG_CHANGE = 'shijuan_list_wrong_change';
/** With a practice paper's id and its new state. */
export const SHIJUAN_STATE_CHANGE = 'shijuan_state_change';
/** With the id of the client whom the memos are about. Their page may be open more than once. */
export const MEMOS_CHANGED = 'memos_changed';
/** A leader has published what they think of a team's report. */
export const REVIEW_PUBLISHED = 'review_published';
export const PRESS_TAB = 'press_tab';
export const FIX_ING = 'fix_ing';
export const COOKIE_INVALID = 'cookie_invalid';
export const GET_NEW_MESSAGE = 'get_new_message';
export const CLEAR_NEW_MESSAGE = 'clear_new_message';
/** A client's funds or plans have changed. With the client's id. */
export const MSG_REFRESH_CLIENT_DETAIL = 'refresh_client_detail';
export const INST_UPDATE = 'inst_update';
export const FIND_NEW_EDITABLE_NEWS = 'find_new_editable_news';
export const GET_USER_INFO = 'get_user_info';
export const ADD_CHICANG = 'add_chicang';
export const ADD_CHICANG_YYZH = 'add_chicang_yyzh';
export const ADD_CHICANG_XJZH = 'add_chicang_xjzh';
/** A finished report was closed. With its id. */
export const GOTO_ZICHAN_MAIN_PAGE = 'goto_zichan_main_page';
export const ORG_POWER_CHANGE = 'org_power_change';
export const ORG_STATUS_CHANGE = 'org_status_change';
export const DELETE_CLIENT_SUCCESS = 'delete_client_success';
export const CHANGE_PRODUCT_TAB_STATUS = 'change_product_tab_status';

/** The kinds of product and news that rows of the search, the favourites and the assistant have. */
export const MONETARY_FUND = 'monetary_fund';
export const OTHER_FUND = 'other_fund';
export const PRIVATE = 'private';
export const PRIVATE_FUND = 'private_fund';
export const PUBLIC_FUND = 'public_fund';
export const BANK = 'bank';
export const INSURANCE = 'insurance';
export const TRUST = 'trust';
export const NEWS_SUBJECT = 'news_subject';
export const NEWS = 'news';
export const OTHER = 'other';
