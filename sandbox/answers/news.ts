/*
 * Serves the news pages: articles, topics, shareable pictures, home cards and banners. Most
 * handlers filter lists in world.news, page them and map them to the answer's shape, writing
 * nothing back. What depends on the institution goes through isMember, which holds only for a
 * visitor whose certification has passed.
 */
import type {
  DaxinCard,
  HomeBannerItem,
  ParsedArticle,
  ReportCard,
  SharePicItem,
  ZixunItem,
  ZixunListQuery,
  ZixunTopic,
  ZixunTopicDetail,
} from '../../src/core/api/news';
import type {ZixunFilterGroup} from '../../src/core/GlobalData';
import {parseDate} from '../../src/core/texts/dates';
import {addressOf} from '../addresses';
import {type Answers, type Asked, NOT_FOUND, pageOf} from '../operations';
import {dayFromToday} from '../world/calendar';
import {INSTITUTION} from '../world/managers';
import type {Article, Topic} from '../world/news';
import {hasTags, tagId} from '../world/newsTags';

const newsItem = ({seq, title, source, time, picture, type, isKyc}: Article): ZixunItem => ({
  seq,
  title,
  source,
  create_time: time,
  picture,
  type,
  is_kyc: isKyc ? 'Y' : 'N',
});

/**
 * Start of the day that many days ago, in seconds, the unit in which articles keep their time.
 */
const since = (days: number) => parseDate(dayFromToday(-days)).getTime() / 1000;

/** Where each choice of the time filter begins, in days before today. */
const DATE_TYPES = [0, 7, 30, 91, 365];

const isFeatured = ({type}: Article) => type === '推荐';

const counts = ({id}: Topic, articles: readonly Article[]) => {
  // A topic's id doubles as a tag id: text on the topic, a number among an article's tags.
  const own = articles.filter(({tags}) => tags.includes(Number(id)));
  return {
    total: own.length,
    recommend_num: own.filter(isFeatured).length,
    today_num: own.filter(({time}) => time >= since(0)).length,
  };
};

/**
 * A request without a visitor counts as no member.
 */
const isMember = ({visitor}: Asked) => visitor?.certification.state === 'pass';

/** The material that the asker's institution lets them see. */
const shareItems = (asked: Asked) => asked.world.news.shareItems.filter(({isOwn}) => !isOwn || isMember(asked));

/**
 * Title and subtitle become folder and file name of the picture's address.
 */
const banner = (title: string, subtitle: string, url: string): HomeBannerItem => ({
  url,
  new_picture: addressOf(`/pages/banners/${title}/${subtitle}.svg`),
});

export const news: Answers = {
  '/bank/news/condition_info': ({world}): ZixunFilterGroup[] => world.news.filter,

  '/bank/banknews/homepage/query_news_list': ({world, params}): {news_list: ZixunItem[]; total: number} => {
    const {page, size, topic_id, flag, ids = [], date_type} = params as ZixunListQuery;
    // The topic is matched like any other tag, together with the chosen ones.
    const asked = topic_id ? [...ids, topic_id] : ids;
    // No date_type means no limit. Otherwise it is an index: 2 reaches back 30 days, and an index
    // outside the list means today.
    const from = date_type === undefined ? 0 : since(DATE_TYPES[date_type] ?? 0);
    const found = world.news.articles.filter(({tags, time}) => time >= from && hasTags(tags, asked.map(Number)));
    // Heat decides the order only inside a topic and with the flag set; otherwise the order of the
    // list stays.
    const sorted = topic_id && flag ? [...found].sort((one, other) => other.heat - one.heat) : found;
    return {news_list: pageOf(sorted, page, size).map(newsItem), total: found.length};
  },

  '/bank/banknews/homepage/query_topics_list': ({world: {news}, params}): {data: ZixunTopic[]} => ({
    data: pageOf(
      news.topics.filter(({name}) => name.includes(params.query ?? '')),
      params.page,
      params.size,
    ).map((topic) => ({
      id: topic.id,
      topic_name: topic.name,
      picture: topic.picture,
      ...counts(topic, news.articles),
    })),
  }),
  '/bank/news/query_subject': ({world: {news}, params}): ZixunTopicDetail => {
    const topic = news.topics.find(({id}) => id === String(params.subject_id));
    if (!topic) {
      throw NOT_FOUND('话题');
    }
    return {title: topic.name, pic: topic.picture, ...counts(topic, news.articles)};
  },
  '/bank/news/add_user_serach': () => null,

  '/bank/index/query_shared_contents': (asked): SharePicItem[] => {
    // Scrolls by time instead of page number: passing the time of the last item seen returns the
    // next older ones, hence the fixed page 1. Without an offset it starts at the first item.
    const {offset = Number.POSITIVE_INFINITY, size} = asked.params;
    return pageOf(
      shareItems(asked).filter(({time}) => time < offset),
      1,
      size,
    ).map(({isOwn, ...item}) => item);
  },
  '/bank/index/query_has_shared_contents_updated': (asked): boolean =>
    shareItems(asked).some(({time}) => time > (asked.params.latest_time ?? 0)),

  '/bank/topnews/report/summary': (asked): ReportCard | null => {
    // Takes the first match, so the articles must be newest first for it to be the latest. Without
    // a match the card is null.
    const latest = asked.world.news.articles.find(({tags}) => tags.includes(tagId('宏观政策')));
    return latest
      ? {
          head_title: latest.title,
          icon: isMember(asked) ? addressOf(`/pages/logos/${INSTITUTION.name}.svg`) : '',
          date: dayFromToday(0),
          org_type: isMember(asked),
        }
      : null;
  },
  '/bank/ipo_calendar/latest/abstract': (): DaxinCard => {
    // getDay gives 0 for Sunday and 6 for Saturday, and both leave 0 modulo 6, so weekends are
    // closed.
    const isOpen = new Date().getDay() % 6 > 0;
    const day = new Date().getDate();
    // The figures follow from the day of the month: on a weekday the 14th, 14 % 3 + 1 = 3 stocks
    // and 14 % 2 = 0 bonds.
    return {exist: isOpen, stocks: isOpen ? (day % 3) + 1 : 0, bonds: isOpen ? day % 2 : 0, date: dayFromToday(0)};
  },
  '/bank/banner/list': ({world}): HomeBannerItem[] =>
    world.news.articles.length
      ? [
          banner('年末资产体检', '三分钟看懂客户的组合', addressOf('/finance/page/aicard/main')),
          banner('模拟投资大赛', '第三赛季报名中', addressOf('/MoniChaojiMainPage')),
          banner('从业资格考试', '新题库已上线', 'ExamMainPage'),
        ]
      : [],

  '/bank/forward_wizard/parse_news': ({world, params: {url}}): ParsedArticle => {
    if (/\s/.test(url)) {
      throw NOT_FOUND('文章');
    }
    const seq = /[?&]seq=(\d+)/.exec(url)?.[1];
    // The sandbox can't read articles of other sites, so it answers with one of its own.
    const {articles} = world.news;
    // A seq in the address selects that article. Otherwise the length of the address picks one, so
    // the same address gives the same article while the list is unchanged: 25 characters and 10
    // articles give index 5. An empty list yields undefined and ends in NOT_FOUND.
    const article = seq ? articles.find((one) => one.seq === seq) : articles[url.length % articles.length];
    if (!article) {
      throw NOT_FOUND('文章');
    }
    return {title: article.title, token: `copy-${article.seq}`};
  },
};
