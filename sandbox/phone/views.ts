import type {HostViews} from '../../src/core/native/host.types';

/** The native views of React Native and of the app's packages. */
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

/** The properties and events of the package react-native-webview that tests use. */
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

/** Describes a view of our native part to React Native, which passes on only the properties and events that are named here. */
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
