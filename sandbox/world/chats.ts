import type {Id} from '../../src/core/ids';
import type {ImMessage} from '../../src/core/native/host.types';
import {coverOf} from '../covers';
import type {Visitor} from './clients';
import {createRandom} from './random';

/** The account with which a manager ("APP") or a visitor ("MINI") signs in to the chat. */
export const chatAccount = (type: string, id: Id) => ({
  ims_id: `${type.toLowerCase()}_${id}`,
  ims_token: `ims-${id}`,
});

/** The sender gives the id, so that a message that had to be sent again counts once. */
export type ChatMessage = ImMessage & {id: string};

/** Up to which time somebody has read a conversation, and up to which they have deleted it. */
export type ChatMark = {read: number; deleted: number};

export type Chats = {
  messages: ChatMessage[];
  /** First by the account that has made them, then by the other person's account. */
  marks: Record<string, Record<string, ChatMark>>;
};

/** What clients and their manager say. The client's lines begin with ">". */
const TALKS = [
  [
    '>林经理，上次您推荐的那只固收增强基金，这周怎么跌了一点？',
    '您好，主要是债市短期调整，回撤不到 0.3%，在正常范围内。',
    '基金经理近三年的最大回撤一直控制在 2% 以内，我们可以继续持有观察。',
    '>好的，那我就放心了。',
  ],
  [
    '>您好，想给孩子存一笔教育金，大概八年以后用，有什么建议吗？',
    '可以用定投的方式，每月固定买入一只均衡配置的基金，时间越长波动影响越小。',
    '我先帮您测算一下，按每月 3000 元、投资八年来算，晚一点把结果发给您。',
    '>麻烦您了！',
    '测算结果做好了，您先看看这张图。',
    'img',
    '>看到了，很清楚，谢谢。',
  ],
  [
    '您好，您持有的三个月理财产品下周三到期，本金和收益会自动回到卡里。',
    '>到期之后还有类似的产品吗？',
    '有的，近期在售的六个月固收类产品业绩基准 2.6%—3.1%，我把说明书发您。',
    '>好，我周末看一下。',
  ],
  [
    '>今天大盘涨了不少，现在还适合买入吗？',
    '短期涨跌很难判断，建议分三次买入，每次间隔两周左右。',
    '>那先买第一笔，两万。',
    '好的，您在手机银行里确认申购即可，有问题随时联系我。',
  ],
  [
    '您好，这是为您准备的上半年资产配置回顾，权益类占比略高，可以考虑适当调整。',
    '>占比高多少？',
    '目前约 62%，您的目标是 50% 左右。可以把其中一部分换成短债基金。',
    '>有道理，周五下午我来网点当面聊聊？',
    '周五下午三点，滨江支行二楼，我等您。',
  ],
  ['>在吗？我想问一下养老年金的事情', '在的，您说。', '>如果现在开始交，六十岁以后每月能领多少？'],
  ['祝您生日快乐！愿您和家人健康平安。', '>谢谢林经理，有心了'],
  ['>您好，看到您分享的那篇文章了，里面提到的红利低波策略适合我吗？'],
];

const MINUTE = 60000;
const DAY = 24 * 60 * MINUTE;

/** What was said so far between a manager and the first of the visitors. The last words of a few aren't read yet. */
export const createChats = (userId: string, visitors: readonly Visitor[], count = 14): Chats => {
  const random = createRandom('chats');
  const me = chatAccount('APP', userId).ims_id;
  const now = Date.now();
  const messages: ChatMessage[] = [];
  const marks: Record<string, ChatMark> = {};

  visitors.slice(0, count).forEach((visitor, i) => {
    const peer = chatAccount('MINI', visitor.id).ims_id;
    // One conversation is so long that the app has to load it in parts.
    const talks = i === 1 ? TALKS : [TALKS[i % TALKS.length] ?? []];
    let time = now - (i + 0.2) * DAY * random.between(0.6, 1.4) - talks.length * 6 * DAY;
    const said = talks.flatMap((lines, talk) => {
      time += 6 * DAY;
      return lines.map((line, at): ChatMessage => {
        time += random.between(0.3, 7) * MINUTE;
        const isTheirs = line.startsWith('>');
        const [sid, rid] = isTheirs ? [peer, me] : [me, peer];
        const content =
          line === 'img'
            ? {mtype: 'img' as const, msg: '', ext: JSON.stringify({fileUrl: coverOf('教育金测算')})}
            : {mtype: 'txt' as const, msg: line.replace('>', '')};
        return {id: `${peer} ${talk}.${at}`, sid, rid, time: String(Math.floor(time)), ...content};
      });
    });
    messages.push(...said);
    const answered = said.filter(({sid}) => sid === me).at(-1) ?? said[0];
    marks[peer] = {read: i < 5 ? Number(answered?.time) : now, deleted: 0};
  });
  return {messages: messages.sort((a, b) => Number(a.time) - Number(b.time)), marks: {[me]: marks}};
};
