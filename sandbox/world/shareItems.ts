/*
 * Builds 60 days of ready-made posts, two a day: an evening one, which is either a link to a
 * recent article or a card with pictures, and a morning greeting with its poster.
 * `createShareItems` goes back day by day from today and gives `evening` only the articles that
 * were out by then. Posts whose hour hasn't come yet are dropped at the end.
 */
import type {SharePicItem} from '../../src/core/api/news';
import {parseDate} from '../../src/core/texts/dates';
import {addressOf} from '../addresses';
import {coverOf} from '../covers';
import {dayFromToday} from './calendar';
import type {Article} from './news';
import {createRandom, type Random} from './random';

export type ShareItem = Required<Pick<SharePicItem, 'time'>> &
  SharePicItem & {
    /** Made by the institution, for its own people. */
    isOwn: boolean;
  };

/**
 * The text after `早安！` is also the poster's file name, so rewording a greeting changes the address
 * of its picture.
 */
const MORNINGS = [
  '早安！慢慢来，比较快。好的资产值得用时间去等待。',
  '早安！市场每天都在变，您的目标没有变。坚持计划，就是最好的策略。',
  '早安！降温了，出门记得添衣。理财也一样，先把保障穿在身上。',
  '早安！把钱分成三份：要花的、保命的、生钱的，心里就有了底。',
  '早安！新的一周，从一次资产体检开始。需要的话，随时找我聊聊。',
  '早安！与其预测风雨，不如打造方舟。分散配置，从容应对。',
];

/**
 * `pictures` is either how many covers to make or the path of one finished picture.
 */
const CARDS = [
  {
    title: '一图看懂：四类资产各管什么',
    content:
      '现金管理——随时要用的钱；\n固定收益——稳稳打底的钱；\n权益投资——长期增值的钱；\n保险保障——以防万一的钱。\n每个家庭的比例都不一样，关键是四类都不能缺。\n欢迎私信我，免费为您做一份家庭资产体检。',
    pictures: 4,
  },
  {
    title: '基金定投的三个常见误区',
    content: '误区一：跌了就停。\n误区二：只看收益，不看期限。\n误区三：金额定得太高，坚持不下来。',
    pictures: 3,
  },
  {
    title: '年底前，别忘了这件省税的小事',
    content: '个人养老金每年最多可缴存12000元，今年的额度过期不补。点开图片看看您能省多少。',
    pictures: '/pages/banners/个人养老金/每年最多可省5400元.svg',
  },
  {title: '客户沙龙回顾 | 冬日茶会', content: '感谢每一位到场的朋友，下次再聚！', pictures: 9},
  {
    title: '净值波动时，先做这三步',
    content:
      '第一步，看资金用途：这笔钱什么时候要用？\n第二步，看产品期限：离到期还有多久？\n第三步，看底层资产：是价格波动，还是信用风险？\n\n想清楚这三点，再决定是否调整。情绪化的赎回，往往把浮亏变成实亏。\n\n有任何疑问，我都在。',
    pictures: 2,
  },
  {title: '', content: '保险不是用来改变生活的，是用来防止生活被改变的。', pictures: 1},
];

const icon = (name: string) => addressOf(`/pages/portraits/${name}.svg`);

const evening = (random: Random, worthReading: readonly Article[]): Omit<ShareItem, 'time' | 'isOwn'> => {
  // Without a recent article the post is always a card. `random.pick` is never given an empty list
  // here.
  if (worthReading.length && random.chance(0.5)) {
    const article = random.pick(worthReading);
    return {
      type: 'link',
      title: '今日值得一读',
      content: article.paragraphs[0],
      pictures: [],
      link_title: article.title,
      link_url: addressOf(`/finance/page/commonnews?seq=${article.seq}`),
      linkPicUrl: article.picture,
    };
  }
  // `pictures` is split off because the post needs a list of addresses, not the card's number or
  // path.
  const {pictures, ...card} = random.pick(CARDS);
  return {
    ...card,
    pictures:
      typeof pictures === 'string'
        ? [addressOf(pictures)]
        : Array.from({length: pictures}, (_, i) => coverOf(`${card.title}${i}`)),
  };
};

/** Made for forwarding to clients: a greeting every morning, something to know every evening. The newest first. */
export const createShareItems = (articles: readonly Article[]): ShareItem[] => {
  const random = createRandom('share');
  return Array.from({length: 60}, (_, back) => {
    const day = dayFromToday(-back);
    const at = (time: string) => parseDate(`${day} ${time}`).getTime();
    const isOwn = random.chance(0.4);
    // Articles count in seconds, posts in milliseconds. An article qualifies if it came out in the
    // five days before that day's 17:30, so no post links to something newer than itself.
    const lately = articles.filter(
      ({type, time}) => type === '投教' && time * 1000 < at('17:30') && time * 1000 > at('17:30') - 5 * 86400000,
    );
    const greeting = random.pick(MORNINGS);
    // Evening stands before morning and the days run backwards, so the flattened list is newest
    // first without sorting. At noon, today's 17:30 post is filtered out and the 08:00 one stays.
    // `isOwn` concerns the evening post alone.
    return [
      {...evening(random, lately), time: at('17:30'), isOwn, icon: icon(isOwn ? '澜桥银行' : '澈衡研究')},
      {
        title: `${dayFromToday(-back, 'M月d日')} 早安`,
        content: greeting,
        pictures: [addressOf(`/pages/posters/早安/${greeting.replace('早安！', '')}.svg`)],
        time: at('08:00'),
        isOwn: false,
        icon: icon('澈衡研究'),
      },
    ];
  })
    .flat()
    .filter(({time}) => time <= Date.now());
};
