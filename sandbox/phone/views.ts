/** The native views that the phone's app is built with. */
export const VIEWS = new Set([
  'RCTView',
  'RCTText',
  'RCTVirtualText',
  'RCTRawText',
  'RCTImageView',
  'RCTScrollView',
  'AndroidHorizontalScrollView',
  'AndroidHorizontalScrollContentView',
  'AndroidSwipeRefreshLayout',
  'AndroidTextInput',
  'AndroidSwitch',
  'AndroidProgressBar',
  'RCTModalHostView',
  'RNCSafeAreaProvider',
  'RNCSafeAreaView',
  'RNGestureHandlerRootView',
  'RNGestureHandlerButton',
  'RNSScreen',
  'RNSScreenContainer',
  'RNSScreenNavigationContainer',
  'HostWebView',
  'SubScaleImageView',
  'SpeechWaveView',
]);

const events = (...names: string[]) =>
  Object.fromEntries(names.map((name) => [`top${name}`, {registrationName: `on${name}`}]));

/** What the app's own native web view says of itself, in the way of the platform's older views. */
const HOST_WEB_VIEW = {
  NativeProps: {
    newSource: 'Map',
    injectedJavaScript: 'String',
    messagingModuleName: 'String',
    hasOnOpenWindowEvent: 'boolean',
    layerType: 'number',
    interceptUrl: 'number',
  },
  Commands: {},
  directEventTypes: events(
    'LoadingStart',
    'LoadingFinish',
    'LoadingError',
    'HttpError',
    'RenderProcessGone',
    'Message',
    'OpenWindow',
    'Scroll',
  ),
};

const SUB_SCALE_IMAGE_VIEW = {NativeProps: {imageUri: 'String'}, Commands: {}, directEventTypes: {}};

const SPEECH_WAVE_VIEW = {
  NativeProps: {},
  Commands: {},
  directEventTypes: events('StopSpeech', 'PanelHeightChange'),
};

export const constantsOfView = (name: string) =>
  ({HostWebView: HOST_WEB_VIEW, SubScaleImageView: SUB_SCALE_IMAGE_VIEW, SpeechWaveView: SPEECH_WAVE_VIEW})[name];
