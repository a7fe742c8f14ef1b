/*
 * Routes the requests of the assistant to the functions that make its replies. One address,
 * `/quorra/interface.php`, serves many purposes and tells them apart by its parameters, so the
 * order of its checks matters. Saved questions, alarms and verdicts go into the record that
 * `world.assistant.of` gives for a user id. `keptFor` compares the signature before it hands out
 * that record for saved questions and watched stocks.
 */
import {type Context, Hono} from 'hono';
import {secretOf} from '../../src/voiceassistant/state/GlobalConfigReducer';
import {addressOf} from '../addresses';
import {coverOf} from '../covers';
import type {Servers} from '../operations';
import {startOfTalk} from './agents';
import {answerTo, priceOf, suggest} from './answers';
import {answerQuery, CHAT_CONTENT, candles, unreadMessages} from './queries';
import {robotPage} from './robotPage';

/** The assistant's own servers. Requests are signed and have no session, and the answers have no envelope. */
export const assistantServers = new Hono<Servers>();

/**
 * The limit for one user: the 30th question is still saved, the next gets code 9999.
 */
const MOST_QUESTIONS = 30;

/** What the servers keep for a user, signed in or not. */
const keptFor = ({req, var: {world}}: Context<Servers>) => {
  // Without a `userid` the id is the empty text, and the signature must match that one.
  const {userid = '', secret} = req.query();
  // The expected value comes from the app's own function, so both sides change together. Undefined
  // tells the caller to answer with `REFUSED`.
  if (secret !== secretOf(userid)) {
    return undefined;
  }
  // Callers push to this record and replace its list, which relies on `of` giving the same object
  // for the same id.
  return world.assistant.of(userid);
};

/** There are no real videos here. In place of each, a picture opens. */
const TEACHING_VIDEOS = [
  {title: '三分钟看懂净资产收益率', description: '一个指标，看出公司用股东的钱赚钱的本领', cover: '年报'},
  {title: '市盈率高就是贵吗', description: '不同行业、不同阶段的公司，估值应当怎样比较', cover: '估值'},
  {title: '现金流里的秘密', description: '利润可以修饰，收到的现金很难', cover: '现金流'},
].map(({cover, ...video}) => ({...video, imgUrl: coverOf(cover), videoUrl: addressOf(`/pages/covers/${cover}.svg`)}));

/**
 * Sent with HTTP status 200: the refusal is only in the body's `code`.
 */
const REFUSED = {code: 401, message: '签名错误'};

assistantServers.get('/quorra/interface.php', (context) => {
  const {op, query = '', questionid = '', lenovo, userid = ''} = context.req.query();
  // Completions for a text that is being typed. This check is first, so `op` has no effect on such
  // a request.
  if (lenovo) {
    return context.json({status_code: 0, answer: [{lenovo: suggest(context.var.world, query)}]});
  }
  // A request without `op` is a question to the chat. `answerQuery` picks what it needs from the
  // parameters.
  if (!op) {
    return context.json(answerQuery(context.var.world, context.req.query()));
  }
  // Every function gets the world, and those with fixed content ignore it.
  if (op in CHAT_CONTENT) {
    return context.json(CHAT_CONTENT[op as keyof typeof CHAT_CONTENT](context.var.world));
  }
  if (op === 'getVideoList') {
    return context.json({code: 0, data: TEACHING_VIDEOS});
  }
  if (op === 'getId') {
    return context.text(`${userid}-${Date.now()}`);
  }
  // From here on the user's own list is used, so the signature is needed. An unknown `op` with a
  // wrong signature is therefore refused, and gets "not found" only with the right one.
  const kept = keptFor(context);
  if (!kept) {
    return context.json(REFUSED);
  }
  switch (op) {
    case 'getquery':
      return context.json({code: 0, result: kept.questions});
    case 'addquery': {
      if (kept.questions.length >= MOST_QUESTIONS) {
        return context.json({code: 9999});
      }
      // Read once, so that the id and the time of a question agree.
      const time = Date.now();
      kept.questions.push({
        question: query,
        question_id: `q-${time}`,
        time,
        type: 'subscribe',
        source: '',
        secondary_source: '',
      });
      return context.json({code: 0});
    }
    case 'cancelquery': {
      // Several ids may come at once, as in "q-1,q-2". Ids that aren't in the list are ignored,
      // and the reply is the same.
      const gone = questionid.split(',');
      kept.questions = kept.questions.filter(({question_id}) => !gone.includes(question_id));
      return context.json({code: 0});
    }
    default:
      return context.notFound();
  }
});

/** The stocks that the user watches. The assistant's guide uses the first ones as examples. */
assistantServers.get('/ccyd/interface/userConcernCodeInfo.php', (context) => {
  const {world} = context.var;
  const user = world.managers.find(({userId}) => userId === context.req.query('userid'));
  // The stocks keep the order of the world's list, not of the user's. A user who isn't among the
  // managers gets an empty list.
  const stocks = world.sentiment.stock.filter(({code}) => user?.watched.stock.includes(code));
  return keptFor(context)
    ? context.json({
        data: stocks.map(({code, name}) => ({stockname: name, stockcode: code.split('.')[0], marketid: '33'})),
      })
    : context.json(REFUSED);
});

assistantServers.get('/alarm/index.php', ({req, json, var: {world}}) => {
  const {reqtype, stockcode = '', stockname, arr0, userid = ''} = req.query();
  // Any other `reqtype` sets an alarm.
  if (reqtype === 'getInfo') {
    return json({data: {Price: priceOf(stockcode)}});
  }
  world.assistant.of(userid).alarms.push({stockcode, stockname, arr0});
  return json({flag: '1'});
});

assistantServers.get('/newOpinion/app/main.php', ({req, json, var: {world}}) => {
  const {user_id = '', log_info = '{}', add_info = '{}'} = req.query();
  // Where both have a field of the same name, the one from `feedback` wins. A missing part spreads
  // as undefined and adds nothing.
  world.assistant.of(user_id).verdicts.push({...JSON.parse(log_info).other_info, ...JSON.parse(add_info).feedback});
  return json({status_code: 0});
});

/** The address of an adviser's page. */
assistantServers.get('/api.php', ({req, json}) =>
  json({result: {showUrl: addressOf(`/finance/page/commonuser?fid=${req.query('fid')}`)}}),
);

assistantServers.get('/aiquorra/conversationInit', ({req, json}) => json(startOfTalk(req.query('user_id') ?? '')));
// This reply and the next only confirm. Nothing is stored.
assistantServers.get('/aiquorra/CustomerService/robotcustomer/updateConversation.do', ({text}) => text('ok'));
assistantServers.get('/CustomerService/robotcustomer/addEvaluation.do', ({json}) => json({code: 1}));
assistantServers.get('/interface/main.php', ({json}) => json(unreadMessages()));
assistantServers.post('/talvo', async ({req, body}) => {
  // Takes what is in the first brackets after "codelist=": "codelist=33(600888)" gives "600888".
  // Without a match the code is empty.
  const [, code = ''] = /codelist=[^(]*\(([^)]*)\)/.exec(await req.text()) ?? [];
  return body(candles(code), 200, {'content-type': 'text/xml; charset=utf-8'});
});

// The request's body is the picture itself, not a form. The reply is its new address as plain
// text.
assistantServers.post('/ai/upload', async ({req, text, var: {world}}) =>
  text(addressOf(`/pages/files/${world.files.add(new File([await req.blob()], 'picture.jpg'))}`)),
);

/** The page that answers in the assistant, and what it asks for its answers. */
assistantServers.get('/ai/pubrobot/', ({html, var: {world}}) => html(robotPage(answerTo(world, '你好'))));
// Uses the same `answerTo` as the greeting above, so the page can read both in one way.
assistantServers.get('/ai/pubrobot/answer', ({req, json, var: {world}}) =>
  json(answerTo(world, req.query('question') ?? '')),
);
