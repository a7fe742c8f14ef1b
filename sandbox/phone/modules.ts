import {SCALE, type Size} from './layout';

const nothing = () => {};

type Shown = {window: Size; statusBar: number; places: object};

/** The platform's own modules, as far as React Native and the app's packages ask for them. */
export const platformModules = (storage: Map<string, string>, {window: {width, height}, statusBar, places}: Shown) => {
  const animated = new Map<number, number>();
  const screen = {width: width * SCALE, height: height * SCALE, scale: SCALE, fontScale: 1, densityDpi: 160 * SCALE};
  return {
    PlatformConstants: {
      getConstants: () => ({
        isTesting: false,
        Version: 35,
        Release: '15',
        Serial: 'sandbox',
        Fingerprint: 'sandbox',
        Model: 'Sandbox',
        Brand: 'Sandbox',
        Manufacturer: 'Sandbox',
        uiMode: 'normal',
        reactNativeVersion: {major: 0, minor: 86, patch: 3, prerelease: null},
      }),
      getAndroidID: () => 'sandbox',
    },
    DeviceInfo: {getConstants: () => ({Dimensions: {windowPhysicalPixels: screen, screenPhysicalPixels: screen}})},
    SourceCode: {getConstants: () => ({scriptURL: 'file://index.bundle'})},
    StatusBarManager: {
      getConstants: () => ({HEIGHT: statusBar, DEFAULT_BACKGROUND_COLOR: 0}),
      setColor: nothing,
      setTranslucent: nothing,
      setStyle: nothing,
      setHidden: nothing,
    },
    ImageLoader: {
      prefetchImage: async () => true,
      getSize: async () => ({width: 100, height: 100}),
      abortRequest: nothing,
    },
    NativeReactNativeFeatureFlagsCxx: {},
    NativeMicrotasksCxx: {queueMicrotask: (task: () => void) => queueMicrotask(task)},
    NativeDOMCxx: {
      linkRootNode: () => ({}),
      ...places,
      setNativeProps: nothing,
    },
    // An animation is over as soon as it starts.
    NativeAnimatedModule: new Proxy(
      {
        createAnimatedNode: (tag: number, config: {value?: number}) => animated.set(tag, config.value ?? 0),
        setAnimatedNodeValue: (tag: number, value: number) => animated.set(tag, value),
        getValue: (tag: number, answer: (value: number) => void) => answer(animated.get(tag) ?? 0),
        startAnimatingNode: (
          _id: number,
          tag: number,
          {toValue, iterations, frames}: {toValue?: number; iterations?: number; frames?: number[]},
          done: (result: object) => void,
        ) => {
          const value = toValue ?? frames?.at(-1) ?? 0;
          animated.set(tag, value);
          if (iterations !== -1) {
            done({finished: true, value});
          }
        },
      } as Record<string, unknown>,
      {get: (methods, name: string) => methods[name] ?? (name === 'getConstants' ? undefined : nothing)},
    ),
    RNGestureHandlerModule: {
      install: () => true,
      handleSetJSResponder: nothing,
      handleClearJSResponder: nothing,
      createGestureHandler: nothing,
      attachGestureHandler: nothing,
      updateGestureHandler: nothing,
      dropGestureHandler: nothing,
      flushOperations: nothing,
    },
    RNSVGSvgViewModule: {toDataURL: nothing},
    RNSVGRenderableModule: {},
    RNCWebViewModule: {isFileUploadSupported: async () => true, shouldStartLoadWithLockIdentifier: nothing},
    RNCNetInfo: {
      configure: nothing,
      getCurrentState: async () => ({type: 'wifi', isConnected: true, isInternetReachable: true, details: {}}),
      addListener: nothing,
      removeListeners: nothing,
    },
    RNDeviceInfo: {
      getConstants: () => ({model: 'Sandbox', systemVersion: '15', appVersion: '1.0.0', uniqueId: 'sandbox'}),
      getUniqueIdSync: () => 'sandbox',
      getSystemManufacturerSync: () => 'Sandbox',
      getCarrierSync: () => '',
    },
    RNCAsyncStorage: {
      multiGet: (keys: string[], answer: (errors: null, values: [string, string | null][]) => void) =>
        answer(
          null,
          keys.map((key) => [key, storage.get(key) ?? null]),
        ),
      multiSet: (pairs: [string, string][], answer: (errors: null) => void) => {
        for (const [key, value] of pairs) {
          storage.set(key, value);
        }
        answer(null);
      },
      multiRemove: (keys: string[], answer: (errors: null) => void) => {
        for (const key of keys) {
          storage.delete(key);
        }
        answer(null);
      },
    },
    DeviceEventManager: {invokeDefaultBackPressHandler: nothing},
    AppState: {
      getConstants: () => ({initialAppState: 'active'}),
      getCurrentAppState: (answer: (state: object) => void) => answer({app_state: 'active'}),
      addListener: nothing,
      removeListeners: nothing,
    },
    Appearance: {
      getColorScheme: () => 'light',
      setColorScheme: nothing,
      addListener: nothing,
      removeListeners: nothing,
    },
    I18nManager: {
      getConstants: () => ({isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'zh_CN'}),
      allowRTL: nothing,
      forceRTL: nothing,
      swapLeftAndRightInRTL: nothing,
    },
    AccessibilityInfo: {
      isReduceMotionEnabled: (answer: (value: boolean) => void) => answer(false),
      isTouchExplorationEnabled: (answer: (value: boolean) => void) => answer(false),
    },
    Clipboard: {getString: async () => '', setString: nothing},
    SoundManager: {playTouchSound: nothing},
    IntentAndroid: {getInitialURL: async () => null, canOpenURL: async () => true, openURL: async () => true},
    KeyboardObserver: {addListener: nothing, removeListeners: nothing},
  };
};
