import {eachOf, list, maybe, needed, type Of, record, recordOrNothing, text, words} from '../../core/api/shapes';
import type {Id} from '../../core/ids';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {deepCopy} from '../../core/texts/json';
import {QUERY_CONTENT_CONFIG_VERSION} from '../language/VAConstants';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SENDING, STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {VAUrls} from '../language/VAUrls';
import {requestByUrl} from '../services/requestByUrl';
import {
  type CardQuestion,
  type ContentConfig,
  DEFAULT_CONTENT_CONFIG_CONTENT,
  doUpdateContentConfig,
} from '../state/ContentConfigReducer';
import type {Do} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';

const tab = recordOrNothing({
  title: text,
  data: list(list(record({title: needed(words), ...eachOf(['note', 'type', 'url'], maybe(text))}))),
});
const cards = record({assistantcontent: needed(list(tab)), stocklist: list(words)});

/** The names that are put before the questions, in turn. The host's own stock comes before each of the others. */
const prefixesOf = (names: string[]) => {
  const {stockName} = VAGlobalStatus.hostConfig.stockInfo ?? {};
  if (names.length === 0) {
    return ['朔岚'];
  }
  return stockName ? names.flatMap((name) => [stockName, name]) : names;
};

const contentOf = (content: Of<typeof cards>): ContentConfig => {
  const prefixes = prefixesOf(content.stocklist);
  const assistantcontent = content.assistantcontent.map((tab) => {
    let count = 0;
    const data = tab.data.map((page) =>
      page.map((question: CardQuestion) => {
        if (!question.otherqueryinfo) {
          return question;
        }
        count += 1;
        return {...question, title: `${prefixes[(count - 1) % prefixes.length]}${question.title}`};
      }),
    );
    return {...tab, data, localPos: 0};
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
    const found = state === STATE_REQUEST_SUCCESS ? cards(content) : undefined;
    if (found?.assistantcontent.length) {
      dispatch(doUpdateContentConfig(contentOf(found), bubbleId));
    } else {
      show(STATE_REQUEST_FAILED);
    }
  };
