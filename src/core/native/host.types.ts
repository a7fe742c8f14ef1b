import type * as Codes from './NativeResultCodes';

/**
 * How the app and its native part, the host, talk to each other. An Android host is built from this file.
 *
 * **The project** begins as React Native's template: the folder `template/android` of the npm package
 * `@react-native-community/template`, in the version that react-native has in `package.json`. What isn't named here stays as it is
 * there, the activity's attributes too. The app's id, names and icons are your own, and so is the key that signs a release: the
 * template signs it with a debug key that everybody has.
 *
 * - It lies directly in the folder of `package.json`, as `android`: its Gradle files, and those of some packages, look for
 *   `../node_modules`.
 * - Its `settings.gradle` links our eight native packages. The template's command for this isn't installed, but this one is:
 *
 *       ex.autolinkLibrariesFromCommand(['npx', 'expo-modules-autolinking', 'react-native-config', '--json',
 *           '--platform', 'android', '--source-dir', rootDir.path])
 *
 * - In the `react` block of `app/build.gradle`, `debuggableVariants` names every variant, the release too: for any other, the
 *   framework's Gradle plugin makes a bundle itself, by a command that isn't installed either.
 * - `gradle.properties` says `edgeToEdgeEnabled=true`. Otherwise, below Android 15, the app hears a window height without the status
 *   bar, behind which it draws.
 * - It packs what `npm run build:release` puts into `build/release`: `index.hbc` as the asset "index.android.bundle", `assets` as
 *   resources, `android_asset` as assets. `sandbox/settings.env` explains the settings that this needs.
 * - To try it without the real servers, pack `build/phone` instead, which `npm run build:phone` makes. `npm start` plays the servers.
 *   The phone reaches them after `adb reverse tcp:8080 tcp:8080`, and with 1 as `buildEnv`: they have no HTTPS.
 * - It depends on `com.facebook.fresco:animated-gif`, or GIFs stand still. The version is that of `fresco` in
 *   `node_modules/react-native/gradle/libs.versions.toml`.
 * - Its application's `onCreate` gives requests a `pingInterval` of 10 seconds, by `NetworkingModule.setCustomClientBuilder`. Over
 *   HTTP/2 they share a connection, and only pings tell that it is dead. Otherwise new requests would go on using it.
 * - Before anything of the framework, the same `onCreate` calls `Os.setenv("TZ", "Asia/Shanghai", true)`. The servers' days are those
 *   of Beijing, and Android's C library, from which the engine has the time, prefers this to the phone's own zone. On a phone set to
 *   乌鲁木齐, periods would otherwise begin and end a day early.
 * - There it also calls `addCustomFont("sans-serif", Typeface.create("sans-serif", Typeface.NORMAL))` of the `ReactFontManager` in
 *   `com.facebook.react.common.assets`. All texts name this font, and of a font that isn't registered the framework only knows
 *   normal and bold letters: the weights 500 and 600 would be lost.
 *
 * **The activity**
 *
 * - It starts the component "zararudud_eruvuzo" as soon as it is created, with the `LaunchProps` that its delegate's
 *   `getLaunchOptions` gives. So another activity comes first, and asks for consent to the privacy terms, with the words and links of
 *   `src/app/PrivacyConsentDialog.tsx`. If the user withdraws it later, the app itself asks again.
 * - Before `super.onCreate` it sets `supportFragmentManager.fragmentFactory = RNScreensFragmentFactory()`, a class of
 *   react-native-screens. Without it the app crashes when Android has closed the activity and brings it back, as after the camera.
 * - Its `android:screenOrientation` is "portrait". The app takes the size of its letters from the width that the window has at the
 *   start: started sideways and then turned upright, it would show them twice as large until its process ends.
 * - Its theme is a light one, where the template has `DayNight`: in dark mode, texts without a color of their own would be white.
 * - Android may close it and keep the process, with all modules. The next start is a whole one for the app all the same: it asks for
 *   the push message, connects the chat and listens to the clipboard anew.
 *
 * **The manifest**
 *
 * - Its `<queries>` have a `VIEW` intent for each scheme that other apps open for ours, or Android says that there is no such app:
 *   "weixin", that of the setting `EXPO_PUBLIC_TRADING_APP_SCHEME` without its "://", and "tel", "sms" and "mailto", without which
 *   phone numbers in web pages do nothing.
 * - Links to "zeda://ventaro/" open the app's screens, with any parameters, so they only come in push messages: no intent filter has
 *   this scheme. Our web pages open screens by a message to the app.
 * - react-native-webview has a `FileProvider` with the authority "${applicationId}.fileprovider" and the resource
 *   `file_provider_paths`. The host's own has another class, authority and resource.
 * - Among its permissions are `RECORD_AUDIO` and `CAMERA`, which web pages need too. Once it names `CAMERA`, even the phone's own
 *   camera app opens only if the user has allowed it: `chooseImage` asks first.
 * - The test environments and some services of the assistant speak plain HTTP. A release build refuses that unless its network
 *   security settings allow their hosts.
 *
 * **The modules and views**
 *
 * - The host has the modules of `Host` and the views of `HostViews`, under these names, and raises `HostEvents`. What is marked as
 *   optional isn't needed on Android.
 * - Methods are `@ReactMethod`s: a function is a `Callback`, an answered promise a `Promise` in the last place, a number a `double`.
 *   What may be null or undefined is `@Nullable`: what is missing comes as null. What is unknown is a `Dynamic`, also when it is
 *   missing: then its `isNull` is true.
 * - It calls each callback once at most: the framework ends the app at a second call. Where nothing else is said, it calls it in
 *   every case, also when the user turns back, and after an error.
 * - The app goes on without most answers after a while: 2 seconds for what the host knows at once, 10 for what it looks up or draws,
 *   a minute for large files.
 * - What the app tells a view while the activity is paused arrives only after the return. So a view ends by itself what must not go on,
 *   in the `onHostPause` of a `LifecycleEventListener`: `SpeechWaveView` stops listening for good, without `onStopSpeech`, or half a
 *   sentence would be asked. `HostWebView` pauses its page's films and sounds, by the script in `watchPage.ts`.
 *
 * What only the makers of the servers know stands at the end of this file.
 */

export type LaunchProps = {
  /** The servers: 0 development, 1 test, 2 production, 3 pre-release, 4 internal test. Production without it. */
  buildEnv?: number;
  /** An emulator: charts are drawn without its graphics hardware. */
  isSimulator?: number | boolean;
  /** For iPhones: shows the log in `AppDelegate`. */
  showConsole?: number | boolean;
};

/**
 * A file on the phone: "/data/user/0/…/a.jpg", which the app's process may read. Without "file://", which the app puts before it
 * where it needs to, and no "content://": what another app offers that way is copied into the cache first.
 */
type Path = string;

/** The numbers stand in `NativeResultCodes.ts`. Below, the first of each list means success. */
type Code<Name extends keyof typeof Codes> = (typeof Codes)[Name];

export type ShareCode = Code<
  | 'SHARE_RESULT_CODE_SHARE_SUCCESS'
  | 'SHARE_RESULT_CODE_USER_CANCELED'
  | 'SHARE_RESULT_CODE_WX_NOT_INSTALL'
  | 'SHARE_RESULT_CODE_INVALID_PARAMS'
  | 'SHARE_RESULT_CODE_UNKNOWN_ERROR'
>;
export type SaveCode = Code<
  'SAVE_PIC_RESULT_CODE_SAVE_SUCCESS' | 'SAVE_PIC_RESULT_CODE_NO_PERMISSION' | 'SAVE_PIC_RESULT_CODE_UNKNOWN_ERROR'
>;
export type DownloadCode = Code<
  | 'DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_SUCCESS'
  | 'DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_FAILED'
  | 'DOWNLOAD_PDF_RESULT_CODE_UNKNOWN_ERROR'
>;
/** `FILE_NOT_EXIST` has the app offer the download. */
export type OpenCode = Code<'OPEN_PDF_SUCC' | 'FILE_NOT_EXIST' | 'GET_PDF_RESULT_CODE_UNKNOWN_ERROR'>;
export type SendCode = Code<'SEND_MESSAGE_SUCC' | 'SEND_MESSAGE_FAIL'>;
export type ConnectCode = Code<'CONNECT_SUCC' | 'CONNECT_ING' | 'CONNECT_FAIL'>;
export type PlayCode = Code<'PLAY_SUCC' | 'PLAY_FAIL'>;

/** With whom in the chat app: 0 a friend, 1 all who follow the user. Web pages may send other numbers. */
type Channel = number;

/** The modules: the phone's own on the phone, the sandbox's everywhere else. */
export type Host = {
  UserModule: {
    /** Whether the cookie store, which requests and web views share, holds a session for the address: the cookie "userid". */
    cookiesValid(url: string, answer: (isValid: boolean) => void): void;
    getCookies(url: string, answer: (cookies: Record<string, string>) => void): void;
    /** Each as in the header "Set-Cookie", with its attributes. */
    setCookies(url: string, cookies: string[]): void;
    /** Copies the web views' cookies into the store. Android has one `CookieManager` for both: `flush` it. */
    syncCookies(): void;
    /** Answers once they are gone: they name the user's clients. */
    clearWebviewCookies(answer: () => void): void;
    /**
     * Lets the user choose or take up to `count` pictures, and answers an empty list when they turn back. With `sourceType` 1 they
     * take one. `sizeType` means nothing. Web pages send what they like for both, or nothing: ask for the `type` before the value.
     */
    chooseImage(count: number, sizeType: unknown, sourceType: unknown, answer: (paths: Path[]) => void): void;
    /** The picture at a path that `chooseImage` answered, as "data:image/jpeg;base64,…"; empty when there is none. */
    getLocalImgData(localId: Path, answer: (data: string) => void): void;
    /**
     * Lets the user crop a picture to the proportion `width` : `height`. One of the first three names it, the others are null or
     * empty. `imageBase64` comes with or without "data:image/…;base64," before it. `isShade` is a wish of web pages for how the
     * cropping looks, and may be ignored.
     */
    cropImage(
      url: string | undefined,
      imagePath: Path | undefined,
      imageBase64: string | undefined,
      width: number,
      height: number,
      isShade: boolean,
      answer: (result: CropResult) => void,
    ): void;
    killApp(): void;
    /** "wx" is the chat app. */
    openThirdApp(name: string): void;
    /** The app gets no answer. If it fails, the host has to tell the user. */
    downloadImagesToAlbum(urls: string[]): void;
    /** "write_external_storage" so far. Answers when the user has decided, or needn't: where Android has no such permission. */
    requestPermission(names: string[], answer: () => void): void;
    /** For developers: shows the statistics that pass the host's HTTP client on their way to "/ums/postEvent". */
    showMaidianWindow(): void;
    /** Nothing asks for this yet. */
    toast(text: string): void;
    /** Takes away the picture with which the host has covered the app while it started. */
    hideSplash(): void;
    /** The user has signed out by hand. Other calls clear the cookies and end the chat's link. */
    logout(): void;
    /** From now on "pasteboardUrl" is raised. Each start of the component calls this: the texts still come once. */
    startClipboardListener(): void;
    /** The text on the clipboard was dealt with, and isn't raised again. */
    recordClipDataItem(): void;
    /** Nothing asks for this or the next yet. */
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
  /** Shares to the chat app. */
  NativeShareManager: {
    /** A card that leads to `url`. `picUrl` may be empty: the card has the host's own picture then. */
    shareUrl(
      channel: Channel,
      url: string,
      picUrl: string,
      title: string,
      desc: string,
      answer: (code: ShareCode) => void,
    ): void;
    /** `type`: 0 the mini program's release, 1 its test version, 2 its preview. `thumbnail` is a picture in Base64. */
    shareMiniProgram(
      webpageUrl: string,
      type: number,
      userName: string,
      path: string,
      title: string,
      description: string,
      thumbnail: string,
      answer: (code: ShareCode) => void,
    ): void;
    /** `picture` is a path with `kind` 1, else an address: 2 a web page's picture, 3 material to share. */
    sharePic(channel: Channel, text: string, picture: string, kind: 1 | 2 | 3, answer: (code: ShareCode) => void): void;
    shareText(channel: Channel, text: string, answer: (code: ShareCode) => void): void;
    /** Opens Android's own sheet. Any of them may be empty. */
    startSystemShare(text: string, url: string, picUrl: string): void;
    /** Nothing asks for this yet. */
    shareFile(...file: [unknown, unknown, unknown, unknown, unknown, (code: ShareCode) => void]): void;
  };
  /** Pictures are made in files of their own, which the app deletes. Their sizes are in their own pixels. */
  CaptureModule: {
    /**
     * Takes the page in sight in its whole height. Android draws only what is on the screen, unless
     * `WebView.enableSlowWholeDocumentDraw()` was called before the first web view was made.
     */
    captureWebView(answer: (result: WebCapture) => void): void;
    /** `view` is the number from which `resolveView` gets it; in a browser the element itself. */
    captureView(view: unknown, answer: (result: ViewCapture) => void): void;
    /**
     * Puts the picture `overlay`, as wide as `base` less `left` and `right`, under `base`, which is `baseHeight` high, with `top`
     * between them. `code` is 0 when it went well.
     */
    composeImg(
      base: Path,
      overlay: Path,
      left: number,
      top: number,
      right: number,
      baseHeight: number,
      answer: (result: {code: number; path: Path}) => void,
    ): void;
    /** Into the album. */
    savePic(path: Path, answer: (code: SaveCode) => void): void;
    /** Also one that `cropImage` has made. */
    deletePic(path: Path): void;
  };
  FileManagerModule: {
    /** Keeps the file for `openPdf`, and raises "updateProgress" meanwhile. */
    downloadPdf(url: string, answer: (code: DownloadCode) => void): void;
    stopDownloadPdf(url: string, answer: () => void): void;
    /** In the phone's PDF reader. */
    openPdf(url: string, answer: (code: OpenCode) => void): void;
    /**
     * Loads the app's new version and has Android install it. One is offered when the servers name a higher number than
     * `VersionCode` in `src/core/GlobalData.ts`, which is raised with each release. Users see the package's `versionName`. Its
     * `versionCode` must never fall, or Android refuses the update. How the download goes is the host's to show.
     */
    downloadAndInstallApk(url: string): void;
    /** Nothing asks for this yet. */
    getBase64FromPdf(path: Path, answer: (data: string) => void): void;
  };
  /**
   * The chat with clients. The app keeps nothing of it from one run to the next. The host does, on the phone or with the broker: the
   * talks of each user, and what they have read or deleted. It answers about the user of the last `loginMQTT` only. Before their
   * talks are there, lists may be empty: the app asks again after "status_change".
   *
   * A broken link is renewed by the host: the app itself tries only when the user comes back to it, or asks for it. Then the host
   * raises what was written meanwhile, the oldest first.
   */
  TLIMModule: {
    /**
     * Connects the user, whose id in the chat is `loginName`, in place of whoever was connected. "status_change" answers it, also
     * when the link stands already. The credentials come from the servers, and so does whether they are of the first version.
     */
    loginMQTT(userId: string, loginName: string, loginPwd: string, userName: string, isVersion1: boolean): void;
    logoutMQTT(answer: () => void): void;
    getConersationList(answer: (list: Conversation[]) => void): void;
    delConersation(cid: string): void;
    /** From now until it is closed, what this person writes counts as read. */
    openConversion(rid: string, answer: () => void): void;
    closeConversion(cid: string, answer: () => void): void;
    /** Up to `count` messages older than `oldestTime`, oldest first; "0" asks for the newest. */
    getMessageList(cid: string, count: number, oldestTime: string, answer: (list: ImMessage[]) => void): void;
    /**
     * Answers when the broker has the message. After a minute, for a picture after five, the app takes it for unsent, and the user
     * may send it again.
     */
    sendTextMessage(rid: string, text: string, answer: (code: SendCode) => void): void;
    sendImgMessage(rid: string, path: Path, answer: (code: SendCode) => void): void;
    getAllUnread(answer: (count: number) => void): void;
    /**
     * The push message that started the app, if one did. Each start of the component asks once, also in the same process, and has a
     * message of its own, or none: an old intent that Android hands over again, as from the list of recent apps, doesn't count.
     */
    getPushData(answer: (message: PushPayload | null) => void): void;
    getLoginToken?(answer: (device: PushDevice | null) => void): void;
  };
  VoiceModule: {
    /**
     * Records, as WAV, until `stopSpeech`, and asks for the microphone if need be. It is answered only then, or at once with the
     * reason why nothing can be recorded. The next recording may be asked for before one that was stopped is answered.
     */
    startSpeech(answer: (...result: Recording) => void): void;
    /** May come before the recording has begun, while Android asks for the microphone: it ends at once then. */
    stopSpeech(): void;
    /** Of a recording, in the folder where `startSpeech` puts them. */
    renameFile(oldName: string, newName: string): void;
    /**
     * Plays the recording "ID.wav" or "ID.wav.temp" of that folder, else what lies at the address. Answers when it was heard to its
     * end; one that is stopped, or gives way to another, needs no answer.
     */
    startPlay(voiceId: string, url: string, answer: (code: PlayCode) => void): void;
    stopPlay(): void;
    /** Reads a text aloud: "start" with the text and a voice such as "xiaohua", "pause", "resume", "stop". */
    speechSynthesisControl(command: string, text: string, voiceName: string): void;
    /** After "reg" the host raises "speech_status_change", after "unReg" no more. */
    setSpeechListener(act: string): void;
  };
  /**
   * Keeps report files for each user, whose id always comes last before the answer. A report has a folder of its own. `reportTitle` is
   * the whole name of a file there, such as "资产建议.pdf".
   */
  ZCJSReportModule: {
    /** To a friend in the chat app. The app gets no answer. If it fails, the host has to tell the user. */
    shareReportFile(reportTitle: string, reportId: string, userId: string): void;
    reportFileLength(reportTitle: string, reportId: string, userId: string, answer: (bytes: number) => void): void;
    /**
     * Stores the file. `reportData` is its text, or with `isBase64` its bytes, with or without "data:…;base64," before them. Answers 0
     * when it went well.
     */
    transferReportData(
      reportData: string,
      reportTitle: string,
      reportId: string,
      reportTag: string,
      isBase64: boolean,
      userId: string,
      answer: (statusCode: number) => void,
    ): void;
    /** Answers 0 when there is such a file, else 1. */
    reportFileExist(fileName: string, reportId: string, userId: string, answer: (code: number) => void): void;
    uploadReportData?(reportIndex: string, reportId: string, userId: string, answer: (result: object) => void): void;
    deleteReportDir(reportId: string, userId: string, answer: () => void): void;
    /** Nothing asks for this yet. */
    deleteAllReport(userId: string, answer: () => void): void;
  };
  /** Nothing asks for this yet. */
  FirstPageModule: {
    startAddObserverScrollView(...views: [unknown, unknown]): void;
  };
  /** Forbids pictures of the screen, by `FLAG_SECURE`, from `setFlag` until `clearFlag`. iPhones can't. */
  forbidShot: {
    setFlag(): void;
    clearFlag(): void;
  };
  /** Keeps texts of the assistant from one run to the next. */
  TalvoHost: {
    getDatafromApp(key: string): Promise<string | null>;
    saveDatatoApp(key: string, value: string): void;
  };
  /** What the host knows of its user and their stocks. A host without stock trading answers with 0. */
  SmartOrder: {
    /** `status`: 0 the stock can be added to the followed ones, 1 it is there already, 2 there is no more room. */
    isAllowAddSelfStock(code: string, market: string): Promise<{status: number}>;
    /** `status`: 0 the indicator can be set. */
    isAllowAddIndex(name: string, status: string): Promise<{status: number}>;
    /** Whether nobody is signed in: no cookie "userid" for the address that each start asks `cookiesValid` about. */
    isUserTemp(): Promise<{result: boolean}>;
  };
  /** Reads answers aloud, and knows whether it may listen. */
  TalvoSpeech: {
    startSynthesize(text: string): void;
    /** `isForGood` says that the assistant is left; it may be asked to read again later. */
    stopSynthesize(isForGood: boolean): void;
    setCanStartSynthesisFlag?(canStart: boolean): void;
    /** Asks for the microphone if need be. The answer comes as the event "checkSpeech". */
    checkRecordPermission(): void;
  };
  /** For a host that shows the assistant in one half of a page of its own. */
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
    /**
     * `messages` is JSON, and tells where each message came from. The answer is a question for each that the user may ask
     * about it.
     */
    getPushRecommend?(messages: string): Promise<string[] | null>;
    saveUnreadPushIds?(ids: string): void;
    getVoiceMessageAssistantUrl?(): Promise<unknown>;
    clearRedPointState?(): Promise<unknown>;
    updateLastEnterVAWithUnreadMsgTime?(): Promise<unknown>;
  };
  FastImageView: {
    /** In pixels. Calls one of the two. Nothing asks for this yet. */
    getSizeOnly(path: Path, success: (width: number, height: number) => void, failure: () => void): void;
  };
};

/** What the host raises, with what comes with it: `reactContext.emitDeviceEvent(name, payload)`. */
export type HostEvents = {
  /** The app is in the foreground again. */
  back_to_front: [];
  /**
   * The user has opened a push message while the app runs. From each start of the component until it calls `getPushData`, it doesn't
   * hear this event: the host keeps the message, and answers that call with it.
   */
  click_notification: [message: PushPayload];
  /** Each new message of the chat: those to the user, and also their own, once it is sent. */
  receive_message: [message: ImMessage];
  /** The chat's link has changed, or `loginMQTT` has found it as it should be. */
  status_change: [code: ConnectCode];
  /** The user has copied a text, here or in another app. Android shows it to an app in the foreground only. */
  pasteboardUrl: [text: string];
  /** How much of a PDF is there, and of how much, in bytes: "1024/4096". The second is 0 while nobody knows it. */
  updateProgress: [progress: `${number}/${number}`];
  /** Reading aloud has ended, with 0, or failed, with -1. Other codes may come in between. */
  speech_status_change: [status: {statusCode: number; statusMsg: string}];
  /** Answers `checkRecordPermission`. */
  checkSpeech: [answer: {result: 'success'} | {result: 'error'; type: ListenProblem}];
  /** The user has chosen a picture for the assistant, which is about to be sent. */
  sendImage: [picture: {imagePath: Path}];
  /** `resultCode` 1: the picture was sent, and `imagePath` is its address. 0: it wasn't sent. */
  uploadDone: [result: {resultCode: 1; imagePath: string} | {resultCode: 0}];

  // For hosts that show the assistant in a page of their own, and not as a screen of this app.
  /** Another stock or user is shown. */
  EventConfig: [config: Record<string, unknown>];
  HalfToFullScreen: [];
  EventShowRedPoint: [news: {showRedPoint: boolean}];
  /** Shows developers the assistant's log. */
  console: [wanted: {showConsole: boolean}];
};

/** Why the microphone can't be used: 0 refused, 1 no network, 2 too slow a network, 3 used by another app, 5 used by this one. */
type ListenProblem = 0 | 1 | 2 | 3 | 5;

/**
 * The views, by the names of their managers: the properties that they get beside the framework's own, the events that they send,
 * and the commands, which have no arguments.
 */
export type HostViews = {
  /**
   * The web view of the package react-native-webview under this name: its manager extends `RNCWebViewManager`, and has one property
   * more. Signing in needs this view.
   *
   * Only pages of our servers may use the microphone and the camera. The package lets every page, and every frame in one, use what
   * the user has allowed to the app, and asks Android for the rest. So the view needs a `RNCWebChromeClient` of the host's own:
   *
   * - Its `onPermissionRequest` calls that of the package if `request.getOrigin()` has "https", and as its host that of
   *   `EXPO_PUBLIC_API_HOST_PRODUCTION` or one below `EXPO_PUBLIC_COOKIE_DOMAIN`. For all others it calls `request.deny()`.
   * - Its `onShowFileChooser` asks for the permission `CAMERA` if `isCaptureEnabled()`, and then calls that of the package, which opens
   *   nothing without it. If the user refuses, it answers the page with null: the file field waits for an answer.
   * - The package sets a new client of its own with some of the properties, and then loads the page in `onAfterUpdateTransaction`. So
   *   the manager overrides that method, and sets this client before it calls the package's.
   * - As the package's clients, it has `setHasOnOpenWindowEvent(true)`, or links for new windows don't reach the app, and an empty
   *   bitmap as `getDefaultVideoPoster`.
   */
  HostWebView: {
    props: {
      /**
       * The page on which users give up their account calls handlers of a script bridge. With this, each call goes on to
       * `RNCWebView.onMessage`, with the page's address, as the text `[{"handlerName": "goback", "data": {"type": "component"}}]`.
       *
       * The property arrives if two things are there: a setter with `@ReactProp`, from which the framework learns its name, and a
       * `getDelegate()` that calls the setter and leaves all else to the delegate of `RNCWebViewManager`, which drops what it
       * doesn't know.
       */
      openWebViewJsBridge?: boolean;
    };
    events: object;
    commands: never;
  };
  /** Shows a long picture as wide as the view and as sharp as it is, to be panned and zoomed by fingers. */
  SubScaleImageView: {props: {imageUri: Path}; events: object; commands: never};
  /** The assistant's panel: listens, draws what it hears, and writes it down. */
  SpeechWaveView: {
    props: object;
    events: {
      /** Comes once for each "show", and not after "close" or a pause of the activity. */
      onStopSpeech: SpeechEnd;
      /** How much higher than at first the view wants to be, in physical pixels. */
      onPanelHeightChange: {increaseLength: number};
    };
    /** "show" begins to listen, "close" ends it for good. */
    commands: 'show' | 'close';
  };
};

/**
 * What was said, empty when nobody spoke, with `type` 0 when a tap has ended it and 1 when silence has. Or why nothing could be
 * heard: 0 the microphone is refused, 1 no network, 2 too slow a network, 3 it is in use.
 */
export type SpeechEnd =
  {result?: undefined; content: string; type: number} | {result: 'error'; type: number; content?: undefined};

/** The words understood and the file, or a message to show. */
export type Recording =
  [code: Code<'RECORD_SUCC'>, words: string, path: Path] | [code: Code<'RECORD_FAIL'>, words: '', message: string];

/** `statusCode` is 0 when it went well, with the picture as "data:image/…;base64,…" and as a file; else `statusMsg` is shown. */
export type CropResult = {statusCode: number; statusMsg?: string; imageData?: string; imagePath?: Path};

/** Without a picture when it failed. */
export type WebCapture = {
  code: Code<'CAPTURE_RESULT_CODE_CAPTURE_SUCCESS' | 'CAPTURE_RESULT_CODE_UNKNOWN_ERROR'>;
  path?: Path;
  width?: number;
  height?: number;
};

/** `code` is 0 when it went well, else `msg` can be shown. */
export type ViewCapture = {code: number; msg?: string; path?: Path; width?: number; height?: number};

/** Leads to the chat with the person `sid`, to a web page, or to a screen: "zeda://ventaro/NAME?params=", and JSON in Base64. */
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
  /** The latest message's text; empty for a picture. */
  msg: string;
};

/**
 * A message must have the same values in "receive_message" and in `getMessageList`. It has no id, so the app recognises it by
 * them.
 */
export type ImMessage = {
  /** Who receives it and who sent it, by their ids in the chat. */
  rid: string;
  sid: string;
  /**
   * Milliseconds as text. No two messages of a talk have the same: `getMessageList` is asked for those before a time, and would leave
   * out the second one.
   */
  time: string;
  mtype: 'txt' | 'img';
  /** The text as it was sent; empty for a picture. */
  msg: string;
  /** JSON; a picture's holds its `fileUrl`, with "https://" or "file://". */
  ext?: string;
};

/** What the phone is, known at once. The package react-native-device-info tells it. */
export type Device = {
  uniqueId: string;
  model: string;
  manufacturer: string;
  systemVersion: string;
  carrier: string;
  locale: string;
  appVersion: string;
};

/**
 * What only the makers of the servers can answer, with what the app takes for granted until they have:
 *
 * - **The chat's broker**: its address, its topics and the format of its messages. The app knows only `ImMessage`, and that
 *   `loginMQTT` gets the credentials which the servers keep for the user.
 * - **Where the pictures of a chat go.** `sendImgMessage` sends the file; a message names it as the `fileUrl` in its `ext`, which the
 *   other person's phone can load.
 * - **Where the assistant's pictures go, and what `source` of `ImageUpload.open` means.** The app sends "jpkz" from the assistant's
 *   menu and "" from beside the field, and shows the address that "uploadDone" brings.
 * - **The speech service**: which one writes down and reads aloud, with which voices, and which WAV format it takes. The app plays and
 *   uploads the file of a recording as it is, and passes on the names of voices that web pages send.
 * - **The push service on Android**, and how it learns whose phone it is. The app registers iPhones only (`registerForPush.ts`), and
 *   takes each message in the form of `PushPayload`.
 * - **The app's id with the chat app** to which it shares, and the size that a mini program's `thumbnail` may have. The app passes on
 *   the Base64 text that the web page sends.
 * - **The script bridge of the page on which users give up their account.** `openWebViewJsBridge` takes for granted that its calls name a
 *   handler and bring data.
 */
