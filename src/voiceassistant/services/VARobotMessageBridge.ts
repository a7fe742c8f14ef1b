import {askHostWithin} from '../../core/native/askHost';
import {host} from '../../core/native/host';
import {startSynthesis, stopSpeaking} from '../../core/native/TalvoSpeech';
import {recordOf} from '../../core/texts/json';
import {Toast} from '../../tessara/Toast';
import * as Robot from '../language/RobotOperations';
import {wordsOf} from '../language/texts';
import {MESSAGE_SENDING_TYPE_CLICK} from '../language/VAConstants';
import {doHideBottom, doShowBottom, doUpdateBottomInput, doUpdateBottomSpeech} from '../state/BottomReducer';
import {doUpdateInputBarPlaceHolderData} from '../state/BottomSuggestionReducer';
import {doUpdateRedPointState, doUpdateUserType, doUpdateVersion} from '../state/GlobalConfigReducer';
import {doUpdateLocalDataBookmarkStatusNewlyAdd} from '../state/LocalDataReducer';
import type {Do} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {doForgetPage, doPostMessage} from '../state/VARobotReducer';
import {doChangeTopStatus} from '../state/VATopReducer';
import {handleCommandData} from './CommandDataProcessor';
import {doPageLoadedInit} from './NativeInitActions';
import {jumpBrowser} from './VAHostBridge';
import {setMessageCenterRedPoint} from './VAStorage';

/** Sends a question to the app's own chat if that is open, or else to the robot's page. Returns whether it was taken. */
export const doQuery =
  (question: string | undefined, input_type: string = MESSAGE_SENDING_TYPE_CLICK): Do<boolean> =>
  (dispatch) => {
    if (!question?.trim()) {
      return true;
    }
    const {askChat} = VAGlobalStatus;
    if (askChat) {
      return dispatch(askChat(question, input_type));
    }
    dispatch(doPostMessage({operation: Robot.OPERATION_APP_QUESTION, content: {question, input_type}}));
    return true;
  };

/** Tells the page what happened in the app: the keyboard, or a recording without words. */
export const doNativePostFlag = (type: string, data: object = {}) =>
  doPostMessage({operation: Robot.OPERATION_APP_NATIVE_POST_FLAG, content: {type, data}});

/** Runs when the page has crashed or another has loaded in its place. Stops its reading aloud, and forgets what it asked for. */
export const doLosePage = (): Do<void> => (dispatch) => {
  stopSpeaking(false);
  dispatch(doForgetPage());
};

type Content = Record<string, any>;

const changeBottom = ({bottomType, status}: Content) => {
  switch (bottomType) {
    case Robot.BOTTOM_TYPE_TEXT_INPUT:
      return doUpdateBottomInput(status);
    case Robot.BOTTOM_TYPE_VOICE_INPUT:
      return doUpdateBottomSpeech(status);
    case Robot.BOTTOM_TYPE_HIDE:
      return doHideBottom(status);
    case Robot.BOTTOM_TYPE_SHOW:
      return doShowBottom(status);
    default:
      return undefined;
  }
};

const updateInputBarHint = ({hintList, question, sendMode}: Content) =>
  Number(sendMode) === 1 || Number(sendMode) === 2
    ? doUpdateInputBarPlaceHolderData(wordsOf(hintList?.[0]), wordsOf(question), Number(sendMode) === 2)
    : undefined;

const updateMessageCenter =
  ({type, data}: Content): Do<Promise<void>> =>
  async (dispatch) => {
    if (type === 'updateEnterTime') {
      const {getVoiceMessageAssistantUrl, clearRedPointState} = host.PushModule ?? {};
      if (getVoiceMessageAssistantUrl && clearRedPointState) {
        await askHostWithin('PushModule', 'clearRedPointState');
        await askHostWithin('PushModule', 'updateLastEnterVAWithUnreadMsgTime');
      }
    } else if (type === 'updateRedPointState' && data?.showing != null) {
      await setMessageCenterRedPoint(data.showing);
      dispatch(doUpdateRedPointState(data.showing));
    }
  };

/** Only a page on the web can be opened here: stocks, commands, the login and clients belong to a trading host. */
const jump = ({type, data}: Content) => {
  if (type === Robot.JUMP_TYPE_BROWSER) {
    jumpBrowser(data?.url);
  }
};

/** Does what the robot's page asks for. Incomplete messages are ignored. */
export const doOnMessage =
  (message: Robot.RobotMessage): Do<unknown> =>
  (dispatch, getState) => {
    const content: Content = recordOf(message.content);
    switch (message.operation) {
      case Robot.OPERATION_PAGE_LOADED:
        dispatch(doLosePage());
        return dispatch(doPageLoadedInit());
      case Robot.OPERATION_CHANGE_BOTTOM: {
        const change = changeBottom(content);
        return change && dispatch(change);
      }
      case Robot.OPERATION_UPDATE_INPUT_BAR_HINT: {
        const change = updateInputBarHint(content);
        return change && dispatch(change);
      }
      case Robot.OPERATION_JUMP:
        return jump(content);
      case Robot.OPERATION_ADD_SUBSCRIBE:
        return dispatch(doUpdateLocalDataBookmarkStatusNewlyAdd(true));
      case Robot.OPERATION_VOICE:
        return content.type === 'speak' && getState().GlobalConfigReducer.muted
          ? startSynthesis(String(content.data?.text ?? ''))
          : undefined;
      case Robot.OPERATION_MESSAGE_CENTER:
        return dispatch(updateMessageCenter(content));
      case Robot.OPERATION_CHANGE_TOP:
        return dispatch(doChangeTopStatus(content));
      case Robot.OPERATION_WEBVIEW_POST_FLAG:
        return content.type === 'toast' ? Toast.show(String(content.data?.text ?? '')) : undefined;
      case Robot.OPERATION_COMMAND_HANDLEDATA:
        return content.type === 'kefuCommand' ? dispatch(handleCommandData(recordOf(content.data))) : undefined;
      case Robot.OPERATION_GLOBAL:
        dispatch(doUpdateUserType(content.userType));
        return dispatch(doUpdateVersion(content.version));
      default:
        return undefined;
    }
  };
