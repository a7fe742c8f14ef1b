import type {UtilityMenuItem} from '../../src/core/api/account';
import type {CalculatorSettings, DingtouTemplate} from '../../src/core/api/calculator';
import type {DepartNode, InstStateRecord, PostEntry, StaffEntry} from '../../src/core/api/institution';
import type {SentimentKind} from '../../src/core/api/sentiment';
import type {Id} from '../../src/core/ids';
import {addressOf} from '../addresses';
import type {Client, Visitor} from './clients';
import type {Entry} from './contest';
import type {ExamPaper, PaperProgress} from './exams';
import type {SavedLifeCurve} from './lifeCurves';
import type {StoredReport, StoredReview} from './performance';
import type {Portfolio} from './portfolios';
import type {Report} from './reports';
import type {Share, Visit} from './visits';

/** The code is what a member types to be certified. The first has a list of its staff to choose from. */
export const INSTITUTIONS = [
  {id: 'LQ', name: '澜桥银行', code: '888888', auto_examine: true},
  {id: 'WH', name: '望湖农商银行', code: '666666', auto_examine: false},
] as const;

export const [INSTITUTION] = INSTITUTIONS;

export const DEPARTMENTS: DepartNode[] = [
  {depart_id: 'D1', depart_name: '总行财富管理部'},
  {
    depart_id: 'D2',
    depart_name: '江州分行',
    children: [
      ...['滨江支行', '云栖支行', '望湖支行', '城东支行'].map((depart_name, i) => ({depart_id: `D2${i}`, depart_name})),
      {
        depart_id: 'D24',
        depart_name: '零售业务部',
        children: ['贵宾理财中心', '私人银行中心'].map((depart_name, i) => ({depart_id: `D24${i}`, depart_name})),
      },
    ],
  },
  {
    depart_id: 'D3',
    depart_name: '海宁州分行',
    // Both branches have a department of the same name.
    children: ['海潮支行', '盐官路支行', '零售业务部'].map((depart_name, i) => ({depart_id: `D3${i}`, depart_name})),
  },
];

export const POSTS: PostEntry[] = ['理财经理', '财富顾问', '私人银行家', '支行行长', '产品经理'].map(
  (post_name, i) => ({
    post_id: `P${i}`,
    post_name,
  }),
);

export const STAFF: StaffEntry[] = ['周若溪', '陈景行', '孙悦', '何明哲', '许嘉言'].map((name, i) => ({
  name,
  number: `LQ2021${1001 + i * 7}`,
}));

/** The staff to choose from in a department. There is no list of product managers. */
export const staffOf = (department: string, post: string) => {
  const start = [...department].length % STAFF.length;
  return post === '产品经理' ? [] : [...STAFF.slice(start), ...STAFF.slice(0, start)].slice(0, 3);
};

/** How long it takes until an application is decided. */
const EXAMINATION_MS = 8000;

/** The user's certification. An application is decided here once it is due: a staff number that can't be right is refused. */
export const certificationOf = (user: Manager) => {
  const {application} = user;
  if (application && Date.now() - application.time >= EXAMINATION_MS) {
    const isKnown = application.institution_id !== INSTITUTION.id || /^LQ\d+$/.test(application.employ_number ?? '');
    const {time: _, ...details} = application;
    user.certification = isKnown ? {...details, state: 'pass'} : {state: 'refuse'};
    user.application = undefined;
  }
  return user.certification;
};

/** Signs in as the first manager. The login page has it filled in. */
export const TEST_ACCOUNT = {account: 'linzhiyuan', password: 'ventaro'};

export type SearchPlan = {
  plan_id: string;
  plan_name: string;
  /** 0 by conditions, 1 a list of funds. */
  type: number;
  categories: Record<string, any>;
};

const newManager = (
  userId: string,
  account: string,
  profile: {nick_name: string; real_name: string; mobile: string},
) => ({
  userId,
  account,
  password: TEST_ACCOUNT.password,
  profile: {title: '', avatar: '', qr_code_image: '', ...profile},
  certification: {state: ''} as InstStateRecord,
  /** The user's application, and when it was made. Undefined once it is decided. */
  application: undefined as (InstStateRecord & {time: number}) | undefined,
  /** The one-time prompts that were confirmed. */
  prompts: new Set<string>(),
  /** The order of the home tools, once the user has chosen one. */
  tools: undefined as UtilityMenuItem[] | undefined,
  clients: [] as Client[],
  visitors: [] as Visitor[],
  /** What the manager shared, and what visitors did with it, the latest first. */
  shares: [] as Share[],
  visits: [] as Visit[],
  /** Fund portfolios of the manager's own. */
  portfolios: [] as Portfolio[],
  /** The codes of the favourites, by kind, in the user's order. */
  favourites: {} as Partial<Record<string, string[]>>,
  /** The codes of what the user wants to hear bad news about. */
  watched: {fund: [], bond: [], stock: []} as Record<SentimentKind, string[]>,
  /** What was prepared for clients, and their situations as they were entered, the latest first. */
  reports: [] as Report[],
  lifeCurves: [] as SavedLifeCurve[],
  /** What was worked out with the calculator for plans, the latest first. */
  calculations: [] as DingtouTemplate[],
  calculatorSettings: {show_together: '0', start_date_is_first_pay: '0'} as CalculatorSettings,
  /** Saved conditions of the fund screener. */
  searchPlans: [] as SearchPlan[],
  /** Papers for practice and for the institution's exams, by id, and the questions answered right in training. */
  papers: new Map<number, PaperProgress>(),
  examPapers: new Map<Id, ExamPaper>(),
  mastered: new Set<Id>(),
  /** The performance reports for the institution, and the reviews of them. */
  performance: new Map<string, StoredReport>(),
  reviews: new Map<string, StoredReview>(),
  /** The contests that the user has entered, the latest first. */
  entries: [] as Entry[],
  pushCards: {home_page: true, talk_tab: true, client_invest: true, visitor: false} as Record<string, boolean>,
});

/** Who can sign in, with what they have saved. */
export type Manager = ReturnType<typeof newManager>;

export const createManagers = (): [Manager, ...Manager[]] => {
  const lin = newManager('528100317', TEST_ACCOUNT.account, {
    nick_name: '林知远',
    real_name: '林知远',
    mobile: '13800006688',
  });
  lin.profile.title = '高级理财经理';
  lin.profile.avatar = addressOf('/pages/portraits/林知远.svg');
  lin.profile.qr_code_image = addressOf('/pages/contacts/林知远.svg');
  lin.certification = {
    state: 'pass',
    staff_name: '林知远',
    institution_name: INSTITUTION.name,
    institution_id: INSTITUTION.id,
    department_name: '滨江支行',
    department_id: 'D20',
    post_name: '理财经理',
    post_id: 'P0',
    employ_number: 'LQ20180317',
    type: 'XZ',
  };
  // New here: without an institution, a nickname or clients.
  const sun = newManager('528100942', 'sunyue', {nick_name: '', real_name: '', mobile: ''});
  return [lin, sun];
};
