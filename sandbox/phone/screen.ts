import {createLayout, type Place, type Size} from './layout';
import {createWindows, pathTo} from './windows';

/** A native view. The phone's native side keeps a tree of them, which React Native changes. */
export type ViewNode = {
  tag: number;
  name: string;
  props: Record<string, any>;
  handle: unknown;
  children: ViewNode[];
};

/** A view that can be seen, and those around it, from the outermost. */
export type Seen = {node: ViewNode; path: ViewNode[]};

type EventHandler = (handle: unknown, type: string, payload: object) => void;

/** What `compareDocumentPosition` answers when the second view lies in the first one. */
const CONTAINED_BY = 16;

const NOWHERE: Place = {x: 0, y: 0, left: 0, top: 0, width: 0, height: 0};

type Answer = (...numbers: number[]) => void;

type Options = {
  window: Size;
  /** The height of the status bar, which covers the top of the window. */
  statusBar: number;
  adopt: (value: unknown) => unknown;
  laterOn: (task: () => void) => void;
};

export const createScreen = ({window, statusBar, adopt, laterOn}: Options) => {
  /** The views of each start of the app. When the app starts again, the old and the new ones are both there for a moment. */
  const roots = new Map<number, ViewNode[]>();
  let dispatch: EventHandler = () => {};
  /** What the views have heard last of their places or of the status bar. */
  const heard = new Map<string, string>();
  const layOut = createLayout(window);
  let isToldSoon = false;
  /** What the app told its native views to do: the newest last. */
  const commands: {node: ViewNode; view: string; name: string; args: unknown[]}[] = [];
  /** What it told them since it went to the background. */
  let held: typeof commands | undefined;

  const clone = (node: ViewNode, children: ViewNode[], props?: object): ViewNode => ({
    ...node,
    props: {...node.props, ...props},
    children,
  });

  const send = (node: ViewNode, type: string, payload: object) => dispatch(node.handle, type, adopt(payload) as object);

  const allRoots = () => [...roots.values()].flat();

  const windows = createWindows({roots: allRoots, send});

  const obey = (command: (typeof commands)[number]) => {
    commands.push(command);
    laterOn(() => windows.command(command.node, command.name));
  };

  const placeOf = ({tag}: ViewNode) => layOut(allRoots()).get(tag) ?? NOWHERE;

  /** Tells views what they listen for, if it has changed. */
  const tell = (node: ViewNode, type: string, payload: object) => {
    const [topic, news] = [`${node.tag} ${type}`, JSON.stringify(payload)];
    if (heard.get(topic) !== news) {
      heard.set(topic, news);
      send(node, type, payload);
    }
  };
  const tellAll = (node: ViewNode) => {
    if (node.name === 'RNCSafeAreaProvider') {
      const insets = {top: statusBar, right: 0, bottom: 0, left: 0};
      tell(node, 'topInsetsChange', {insets, frame: {x: 0, y: 0, ...window}});
    }
    if (node.props.onLayout) {
      const {left, top, width, height} = placeOf(node);
      tell(node, 'topLayout', {layout: {x: left, y: top, width, height}});
    }
    node.children.forEach(tellAll);
  };
  const tellSoon = () => {
    if (!isToldSoon) {
      isToldSoon = true;
      laterOn(() => {
        isToldSoon = false;
        allRoots().forEach(tellAll);
        windows.update();
      });
    }
  };

  /** React Native's questions about a view's place, on the screen and among the others. */
  const questions = {
    measure: (node: ViewNode, answer: Answer) => {
      const {x, y, left, top, width, height} = placeOf(node);
      answer(left, top, width, height, x, y);
    },
    // Before Android 15, React Native counts these two from below the status bar, although the app begins behind it.
    measureInWindow: (node: ViewNode, answer: Answer) => {
      const {x, y, width, height} = placeOf(node);
      answer(x, y - statusBar, width, height);
    },
    getBoundingClientRect: (node: ViewNode) => {
      const {x, y, width, height} = placeOf(node);
      return [x, y - statusBar, width, height];
    },
    measureLayout: (node: ViewNode, other: ViewNode, _failed: () => void, answer: Answer) => {
      const {x, y, width, height} = placeOf(node);
      const from = placeOf(other);
      answer(x - from.x, y - from.y, width, height);
    },
    compareDocumentPosition: (node: ViewNode, other: ViewNode) => {
      const around = pathTo(other.tag, allRoots())?.slice(0, -1);
      return around?.some(({tag}) => tag === node.tag) ? CONTAINED_BY : 0;
    },
  };

  return {
    manager: {
      createNode: (tag: number, name: string, _root: number, props: object, handle: unknown): ViewNode => ({
        tag,
        name,
        props: {...props},
        handle,
        children: [],
      }),
      cloneNode: (node: ViewNode) => clone(node, node.children),
      cloneNodeWithNewChildren: (node: ViewNode, children: ViewNode[] = []) => clone(node, [...children]),
      cloneNodeWithNewProps: (node: ViewNode, props: object) => clone(node, node.children, props),
      cloneNodeWithNewChildrenAndProps: (node: ViewNode, ...rest: [object] | [ViewNode[], object]) =>
        rest.length === 2 ? clone(node, [...rest[0]], rest[1]) : clone(node, [], rest[0]),
      appendChild: (parent: ViewNode, child: ViewNode) => {
        parent.children.push(child);
        return parent;
      },
      createChildSet: (): ViewNode[] => [],
      appendChildToSet: (set: ViewNode[], child: ViewNode) => {
        set.push(child);
      },
      completeRoot: (root: number, set: ViewNode[]) => {
        roots.set(root, set);
        tellSoon();
      },
      registerEventHandler: (handler: EventHandler) => {
        dispatch = handler;
      },
      ...questions,
      setNativeProps: () => {},
      dispatchCommand: (node: ViewNode, name: string, args: unknown[]) => {
        const command = {node, view: node.name, name, args};
        if (held) {
          held.push(command);
        } else {
          obey(command);
        }
      },
      sendAccessibilityEvent: () => {},
      setIsJSResponder: () => {},
      configureNextLayoutAnimation: () => {},
      findNodeAtPoint: () => {},
      findShadowNodeByTag_DEPRECATED: (tag: number) => pathTo(tag, allRoots())?.at(-1) ?? null,
    },
    questions,
    places: () => layOut(allRoots()),
    placeOf,
    roots: allRoots,
    send,
    commands,
    windows,
    /** From now on, what the app tells its views waits, until the function is called that this returns. */
    holdCommands: () => {
      const waiting: typeof commands = [];
      held = waiting;
      return () => {
        held = undefined;
        waiting.forEach(obey);
      };
    },
    /** The status bar appears or changes its height. */
    setStatusBar: (height: number) => {
      statusBar = height;
      tellSoon();
    },
    isThere: ({tag}: ViewNode) => pathTo(tag, allRoots()) !== undefined,
    /** The views that a person can see, top to bottom; covered screens stay in the tree but are left out. */
    visible: () => {
      const found: Seen[] = [];
      const walk = (node: ViewNode, path: ViewNode[]) => {
        const {accessibilityElementsHidden, importantForAccessibility, display, activityState} = node.props;
        const isHidden =
          accessibilityElementsHidden ||
          importantForAccessibility === 'no-hide-descendants' ||
          display === 'none' ||
          activityState === 0;
        if (!isHidden) {
          found.push({node, path});
          for (const child of node.children) {
            walk(child, [...path, node]);
          }
        }
      };
      for (const root of allRoots()) {
        walk(root, []);
      }
      return found;
    },
  };
};
