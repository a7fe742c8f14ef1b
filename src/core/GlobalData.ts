/** What the app knows of the running session. Imports no code of ours, so that everything may read it. */

import type {ToolEntry} from './HomeToolCatalog';
import type {Id} from './ids';

/** The state of the user's certification as a member of an institution. */
export const INST_INIT = 0;
export const INST_INPUT = 1;
export const INST_CHECKING = 2;
export const INST_CHECK_SUCC = 3;
export const INST_CHECK_FAIL = 4;
export const INST_SUBMIT_SUCC = 5;
export const INST_CHECK_DISABLED = 6;

/** Compared with the `versionCode` that the server calls newest. */
export const VersionCode = 398;

export type UserInfo = {
  /** Empty while nobody is signed in. */
  userId: string;
  userName: string;
  /** A copy of the session cookies that older versions stored; the launch puts them back and drops it. */
  cookie?: string;
  nickName?: string;
  telPhone?: string;
  imgKey?: string;
  instUser?: boolean | '';
  real_name?: string;
  title?: string;
  company?: string;
  avatar?: string;
  qrCodeImage?: string;
};

type NewVersionInfo = {
  versionName?: string;
  description?: string;
  url?: string;
  versionCode?: number;
  hasNewVersion?: boolean;
};

const noInstitution = {
  type: INST_INIT as number,
  staff_name: '',
  institution_name: '',
  institution_id: '' as Id,
  department_name: '',
  department_id: '' as Id,
  job_name: '',
  job_id: '' as Id,
  staff_number: '',
  institution_type: '',
};

export type Institution = typeof noInstitution;

/** An option of the news filter. One without a name is an empty place in the grid. */
export type ZixunTag = {
  id?: Id;
  name: string | null;
  children_tag?: ZixunTag[];
  /** Set by the filter panel. */
  checked?: boolean;
};

export type ZixunFilterGroup = {
  type: string;
  tag: ZixunTag[];
};

/** Mostly flags that are true until a feature is first opened on this phone. At the start the stored values replace these. */
const localData = {
  is_first_open_aimp: true,
  is_first_open_kszq: true,
  is_first_open_zfjl: true,
  is_first_open_cfgl: true,
  is_first_info_dingTou: true,
  is_first_open_zcjs_report_detail: true,
  is_first_open_client_list: true,
  is_first_open_client_detail: true,
  /** The day on which the user last closed the prompt to bind a client: it comes once a day. */
  show_bind_client_time: '',
  is_first_open_theme_fund: true,
  is_first_open_new_dev_fund: true,
  is_first_open_fund_friter: true,
  is_first_open_fund_friter_create_plan: true,
  is_first_open_fund_filtrate_page: true,
  is_first_open_fund_zhenduan_page: true,
  is_first_open_more_gongge: true,
  is_first_open_zph_jianyishu: true,
};

export type LocalData = typeof localData;

/** What belongs to the signed-in user. Whatever stands here is forgotten with them: see `initGlobalValues`. */
const ofUser = () => ({
  /** The user's tools on the home tab. Undefined as long as it isn't known which they are. */
  ownTools: undefined as ToolEntry[] | undefined,
  showAIMP: false,
  isVipZinxunFilter: false,
  showWeixin: true,
  showTelphone: true,
  hasNewMessage: false,
  /** By a subject's code, as the server last told them. */
  examSubjects: {} as Partial<Record<string, {train_sub_id: Id; common_sub_id: Id}>>,
  /** The institution's permissions by function code; null until they are loaded. */
  orgFuctionList: null as Record<string, unknown> | null,
});

export const GlobalData = {
  ...ofUser(),
  /** The tools last used, as the home grid stored them. */
  lastTools: [] as unknown[],
  userInfo: {
    userId: '',
    userName: '',
    cookie: '',
    nickName: '',
    telPhone: '',
    imgKey: '',
    instUser: false,
    real_name: '',
    title: '',
    company: '',
    avatar: '',
    qrCodeImage: '',
  } as UserInfo,
  themeName: '',
  /** Stands in for the user id while nobody is signed in. */
  tempUid: null as string | null,
  /** Null leaves it to the environment: the log is on outside production. */
  openLog: null as boolean | null,
  /** Whether the app has asked for the push message that started it. If it asked again, the message would open twice. */
  hasOpenedFirstMessage: false,
  newVersionInfo: null as NewVersionInfo | null,
  channel: '',
  appkey: '',
  sessionId: '',
  institution: {...noInstitution},
  /** The news filter with what is chosen in it; empty until `conditionInfo` has loaded it. */
  zixunFilterData: [] as ZixunFilterGroup[],
  /** The cookies of the website that publishes exam grades. The picture with its code, which may be on the screen, needs them. */
  examResultCookie: {} as Record<string, string>,
  tuwenNewestTime: null as string | number | null,
  hasGetVersion: false,
  isSimulator: 0 as number | boolean,
  showConsole: 0 as number | boolean,
  dingTouShowTogether: null as string | null,
  dingTouStartDateFirstpay: null as string | null,
  isOpenJianYiShu: false,
  localData,
};

export const forgetUserData = () => Object.assign(GlobalData, ofUser());

/**
 * The prompts that a user confirms only once, each with whether that has happened. The server remembers it for each user and
 * device; `hasInit` is true once the server has told.
 */
export const keyValueMap = new Map([
  ['hasInit', false],
  ['xintuo_risk', false],
  ['simu_risk', false],
]);

export const isLogin = () => Boolean(GlobalData.userInfo.userId);

export const isOrgUser = () => isLogin() && GlobalData.institution.type === INST_CHECK_SUCC;

export const hasNewVersion = () => Boolean(GlobalData.newVersionInfo?.hasNewVersion);

/** Whether the institution may use the function with this code, such as "YJHB". */
export const hasFuncPermission = (code: string) => {
  const permissions = GlobalData.orgFuctionList;
  if (code === 'CFGL') {
    return true;
  }
  if (!permissions) {
    return false;
  }
  // Users who belong to no institution, and so have no "INST", may use these two.
  const isForEveryoneElse = code === 'AIMP' || code === 'CYKS';
  return (isForEveryoneElse && !permissions.INST) || Boolean(permissions[code]);
};

export const resetInstitution = () => {
  Object.assign(GlobalData.institution, noInstitution);
};

/**
 * Wraps a callback for the host, and drops the answer if another user has signed in since: it must never count for them. Servers'
 * answers need no wrapping, as the request layer does the same.
 */
export const forSameUser = <Answer extends unknown[]>(use: (...answer: Answer) => unknown) => {
  const {userId} = GlobalData.userInfo;
  return (...answer: Answer) => {
    if (GlobalData.userInfo.userId === userId) {
      use(...answer);
    }
  };
};
