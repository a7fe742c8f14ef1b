import type {AssetClient} from '../../src/core/api/clients';
import type {ServiceMemo} from '../../src/core/api/memos';
import type {DtPlan} from '../../src/core/api/portfolios';
import {parseDate} from '../../src/core/texts/dates';
import {addressOf} from '../addresses';
import {dayFromToday, yearsSince} from './calendar';
import type {Fund} from './funds';
import {createPeople, type Person} from './names';
import {createHoldings, type Portfolio} from './portfolios';
import {createRandom, type Random} from './random';

/** Somebody who opened what the manager shared, under the name that the chat app shows. */
export type Visitor = {
  id: string;
  name: string;
  remarkName: string;
  sex: string;
  image: string;
  location: string;
};

export type Client = {
  id: string;
  /** What the forms hold. */
  record: AssetClient;
  /** Has seen the manager's card; only then can the two chat. */
  isSent: boolean;
  portfolio: Portfolio;
  plans: Omit<DtPlan, 'state'>[];
  memos: ServiceMemo[];
};

const PLACES = ['浙江 杭州', '上海 上海', '江苏 苏州', '浙江 宁波', '广东 深圳', '福建 厦门'];
const NICKNAMES = [
  '向阳花开',
  '山高水长',
  '一叶知秋',
  '云淡风轻',
  '平平淡淡',
  '小确幸',
  '海阔天空',
  '岁月静好',
  '晴天',
  '听雨',
];
const STAGES = ['新客户接触', '需求挖掘阶段', '方案定制阶段', '方案实施阶段', '售后跟踪阶段'];
const NOTES = [
  '电话沟通，客户关注近期市场波动，建议维持现有配置，约下周面谈。',
  '面谈一小时，客户有子女教育金需求，期限约八年，倾向稳健型产品。',
  '已发送资产配置建议书，客户对固收增强部分比较感兴趣。',
  '协助完成基金申购，提醒客户留意份额确认时间。',
  '季度回访，持仓收益符合预期，客户希望逐步增加定投金额。',
  '客户咨询养老规划，已介绍年金类产品，待补充家庭收支信息。',
];

const portraitOf = (name: string) => addressOf(`/pages/portraits/${name}.svg`);

export const ageOf = ({birth}: AssetClient) => (birth ? Math.floor(yearsSince(birth)) : undefined);

export const stateOf = (plan: Client['plans'][number]): DtPlan['state'] => {
  const today = dayFromToday(0);
  if (plan.invest_start_date > today) {
    return 'pending';
  }
  return plan.invest_end_date < today ? 'finished' : 'processing';
};

const DAYS_BETWEEN: Record<string, number> = {daily: 1.4, weekly: 7, everyTwoWeeks: 14, monthly: 30.4};

/** How often the plan has bought so far. */
export const periodsOf = ({invest_start_date, invest_end_date, invest_cycle}: Client['plans'][number]) => {
  const end = Math.min(Date.now(), parseDate(invest_end_date).getTime());
  const days = (end - parseDate(invest_start_date).getTime()) / 86400000;
  return days < 0 ? 0 : Math.floor(days / (DAYS_BETWEEN[invest_cycle] ?? 30.4)) + 1;
};

export const newClient = (id: string, given: AssetClient): Client => {
  const record = {...given, client_id: id};
  return {
    id,
    record,
    isSent: Boolean(record.related_visitor_id),
    portfolio: {
      code: `Z${id}`,
      /** Changes with the client's name. */
      get name() {
        return `${record.client_name}的组合`;
      },
      isClient: true,
      benchmark: 1,
      holdings: [],
    },
    plans: [],
    memos: [],
  };
};

/** About so many trading days ago. */
const dayBack = (back = 0) => dayFromToday(-Math.round(back * 1.43));

const createPlans = (random: Random, {code, holdings}: Portfolio): Client['plans'] =>
  holdings
    .filter(({isAuto}) => isAuto)
    .slice(0, 5)
    .map(({fund, purchases, soldBack}, i) => {
      const start = dayBack(purchases[0]?.back);
      const day = random.whole(1, 28);
      const end = random.chance(0.2) ? -random.whole(1, 20) : random.whole(90, 1000);
      return {
        pid: `${code}${i + 1}`,
        fund_code: fund.code,
        fund_name: fund.name,
        invest_cycle: 'monthly',
        invest_day: String(day),
        invest_start_date: start,
        // When the fund is sold, the plan ends.
        invest_end_date: soldBack === undefined ? dayFromToday(end) : dayBack(soldBack),
        invest_amount: `${purchases[0]?.amount ?? 1000}.00`,
        rate: '0.15',
      };
    });

const createMemos = (random: Random, clientId: string): ServiceMemo[] =>
  Array.from({length: random.whole(0, 5)}, (_, i) => ({
    id: `${clientId}${i + 1}`,
    date: dayFromToday(-i * 23 - random.whole(1, 20)),
    stage: random.pick(STAGES),
    remark_content: random.pick(NOTES),
    voice: [],
  }));

const createClient = (random: Random, funds: readonly Fund[], {name, sex}: Person, id: string): Client => {
  const wealth = Math.exp(random.between(10.8, 14.6));
  const client = newClient(id, {
    client_name: name,
    type: random.chance(0.5) ? 'NEW' : 'UPG',
    sex,
    birth: dayFromToday(-random.whole(24 * 365, 70 * 365), 'yyyyMMdd'),
    wx_number: `wx_${id}`,
    contact_number: `1390000${id.slice(-4)}`,
    personal_profile: random.pick(['', '喜欢稳健投资，关注子女教育。', '企业主，资金周转较快，偏好灵活申赎的产品。']),
    industry: random.pick(['IT', '制造', '金融', '贸易', '教育', '政府', '服务业']),
    annual_income: random.pick(['10-30万', '30-50万', '50-100万', '100万以上']),
    family_state: random.pick(['单身贵族', '二人世界', '家有儿女', '大家庭']),
    work_position: random.pick(['企业主', '企业高管', '中层管理', '员工', '自由职业者']),
    location: random.pick(PLACES),
    invest: {
      return_rate: {min_income: '4.00', max_income: random.pick(['6.00', '8.00', '12.00'])},
      tolerate_drawdown: random.pick(['5.00', '10.00', '20.00']),
      risk_index: random.whole(1, 5),
      invest_experience: random.some(['股票', '黄金', '基金', '债券', '私募'], 2),
    },
  });
  // New data takes a `createRandom` of its own. One draw more from this one would give all later clients other names.
  client.portfolio.holdings = createHoldings(random, funds, random.whole(2, 9), wealth);
  client.plans = createPlans(random, client.portfolio);
  client.memos = createMemos(random, id);
  return client;
};

/** Old enough to have been bought any time within the last year. */
const settled = (funds: readonly Fund[]) => {
  const latest = dayFromToday(-450);
  return funds.filter(({founded}) => founded < latest);
};

/** The manager's clients and visitors. Many clients have been visitors first. */
export const createClients = (funds: readonly Fund[]) => {
  const random = createRandom('clients');
  const person = createPeople(random);
  const choice = settled(funds);
  const clients = Array.from({length: 60}, (_, i) => createClient(random, choice, person(), String(600101 + i)));
  const visitors = Array.from({length: 84}, (_, i): Visitor => {
    const client = clients[i];
    const {name, sex} = client ? {name: client.record.client_name, sex: client.record.sex ?? ''} : person();
    const id = `V${8801 + i}`;
    if (client && random.chance(0.7)) {
      client.record.related_visitor_id = id;
      client.isSent = true;
    } else if (client) {
      // Somebody who was never a visitor was added by hand.
      client.record.type = 'NEW';
    }
    const shownName = random.chance(0.5) ? name : `${random.pick(NICKNAMES)}${i}`;
    return {
      id,
      name: shownName,
      // The manager knows the real names of clients.
      remarkName: (random.chance(0.3) || client?.isSent) && shownName !== name ? name : '',
      sex,
      image: portraitOf(name),
      location: random.pick(PLACES),
    };
  });
  return {clients, visitors};
};

const OWN_PORTFOLIOS = ['稳健固收增强组合', '均衡配置组合', '进取成长组合', '红利低波组合'];

/** The fund portfolios that the manager has put together. */
export const createOwnPortfolios = (funds: readonly Fund[]): Portfolio[] => {
  const random = createRandom('portfolios');
  const choice = settled(funds);
  return OWN_PORTFOLIOS.map((name, i) => ({
    code: `ZH${1001 + i}`,
    name,
    isClient: false,
    benchmark: (i % 2) + 1,
    holdings: createHoldings(random, choice, 5, 500000),
  }));
};
