/*
 * Makes the replies of the assistant's query service from the world that the caller passes in.
 * `answerQuery` chooses by the engine in `direct_mode`: news, a fixed reply, or `talk`, which
 * prefers a prepared card to an answer from `answerTo`. The remaining exports fill the chat's
 * surroundings, its price charts and its list of messages. Nothing is stored here, but ids and
 * times come from the clock, so two equal requests may differ.
 */
import {writeDate} from '../../src/core/texts/dates';
import {addressOf} from '../addresses';
import {daysUntilNow, shortDay} from '../world/calendar';
import type {World} from '../world/createWorld';
import {answerTo, FOR_AGENT, priceOf, suggest} from './answers';
import {answerOf, SUBJECT} from './cards/answer';
import {ALL_CARDS, CARD_ANSWERS} from './cards/cardAnswers';
import {SUGGESTIONS, type SuggestionKind} from './samples';

const NEWS_AT_ONCE = 3;

/**
 * The content is JSON inside JSON, so it has to be parsed once more.
 */
const text = (answer: string) => ({content: JSON.stringify({answer, display_answer: answer})});

const answered = (question: string, answer: unknown[]) => ({
  status_code: 0,
  question_id: `question-${Date.now()}`,
  question,
  answer,
});

/** The answer to a question, with suggestions for the next one. "示例tag" gets the suggestions of the kind "tag". */
const talk = (world: World, question: string) => {
  // Only the exact question finds a card. The card is returned whole, without the suggestions
  // added below, and it is a shared object that callers must not change.
  const card = CARD_ANSWERS[question];
  if (card) {
    return card;
  }
  // The question `ALL_CARDS` offers every card's question as a suggestion, so each card can be
  // reached by a tap.
  const {
    text: said,
    rows = [],
    url,
    next = [],
  } = question === ALL_CARDS
    ? {text: '这些问题各有各的答案：', next: Object.keys(CARD_ANSWERS)}
    : answerTo(world, question);
  // The cast checks nothing: for an ordinary question the lookups below find no group, and that
  // selects the fallback.
  const kind = question.replace('示例', '') as SuggestionKind;
  const nextQuestions = next.map((one) => ({click_sug: one, display_sug: one, source: 'talk', type: ''}));
  // A sample group replaces the suggestions in `next`. Without either, the group is still sent,
  // with an empty list.
  const group = SUGGESTIONS[kind]
    ? {show_type: kind, ...SUGGESTIONS[kind]}
    : {show_type: 'common', sug_title: '您还可以问', sugs: [{index: '', use_display: 0, sug: nextQuestions}]};
  // Only the sentence is spoken. The rows are added to the written text, one "name value" per
  // line.
  return {
    // The chat asks the user to rate answers whose source is "kefu".
    source: SUGGESTIONS[kind] ? 'kefu' : 'talk',
    ans_type: 'NORMAL',
    outside_url: url,
    voice_txt: said,
    txt: [text([said, ...rows.map(({name, value}) => `${name} ${value}`)].join('\n'))],
    idx: [{type: 'txt', pos: [0]}],
    sugArr: [group],
  };
};

/**
 * Each article becomes an answer of its own, so that each has its title as `voice_txt`. `time` is
 * in seconds, and Date needs milliseconds.
 */
const news = ({news: {articles}}: World) =>
  articles.slice(0, NEWS_AT_ONCE).map(({seq, title, source, time, paragraphs}) => ({
    ...answerOf('information', [
      {
        content: [
          {
            title,
            summ: paragraphs[0],
            date: writeDate(new Date(time * 1000), 'yyyy-MM-dd hh:mm:ss'),
            source,
            URL: addressOf(`/finance/page/commonnews?seq=${seq}`),
          },
        ],
      },
    ]),
    voice_txt: title,
  }));

/** Answers the assistant's own chat. */
export const answerQuery = (world: World, {query = '', direct_mode = '[]'}: Record<string, string>) => {
  // `direct_mode` is a JSON list, such as '["information"]'. The default '[]' leaves `engine`
  // undefined, which leads to `talk`.
  const [engine] = JSON.parse(direct_mode);
  switch (engine) {
    case 'hisData':
      return {status_code: 0, answer: []};
    case 'information':
      return answered(query, news(world));
    case 'active':
      // The chat asks whether the service begins a conversation by itself. This one never does.
      return {status_code: 1};
    default:
      // Both branches give the same answer. A match only adds `es`, the offer of a human agent.
      return FOR_AGENT.test(query)
        ? {
            ...answered(query, [talk(world, query)]),
            es: {expert_type: 'customer', connect_type: 0, hint: '联系人工客服'},
          }
        : answered(query, [talk(world, query)]);
  }
};

/**
 * Only the first question of each list gets the note '2'.
 */
const questionsWith = (world: World, word: string) =>
  suggest(world, word).map(({click_sug}, i) => ({title: click_sug, type: '1', note: i === 0 ? '2' : ''}));

/** What the chat shows around its bubbles. */
export const CHAT_CONTENT = {
  // These are functions, so the suggestions come from the world of each request. `data` is a list
  // of lists: the first group has two of them.
  getContentConfig: (world: World) => ({
    stocklist: [],
    assistantcontent: [
      {id: 1, title: '选基', data: [questionsWith(world, '基金'), questionsWith(world, '债')]},
      {id: 2, title: '诊基', data: [questionsWith(world, '怎么样').slice(0, 5)]},
      {id: 3, title: '看市场', data: [questionsWith(world, '热点')]},
    ],
  }),
  getBottomContent: () => ({
    list: [{id: 1, displaycontent: '今日热点', askcontent: '本周有什么热点', type: '1', iscolor: '1'}],
    input: {displaycontent: '试试问：哪些基金今年抗跌', askcontent: '哪些基金今年抗跌'},
  }),
  getFirstPageConfig: () => ({code: 0, result: {usertype: 1, content: {labels: [], questions: []}}}),
  getStockRequestConfig: () => ({code: 0, data: ['top', 'down', '-5', '5']}),
  getStockRequestConfigContent: () => ({
    code: 0,
    result: {lables: [], question: [{asktitle: '为什么涨停', showtitle: '为什么涨停？'}]},
  }),
};

/** Prices of the last days, as the quote service writes them. The last price and the last rise are those that the cards show. */
export const candles = (code: string, count = 33) => {
  // The prices are worked out backwards from today's, and end up as `count` + 1 closes, because
  // the first day needs a close before it.
  const closes = [Number(priceOf(code))];
  for (let i = 0; i < count; i++) {
    // At i = 0 the cosine is 1, so the last rise is exactly the card's rate: with a rate of 2 and
    // a price of 10, the close before is 10 / 1.02 = 9.80. Further back the cosine varies the
    // daily change between plus and minus that rate.
    closes.unshift((closes[0] ?? 0) / (1 + (SUBJECT.rise_fall_rate / 100) * Math.cos(i / 3)));
  }
  const records = daysUntilNow(count).map((day, i) => {
    // Each day opens at the close of the day before. Opening at 10 and closing at 10.20 gives a
    // high of 10.24 and a low of 9.96.
    const [open = 0, close = 0] = closes.slice(i);
    const prices = [open, 1.004 * Math.max(open, close), 0.996 * Math.min(open, close), close];
    // The order is fixed, since the values have no names: day, open, high, low, close.
    const values = [shortDay(day), ...prices.map((price) => price.toFixed(2))];
    return `<Record>${values.map((value) => `<Value>${value}</Value>`).join('')}</Record>`;
  });
  return `<?xml version="1.0"?><Quote>${records.join('')}</Quote>`;
};

/**
 * Each title makes one message, an hour older than the one before it, and the unread count follows
 * the length.
 */
const MESSAGE_TITLES = ['净值提醒：您关注的基金昨日上涨', '研究所晨报', '活动通知', '产品到期提醒'];

/** Messages that the assistant's user hasn't read. */
export const unreadMessages = () => ({
  code: 0,
  data: {
    unread: MESSAGE_TITLES.length,
    decision: null,
    list: MESSAGE_TITLES.map((title, i) => ({
      id: i + 1,
      model: '1',
      name: '消息助手',
      time: Math.floor(Date.now() / 1000) - 3600 * i,
      title,
      content: '点开查看详情。',
      url: '/finance/page/firstknows',
      comefrom: '1',
      subcomefrom: '',
    })),
  },
});
