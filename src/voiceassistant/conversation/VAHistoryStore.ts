import type {Id} from '../../core/ids';
import {newId} from '../language/newId';
import {checkIfSameDay, getOperateTimeSlotOfTimestamp, nextTimestamp} from '../language/times';
import * as Bubbles from '../language/VABubbleTypes';
import {QUERY_VERSION} from '../language/VAConstants';
import {LOCAL} from '../language/VASources';
import type {BubbleMessage} from '../state/BubbleMessageReducer';
import {type ChatHistory, VAGlobalStatus} from '../state/VAGlobalStatus';
import {findRecords, inOrder, mergeRecord, readRecord, removeRecords} from './storedRecords';

const MOST_USERS = 20;
const MOST_BUBBLES = 100;
const USER_INFO = 'userInfo';

/** A bubble as it is stored. The chat's list sets the height and `isShow` when it has drawn the bubble. */
type HistoryRecord = {upcomingMessage: BubbleMessage; version: number; timeStamp: number; isShow?: boolean | string};

/** How a user has used the chat. */
type UsageRecord = {userId: string; dayCount: number; lastTimeStamp: number; userType: number; messageCount: number};

const userKey = (userId = VAGlobalStatus.hostConfig.userid) => `${USER_INFO}${userId}`;
const bubbleKey = (bubbleId: Id) => `${VAGlobalStatus.hostConfig.userid}:${bubbleId}`;

/** Kinds of bubbles that aren't stored, as they mean nothing later. */
const PASSING = [
  Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_CARD_SUGGESTION,
  Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION,
  Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION_INFO,
  Bubbles.TYPE_BUBBLE_MESSAGE_HISTORY,
  Bubbles.TYPE_BUBBLE_MESSAGE_DIALOG,
  Bubbles.TYPE_BUBBLE_MESSAGE_ZX,
  Bubbles.TYPE_BUBBLE_MESSAGE_CENTER,
  Bubbles.TYPE_BUBBLE_MESSAGE_MIDDLE_TIP,
];
const UNFINISHED = [Bubbles.STATE_FLOWER_BUBBLE_ISLOADING, Bubbles.STATE_FLOWER_BUBBLE_FAIL];

/** False while a topic leads a new user. Its bubbles aren't stored. */
let isSaving = true;

const changeBubble = (bubbleId: Id, change: (old: HistoryRecord | undefined) => object | undefined) => {
  const key = bubbleKey(bubbleId);
  return inOrder(async () => {
    const old = (await readRecord(key)) as HistoryRecord | undefined;
    const changed = change(old);
    if (changed) {
      await mergeRecord(key, old, changed);
    }
  });
};

/** The time by which the history is sorted. For a time line it is the time that the line shows. */
const timeOf = ({bubbleType, content, timeStamp, isHistory}: BubbleMessage) => {
  if (bubbleType === Bubbles.TYPE_BUBBLE_MESSAGE_TIMESTAMP) {
    return Number(content);
  }
  return (isHistory ? undefined : timeStamp) ?? nextTimestamp();
};

const insertBubble = (bubbleId: Id, bubble: BubbleMessage) => {
  if (!isSaving || PASSING.includes(bubble.bubbleType) || UNFINISHED.includes(bubble.bubbleState ?? '')) {
    return;
  }
  const timeStamp = timeOf(bubble);
  changeBubble(bubbleId, (old) => ({
    upcomingMessage: {...bubble, isHistory: true},
    version: QUERY_VERSION,
    timeStamp: old?.timeStamp ?? timeStamp,
    isShow: false,
  }));
  const key = userKey();
  inOrder(async () => {
    const usage = await readRecord(key);
    if (usage) {
      await mergeRecord(key, usage, {messageCount: (usage.messageCount ?? 0) + 1});
    }
  });
};

/** Changes a stored bubble. Does nothing if the bubble isn't stored. */
const changeKept = (bubbleId: Id, change: object) => {
  if (isSaving) {
    changeBubble(bubbleId, (old) => old && change);
  }
};

type Found = {key: string; record: HistoryRecord};

/** Whether it is a time line with no other bubble between it and the next time line, or the end. */
const isIdleTime = ({record}: Found, i: number, all: Found[]) => {
  const isTime = ({upcomingMessage}: HistoryRecord) =>
    upcomingMessage.bubbleType === Bubbles.TYPE_BUBBLE_MESSAGE_TIMESTAMP;
  const next = all[i + 1];
  return isTime(record) && (!next || isTime(next.record));
};

const isAnswered = ({upcomingMessage: {source}}: HistoryRecord) => Boolean(source) && source !== LOCAL;

/** The chat so far, the oldest first, and whether the assistant has ever answered in it. */
const getHistory = async () => {
  const prefix = bubbleKey('');
  const history = await inOrder(async () => {
    const found = (await findRecords((key) => key.startsWith(prefix))) as Found[];
    const isOurs = ({record: {version}}: Found) => version === QUERY_VERSION;
    // A bubble gets its height when it is drawn. So the user has never seen one without a height.
    const isSeen = ({record: {timeStamp, isShow, upcomingMessage}}: Found) =>
      timeStamp && isShow !== false && upcomingMessage?.height;
    const seen = found
      .filter((one) => isOurs(one) && isSeen(one))
      .sort((a, b) => a.record.timeStamp - b.record.timeStamp);
    // Each visit adds a time line, even if nothing is asked. Such lines must not push real bubbles out of the history.
    const kept = seen.filter((...one) => !isIdleTime(...one)).slice(-MOST_BUBBLES);
    const isOfOtherVersion = (one: Found) => one.record.version && !isOurs(one);
    await removeRecords(found.filter((one) => !kept.includes(one) && !isOfOtherVersion(one)).map(({key}) => key));
    return kept.map(({record}) => record);
  });
  return {historyActions: history ?? [], hasAnswer: (history ?? []).some(isAnswered)};
};

/**
 * A phone may still hold chats in an old format: one record for an answer, its question and the time line above them, under the
 * key `time:userId`. Makes today's records of them, and removes the old ones.
 */
const takeOverOldHistory = async (userId: string) => {
  const old = await findRecords((key) => key === `@@${userId}` || key.split(':')[1] === userId);
  for (const {key, record} of old) {
    const timeStamp = Number(key.split(':')[0]);
    const parts = [
      [record.answerAction, record.answerHeight],
      [record.questionAction, record.questionHeight],
      [record.timeAction, record.timeHeight],
    ];
    for (const [action, height] of parts) {
      if (record.version === QUERY_VERSION && action?.upcomingMessage && height) {
        const bubbleId = newId();
        await mergeRecord(`${userId}:${bubbleId}`, undefined, {
          upcomingMessage: {...action.upcomingMessage, bubbleId, height},
          version: QUERY_VERSION,
          timeStamp,
        });
      }
    }
  }
  await removeRecords(old.map(({key}) => key));
};

const takeOverOldUsage = async (userId: string) => {
  const old = await readRecord(`@days${userId}`);
  const {dayCount = 1, lastTimeStamp = Date.now(), userType = 1, messageCount = 0} = old ?? {};
  const usage: UsageRecord = {userId, dayCount, lastTimeStamp, userType, messageCount};
  await mergeRecord(userKey(userId), undefined, usage);
};

/** With more than `MOST_USERS` users, removes everything of the one who hasn't opened the chat for the longest time. */
const forgetOldestUser = async (userId: string) => {
  const users = await findRecords((key) => key.startsWith(USER_INFO) && key !== USER_INFO);
  const [oldest] = users
    .filter(({record}) => record.lastTimeStamp <= Date.now())
    .sort((a, b) => a.record.lastTimeStamp - b.record.lastTimeStamp);
  const gone = oldest?.key.slice(USER_INFO.length);
  if (users.length > MOST_USERS && gone && gone !== userId) {
    const theirs = await findRecords(
      (key) => [`${USER_INFO}${gone}`, `@@${gone}`, `@days${gone}`].includes(key) || key.split(':').includes(gone),
    );
    await removeRecords(theirs.map(({key}) => key));
  }
};

const init = async (userId = VAGlobalStatus.hostConfig.userid) => {
  await inOrder(async () => {
    if (!(await readRecord(userKey(userId)))) {
      await takeOverOldUsage(userId);
    }
  });
  await inOrder(() => takeOverOldHistory(userId));
  inOrder(() => forgetOldestUser(userId));
};

const getUserInfo = async () => {
  const key = userKey();
  return (await inOrder(() => readRecord(key))) as UsageRecord | undefined;
};

/**
 * The user's type, and whether the servers must be asked again what such a user sees first (`needSend`). They must if the
 * exchange has opened or closed since the user's last visit, and on each new day.
 */
const checkIfNeedSendOperate = async () => {
  const usage = await getUserInfo();
  const slot = (time: number) => JSON.stringify(getOperateTimeSlotOfTimestamp(time));
  return {userType: usage?.userType || 1, needSend: !usage || slot(usage.lastTimeStamp) !== slot(Date.now())};
};

const updateUserInfo = async (userType = 1) => {
  const userId = VAGlobalStatus.hostConfig.userid;
  const key = userKey(userId);
  await inOrder(async () => {
    const old = (await readRecord(key)) as UsageRecord | undefined;
    const now = Date.now();
    const isNewDay = !old || !checkIfSameDay(old.lastTimeStamp, now);
    const dayCount = (old?.dayCount ?? 0) + (isNewDay ? 1 : 0);
    await mergeRecord(key, old, {userId, dayCount, lastTimeStamp: now, userType, messageCount: old?.messageCount ?? 0});
  });
};

/** Stores the chats on the phone, and how often each user has used them. */
export const VAHistoryStore = {
  init,
  getHistory,
  insertBubble,
  updateBubble: (bubbleId: Id, bubble: Partial<BubbleMessage>) => changeKept(bubbleId, {upcomingMessage: bubble}),
  updateHeight: (bubbleId: Id, height: number) => {
    if (height) {
      changeKept(bubbleId, {upcomingMessage: {height}});
    }
  },
  updateBubbleShowState: (bubbleId: Id, isShow?: boolean | string) => {
    if (isShow) {
      changeBubble(bubbleId, (old) => old && {isShow});
    }
  },
  getUserInfo,
  checkIfNeedSendOperate,
  updateUserInfo,
  changeSaveBubbleState: (flag: boolean) => {
    isSaving = flag;
  },
} satisfies ChatHistory & Record<string, unknown>;
