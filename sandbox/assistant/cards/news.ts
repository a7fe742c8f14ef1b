/*
 * Builds sample answers with news, search results and an adviser's reply. `ABOUT_STOCK` serves
 * three of them: whole, its first five items, and all from the fourth on. Reordering or adding
 * items therefore changes what each answer shows, and also which item goes without a page, as that
 * is always the last.
 */
import {addressOf} from '../../addresses';
import {aboutStock, answerOf, type CardAnswer} from './answer';

/**
 * Numbers 1 to 6 go to the news of the stock, and 21 and 22 to the search results, so the two
 * lists don't share a page.
 */
const pageOf = (seq: number) => addressOf(`/finance/page/commonnews?seq=${seq}`);

/** The newest first. The last ones have no summary, and one has no page. */
const ABOUT_STOCK = [
  {
    title: '<em>远岫医药</em>三季度净利润同比增长28%，创新药收入占比首次过半',
    summ: '　　公司称，前三季度研发投入5.6亿元，两款新药进入医保目录后放量明显。',
    date: '2026-10-28 19:42',
    source: '青石证券报',
  },
  {
    title: '远岫医药拟回购不超过5亿元股份',
    summ: '回购价格上限为每股96元。',
    date: '2026-10-21 18:05',
    source: '公司公告',
  },
  {title: '一周内三家机构上调远岫医药盈利预测', date: '2026-10-16 08:30', source: '临江财经'},
  {
    title: '远岫医药与白鹭生物签订抗体药物授权协议，首付款8000万美元',
    summ: '协议覆盖除中国大陆以外的全部市场。',
    date: '2026-10-12 21:17',
    source: '青石证券报',
  },
  {title: '北向资金连续六日增持远岫医药', date: '2026-10-09 16:02', source: '临江财经'},
  {title: '医药板块午后走强，远岫医药涨逾4%', date: '2026-09-30 14:11', source: '市场快讯'},
  {title: '远岫医药投资者开放日纪要', date: '2026-09-25 10:00'},
].map((news, i, {length}) => (i === length - 1 ? news : {...news, URL: pageOf(i + 1)}));

/**
 * These items say `summary` and `url` where `ABOUT_STOCK` says `summ` and `URL`. The searched word
 * is marked with `em` in titles and in the first summary.
 */
const FOUND = [
  {
    title: '<em>集采</em>落地一年：哪些药企守住了利润',
    summary: '中选产品平均降价过半，但以量补价之下，头部公司的<em>集采</em>品种收入仍有增长，费用率则明显下降。',
    date: '2026-10-26',
    source: '临江财经',
    url: pageOf(21),
  },
  {
    title: '第十一批<em>集采</em>规则公布',
    summary: '报价不再简单比低。',
    date: '2026-10-20',
    source: '市场快讯',
    url: pageOf(22),
  },
];

/**
 * The answer wraps this record in a list. `publish_time` is a number, while the news items carry
 * their dates as text.
 */
const ADVICE = {
  refer_content: '远岫医药三季报出来了，现在还能拿吗？',
  content:
    '先说结论：基本面没有变坏，短期涨得有点急。三季度收入和利润都超出多数人的预期，主要靠两款新药放量，这部分增长明年还会继续。需要留意的是，应收账款比年初多了三成，回款慢下来的话，现金流会受影响。估值方面，目前的市盈率在过去五年里处于中间偏上的位置，不算便宜。如果您已经持有，成本又低，可以继续拿着，跌破六十日线再考虑减仓；如果还没有买，建议等回调以后分批进，不要一次买足，单只股票也不要超过总资产的一成。以上是个人看法，供您参考。',
  user_image_url: addressOf('/pages/portraits/沈知远.svg'),
  user_name: '沈知远',
  publish_time: 1793235600,
  circle_id: '20718',
};

/**
 * Travels as `description`, which `answerOf` leaves a plain object, as it turns only `content`
 * into JSON text. The `question` in it repeats the one that brings this answer.
 */
const MORE_ADVICE = {
  subject: '远岫医药',
  more: {text: '更多投顾解答', params: {question: '远岫医药还能拿吗', domain: 'stock', zhengu_type: 'hold'}},
};

/** News, search results, and the answer of an adviser. */
export const NEWS: Record<string, CardAnswer> = {
  远岫医药有什么新闻: aboutStock({show_type: 'textblocklinkone', title: '新闻资讯', data: {list: ABOUT_STOCK}}),
  医药板块有什么新闻: answerOf('news', [{content: ABOUT_STOCK.slice(0, 5)}]),
  创新药有什么消息: answerOf('news', [
    {
      type: 'news_subject',
      content: ABOUT_STOCK.slice(3),
      description: {subject: '创新药有什么消息', more: {text: '更多相关新闻', params: {subject: '创新药'}}},
    },
  ]),
  搜索集采: answerOf('search', [{content: FOUND}]),
  远岫医药还能拿吗: answerOf('zhengu', [{type: 'zhengu_circle', content: [ADVICE], description: MORE_ADVICE}]),
};
