/*
 * Makes up companies, the shares and bonds they issue, news and bulletins about them, and changes
 * of fund managers. `createSentiment` draws the companies first, because shares, bonds and their
 * events all refer to that one list. Fund events are about the fund companies passed in instead.
 * One `random` is handed through all the steps, so the order of the calls matters.
 */
import {addressOf} from '../addresses';
import {dayFromToday} from './calendar';
import type {Fund} from './funds';
import {createPeople} from './names';
import {createRandom, type Random} from './random';

/** Something that can be watched, and the company that stands behind it. */
export type Watchable = {code: string; name: string; company: Company};

type Company = {code: string; name: string};

export type SentimentEvent = {
  uid: string;
  title: string;
  tag: string;
  importance: number;
  /** In seconds. */
  time: number;
  url: string;
  companies: Company[];
  isNegative: boolean;
  /** An official announcement rather than news. */
  isBulletin: boolean;
};

const PLACES = '望海 川岭 云汀 明溪 江州 澜湾 金陵渡 珠屿 北溪 南麓 星沙湾 远山 青屏 松江口 雁栖 碧浪'.split(' ');
const TRADES = '科技 医药 能源 电子 重工 食品 化学 建投 物流 环境'.split(' ');

/**
 * 16 places times 10 trades make 160 names to pick 64 from. Codes follow the order of picking,
 * from `Q2001` on.
 */
const createCompanies = (random: Random) =>
  random
    .some(
      PLACES.flatMap((place) => TRADES.map((trade) => place + trade)),
      64,
    )
    .map((name, i): Company => ({code: `Q${2001 + i}`, name}));

/**
 * The `{}` gives way to a company's name. `replace` with a string fills only the first one, so a
 * title can hold just one.
 */
const BAD_NEWS: [tag: string, title: string][] = [
  ['监管处罚', '{}因信息披露不及时收到监管警示函'],
  ['监管处罚', '{}被责令改正，涉及内部控制不完善'],
  ['高管变动', '{}一名副总经理因个人原因辞任'],
  ['诉讼仲裁', '{}涉及合同纠纷，案件已获法院受理'],
  ['业绩下滑', '{}季度净利润同比下降，管理层回应称短期承压'],
  ['评级调整', '评级机构将{}列入观察名单'],
  ['舆情关注', '{}客户投诉量上升，相关话题受到讨论'],
  ['股权变动', '{}股东拟转让部分股权，控制权或有变化'],
];
const OTHER_NEWS: [tag: string, title: string][] = [
  ['经营动态', '{}完成增资，注册资本进一步提升'],
  ['产品动态', '{}发布年度产品规划，聚焦长期投资'],
  ['荣誉奖项', '{}获评年度投资者教育先进单位'],
];
const BULLETINS: [tag: string, title: string][] = [
  ['风险提示', '{}：关于交易异常波动的风险提示公告'],
  ['诉讼仲裁', '{}：关于涉及重大诉讼的公告'],
  ['业绩预告', '{}：年度业绩预减公告'],
  ['质押冻结', '{}：关于股东股份被冻结的公告'],
  ['延期披露', '{}：关于延期披露定期报告的公告'],
];

const createEvents = (random: Random, companies: readonly Company[], prefix: string) =>
  Array.from({length: 240}, (_, i): SentimentEvent => {
    // Every third event is a bulletin, 80 of the 240. Bulletins always count as negative, and for
    // them the chance isn't even drawn.
    const isBulletin = i % 3 === 0;
    const isNegative = isBulletin || random.chance(0.75);
    const [tag, title] = random.pick(isBulletin ? BULLETINS : isNegative ? BAD_NEWS : OTHER_NEWS);
    const about = random.some(companies, random.pick([1, 1, 1, 2, 3]));
    const uid = `${prefix}${10001 + i}`;
    // Squaring the draw crowds events towards today: 0.5 gives 22.5 days ago rather than 45. The
    // title names only the first company, even if `companies` holds three.
    return {
      uid,
      title: title.replace('{}', about[0]?.name ?? ''),
      tag,
      importance: isNegative ? random.whole(1, 3) : 0,
      time: Math.floor(Date.now() / 1000 - 90 * 86400 * random.next() ** 2),
      url: addressOf(isBulletin ? `/pages/bulletins/${uid}.pdf` : `/finance/page/publicopinion/newsdetail?uid=${uid}`),
      companies: about,
      isNegative,
      isBulletin,
    };
  }).sort((one, other) => other.time - one.time);

const createManagerChanges = (random: Random, funds: readonly Fund[]) => {
  const person = createPeople(random);
  return random
    .some(funds, 90)
    .map((fund) => {
      // A new manager is the fund's own first one, who started `days` ago and has no end.
      // Otherwise an invented person left then: with `days` 15 and a draw of 300, the term ran
      // from 315 to 15 days ago.
      const isNew = random.chance(0.5);
      const days = Math.floor(60 * random.next() ** 2);
      return {
        fund,
        manager: isNew ? (fund.managers[0]?.name ?? '') : person().name,
        isNew,
        start: isNew ? dayFromToday(-days) : dayFromToday(-days - random.whole(300, 1800)),
        end: isNew ? '' : dayFromToday(-days),
        /** In days before today. */
        days,
      };
    })
    .sort((one, other) => one.days - other.days);
};

/** What is said about the companies behind funds, bonds and shares. */
export const createSentiment = (funds: readonly Fund[], fundCompanies: readonly Company[]) => {
  const random = createRandom('sentiment');
  const companies = createCompanies(random);
  // Odd places get Shanghai codes, even ones Shenzhen: 1 gives `601217.SH`, 2 gives `002292.SZ`.
  const stocks: Watchable[] = companies.map((company, i) => ({
    code: i % 2 ? `60${1180 + i * 37}.SH` : `00${2210 + i * 41}.SZ`,
    name: company.name,
    company,
  }));
  // Companies have one, two or three bonds in turn. Steps of ten keep the codes apart: the third
  // company's second bond is `12480121.IB`.
  const bonds: Watchable[] = companies.flatMap((company, i) =>
    Array.from({length: (i % 3) + 1}, (_, j) => ({
      code: `1${2480100 + i * 10 + j}.IB`,
      name: `${25 - j}${company.name}${random.pick(['MTN', 'CP', 'SCP', 'PPN'])}00${j + 1}`,
      company,
    })),
  );
  // Each event list numbers from 10001, so only the prefix keeps a `uid` unique across the three.
  return {
    fund: funds.map((fund): Watchable => fund),
    bond: bonds,
    stock: stocks,
    fundEvents: createEvents(random, fundCompanies, 'F'),
    bondEvents: createEvents(random, companies, 'B'),
    stockEvents: createEvents(random, companies, 'S'),
    managerChanges: createManagerChanges(random, funds),
  };
};
