import type {ContestRanking, ParticipantField} from '../../src/core/api/contest';
import {addressOf} from '../addresses';
import type {Fund} from './funds';
import {createPeople} from './names';
import {createHoldings, type Portfolio, portfolioFigures} from './portfolios';
import {createRandom} from './random';

export type Contest = {
  code: string;
  name: string;
  /** What one types to enter it. */
  password: string;
  /** "1" open to everybody, "0" an institution's own. */
  type: '0' | '1';
  subtitle: string;
};

export const CONTESTS: Contest[] = [
  {code: 'CJ2026', name: '全国理财经理模拟投资大赛', password: '2026', type: '1', subtitle: '第三赛季'},
  {code: 'LQ2026', name: '澜桥银行投资顾问大赛', password: 'lanqiao', type: '0', subtitle: '为客户，练真功'},
  {code: 'QN2026', name: '青年挑战赛', password: 'qingnian', type: '1', subtitle: '三十五岁以下，同台竞技'},
];

export const SUMMARY = `<p>每位选手100万元虚拟资金，按真实净值比拼。收益、回撤、夏普比率，全面检验配置能力。</p>
<ul><li>报名后即可建仓，随时调整持仓</li><li>每个交易日收盘后更新排名</li><li>综合能力榜前十名入选投顾讲师团</li></ul>
<p>还没想好？先用试用组合练练手，不影响正式成绩。操作方法见<a href="${addressOf('/finance/page/guidepage')}">使用指南</a>。</p>`;

export const RULES = `<h3>参赛资格</h3><p>通过机构认证的理财经理均可报名，每人限一个参赛组合。</p>
<h3>比赛规则</h3><p>每位选手获得100万元虚拟资金，可申购公募基金，净值按真实数据计算。</p>
<p>单只基金的仓位不超过30%，货币基金不计入排名收益。</p>
<h3>排名与奖励</h3><p>每个交易日更新排名。综合能力指数由收益率、夏普比率、最大回撤和Alpha共同得出。</p>
<p>本活动不涉及真实交易，历史成绩不代表未来收益。</p>`;

const RANKINGS: [type: string, name: string, synopsis: string][] = [
  ['ZHNL', '综合能力榜', '收益与风险兼顾，看长期实力'],
  ['LJSYL', '收益率榜', '参赛以来的累计收益率'],
  ['ZDHC', '回撤控制榜', '最大回撤越小，排名越靠前'],
  ['XPBL', '夏普比率榜', '承担同样风险，谁赚得更多'],
  ['RQ', '人气榜', '同行点赞最多的选手'],
  ['CW', '新锐榜', '本月报名的选手，月底公布'],
];

export const rankings: ContestRanking[] = RANKINGS.map(([type, rank_name, rank_synopsis]) => ({
  rank_code: `R_${type}`,
  rank_name,
  rank_synopsis,
  type,
  rule: type === 'RQ' ? 1 : 0,
}));

/** Not decided before the end of the month. */
export const PENDING_RANKING = 'R_CW';

export type Competitor = {
  name: string;
  team: string;
  picture: string;
  portfolio: string;
  /** By the kind of ranking. */
  figures: Record<string, number>;
};

const TEAMS = ['滨江支行', '云栖支行', '望湖支行', '城东支行', '海潮支行', '盐官路支行'];

/** The figures for all rankings of a portfolio that has gained this many percent. */
const figuresFor = (seed: string, gain: number) => {
  const random = createRandom(seed);
  const fall = random.between(1, 14);
  const sharpe = gain / (fall + 2);
  return {
    LJSYL: gain,
    ZDHC: fall,
    XPBL: sharpe,
    ALPHA: gain - random.between(1, 6),
    ZHNL: 60 + sharpe * 9 + gain / 2 - fall,
    RQ: random.whole(0, 320),
  };
};

export const createCompetitors = (): Competitor[] => {
  const random = createRandom('contest');
  const person = createPeople(random);
  return Array.from({length: 168}, (_, i) => {
    const {name} = person();
    return {
      name,
      team: random.pick(TEAMS),
      picture: addressOf(`/pages/portraits/${name}.svg`),
      portfolio: `CJ${5001 + i}`,
      figures: figuresFor(name, 4 + random.normal() * 7),
    };
  });
};

/** What the form of an open contest asks. */
export const FORM: ParticipantField[] = [
  {field_key: 'avatar', field_name: '头像', must: false, keep_space: false},
  {field_key: 'nick_name', field_name: '参赛昵称', must: true, keep_space: true},
  {field_key: 'real_name', field_name: '姓名', must: true, keep_space: false},
  {field_key: 'mobile', field_name: '手机号码', must: true, keep_space: false},
  {field_key: 'company', field_name: '所在机构', must: false, keep_space: true},
  {field_key: 'slogan', field_name: '参赛宣言', must: false, keep_space: false},
];

/** A user's part in a contest. */
export type Entry = {
  contest: Contest;
  /** Once signed up. */
  portfolio?: Portfolio;
  participant: Record<string, string>;
  /** When the portfolio for trying out was asked for. */
  tryOut?: number;
};

export const contestPortfolio = (funds: readonly Fund[], {code, name}: Contest, userId: string): Portfolio => ({
  code: `${code}${userId.slice(-3)}`,
  name,
  isClient: false,
  benchmark: 1,
  holdings: createHoldings(createRandom(`${code} ${userId}`), funds, 5, 1000000),
});

export const competitorOf = (name: string, picture: string, portfolio: Portfolio): Competitor => ({
  name,
  team: '滨江支行',
  picture,
  portfolio: portfolio.code,
  figures: figuresFor(portfolio.code, portfolioFigures(portfolio).float_proportion),
});

/** The open contest, in which the user takes part. */
export const createEntries = (funds: readonly Fund[], {userId}: {userId: string}): Entry[] =>
  CONTESTS.slice(0, 1).map((contest) => ({
    contest,
    portfolio: contestPortfolio(funds, contest, userId),
    participant: {nick_name: '知远行稳', slogan: '慢就是快'},
  }));
