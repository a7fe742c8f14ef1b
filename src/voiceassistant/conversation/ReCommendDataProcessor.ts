import {MESSAGE_SENDING_TYPE_CLICK} from '../language/VAConstants';
import {STATE_REQUEST_FAILED, STATE_RESPONSE_ERROR} from '../language/VAMessageStates';
import {INFORMATION} from '../language/VASources';
import {requestByUrl, type UrlRequestResult, USER_GONE} from '../services/requestByUrl';
import {doUpdateRecommendData} from '../state/BottomSuggestionReducer';
import type {Do} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {assembleRequestUrl} from './assembleRequestUrl';
import {answersOf, type ParsedAnswer, type QueryAnswer, readAnswer} from './readAnswer';

const NO_NEWS = '现在投资助理这没有重要消息了, 待会再来吧';

/** The news engine answers an empty question with the important news. */
const askForNews = (): Promise<UrlRequestResult> =>
  requestByUrl(assembleRequestUrl('', MESSAGE_SENDING_TYPE_CLICK, {directSource: INFORMATION}), 'json');

const newsOf = (result: UrlRequestResult, answer?: QueryAnswer): ParsedAnswer => {
  const news = readAnswer(result, answer, NO_NEWS);
  const title = answer?.sug_title || '关于这条消息，这些问题可能对您有帮助：';
  return {...news, question: answer?.question, bubbleSugData: news.bubbleSugData && {...news.bubbleSugData, title}};
};

/** Loads the important news, and returns whether there are any. If not, the list gets one entry that says so. */
export const queryCommendData = (): Do<Promise<boolean>> => async (dispatch) => {
  const result = await askForNews();
  if (result.content === USER_GONE) {
    return false;
  }
  const answers = answersOf(result);
  const isLost = result.state === STATE_REQUEST_FAILED;
  const nothing = isLost ? result : ({state: STATE_RESPONSE_ERROR, content: 'server_error'} as const);
  dispatch(
    doUpdateRecommendData(answers.length > 0 ? answers.map((answer) => newsOf(result, answer)) : [newsOf(nothing)]),
  );
  return answers.length > 0;
};

/** Whether the assistant was opened from a chart or a foreign market. Users want to know about a stock there, not news. */
const isAboutStock = () => {
  const {bottomContentComefrom, contentConfigComefrom} = VAGlobalStatus.hostConfig;
  return ['2', '3'].includes(String(bottomContentComefrom)) || String(contentConfigComefrom) === '3';
};

export const initCommendDataIfNeed = (): Do<Promise<void>> => async (dispatch) => {
  if (!isAboutStock()) {
    const result = await askForNews();
    if (result.content !== USER_GONE) {
      dispatch(doUpdateRecommendData(answersOf(result).map((answer) => newsOf(result, answer))));
    }
  }
};
