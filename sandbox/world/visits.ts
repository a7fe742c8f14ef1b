import type {Visitor} from './clients';
import type {World} from './createWorld';
import {createRandom, type Random} from './random';

/** What managers share, by the name that the statistics give it. */
export const CONTENT_KINDS = {
  report: '研报',
  news: '资讯',
  marketAnalysis: '市场分析',
  productAnalysis: '产品分析',
  productDetail: '产品详情',
  productComparasion: '产品对比',
  productAICard: '财富微店',
  lifeCurve: '财务诊断',
} as const;

export type ContentKind = keyof typeof CONTENT_KINDS;

export type Visit = {
  /** Milliseconds since 1970. */
  time: number;
  kind: ContentKind;
  title: string;
  seconds: number;
  /** Passed on to others, rather than read. */
  isForward: boolean;
};

const TITLES: Record<ContentKind, (random: Random, world: World) => string> = {
  report: (random) => `${random.pick(['宏观策略周报', '债市半月谈', '权益市场展望', '资产配置月报'])}`,
  news: (random) =>
    random.pick([
      '央行开展逆回购操作 流动性合理充裕',
      '多家公司披露年度分红方案',
      '新能源车销量再创新高',
      '养老金融产品扩容提速',
    ]),
  marketAnalysis: () => '市场分析',
  productAnalysis: (random, {funds}) => `${random.pick(funds)?.name ?? '基金'}诊断`,
  productDetail: (random, {funds}) => random.pick(funds)?.name ?? '基金详情',
  productComparasion: () => '基金对比',
  productAICard: () => '林知远的财富微店',
  lifeCurve: () => '财富人生曲线',
};

/** What a visitor opened in the last weeks, the newest first. The same whoever asks. */
export const visitsOf = ({id}: Visitor, world: World): Visit[] => {
  const random = createRandom(`visits ${id}`);
  const today = new Date().setHours(0, 0, 0, 0);
  return Array.from({length: random.whole(4, 46)}, () => {
    const kind = random.pick(Object.keys(CONTENT_KINDS) as ContentKind[]);
    return {
      time: today - random.whole(1, 40) * 86400000 + random.whole(7 * 60, 23 * 60) * 60000,
      kind,
      title: TITLES[kind](random, world),
      seconds: random.whole(5, 420),
      isForward: random.chance(0.15),
    };
  }).sort((a, b) => b.time - a.time);
};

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
