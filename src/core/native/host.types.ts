/**
 * What the app's native part offers, module by module: the phone's own on the phone, the sandbox's everywhere else. What may be
 * missing is there on iPhones only.
 */
export type Host = {
  UserModule: {
    /** Whether the cookie store, which requests and web views share, holds a session for the address. */
    cookiesValid(url: string, answer: (isValid: boolean) => void): void;
    getCookies(url: string, answer: (cookies: Record<string, string>) => void): void;
    setCookies(url: string, cookies: string[]): void;
    /** Copies the web views' cookies into the store. */
    syncCookies(): void;
    clearWebviewCookies(answer: () => void): void;
    /** Lets the user choose or take pictures; the paths of those chosen. */
    chooseImage(count: number, sizeType: unknown, sourceType: unknown, answer: (paths: string[]) => void): void;
    getLocalImgData(localId: string, answer: (data: string) => void): void;
    cropImage(
      url: string | undefined,
      imagePath: string | undefined,
      imageBase64: string | undefined,
      width: number,
      height: number,
      isShade: boolean,
      answer: (result: CropResult) => void,
    ): void;
    killApp(): void;
    openThirdApp(name: string): void;
    downloadImagesToAlbum(urls: string[]): void;
    requestPermission(names: string[], answer: () => void): void;
    showMaidianWindow(): void;
    toast(text: string): void;
    hideSplash(): void;
    logout(): void;
    startClipboardListener(): void;
    recordClipDataItem(): void;
    drakModeValid(answer: (isValid: boolean) => void): void;
    showAppStoreComent(): void;
    hideKeyBoard?(): void;
    /** Stores a web page's cookies for the address, and answers them by name. */
    setLoginCookies?(cookies: string, url: string, answer: (cookies: Record<string, string>) => void): void;
    exportLog?(kind: number): void;
    deleteLog?(): void;
  };
  AppDelegate?: {
    showConsoleList(tag: string, text: string): void;
  };
  NativeShareManager: {
    shareUrl(
      channel: number,
      url: string,
      picUrl: string,
      title: string,
      desc: string,
      answer: (code: number) => void,
    ): void;
    shareMiniProgram(
      webpageUrl: string,
      type: number,
      userName: string,
      path: string,
      title: string,
      description: string,
      thumbnail: string,
      answer: (code: number) => void,
    ): void;
    sharePic(channel: number, text: string, picture: string, kind: number, answer: (code: number) => void): void;
    shareText(channel: number, text: string, answer: (code: number) => void): void;
    startSystemShare(text: string, url: string, picUrl: string): void;
    shareFile(...file: [unknown, unknown, unknown, unknown, unknown, (code: number) => void]): void;
  };
  CaptureModule: {
    captureWebView(answer: (result: WebCapture) => void): void;
    /** Takes the view's handle; in a browser the element that it is. */
    captureView(view: unknown, answer: (result: ViewCapture) => void): void;
    /** Puts one picture under another, both given by their paths. */
    composeImg(
      base: string,
      overlay: string,
      left: number,
      top: number,
      right: number,
      baseHeight: number,
      answer: (result: {code: number; path: string}) => void,
    ): void;
    savePic(path: string, answer: (code: number) => void): void;
    deletePic(path: string): void;
  };
  FileManagerModule: {
    downloadPdf(url: string, answer: (code: number) => void): void;
    stopDownloadPdf(url: string, answer: () => void): void;
    openPdf(url: string, answer: (code: number) => void): void;
    downloadAndInstallApk(url: string): void;
    getBase64FromPdf(path: string, answer: (data: string) => void): void;
  };
  TLIMModule: {
    loginMQTT(userId: string, loginName: string, loginPwd: string, userName: string, isVersion1: boolean): void;
    logoutMQTT(answer: () => void): void;
    getConersationList(answer: (list: Conversation[]) => void): void;
    delConersation(cid: string): void;
    openConversion(rid: string, answer: () => void): void;
    closeConversion(cid: string, answer: () => void): void;
    /** Up to `count` messages older than `oldestTime`, oldest first; "0" asks for the newest. */
    getMessageList(cid: string, count: number, oldestTime: string, answer: (list: ImMessage[]) => void): void;
    sendTextMessage(rid: string, text: string, answer: (code: number) => void): void;
    sendImgMessage(rid: string, path: string, answer: (code: number) => void): void;
    getAllUnread(answer: (count: number) => void): void;
    /** The push message that started the app, if one did. */
    getPushData(answer: (message: PushPayload | null) => void): void;
    getLoginToken?(answer: (device: PushDevice | null) => void): void;
  };
  VoiceModule: {
    startSpeech(answer: (code: number, text: string, pathOrMessage: string) => void): void;
    stopSpeech(): void;
    renameFile(oldName: string, newName: string): void;
    startPlay(voiceId: string, url: string, answer: (code: number) => void): void;
    stopPlay(): void;
    speechSynthesisControl(command: string, text: string, voiceName: string): void;
    setSpeechListener(act: string): void;
  };
  /** Keeps report files for each user, whose id always comes last before the answer. */
  ZCJSReportModule: {
    shareReportFile(reportTitle: string, reportId: string, userId: string): void;
    reportFileLength(reportTitle: string, reportId: string, userId: string, answer: (bytes: number) => void): void;
    transferReportData(
      reportData: string,
      reportTitle: string,
      reportId: string,
      reportTag: string,
      isBase64: boolean,
      userId: string,
      answer: (statusCode: number) => void,
    ): void;
    reportFileExist(fileName: string, reportId: string, userId: string, answer: (code: number) => void): void;
    uploadReportData?(reportIndex: string, reportId: string, userId: string, answer: (result: object) => void): void;
    deleteReportDir(reportId: string, userId: string, answer: () => void): void;
    deleteAllReport(userId: string, answer: () => void): void;
  };
  FirstPageModule: {
    startAddObserverScrollView(...views: [unknown, unknown]): void;
  };
  /** Keeps others from taking pictures of the app's screen, from `setFlag` until `clearFlag`. iPhones can't. */
  forbidShot: {
    setFlag(): void;
    clearFlag(): void;
  };
  /** Keeps texts of the assistant from one run to the next. */
  TalvoHost: {
    getDatafromApp(key: string): Promise<string | null>;
    saveDatatoApp(key: string, value: string): void;
  };
  /** What the host knows of its user and their stocks. */
  SmartOrder: {
    /** `status`: 0 the stock can be added to the followed ones, 1 it is there already, 2 there is no more room. */
    isAllowAddSelfStock(code: string, market: string): Promise<{status: number}>;
    /** `status`: 0 the indicator can be set. */
    isAllowAddIndex(name: string, status: string): Promise<{status: number}>;
    /** Whether nobody is signed in. */
    isUserTemp(): Promise<{result: boolean}>;
  };
  /** Reads answers aloud, and knows whether it may listen. */
  TalvoSpeech: {
    startSynthesize(text: string): void;
    stopSynthesize(isForGood: boolean): void;
    setCanStartSynthesisFlag?(canStart: boolean): void;
    /** The answer comes as the event "checkSpeech". */
    checkRecordPermission(): void;
  };
  /** The half of a host's page in which the assistant stands, where there is one. */
  HalfScreen?: {
    halfScreenClose?(): void;
    halfScreenQuestionId?(id: string): void;
    halfScreenNotifyBottomText?(text: string): void;
  };
  /** Has the user choose a picture and sends it. What became of it comes as the events "sendImage" and "uploadDone". */
  ImageUpload: {
    open(source: string): void;
  };
  /** News that the host has collected for the assistant. */
  PushModule?: {
    getAllPushRecommend?(): Promise<unknown>;
    /** For each of these messages, told by where it came from, a question that may be asked about it. */
    getPushRecommend?(messages: string): Promise<string[] | null>;
    saveUnreadPushIds?(ids: string): void;
    getVoiceMessageAssistantUrl?(): Promise<unknown>;
    clearRedPointState?(): Promise<unknown>;
    updateLastEnterVAWithUnreadMsgTime?(): Promise<unknown>;
  };
  FastImageView: {
    getSizeOnly(path: string, success: (width: number, height: number) => void, failure: () => void): void;
  };
};

/** `statusCode` is 0 when it went well, else `statusMsg` can be shown. */
export type CropResult = {statusCode: number; statusMsg?: string; imageData?: string; imagePath?: string};

export type WebCapture = {code: number; path?: string; width?: number; height?: number};

/** `code` is 0 when it went well. */
export type ViewCapture = {code: number; msg?: string; path?: string; width?: number; height?: number};

export type PushPayload = {sid?: string; url?: string; action?: string};

/** A device as the push service knows it. */
export type PushDevice = {devicetoken: string; uuid: string; version: string};

export type Conversation = {
  /** The other person's id in the chat. */
  rid: string;
  /** "private_" and that id. */
  cid: string;
  unread: number;
  /** Milliseconds as text. */
  time: string;
  /** "1" a draft, "2" not sent, "3" being sent. */
  msgState?: string;
  msg: string;
};

export type ImMessage = {
  /** Who receives it and who sent it, by their ids in the chat. */
  rid: string;
  sid: string;
  /** Milliseconds as text. */
  time: string;
  mtype: 'txt' | 'img';
  msg: string;
  /** JSON; a picture's holds its `fileUrl`. */
  ext?: string;
};

/** What the phone is, known at once. */
export type Device = {
  uniqueId: string;
  model: string;
  manufacturer: string;
  systemVersion: string;
  carrier: string;
  locale: string;
  appVersion: string;
};
