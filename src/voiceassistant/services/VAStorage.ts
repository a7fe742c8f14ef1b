import {getValue, parseStored, saveValue} from '../../core/StorageUtils';
import type {UrlRequestResult} from './requestByUrl';

// What the assistant remembers on this phone, whoever uses it.
const MUTED_SETTING = '@VAStorage:mutedSetting';
const MESSAGE_CENTER = '@VAStorage:messageCenter';
const RED_POINT = '@VAStorage:messageCenterRedPoint';

const MOVES = '@VAStorage:timeSharingCondition';
const MOVE_SHOWN = '@VAStorage:timeSharingSuccessTime';

const read = async (key: string) => parseStored(await getValue(key));
const write = (key: string, record: object) => saveValue(key, JSON.stringify(record));

/** Whether the user has ever chosen that answers are read out, or are not. */
export const getMutedSetting = async () => Boolean((await read(MUTED_SETTING))?.muted_setting);
export const setMutedSetting = (muted_setting: boolean) => write(MUTED_SETTING, {muted_setting});

/** When the user last put away the bubble that points at the message centre. */
export const getMessageCenterGuideStorage = (): Promise<{lastTime: number} | null> => read(MESSAGE_CENTER);
export const setMessageCenterGuideStorage = () => write(MESSAGE_CENTER, {lastTime: Date.now()});

/** Whether there is news in the message centre. */
export const getMessageCenterRedPointState = async () => Boolean((await read(RED_POINT))?.redPoint);
export const setMessageCenterRedPoint = (redPoint: boolean) => write(RED_POINT, {redPoint});

/** Which moves of a stock are worth asking about: the servers' last answer. */
export const getTimeSharingConditionToStorage = (): Promise<{
  lastTime: number;
  recommandData: UrlRequestResult;
} | null> => read(MOVES);
export const setTimeSharingConditionToStorage = (recommandData: UrlRequestResult) =>
  write(MOVES, {lastTime: Date.now(), recommandData});

/** When questions about a move were last shown. */
export const getTimeSharingSuccessTimeFromStorage = (): Promise<{successTime: number} | null> => read(MOVE_SHOWN);
export const setTimeSharingRequestSuccessTimeToStorage = () => write(MOVE_SHOWN, {successTime: Date.now()});
