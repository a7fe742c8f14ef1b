import {readFileSync} from 'node:fs';
import type {Host, LaunchProps} from '../../src/core/native/host.types';
import {keepCookies} from '../native/cookies';
import type {Emit} from '../native/createHost';
import {createClock} from './clock';
import {cramped} from './cramped';
import {createEngine} from './engine';
import {EVENTS} from './events';
import {engineLoaded, type Size} from './layout';
import {platformModules} from './modules';
import {createNetwork, type Fetch, withCookies} from './network';
import {createScreen, type ViewNode} from './screen';
import {styledHeadings} from './styledHeadings';
import {unheard} from './unheard';
import {constantsOfView, isView} from './views';

/** How many movements a phone reports for a drag, and the time between them. */
const STEPS = 12;
const FRAME_MS = 16;

/** Between two touches: the app takes the second one for a tap of its own, or for the second tap of a pair. */
const SLOW_MS = 1000;
const QUICK_MS = 150;

type Point = {x: number; y: number};

type Touch = {at?: Point; way?: {dx: number; dy: number}; end?: string};

type Options = {
  /** The plain JavaScript bundle that ships. */
  bundle: string;
  /** The servers. */
  fetch: Fetch;
  /** The app's own native modules, by name. They see the phone's cookies, and raise events. */
  host?: (phone: Phone) => Partial<Host>;
  /** The size of its window in points. */
  window?: Size;
  /** The height of the status bar. The app hears 0 if it starts while the bar is hidden; `setStatusBar` shows it later. */
  statusBar?: number;
};

/**
 * Runs the bundle that ships in a JavaScript engine like the phone's. React Native's native side is played here, and tells the app
 * how large its views are and where: the screen is laid out as on phones, but doesn't scroll. Real gestures and the real native
 * part can't be tested this way.
 */
export class Phone {
  /** What went wrong so far: a test fails while there is anything in it. */
  readonly errors: string[] = [];
  readonly log: string[] = [];
  readonly cookies = keepCookies();
  readonly storage = new Map<string, string>();

  /** Resolves when the phone has a line again. Undefined while it has one. */
  private lineBack?: Promise<void>;
  private callable = new Map<string, () => any>();
  private clock = createClock((task) => this.guard(task));
  /** Requests as the phone's web views send them, with its cookies. */
  readonly fetch;

  private engine;
  private screen;
  private rootTag = 0;
  /** The time of the last touch in milliseconds, as the phone reports it to the app. */
  private touchedAt = 0;

  constructor({bundle, fetch, host, window = {width: 375, height: 812}, statusBar = 32}: Options) {
    this.fetch = withCookies(fetch, this.cookies);
    const ours = host?.(this) ?? {};
    this.screen = createScreen({
      window,
      statusBar,
      adopt: (value) => this.engine.adopt(value),
      laterOn: (task) => this.clock.setTimeout(task),
    });
    const modules: Record<string, object> = {
      ...platformModules(this.storage, {window, statusBar, places: this.screen.questions}),
      ...createNetwork(this.fetch, this.raise, this.clock, () => this.lineBack),
      ...ours,
    };
    const bridged = new Map<string, object>();

    this.engine = createEngine({
      RN$Bridgeless: true,
      RN$registerCallableModule: (name: string, factory: () => any) => this.callable.set(name, factory),
      RN$LegacyInterop_UIManager_getConstants: () => ({}),
      RN$LegacyInterop_UIManager_getConstantsForViewManager: (name: string) =>
        this.engine.adopt(constantsOfView(name)) ?? null,
      // React Native also calls this when a view fails to draw, and the app goes on without it.
      RN$handleException: (error: Error) => {
        this.fail(error);
        return true;
      },
      HermesInternal: {hasPromise: () => true, enablePromiseRejectionTracker: () => {}},
      nativeLoggingHook: (text: string) => this.log.push(text),
      nativeModuleProxy: new Proxy(
        {},
        {
          get: (_modules, name: string) => {
            const module = modules[name];
            if (module && !bridged.has(name)) {
              // These modules live in the engine: they work at once, and on the app's own objects, not on copies.
              bridged.set(name, name.endsWith('Cxx') ? module : this.bridge(name, module, name in ours));
            }
            return bridged.get(name) ?? null;
          },
        },
      ),
      setTimeout: this.clock.setTimeout,
      clearTimeout: this.clock.clearTimeout,
      setInterval: this.clock.setInterval,
      clearInterval: this.clock.clearInterval,
      requestAnimationFrame: this.clock.requestAnimationFrame,
      cancelAnimationFrame: this.clock.cancelAnimationFrame,
      performance: {now: () => performance.now()},
      atob,
      btoa,
      TextEncoder,
    });
    const {createNode} = this.screen.manager;
    this.engine.context.nativeFabricUIManager = {
      ...this.screen.manager,
      createNode: (...parts: Parameters<typeof createNode>) => {
        if (!isView(parts[1])) {
          this.fail(`The phone has no native view ${parts[1]}`);
        }
        if (parts[1] === 'RCTText' && !('fontFamily' in parts[3])) {
          this.fail('A text names no font: with bold letters, phones cut off its end');
        }
        return createNode(...parts);
      },
    };
    this.guard(() => this.engine.run(readFileSync(bundle, 'utf8'), bundle));
  }

  /** Starts the app as its native host does. */
  async start(initialProps: LaunchProps = {}) {
    await engineLoaded;
    this.rootTag += 1;
    this.call('AppRegistry', 'runApplication', 'zararudud_eruvuzo', {rootTag: this.rootTag, initialProps});
    await this.rest();
  }

  /**
   * Starts the app again in the same process, as Android does after the back key has closed it. The old screens are unmounted
   * only after the new ones are there.
   */
  async startAgain(initialProps: LaunchProps = {}) {
    const old = this.rootTag;
    await this.start(initialProps);
    this.guard(() => this.engine.context.RN$stopSurface(old));
    await this.rest();
  }

  /** Waits until all requests are answered and no short timer is running. */
  async rest() {
    do {
      await new Promise((resolve) => setTimeout(resolve, 5));
    } while (!this.clock.isAtRest());
  }

  /** Puts the phone's clock forward, and runs the timers that are due by then. Only the servers' answers take real time. */
  async letPass(seconds: number) {
    const until = this.clock.now() + seconds * 1000;
    do {
      do {
        await new Promise(setImmediate);
      } while (this.clock.isBusy());
    } while (this.clock.runAhead(until));
  }

  /**
   * The user takes a call, or turns to another app for a while. Until they return, timers wait, and so does what the app tells its
   * views. Timers that are overdue then come first. What a web page says to the app waits as well: tests send it afterwards.
   */
  async leaveFor(seconds: number) {
    const release = this.screen.holdCommands();
    this.raise('appStateDidChange', {app_state: 'background'});
    this.clock.skip(seconds * 1000);
    await this.letPass(0);
    release();
    this.raise('appStateDidChange', {app_state: 'active'});
    await this.rest();
  }

  /** The keyboard opens or closes. It lies below the window, and covers nothing. */
  async turnKeyboard(isOpen: boolean) {
    const endCoordinates = {screenX: 0, screenY: Number.MAX_SAFE_INTEGER, width: 0, height: 0};
    this.raise(isOpen ? 'keyboardDidShow' : 'keyboardDidHide', {endCoordinates});
    await this.rest();
  }

  /** Takes the app's line away, as a lift does. Returns what gives it back. */
  cutOff() {
    let reconnect = () => {};
    this.lineBack = new Promise((resolve) => {
      reconnect = () => {
        this.lineBack = undefined;
        resolve();
      };
    });
    return reconnect;
  }

  /** Raises an event of the host. */
  readonly emit: Emit = (event, ...[payload]) => {
    if (!Object.hasOwn(EVENTS, event)) {
      this.fail(`No host raises "${event}"`);
    }
    this.raise(event, payload);
  };

  /** The texts that can be read on the screen, and the labels of what shows only a picture. */
  texts() {
    return this.screen
      .visible()
      .map(({node}) => node.props.text ?? node.props.accessibilityLabel)
      .filter(Boolean) as string[];
  }

  /** Whether the view is still there, even if another screen covers it. */
  has(view: ViewNode) {
    return this.screen.isThere(view);
  }

  /** What a screen reader wouldn't read out. */
  unheard() {
    return unheard(this.screen.visible());
  }

  /** All native views, from the outermost. */
  tree() {
    return this.screen.roots();
  }

  /** Where the native views are, by their tags. */
  places() {
    return this.screen.places();
  }

  /** What has too little room to be read or pressed, and headings that lose their style. */
  cramped() {
    const seen = this.screen.visible();
    return [...cramped(seen, this.places()), ...styledHeadings(seen)];
  }

  /** Shows the status bar at this height, or hides it with 0. */
  async setStatusBar(height: number) {
    this.screen.setStatusBar(height);
    await this.rest();
  }

  /** Presses the view with this text or label. If there are several, the last one. */
  async press(text: string) {
    await this.touch(SLOW_MS, text);
  }

  /** Presses twice in a hurry. `next` is what the second tap hits, if the first one has put something else in the same place. */
  async pressTwice(text: string, next = text) {
    const at = await this.touch(SLOW_MS, text);
    await this.touch(QUICK_MS, next, {at});
  }

  /** Stops a moving list with one touch, and presses with a second soon after. A phone reports the first one as cancelled. */
  async stopAndPress(text: string) {
    await this.touch(SLOW_MS, text, {end: 'topTouchCancel'});
    await this.touch(QUICK_MS, text);
  }

  /** Drags the view with this text. This follows the last touch as quickly as the second tap of a pair. */
  async swipe(text: string, {dx = 0, dy = 0}) {
    await this.touch(QUICK_MS, text, {way: {dx, dy}});
  }

  /** Touches the middle of the view, unless `at` says where. Returns the place. */
  private async touch(pause: number, text: string, {at, way, end = 'topTouchEnd'}: Touch = {}) {
    this.touchedAt += pause;
    const found = this.screen
      .visible()
      .filter(({node}) => node.props.text === text || node.props.accessibilityLabel === text)
      .at(-1);
    if (!found) {
      throw new Error(`Nothing reads "${text}". There is: ${this.texts().join(' | ')}`);
    }
    // A run of text takes no touches: the view around it does.
    const node = (found.node.name === 'RCTRawText' && found.path.at(-1)) || found.node;
    const {x, y, width, height} = this.screen.placeOf(node);
    const start = at ?? {x: x + width / 2, y: y + height / 2};
    this.sendTouch(node, 'topTouchStart', start);
    for (let step = 1; way && step <= STEPS; step += 1) {
      this.touchedAt += FRAME_MS;
      this.sendTouch(node, 'topTouchMove', {
        x: start.x + (way.dx * step) / STEPS,
        y: start.y + (way.dy * step) / STEPS,
      });
      // Gives the app time to draw between two movements.
      await new Promise((resolve) => setTimeout(resolve, 5));
    }
    this.sendTouch(node, end, {x: start.x + (way?.dx ?? 0), y: start.y + (way?.dy ?? 0)});
    await this.rest();
    return start;
  }

  /** Presses the back key. The topmost window gets it; the screen only if there is none. */
  async pressBack() {
    const window = this.screen.windows.top();
    if (window) {
      await this.send(window, 'topRequestClose', {});
    } else {
      this.raise('hardwareBackPress');
      await this.rest();
    }
  }

  /** The field that has the focus, and with it the keyboard. */
  focusedField() {
    return this.screen.windows.focusedField();
  }

  /**
   * Pastes over the text of a field that can be seen: the first one, or the one at the index `place`. What is too long for it is
   * cut off before the app hears of it.
   */
  async write(text: string, place = 0) {
    const field = this.views('AndroidTextInput').at(place);
    if (!field) {
      throw new Error(`There is no field to write into, but: ${this.texts().join(' | ')}`);
    }
    this.guard(() => this.screen.windows.focus(field));
    await this.rest();
    await this.send(field, 'topChange', {text: text.slice(0, field.props.maxLength ?? text.length), eventCount: 1});
  }

  /** The views of a native kind that can be seen, such as "RNCWebView". */
  views(name: string) {
    return this.screen
      .visible()
      .map(({node}) => node)
      .filter((node) => node.name === name);
  }

  /** What the views of a native kind were told to do, with the first argument of each order. */
  commands(view: string) {
    return this.screen.commands.filter((command) => command.view === view).map(({name, args}) => [name, args[0]]);
  }

  /** An event of a view, as its native side reports it: "topChange", "topMessage". */
  async send(view: ViewNode, type: string, payload: object) {
    this.guard(() => this.screen.send(view, type, payload));
    await this.rest();
  }

  /**
   * Taps a link in a web page while the app is busy. Android asks the app, waits for a quarter of a second, and then follows the
   * link without an answer. With an `error`, there is no page at that address.
   */
  async followWhileBusy(view: ViewNode, url: string, error?: string) {
    const {messagingModuleName} = view.props;
    this.call('RNCWebViewMessagingModule', 'onShouldStartLoadWithRequest', {
      nativeEvent: {url, lockIdentifier: 1},
      messagingModuleName,
    });
    if (error) {
      await this.send(view, 'topLoadingFinish', {url});
      await this.send(view, 'topLoadingError', {url, code: -10, description: error});
    }
    await this.send(view, 'topLoadingStart', {url});
  }

  stop() {
    this.clock.stopAll();
  }

  private sendTouch(node: ViewNode, type: string, at: Point) {
    // When the view under a finger is removed, a phone reports nothing more about that finger.
    if (!this.screen.isThere(node)) {
      return;
    }
    const {x, y} = this.screen.placeOf(node);
    const touch = {
      identifier: 0,
      target: node.tag,
      timestamp: this.touchedAt,
      pageX: at.x,
      pageY: at.y,
      locationX: at.x - x,
      locationY: at.y - y,
    };
    const touches = type === 'topTouchEnd' || type === 'topTouchCancel' ? [] : [touch];
    this.guard(() =>
      this.screen.send(node, type, {...touch, touches, changedTouches: [touch], targetTouches: touches}),
    );
  }

  /** Raises any event, also the platform's own. */
  private raise = (event: string, data?: unknown) => {
    this.call('RCTDeviceEventEmitter', 'emit', event, data);
  };

  private call(module: string, method: string, ...values: unknown[]) {
    this.guard(() =>
      this.callable
        .get(module)?.()
        [method](...values.map(this.engine.adopt)),
    );
  }

  private guard(task: () => void) {
    try {
      task();
    } catch (error) {
      this.fail(error);
    }
  }

  private fail(error: unknown) {
    const {stack, message} = (error ?? {}) as Error;
    this.errors.push(stack ?? message ?? String(error));
  }

  /**
   * Connects the app with a native module as a phone does: values are copied, and callbacks run later. Two mistakes that can
   * crash the app on a phone are reported as errors: a callback that is called twice, and undefined as an argument for one of our
   * own modules. Modules of packages can take undefined.
   */
  private bridge(name: string, module: {getConstants?: () => object}, isOurs: boolean) {
    const {adopt} = this.engine;
    // The app can also read the constants as fields of the module.
    const constants = module.getConstants?.() ?? {};
    const callOnce = (method: string, callback: (...answer: unknown[]) => void) => {
      let isCalled = false;
      return (...answer: unknown[]) => {
        if (isCalled) {
          this.fail(`${name}.${method} has called a callback twice`);
          return;
        }
        isCalled = true;
        this.clock.setTimeout(() => callback(...answer.map(adopt)));
      };
    };
    const cross =
      (title: string, method: (...values: unknown[]) => unknown) =>
      (...values: unknown[]) => {
        if (isOurs && values.includes(undefined)) {
          this.fail(`${name}.${title} was given undefined in place of null`);
        }
        const passed = values.map((value) => (typeof value === 'function' ? callOnce(title, value as never) : value));
        const result = method.apply(module, passed);
        return result instanceof Promise ? this.promise(result) : adopt(result);
      };
    return new Proxy(module, {
      get: (target, key) => {
        const member = Reflect.get(target, key) ?? Reflect.get(constants, key);
        return typeof member === 'function' ? cross(String(key), member) : adopt(member);
      },
    });
  }

  private promise(result: Promise<unknown>) {
    const {adopt, error, run} = this.engine;
    const create = run('(start) => new Promise(start)', 'promise') as (start: unknown) => unknown;
    return create((resolve: (value: unknown) => void, reject: (error: unknown) => void) =>
      result.then(
        (value) => this.guard(() => resolve(adopt(value))),
        (reason) => this.guard(() => reject(error(String(reason)))),
      ),
    );
  }
}
