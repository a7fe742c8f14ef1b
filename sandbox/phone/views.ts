import type {HostViews} from '../../src/core/native/host.types';

/** The native views that the phone's app is built with, beside those of the host. */
const VIEWS = new Set([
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
]);

/** What the package react-native-webview gives its view, as far as tests look at it. */
const WEB_VIEW = {
  props: {
    newSource: 'Map',
    injectedJavaScript: 'String',
    messagingModuleName: 'String',
    hasOnOpenWindowEvent: 'boolean',
    androidLayerType: 'String',
  },
  events: {
    onLoadingStart: true,
    onLoadingFinish: true,
    onLoadingError: true,
    onHttpError: true,
    onRenderProcessGone: true,
    onMessage: true,
    onOpenWindow: true,
    onScroll: true,
  },
};

type Described = {
  [Name in keyof HostViews]: {
    props: Record<keyof HostViews[Name]['props'], string>;
    events: Record<keyof HostViews[Name]['events'], true>;
  };
};

const HOST_VIEWS: Described = {
  HostWebView: {props: {...WEB_VIEW.props, openWebViewJsBridge: 'boolean'}, events: WEB_VIEW.events},
  SubScaleImageView: {props: {imageUri: 'String'}, events: {}},
  SpeechWaveView: {props: {}, events: {onStopSpeech: true, onPanelHeightChange: true}},
};

export const isView = (name: string) => VIEWS.has(name) || name.startsWith('RNSVG') || Object.hasOwn(HOST_VIEWS, name);

/** What a view of the host says of itself, in the way of the platform's older views. Of its properties only those named arrive. */
export const constantsOfView = (name: string) => {
  if (!Object.hasOwn(HOST_VIEWS, name)) {
    return undefined;
  }
  const {props, events} = HOST_VIEWS[name as keyof HostViews];
  const directEventTypes = Object.fromEntries(
    Object.keys(events).map((event) => [event.replace('on', 'top'), {registrationName: event}]),
  );
  return {NativeProps: props, Commands: {}, directEventTypes};
};
