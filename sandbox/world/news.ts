/*
 * Builds the sandbox's news: articles, the filter they are tagged for, and the topics that group
 * them. Moments are drawn first and each is turned into a story; closing reports computed from the
 * market's prices then join them, and the whole is sorted, numbered and given sources, pictures,
 * tags and heat. Topics are ranked by counting tags in the finished articles, so they have to come
 * last. One seeded generator runs through the build, so an added or moved draw changes the later
 * ones.
 */
import {parseDate} from '../../src/core/texts/dates';
import {coverOf} from '../covers';
import {dayFromToday} from './calendar';
import {type Fund, THEMES} from './funds';
import {type createMarket, gainOver} from './market';
import {type Facts, STORIES, type Story} from './newsStories';
import {newsTags, tagId} from './newsTags';
import {createRandom, type Random} from './random';

type Market = ReturnType<typeof createMarket>;

export type Article = {
  /**
   * Grows with time: the oldest article gets 680200001, the newest 680200000 plus the number of
   * articles.
   */
  seq: string;
  title: string;
  source: string;
  /** In seconds. */
  time: number;
  /**
   * Empty for about three in ten articles.
   */
  picture: string;
  type: string;
  /** Whether it ends with questions for the client who reads it. */
  isKyc: boolean;
  /** Sub-tags of the filter, the last one being the topic. */
  tags: number[];
  /** How much it is read. */
  heat: number;
  paragraphs: string[];
};

export type Topic = {
  id: string;
  name: string;
  picture: string;
};

const SOURCES = ['澜声财经', '川流网', '望潮财富观察', '明屿证券研究所', '基金晨报', '财知社', '珠江金融时报网络版'];

const DAY = 86400;

/** Most news are of the last two weeks; the first ones came out a year ago. */
const timesOf = (random: Random) => {
  const now = Date.now() / 1000;
  // Days 0 to 13 back get 9 articles and days 14 to 89 get 2. After that one day in three gets a
  // single article: day 90 has one, days 91 and 92 have none.
  const perDay = (back: number) => (back < 14 ? 9 : back < 90 ? 2 : back % 3 ? 0 : 1);
  return Array.from({length: 360}, (_, back) => {
    const midnight = parseDate(dayFromToday(-back)).getTime() / 1000;
    // Today's range ends now, so that no article is dated in the future. Earlier days run from
    // about 06:43 to 22:19.
    const [from, to] = back ? [midnight + DAY * 0.28, midnight + DAY * 0.93] : [midnight, now];
    return Array.from({length: perDay(back)}, () => Math.floor(random.between(from, to)));
  }).flat();
};

/** How the exchanges closed, with the figures that the world's markets have. */
const closings = ({days, indices}: Market) =>
  days.slice(-40).map((day, i, {length}) => {
    const moves = indices.slice(0, 3).map(({name, prices}) => {
      // Days and prices are matched from their ends. With 40 days, i = 0 slices from -41 and so
      // takes the price before that day and the day's own; i = 39 slices from -2.
      const [before = 1, after = 1] = prices.slice(i - length - 1).slice(0, 2);
      return {name, after, move: (after / before - 1) * 100};
    });
    const [first] = moves;
    // The word carries the sign, so the number is absolute: -1.234 becomes 跌1.23%.
    const word = (move: number) => `${move < 0 ? '跌' : '涨'}${Math.abs(move).toFixed(2)}%`;
    return {
      time: parseDate(`${day} 15:18`).getTime() / 1000,
      title: `收评：${first ? first.name + word(first.move) : ''}，${moves.filter(({move}) => move > 0).length > 1 ? '两市多数个股上涨' : '市场情绪偏谨慎'}`,
      paragraphs: [
        `截至收盘，${moves.map(({name, after, move}) => `${name}报${after.toFixed(2)}点，${word(move)}`).join('；')}。`,
        '盘面上，板块轮动较快，资金在高股息与科技成长之间切换。短期涨跌难以预判，保持合理的股债比例更为重要。',
      ],
    };
  });

/** The stories for weekends, when the markets are closed. */
const TIMELESS = STORIES.filter(({tags: [attribute]}) =>
  ['理财入门', '资产配置', '风险提示', '客户问答'].includes(attribute),
);

const createArticles = (funds: readonly Fund[], market: Market) => {
  const random = createRandom('news');
  const titles = new Set<string>();
  let last: Story[] = [];
  const tell = (time: number) => {
    // Draws again until the title is new. This ends only if the stories can make enough different
    // titles.
    for (;;) {
      const date = new Date(time * 1000);
      // `getDay()` is 0 on Sundays and 6 on Saturdays, so the remainder is 0 just at weekends. As
      // up to six recent stories are left out, both lists need more than six, or there may be
      // nothing to pick.
      const story = random.pick((date.getDay() % 6 ? STORIES : TIMELESS).filter((one) => !last.includes(one)));
      const theme = random.pick(THEMES);
      const fund = random.pick(story.isAbout ? funds.filter(story.isAbout) : funds);
      const facts: Facts = {
        random,
        theme,
        fund,
        day: `${date.getMonth() + 1}月${date.getDate()}日`,
        yearGain: () => gainOver(fund.prices, market.periods.year) ?? 0,
      };
      const title = story.title(facts);
      if (!titles.has(title)) {
        titles.add(title);
        last = [...last, story].slice(-6);
        // A story without a topic of its own is filed under the drawn theme. `tagId` throws on
        // unknown names, so each name used here must be in `newsTags`.
        const [attribute, category, topic = theme.name] = story.tags;
        return {title, time, type: story.type, names: [attribute, category, topic], paragraphs: story.text(facts)};
      }
    }
  };
  return [
    ...timesOf(random).map(tell),
    ...closings(market).map((closing) => ({
      ...closing,
      type: '',
      names: ['市场行情', '指数基金', '中长期资金入市'],
    })),
  ]
    .sort((one, other) => other.time - one.time)
    .map(
      ({names, ...article}, i, {length}): Article => ({
        ...article,
        seq: String(680200000 + length - i),
        source: random.pick(SOURCES),
        picture: random.chance(0.7) ? coverOf(`${names.at(-1)}${random.whole(1, 6)}`) : '',
        isKyc: article.type === '投教' && random.chance(0.5),
        tags: names.map(tagId),
        heat: random.whole(20, 9000),
      }),
    );
};

const TOPIC_TITLES: Record<string, string> = {
  养老规划: '养老的钱怎么准备',
  子女教育: '给孩子的教育金',
  财富传承: '财富传承那些事',
  个人养老金: '个人养老金，年底前要做的事',
  利率走势: '低利率时代，钱往哪里放',
  汇率波动: '汇率波动与海外配置',
  中长期资金入市: '长钱入市，带来什么改变',
};
/**
 * Used in turn by a topic's rank, for tags that have no title above.
 */
const INDUSTRY_TITLES = ['聚焦{}', '{}：机会在哪里', '{}产业链全解析', '{}还能上车吗'];

/** The topics with the most articles come first. */
const createTopics = (articles: readonly Article[]): Topic[] => {
  const total = (id: number) => articles.filter(({tags}) => tags.includes(id)).length;
  // `flatMap` makes a new array, so sorting it in place leaves the order of the filter's tags
  // alone.
  return (newsTags[2]?.tag ?? [])
    .flatMap(({children_tag}) => children_tag)
    .sort((one, other) => total(other.id) - total(one.id))
    .map(({id, name}, i) => ({
      id: String(id),
      name: TOPIC_TITLES[name] ?? INDUSTRY_TITLES[i % INDUSTRY_TITLES.length]?.replace('{}', name) ?? name,
      picture: coverOf(name),
    }));
};

export const createNews = (funds: readonly Fund[], market: Market) => {
  const articles = createArticles(funds, market);
  return {filter: newsTags, articles, topics: createTopics(articles)};
};
