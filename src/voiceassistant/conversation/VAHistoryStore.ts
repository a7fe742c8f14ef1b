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

/** A bubble as it is kept. The chat's list tells its height, and that it has been seen. */
type HistoryRecord = {upcomingMessage: BubbleMessage; version: number; timeStamp: number; isShow?: boolean | string};

/** How a user has used the chat. */
type UsageRecord = {userId: string; dayCount: number; lastTimeStamp: number; userType: number; messageCount: number};

const userKey = (userId = VAGlobalStatus.hostConfig.userid) => `${USER_INFO}${userId}`;
const bubbleKey = (bubbleId: Id) => `${VAGlobalStatus.hostConfig.userid}:${bubbleId}`;

/** Only for the moment of the conversation. */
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

/** Off while a new user is shown around: none of that is a history. */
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

/** A time line is from the time that it shows. */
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

/** Only what is kept can be changed. */
const changeKept = (bubbleId: Id, change: object) => {
  if (isSaving) {
    changeBubble(bubbleId, (old) => old && change);
  }
};

type Found = {key: string; record: HistoryRecord};

/** Of several time lines in a row the last counts, and none where nothing follows. */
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
    // Nobody has seen a bubble without a height.
    const isSeen = ({record: {timeStamp, isShow, upcomingMessage}}: Found) =>
      timeStamp && isShow !== false && upcomingMessage?.height;
    const seen = found
      .filter((one) => isOurs(one) && isSeen(one))
      .sort((a, b) => a.record.timeStamp - b.record.timeStamp);
    // Each visit leaves a time line, also one at which nothing is asked: those take no place from what was said.
    const kept = seen.filter((...one) => !isIdleTime(...one)).slice(-MOST_BUBBLES);
    const isOfOtherVersion = (one: Found) => one.record.version && !isOurs(one);
    await removeRecords(found.filter((one) => !kept.includes(one) && !isOfOtherVersion(one)).map(({key}) => key));
    return kept.map(({record}) => record);
  });
  return {historyActions: history ?? [], hasAnswer: (history ?? []).some(isAnswered)};
};

/** The records of the app's first chats: three to a bubble, which went by its time, and two to a user. */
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

/** The phone has room for so many users. Whoever hasn't been here for longest goes, with all that is theirs. */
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

/** Whether the user has been here since the exchange last opened or closed, and what kind of user that is. */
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

/** Keeps the chat and its users on this phone. */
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
