import {raiseEvent} from '../../core/events';
import {askHostWithin} from '../../core/native/askHost';
import {getDataToHost} from '../../core/native/TalvoHost';
import {parseStored} from '../../core/StorageUtils';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {OPERATION_APP_INIT_COMEFROM, OPERATION_APP_UPDATE_INIT_COMEFROM} from '../language/RobotOperations';
import {decodeUri} from '../language/texts';
import {OPEN_ASSISTANT} from '../language/VAActionTypes';
import {CONTENT_CONFIG_SOURCE} from '../language/VAConstants';
import {STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {QUERY_URL, type ServiceAddresses, VAUrls} from '../language/VAUrls';
import {GLOBAL_LOADING} from '../state/chatEvents';
import {
  doUpdateAllConfig,
  doUpdateComefromInfo,
  doUpdateHeadUrl,
  doUpdateMuted,
  doUpdateMutedSetting,
  secretOf,
} from '../state/GlobalConfigReducer';
import {doUpdateLocalData, type VALocalData} from '../state/LocalDataReducer';
import type {Do} from '../state/reducers';
import {type HostConfig, initStatus, VAGlobalStatus} from '../state/VAGlobalStatus';
import {doPostMessage} from '../state/VARobotReducer';
import {doUpdateVARobotUrl} from '../state/VAURLReducer';
import {requestByUrl} from './requestByUrl';
import {collectBasicConfig, collectUser, readConfigration} from './VAHostBridge';
import {getMessageCenterRedPointState, getMutedSetting, setMessageCenterRedPoint} from './VAStorage';

/** One opening of the assistant's screen. */
type Opening = {hasConfiguration: Promise<unknown>};

let current: Opening | undefined;

/**
 * For requests that belong to one opening of the assistant. Call this before the request. The function that it returns tells
 * afterwards whether the assistant is still open, and hasn't been closed and opened again.
 */
export const watchOpening = () => {
  const opening = current;
  return () => opening !== undefined && opening === current;
};

/** Waits until the configuration says who the user is, also if the user changes meanwhile. */
export const waitForConfiguration = async () => {
  let awaited: Opening['hasConfiguration'] | undefined;
  while (awaited !== current?.hasConfiguration) {
    awaited = current?.hasConfiguration;
    await awaited;
  }
};

/** Runs when the assistant's screen opens. Forgets what the last visit left open. Returns what must run when it closes. */
export const doOpenAssistant = (): Do<() => void> => (dispatch) => {
  const opening: Opening = {hasConfiguration: Promise.resolve()};
  current = opening;
  initStatus();
  dispatch({type: OPEN_ASSISTANT});
  opening.hasConfiguration = dispatch(doNativeInit());
  return () => {
    if (current === opening) {
      current = undefined;
      VAGlobalStatus.isUnmount = true;
    }
  };
};

/** Runs when another user has signed in. If the robot's page is open, it learns who that is. */
export const doChangeUser = (): Do<void> => (dispatch) => {
  if (!current) {
    return;
  }
  const hasConfiguration = dispatch(doNativeInit());
  current.hasConfiguration = hasConfiguration;
  hasConfiguration.then(() => {
    if (current?.hasConfiguration === hasConfiguration) {
      dispatch(doTellConfiguration(OPERATION_APP_UPDATE_INIT_COMEFROM));
    }
  });
};

/** Runs when the user's record has come, which is some time after they signed in. If it has another picture, the page gets it. */
export const doChangePicture = (): Do<Promise<void>> => async (dispatch) => {
  const isCurrent = watchOpening();
  await waitForConfiguration();
  const {userid, headUrl} = collectUser();
  const {hostConfig} = VAGlobalStatus;
  if (isCurrent() && userid === hostConfig.userid && headUrl !== hostConfig.headUrl) {
    dispatch(doUpdateHeadUrl({headUrl}));
    dispatch(doTellConfiguration(OPERATION_APP_UPDATE_INIT_COMEFROM));
  }
};

/** Hands the page the whole configuration. */
const doTellConfiguration =
  (operation: string): Do<void> =>
  (dispatch, getState) => {
    dispatch(doPostMessage({operation, content: getState().GlobalConfigReducer}));
  };

/** Runs when the robot's page has loaded. It asks questions in its user's name, so it must first get the configuration. */
export const doPageLoadedInit = (): Do<Promise<void>> => async (dispatch) => {
  const isCurrent = watchOpening();
  await waitForConfiguration();
  if (isCurrent()) {
    dispatch(doTellConfiguration(OPERATION_APP_INIT_COMEFROM));
    raiseEvent(GLOBAL_LOADING, false);
  }
};

const FIRST_LOCAL_DATA: VALocalData = {bottomDots: [], hasNewLocalBookmarkData: false, bookmarkDataIsFirstTime: true};

/** The newest start. An older one that ends later must change nothing, because its configuration may name the last user. */
let newestInit: object | undefined;

/** Makes the configuration from what the app, its host and the last visit know. None of them can keep it waiting for long. */
export const doNativeInit =
  (base: HostConfig = collectBasicConfig()): Do<Promise<void>> =>
  async (dispatch, getState) => {
    const isCurrent = watchOpening();
    newestInit = base;
    const before = getState().GlobalConfigReducer;
    for (const [name, url] of Object.entries(base.urls ?? {})) {
      if (url && name in VAUrls) {
        VAUrls[name as keyof ServiceAddresses] = url;
      }
    }
    if (base.forceClearRedPointState) {
      await setMessageCenterRedPoint(false);
    }
    const [kept, localData, pushRecommends, redPoint] = await Promise.all([
      readConfigration(),
      getDataToHost('localData'),
      askHostWithin('PushModule', 'getAllPushRecommend'),
      getMessageCenterRedPointState(),
    ]);
    if (!isCurrent() || newestInit !== base) {
      return;
    }
    const now = getState().GlobalConfigReducer;
    const config: HostConfig = {
      ...base,
      ...hostTexts(base),
      // If the user has changed a setting meanwhile, it stays.
      muted: now.muted === before.muted ? kept.muted === 'true' : now.muted,
      shakeable: now.shakeable === before.shakeable ? false : now.shakeable,
      localData: parseStored(localData ?? null) ?? FIRST_LOCAL_DATA,
      errorIds: parseStored((base.errorIds as string | undefined) ?? null),
      urls: VAUrls,
      redPoint,
      doRequestMessageCenter: base.redPoint,
      source: CONTENT_CONFIG_SOURCE,
      pushRecommends,
      platform: 'android',
    };
    dispatch(doUpdateVARobotUrl(VAUrls.va_robot_url));
    dispatch(doUpdateAllConfig(config));
    if (config.localData) {
      dispatch(doUpdateLocalData(config.localData));
    }
    dispatch(initMutedSetting());
  };

/** The fields that hosts write in different ways. */
const hostTexts = ({userid, query, entranceType, channel}: HostConfig) => ({
  secret: secretOf(userid),
  query: query ? decodeUri(query) : query,
  entranceType: entranceType === 0 ? 0 : Number(entranceType || 1),
  channel: channel || '',
});

/** At office hours, answers aren't read out unless the user has chosen it. */
export const initMutedSetting = (): Do<Promise<void>> => async (dispatch) => {
  if (await getMutedSetting()) {
    dispatch(doUpdateMutedSetting({muted_setting: true}));
    return;
  }
  const now = new Date();
  const isWeekday = now.getDay() >= 1 && now.getDay() <= 5;
  if (isWeekday && now.getHours() >= 8 && now.getHours() < 20) {
    dispatch(doUpdateMuted({muted: false}));
  }
};

/** Runs when the host shows another stock, or has another user. */
export const doUpdateInit =
  (record?: HostConfig | null): Do<Promise<void>> =>
  async (dispatch) => {
    const isCurrent = watchOpening();
    await waitForConfiguration();
    if (!record || !isCurrent()) {
      return;
    }
    const config = {...record, ...hostTexts(record)};
    dispatch(doUpdateComefromInfo(config));
    dispatch(doPostMessage({operation: OPERATION_APP_UPDATE_INIT_COMEFROM, content: config}));
    await updateSessionId();
  };

/** Begins a new conversation: the query service gives it an id. */
export const updateSessionId = async () => {
  const isCurrent = watchOpening();
  const {userid} = VAGlobalStatus.hostConfig;
  const answer = await requestByUrl(buildGetUrl(QUERY_URL, {op: 'getId', userid}), 'string');
  // If the assistant has been opened again or the user has changed, there is another conversation by now.
  if (isCurrent() && VAGlobalStatus.hostConfig.userid === userid) {
    VAGlobalStatus.hostConfig.sessionId = answer.state === STATE_REQUEST_SUCCESS ? answer.content : null;
  }
};
