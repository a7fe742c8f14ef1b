import type {Id} from '../../core/ids';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {deepCopy, isRecord} from '../../core/texts/json';
import {wordsOf} from '../language/texts';
import {QUERY_CONTENT_CONFIG_VERSION} from '../language/VAConstants';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SENDING, STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {VAUrls} from '../language/VAUrls';
import {requestByUrl} from '../services/requestByUrl';
import {type ContentConfig, DEFAULT_CONTENT_CONFIG_CONTENT, doUpdateContentConfig} from '../state/ContentConfigReducer';
import type {Do} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';

/** The stocks that questions begin with: the host's own comes before each of the others. */
const prefixesOf = (stocks: unknown) => {
  const names: string[] = Array.isArray(stocks) ? stocks : [];
  const {stockName} = VAGlobalStatus.hostConfig.stockInfo ?? {};
  if (names.length === 0) {
    return ['朔岚'];
  }
  return stockName ? names.flatMap((name) => [stockName, name]) : names;
};

const contentOf = (content: ContentConfig): ContentConfig => {
  const prefixes = prefixesOf(content.stocklist);
  const assistantcontent = content.assistantcontent.filter(isRecord).map((tab) => {
    let count = 0;
    const data = (Array.isArray(tab.data) ? tab.data : []).filter(Array.isArray).map((page) =>
      page.flatMap((question) => {
        const title = wordsOf(question?.title);
        if (!title || !question.otherqueryinfo) {
          return title ? [{...question, title}] : [];
        }
        count += 1;
        return [{...question, title: `${prefixes[(count - 1) % prefixes.length]}${title}`}];
      }),
    );
    return {...tab, title: wordsOf(tab.title) ?? '', data, localPos: 0};
  });
  return {
    ...content,
    successfulRequest: STATE_REQUEST_SUCCESS,
    tabIndex: 0,
    titles: assistantcontent.map(({title}) => title),
    assistantcontent,
  };
};

/** Loads the questions of one card. */
export const querySuggestionCardData =
  (bubbleId: Id): Do<Promise<void>> =>
  async (dispatch) => {
    const show = (successfulRequest: ContentConfig['successfulRequest']) =>
      dispatch(doUpdateContentConfig({...deepCopy(DEFAULT_CONTENT_CONFIG_CONTENT), successfulRequest}, bubbleId));
    show(STATE_REQUEST_SENDING);
    const {innerversion, userid, contentConfigComefrom, stockInfo, entranceType, channel, source} =
      VAGlobalStatus.hostConfig;
    const {state, content} = await requestByUrl(
      buildGetUrl(VAUrls.query_url, {
        op: 'getContentConfig',
        fileno: '',
        appversion: innerversion,
        userid,
        pageno: 0,
        comefrom: contentConfigComefrom,
        version: QUERY_CONTENT_CONFIG_VERSION,
        stockcode: stockInfo?.stockCode || undefined,
        id: '',
        channel: entranceType === 2 ? channel : undefined,
        source,
      }),
      'json',
    );
    if (
      state === STATE_REQUEST_SUCCESS &&
      Array.isArray(content?.assistantcontent) &&
      content.assistantcontent.some(isRecord)
    ) {
      dispatch(doUpdateContentConfig(contentOf(content), bubbleId));
    } else {
      show(STATE_REQUEST_FAILED);
    }
  };
