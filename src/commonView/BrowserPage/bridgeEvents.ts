import {number} from '../../core/api/shapes';
import {GET_USER_INFO} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {Logger} from '../../core/Logger';
import {captureWebView, deletePic} from '../../core/native/CaptureModule';
import {copyText} from '../../core/native/copyText';
import {VersionName} from '../../core/native/DeviceInfo';
import {CAPTURE_RESULT_CODE_CAPTURE_SUCCESS} from '../../core/native/NativeResultCodes';
import {shareMiniProgram, sharePic, shareUrlWithPic, startSystemShare} from '../../core/native/NativeShareManager';
import {chooseImage, cropImage, getLocalImgData} from '../../core/native/UserModule';
import {
  addVoiceModuleListener,
  SPEECH_STATUS_CHANGE,
  setSpeechListener,
  speechSynthesisControl,
} from '../../core/native/VoiceModule';
import {openLoginPage} from '../../core/openLoginPage';
import {ID_JIETU, ID_SHARE} from '../../core/StatIds';
import {showPdf} from '../../core/showPdf';
import {getCurrentDate, parseDate, writeDate} from '../../core/texts/dates';
import type {BrowserPage} from './BrowserPage';
import {
  EVENT_SET_SPEECH_LISTENER,
  EVENT_SHOW_DATE_PICKER,
  EVENT_SPEECH_SYNTHESIS,
  EVENT_START_SYSTEM_SHARE,
  EVENT_TYPE_CHANGE_TITLE,
  EVENT_TYPE_CHOOSEIMAGE,
  EVENT_TYPE_CLOSE_WEB_PAGE,
  EVENT_TYPE_COPY,
  EVENT_TYPE_CROPIMAGE,
  EVENT_TYPE_GET_APP_INFO,
  EVENT_TYPE_GETLOCALIMGDATA,
  EVENT_TYPE_GOTOLOGIN,
  EVENT_TYPE_ISSUPPORTMETHOD,
  EVENT_TYPE_JUMP_TO_PDF,
  EVENT_TYPE_JUMPTOWEBVIEW,
  EVENT_TYPE_LOADING,
  EVENT_TYPE_OPEN_WEB_PAGE,
  EVENT_TYPE_SHARE,
  EVENT_TYPE_SHARE_MINI_PROGRAM,
  EVENT_TYPE_USE_TIMESELECT,
  EVENT_TYPE_USER_INFO,
  EVENTLIST,
  type EventParams,
  SHARE_CAPTURE,
  SHARE_LINK,
  SHARE_PICTURE,
} from './bridgeMessages';
import type {BrowserPageParams} from './pageSettings';
import {textOf, webAddress} from './pageTrust';

/** The pictures that the user has chosen or cropped since the app started. Pages can read no other file. */
const givenPictures = new Set<string>();

type Asked = {
  params: EventParams;
  /** Answers in the form of the request, with its id. */
  reply: (answer: object) => void;
  shareResult: (code: number) => void;
  captureResult: (code: number, path?: string, height?: number) => void;
};

const openPage = (page: BrowserPage, {params, reply}: Asked) => {
  const url = webAddress(params.url);
  if (!url) {
    return;
  }
  const opened: BrowserPageParams = {url, ...pageParams(params)};
  if (params.reqId) {
    opened.callback = () => reply({});
  }
  if (params.isCloseBack === true) {
    // The new page takes this one's place, so it also leads back to where this one does.
    page.tellClosed();
    page.replace('BrowserPage', {gobackToFirstPage: page.getParam('gobackToFirstPage'), ...opened});
  } else {
    page.push('BrowserPage', opened);
  }
};

/** What a page may say about how another one is shown. */
const pageParams = (params: EventParams): BrowserPageParams => {
  const taken: Record<string, unknown> = {};
  for (const name of ['title', 'subTitle', 'shareTitle', 'shareSummary', 'sharePicUrl']) {
    if (textOf(params[name])) {
      taken[name] = textOf(params[name]);
    }
  }
  for (const name of ['hideHead', 'hideStatus', 'showShare', 'layerType', 'gobackToFirstPage']) {
    if (['boolean', 'number'].includes(typeof params[name])) {
      taken[name] = params[name];
    }
  }
  return taken.title ? taken : {...taken, hideHead: true};
};

const share = (page: BrowserPage, {params, reply, shareResult, captureResult}: Asked) => {
  const channel = number(params.channel) ?? 0;
  const picture = textOf(params.picUrl);
  if (params.type === SHARE_LINK) {
    page.postEvent(ID_SHARE);
    const shown = picture || page.defaultSharePicture();
    shareUrlWithPic(channel, textOf(params.url), shown, textOf(params.title), textOf(params.desc), shareResult);
  } else if (params.type === SHARE_CAPTURE) {
    page.postEvent(ID_JIETU);
    captureWebView(({code, path, height}) => {
      const isWanted = page.isResume;
      if (isWanted) {
        captureResult(code, path, height);
      } else if (path) {
        deletePic(path);
      }
      reply({statusCode: isWanted && code === CAPTURE_RESULT_CODE_CAPTURE_SUCCESS ? 0 : 1});
    });
  } else if (params.type === SHARE_PICTURE) {
    sharePic(channel, '', picture, 2, shareResult);
  }
};

const crop = (_page: BrowserPage, {params, reply}: Asked) => {
  const path = textOf(params.imagePath);
  if (path && !givenPictures.has(path)) {
    reply({statusCode: 1, statusMsg: '无法裁剪图片'});
    return;
  }
  const width = number(params.width);
  const height = number(params.height);
  const proportion = width && height ? ([width, height] as const) : ([1, 1] as const);
  cropImage(
    webAddress(params.url) || undefined,
    path || undefined,
    textOf(params.imageBase64) || undefined,
    ...proportion,
    Boolean(params.isShade),
    (result) => {
      if (result.imagePath) {
        givenPictures.add(result.imagePath);
      }
      reply(result);
    },
  );
};

const listenToSpeech = (page: BrowserPage, {params, reply}: Asked) => {
  if (params.act === 'reg' || params.act === 'unReg') {
    page.speechListener?.remove();
    page.speechListener = null;
  }
  if (params.act === 'reg') {
    page.hasSpeech = true;
    page.speechListener = addVoiceModuleListener(SPEECH_STATUS_CHANGE, (status) => {
      Logger.log('BrowserPage', 'speech result ', status);
      reply(status);
    });
  }
  setSpeechListener(textOf(params.act));
};

/**
 * Only while the page is in sight. When the user turns away, the reading is stopped. The page takes that for the end of a
 * paragraph and asks for the next one.
 */
const controlSpeech = (page: BrowserPage, {params}: Asked) => {
  if (page.isInSight) {
    page.hasSpeech = true;
    speechSynthesisControl(textOf(params.act), textOf(params.text), textOf(params.model));
  }
};

/** The day that a page names, as "2026-03-05"; empty when it names none. */
const dayOf = (value: unknown) => {
  const date = parseDate(textOf(value));
  return Number.isNaN(date.getTime()) ? '' : writeDate(date, 'yyyy-MM-dd');
};

const chooseDates = (page: BrowserPage, {params}: Asked) => {
  const last = getCurrentDate();
  const dates = {
    start: dayOf(params.start) || last,
    end: dayOf(params.end) || last,
    first: dayOf(params.defaultStart),
    last,
  };
  page.setState({isChoosingDates: true, dates});
};

const chooseDate = (page: BrowserPage, {params}: Asked) => {
  const endDateStr = dayOf(params.endDate);
  const wanted = dayOf(params.initDate) || getCurrentDate();
  const answer = (params: object) => page.rspToWeb(false, EVENT_SHOW_DATE_PICKER, params);
  page.datePicker.current?.show(
    {
      nowDateStr: endDateStr && wanted > endDateStr ? endDateStr : wanted,
      startDateStr: dayOf(params.startDate),
      endDateStr,
    },
    {
      title: textOf(params.title),
      onLeftPress: () => answer({statusCode: 1}),
      onRightPress: (selectedDate) => answer({statusCode: 0, selectedDate}),
    },
  );
};

/** What the web screen does on each event that it knows. */
const events: Record<string, (page: BrowserPage, asked: Asked) => void> = {
  [EVENT_TYPE_CHANGE_TITLE]: (page, {params}) => {
    if (params.shouldBack !== undefined) {
      page.interceptBackEvent = params.shouldBack === false;
    }
    page.hideHead = !params.show;
    page.url = webAddress(params.currentUrl) || page.url;
    page.setState({title: textOf(params.title), subTitle: textOf(params.subTitle)});
  },
  [EVENT_TYPE_CLOSE_WEB_PAGE]: (page) => page.closePage(),
  [EVENT_TYPE_GET_APP_INFO]: (_page, {reply}) =>
    reply({versionName: VersionName(), platform: 'android', appName: 'ventaro'}),
  [EVENT_TYPE_JUMP_TO_PDF]: (page, {params}) => {
    const url = webAddress(params.url);
    if (url) {
      showPdf(page.props.navigation, url, textOf(params.title));
    }
  },
  [EVENT_TYPE_OPEN_WEB_PAGE]: openPage,
  [EVENT_TYPE_JUMPTOWEBVIEW]: openPage,
  [EVENT_TYPE_SHARE]: share,
  [EVENT_TYPE_SHARE_MINI_PROGRAM]: (_page, {params, shareResult}) =>
    shareMiniProgram(
      textOf(params.webpageUrl),
      textOf(params.userName),
      textOf(params.path),
      textOf(params.title),
      textOf(params.description),
      textOf(params.thumData),
      shareResult,
    ),
  [EVENT_TYPE_USE_TIMESELECT]: chooseDates,
  [EVENT_SHOW_DATE_PICKER]: chooseDate,
  [EVENT_TYPE_LOADING]: (page, {params}) => {
    if (params.state === 'show') {
      page.showLoading();
    } else if (params.state === 'hide') {
      page.hideLoading();
    }
  },
  [EVENT_TYPE_GOTOLOGIN]: (page, {reply}) =>
    openLoginPage(
      page.props,
      () => {
        if (!page.isUnmount) {
          reply({statusCode: 0});
        }
      },
      true,
    ),
  [EVENT_TYPE_CHOOSEIMAGE]: (_page, {params, reply}) =>
    chooseImage(number(params.count) || 1, params.sizeType, params.sourceType, (localIds) => {
      for (const path of localIds) {
        givenPictures.add(path);
      }
      reply({localIds});
    }),
  [EVENT_TYPE_GETLOCALIMGDATA]: (_page, {params, reply}) => {
    const path = textOf(params.localId);
    if (givenPictures.has(path)) {
      getLocalImgData(path, (localData) => reply({localData}));
    } else {
      reply({localData: ''});
    }
  },
  [EVENT_TYPE_CROPIMAGE]: crop,
  [EVENT_TYPE_COPY]: (_page, {params, reply}) => {
    const text = textOf(params.text);
    if (text) {
      copyText(text);
    }
    reply({statusCode: text ? 0 : 1});
  },
  [EVENT_TYPE_USER_INFO]: () => raiseEvent(GET_USER_INFO, true),
  [EVENT_START_SYSTEM_SHARE]: (_page, {params}) =>
    startSystemShare(textOf(params.text), textOf(params.url), textOf(params.picUrl)),
  [EVENT_SPEECH_SYNTHESIS]: controlSpeech,
  [EVENT_SET_SPEECH_LISTENER]: listenToSpeech,
  [EVENT_TYPE_ISSUPPORTMETHOD]: (_page, {params, reply}) =>
    reply({isSupport: EVENTLIST.includes(textOf(params.methodName))}),
};

/** A `Map`, because the names come from the pages. In a plain object, "constructor" would find a function, too. */
export const bridgeEvents = new Map(Object.entries(events));
