import {parseDate, writeDate} from '../../src/core/texts/dates';
import {addressOf} from '../addresses';
import {dayFromToday} from './calendar';
import type {Visitor} from './clients';
import {type Fund, isMoneyFund} from './funds';
import type {Article} from './news';
import {tagId} from './newsTags';
import {createRandom, type Random} from './random';

/** What managers share. Each statistic of the servers has its own name for a kind. */
export const CONTENT_KINDS = {
  report: {code: 'CJZB', label: '财经早报', field: 'report'},
  news: {code: 'ZX', label: '热点资讯', field: 'news'},
  marketAnalysis: {code: 'SCFX', label: '市场分析', field: 'market_analysis'},
  productAnalysis: {code: 'CPFX', label: '基金诊断', field: 'product_analysis'},
  productDetail: {code: 'CPXQ', label: '产品详情', field: 'product_detail'},
  productComparasion: {code: 'CPDB', label: '产品对比', field: 'product_comparision'},
  productAICard: {code: 'AIMP', label: '名片商城', field: 'ai_card'},
  lifeCurve: {code: 'CFQX', label: '财富曲线', field: 'life_curve'},
} as const;

export type ContentKind = keyof typeof CONTENT_KINDS;

type Named = {code: string; name: string};

/** `type` is one of the product kinds in `EventNames.ts`. */
export type SharedProduct = Named & {type: string; label: string; address: string};

export type Share = {
  id: string;
  kind: ContentKind;
  title: string;
  /** In milliseconds, as everywhere here. */
  time: number;
  address: string;
  product?: SharedProduct;
  article?: Article;
  /** The chapters of a morning report. */
  modules: string[];
};

/** Something that a visitor did with what the manager shared. */
export type Visit = {
  id: string;
  visitor: Visitor;
  share: Share;
  time: number;
  seconds: number;
  /** Passed on to others, rather than read. */
  isForward: boolean;
  module?: string;
  /** The visitor who has passed it on to this one. Undefined if it came from the manager. */
  from?: Visitor;
  /** What the visitor answered to the questions under the article. */
  answers?: {question: string; answer: string}[];
  isUnread: boolean;
};

const DAY = 86400000;

const QUESTIONS = [
  {question: '这笔钱您打算放多久？', answers: ['一年以内', '一到三年', '三到五年', '五年以上']},
  {question: '短期亏损10%，您会怎么做？', answers: ['马上卖出', '先观望', '继续持有', '逢低加仓']},
  {question: '您目前最关心哪件事？', answers: ['子女教育', '养老准备', '资产保值', '家庭保障']},
  {question: '家里每年能结余多少？', answers: ['5万以内', '5到20万', '20到50万', '50万以上']},
];

const page = (name: string, query = '') => addressOf(`/finance/page/${name}${query}`);

/** The products that the manager speaks of these days. */
export const createSharedProducts = (catalogue: {
  funds: readonly Fund[];
  banks: readonly Named[];
  trusts: readonly Named[];
  insurances: readonly Named[];
  privateFunds: readonly Named[];
}): SharedProduct[] => {
  const {funds, banks, trusts, insurances, privateFunds} = catalogue;
  const some = (products: readonly Named[], count: number, type: string, label: string, address: string) =>
    createRandom(`shared ${type}`)
      .some(products, count)
      .map(({code, name}) => ({code, name, type, label, address: page(address + code)}));
  return [
    ...some(
      funds.filter((fund) => !isMoneyFund(fund)),
      5,
      'other_fund',
      '基金',
      'publicplacement/nonmonetaryfund?fund_code=',
    ),
    ...some(funds.filter(isMoneyFund), 1, 'monetary_fund', '基金', 'publicplacement/monetaryfund?fund_code='),
    ...some(banks, 3, 'bank', '理财', 'bankdetail?product_code='),
    ...some(insurances, 2, 'insurance', '保险', 'insurancedetail?product_code='),
    ...some(trusts, 1, 'trust', '信托', 'trustdetail?product_code='),
    ...some(privateFunds, 2, 'private', '私募', 'privateplacement?fund_code='),
  ];
};

/** The chapters of a morning report, each with the tag of its news. */
const MODULES = {宏观: '宏观政策', 市场: '市场行情', 基金: '股票基金', 理财: '固定收益'};

/** What the manager shared in the last weeks, the newest first: a morning report every day, and other things. */
export const createShares = (articles: readonly Article[], products: readonly SharedProduct[]): Share[] => {
  const random = createRandom('shares');
  const read = articles.filter(({type}) => type);

  const others: (() => Omit<Share, 'id' | 'time'>)[] = [
    () => {
      const article = random.pick(read);
      const address = page('commonnews', `?seq=${article.seq}`);
      return {kind: 'news', title: article.title, address, article, modules: []};
    },
    () => {
      const product = random.pick(products);
      return {kind: 'productDetail', title: product.name, address: product.address, product, modules: []};
    },
    () => {
      const product = random.pick(products.filter(({type}) => type === 'other_fund'));
      const address = page('funddiagnosis', `?fund_code=${product.code}`);
      return {kind: 'productAnalysis', title: `${product.name}诊断`, address, product, modules: []};
    },
    () => ({kind: 'marketAnalysis', title: '本周市场分析', address: page('marketanalysis'), modules: []}),
    () => ({kind: 'productComparasion', title: '基金对比', address: page('fundcomparison'), modules: []}),
    () => ({kind: 'productAICard', title: '林知远的财富微店', address: page('aicard/main'), modules: []}),
    () => ({kind: 'lifeCurve', title: '财富曲线', address: page('wealthcurve'), modules: []}),
  ];

  return Array.from({length: 40}, (_, back) => {
    const day = dayFromToday(-back);
    const at = (time: string) => parseDate(`${day} ${time}`).getTime();
    const report: Share = {
      id: `S${day}`,
      kind: 'report',
      title: `${writeDate(parseDate(day), 'M月d日')}财经早报`,
      time: at('07:40'),
      address: page('firstknows'),
      modules: Object.entries(MODULES).flatMap(([name, tag]) => {
        const latest = articles.find(({tags, time}) => tags.includes(tagId(tag)) && time * 1000 < at('07:40'));
        return latest ? [`${name} | ${latest.title}`] : [];
      }),
    };
    const more = Array.from({length: random.whole(1, 3)}, (__, i): Share => {
      const make = random.chance(0.35) ? others[0] : random.pick(others);
      return {...(make as (typeof others)[0])(), id: `S${day}${i}`, time: at(`${10 + i * 3}:${random.whole(10, 59)}`)};
    });
    return [...more.reverse(), report];
  })
    .flat()
    .filter(({time}) => time < Date.now());
};

const answersTo = (random: Random, {article}: Share) =>
  article?.isKyc && random.chance(0.6)
    ? random.some(QUESTIONS, 3).map(({question, answers}) => ({question, answer: random.pick(answers)}))
    : undefined;

/** Hardly anybody reads before seven in the morning, so this moves such visits to the evening before. */
const awake = (random: Random, time: number) => {
  const hour = new Date(time).getHours();
  return Math.floor(hour < 7 ? time - (hour + random.between(1, 4)) * 3600000 : time);
};

/** What visitors did with the shared content, the newest first. Most visits come within a day after the sharing. */
export const createVisits = (visitors: readonly Visitor[], shares: readonly Share[]): Visit[] => {
  const random = createRandom('visits');
  const now = Date.now();
  const latest = [true, false].flatMap((isReport) => shares.find(({kind}) => (kind === 'report') === isReport) ?? []);
  return visitors
    .flatMap((visitor, i) => {
      // Some have been coming for weeks, some for days, some only just arrived.
      const recent = i % 2 ? shares.slice(0, 8) : latest;
      const known = i % 9 === 8 ? recent : shares;
      return Array.from({length: random.whole(3, i % 5 ? 18 : 46)}, (_, j): Visit => {
        const isReport = random.chance(0.25);
        const share = random.pick(known.filter(({kind}) => (kind === 'report') === isReport));
        const time = awake(random, share.time + (now - share.time) * random.next() ** 4);
        const isForward = random.chance(0.15);
        return {
          id: `C${visitor.id.slice(1)}${String(j).padStart(2, '0')}`,
          visitor,
          share,
          time,
          seconds: isForward ? 0 : random.whole(5, 420),
          isForward,
          module: share.modules.length && random.chance(0.6) ? random.pick(share.modules) : undefined,
          from: i > 4 && random.chance(0.2) ? visitors[random.whole(0, 4)] : undefined,
          answers: isForward ? undefined : answersTo(random, share),
          isUnread: now - time < DAY,
        };
      });
    })
    .sort((one, other) => other.time - one.time);
};

/** What one visitor did. */
export const visitsOf = ({visits}: {visits: readonly Visit[]}, id: unknown) =>
  visits.filter(({visitor}) => visitor.id === id);

/** What part each name has, in percent. */
export const sharesOf = (names: readonly string[]) => {
  const counts = new Map<string, number>();
  for (const name of names) {
    counts.set(name, (counts.get(name) ?? 0) + 1);
  }
  return Object.fromEntries(
    [...counts].map(([name, count]) => [name, Number(((count / names.length) * 100).toFixed(1))]),
  );
};

/** The time of day as the statistics group it. */
export const timeSlotOf = (time: number) => {
  const hour = new Date(time).getHours();
  const start = hour - (hour % 2);
  return hour < 8 || hour >= 22 ? '22时-8时' : `${start}时-${start + 2}时`;
};
