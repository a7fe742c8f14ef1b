import type {PaperRow} from './api/exams';
import type {ParsedArticle} from './api/news';
import type {ChicangItem} from './api/reports';
import {appEvent} from './events';
import type {ToolEntry} from './HomeToolCatalog';
import type {Id, MaybeId} from './ids';
import type {ScreenName} from './navigation';
import type {Link, Upgrade} from './people/people';

/** The funds of a report were saved. */
export type HoldingsSaved = {reportId: Id; choosedData: ChicangItem[]};

/** The app's events, and what is told with each. The assistant has some of its own. */
export const MSG_MODIFY_NICKNAME_SUCC = appEvent('modify_nickname_succ');
export const MSG_MODIFY_USER_FROM_H5 = appEvent('modify_user_from_h5');
export const MSG_LOGOUT = appEvent('logout');
/** Somebody has signed in. Their name and picture come later: `ORG_STATUS_CHANGE` tells of them. */
export const MSG_LOGIN = appEvent('login');
/** Another day has begun: what depends on the date must be loaded or drawn again. `today` is "yyyy-MM-dd". */
export const NEW_DAY = appEvent<[today: string]>('new_day');
export const MSG_HAS_NEW_VERSION_APP = appEvent('has_new_version_app');
/** Something was starred, or its star taken away. The server's answer may come when the list of stars is in sight already. */
export const MSG_STAR_CHANGED = appEvent('star_changed');
/** The user has left the marketing assistant, and the servers have been told what was seen there, if they could be reached. */
export const MSG_CLUES_SEEN = appEvent('clues_seen');
export const MSG_PRODUCTCONTRAST = appEvent<[product: {code: string}]>('product_contrast_changeCount');
export const MSG_CONTRASTITEMHIDE = appEvent('contrast_itemHide');
export const MSG_CHANGE_VISITOR_REMARKNAME =
  appEvent<[remark_name: string, visitor_id: MaybeId]>('change_visitor_remarkName');
export const MSG_UPDATE_UNREADER = appEvent('update_unreader');
/** The home tab was scrolled far down, so that its button leads back to the top; and it is at the top again. */
export const MSG_GOTO_HOME = appEvent('goto_home');
export const MSG_GOBACK_HOME = appEvent('goback_home');
export const MSG_ADD_NEW_CLIENT = appEvent('add_new_client');
export const MSG_UPDATE_TO_CLIENT = appEvent<[upgrade: Upgrade]>('update_to_client');
export const MSG_CHANGE_RELEVANCE_STAUTS = appEvent<[link: Link]>('changeRelevanceStatus');
/** A client was edited, and perhaps renamed. `watchPeople` hears this and all else that happens to clients and visitors. */
export const MSG_MODIFY_CLIENT = appEvent('modify_client');
/** A saved calculation was changed, deleted or replaced. Its id or its name tells which, as no two have the same name. */
export const TEMPLATE_CHANGED = appEvent<[template: {templateId?: Id; templateName?: string}]>('template_changed');
export const TEMPLATE_RENAMED = appEvent<[templateId: Id, templateName: string]>('template_renamed');
export const MSG_REFRESH_DINGTOU_HISTORY = appEvent('refresh_dingtou_history');
export const JUMP_TO_OTHER_TAB = appEvent<[tab: ScreenName]>('jump_to_other_tab');
export const THEME_WILL_CHANGE_NOTIFICATION = appEvent<[theme: string]>('ThemeWillChangeNotification');
/** The user has become a member of an institution, or is none any more. */
export const ZAOBAO_HEAD_TITLE_CHANGE = appEvent('zaobao_head_title_change');
export const GONGGE_CHANGE = appEvent<[grid: {data?: ToolEntry[]; isOrgUser: boolean}]>('gongge_change');
/** The user has put together their tools for the home tab, which come with it. */
export const GONGGE_CHOSEN = appEvent<[tools: ToolEntry[]]>('gongge_chosen');
export const SHIJUAN_LIST_WRONG_CHANGE = appEvent('shijuan_list_wrong_change');
/** A practice paper was begun, left or handed in. */
export const SHIJUAN_STATE_CHANGE = appEvent<[paperId: MaybeId, state: PaperRow['state']]>('shijuan_state_change');
/** The memos about a client. Their page may be open more than once. */
export const MEMOS_CHANGED = appEvent<[clientId: Id]>('memos_changed');
/** A leader has published what they think of a team's report. */
export const REVIEW_PUBLISHED = appEvent('review_published');
export const PRESS_TAB = appEvent<[tab: ScreenName]>('press_tab');
export const FIX_ING = appEvent<[maintenance: unknown]>('fix_ing');
export const COOKIE_INVALID = appEvent('cookie_invalid');
export const GET_NEW_MESSAGE = appEvent('get_new_message');
/** The user has opened the message centre. The time of the newest message follows as soon as that is shown. */
export const CLEAR_NEW_MESSAGE = appEvent<[newest?: number]>('clear_new_message');
/** A client's funds or plans have changed. */
export const MSG_REFRESH_CLIENT_DETAIL = appEvent<[clientId: Id]>('refresh_client_detail');
/** The user has applied for membership of an institution, or changed what they had applied with. */
export const INST_UPDATE = appEvent('inst_update');
export const FIND_NEW_EDITABLE_NEWS = appEvent<[article: ParsedArticle & {url: string}]>('find_new_editable_news');
export const GET_USER_INFO = appEvent<[isForWebPage?: boolean]>('get_user_info');
export const ADD_CHICANG = appEvent<[saved: HoldingsSaved]>('add_chicang');
export const ADD_CHICANG_YYZH = appEvent<[saved: HoldingsSaved]>('add_chicang_yyzh');
export const ADD_CHICANG_XJZH = appEvent<[saved: HoldingsSaved]>('add_chicang_xjzh');
/** A finished report was closed. */
export const GOTO_ZICHAN_MAIN_PAGE = appEvent<[reportId: Id]>('goto_zichan_main_page');
/** The servers have answered what the user's institution permits. */
export const ORG_POWER_CHANGE = appEvent('org_power_change');
/** The user's profile or their membership of an institution has come, or was forgotten. */
export const ORG_STATUS_CHANGE = appEvent('org_status_change');
export const DELETE_CLIENT_SUCCESS = appEvent<[clientId: MaybeId]>('delete_client_success');
/** A new tool was opened for the first time: its mark goes, and that of the product tab. */
export const CHANGE_PRODUCT_TAB_STATUS = appEvent('change_product_tab_status');
