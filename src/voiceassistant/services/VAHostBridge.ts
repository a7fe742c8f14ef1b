import {webAddress} from '../../commonView/BrowserPage/pageTrust';
import {hostEvent, raiseEvent} from '../../core/events';
import {GlobalData, isLogin} from '../../core/GlobalData';
import {VersionName} from '../../core/native/DeviceInfo';
import {getDataToHost, saveDataToHost} from '../../core/native/TalvoHost';
import {parseStored, setTempUid} from '../../core/StorageUtils';
import settings from '../../core/settings';
import {createRandom} from '../../core/texts/randomNumbers';
import {reviseUrl, trimString} from '../language/texts';
import {ENTRY_TYPE_COMMON} from '../language/VAConstants';
import {PUSH_KRTM_MESSAGE_CENTER} from '../language/VAUrls';
import {JUMP_BROWSER} from '../state/chatEvents';
import type {HostConfig} from '../state/VAGlobalStatus';

// The events that the host sends.
export const EVENTCONFIG = hostEvent('EventConfig');
export const HALFTOFULLSCREEN = hostEvent('HalfToFullScreen');
export const EVENTNAME_SHOW_RED_POINT = hostEvent('EventShowRedPoint');

/** The result of an action that the host was asked for. */
export const JUMP_NONE = 0;
export const JUMP_SUCCESS = 1;
export const JUMP_FAILED = 2;

/** The user of the assistant. A user who isn't signed in gets a random number as id, and keeps it. */
export const collectUser = () => {
  if (isLogin()) {
    const {userId, userName, avatar} = GlobalData.userInfo;
    return {userid: userId, username: userName, headUrl: avatar || ''};
  }
  if (!GlobalData.tempUid) {
    GlobalData.tempUid = createRandom(9);
    setTempUid(GlobalData.tempUid);
  }
  return {userid: GlobalData.tempUid, username: `mo_${GlobalData.tempUid}`, headUrl: ''};
};

/** In other apps, the host gives the assistant its configuration. Here the assistant is a screen, and the app makes it. */
export const collectBasicConfig = (): HostConfig => ({
  ...collectUser(),
  secret: '',
  muted: true,
  shakeable: true,
  enterFrameId: 2312,
  pagename: settings.appPackage,
  innerversion: VersionName(),
  app: '4',
  build_version: 23,
  contentConfigComefrom: '4',
  bottomContentComefrom: '4',
  entryType: ENTRY_TYPE_COMMON,
  entranceType: 1,
  channel: '',
  stockInfo: {},
  firstInputType: null,
  redPoint: false,
  forceClearRedPointState: false,
  lastUnreadMsgTime: '1529572217232',
  readPushIds: '',
  isvip: false,
});

type Switches = {shakeable?: string; muted?: string};

/** The user's settings, as the host stores them: "true" or "false". */
export const readConfigration = async (): Promise<Switches> =>
  parseStored((await getDataToHost('configuration')) ?? null) ?? {};

let saving: Promise<unknown> = Promise.resolve();

/** Stores one setting and leaves the other as it is. One change waits for the other: both write the same record. */
export const saveConfigration = (change: {shakeable?: boolean; muted?: boolean}) => {
  saving = saving.then(async () => {
    const texts = Object.entries(change).map(([name, value]) => [name, String(value)]);
    saveDataToHost('configuration', JSON.stringify({...(await readConfigration()), ...Object.fromEntries(texts)}));
  });
  return saving;
};

/**
 * Has the assistant's screen show a web page. Ignores anything but a web address, because pages and answers may send anything.
 */
export const jumpBrowser = (address: string) => {
  const url = webAddress(reviseUrl(trimString(address)));
  if (url) {
    raiseEvent(JUMP_BROWSER, {url});
  }
};

export const jumpToMessageCenter = () => jumpBrowser(PUSH_KRTM_MESSAGE_CENTER);

/** What an answer may have the host do. */
export type HostAction = {
  type: string;
  status?: number;
  indexName?: string;
  indexStatus?: string;
};

// Only an app for trading could do the following. This one isn't, so these functions do nothing.

/** Has an answer's order carried out: by itself when it comes, or because the user taps it. */
export const handleAction = async (_instruction: string, _action?: HostAction, _isTapped = false): Promise<number> =>
  JUMP_NONE;
/** Whether an order of an earlier day could still be carried out. */
export const externalCheckVersionValid = async (_instruction: string): Promise<number> => JUMP_NONE;
/** Opens the chart of a stock; without its market, that of the first by this code. */
export const jumpFenshi = (_code: string, _marketId?: string) => {};
/** Opens one of the host's pages. */
export const jumpToClientAction = (_action: string) => {};
export const jumpLogin = () => {};
