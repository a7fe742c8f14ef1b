/** The phone's window in points, each of which is `SCALE` pixels wide. */
export const WINDOW = {x: 0, y: 0, width: 375, height: 812};
export const SCALE = 3;

/** React Native's questions about a view's place. The app is told that each view is as large as the window. */
export const places = {
  measure: (_node: unknown, answer: (...frame: number[]) => void) => answer(0, 0, WINDOW.width, WINDOW.height, 0, 0),
  measureInWindow: (_node: unknown, answer: (...frame: number[]) => void) => answer(0, 0, WINDOW.width, WINDOW.height),
  getBoundingClientRect: () => [0, 0, WINDOW.width, WINDOW.height],
};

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

const holds = (node: ViewNode, tag: number): boolean =>
  node.tag === tag || node.children.some((child) => holds(child, tag));

type EventHandler = (handle: unknown, type: string, payload: object) => void;

export const createScreen = (adopt: (value: unknown) => unknown, laterOn: (task: () => void) => void) => {
  /** The views of each start of the app. When the app starts again, the old and the new ones are both there for a moment. */
  const roots = new Map<number, ViewNode[]>();
  let dispatch: EventHandler = () => {};
  const seen = new Set<number>();
  /** What the app told its native views to do: the newest last. */
  const commands: {view: string; name: string; args: unknown[]}[] = [];

  const clone = (node: ViewNode, children: ViewNode[], props?: object): ViewNode => ({
    ...node,
    props: {...node.props, ...props},
    children,
  });

  const send = (node: ViewNode, type: string, payload: object) => dispatch(node.handle, type, adopt(payload) as object);

  /** Tells new views their size, if they listen for it. */
  const layOut = (node: ViewNode) => {
    if (!seen.has(node.tag)) {
      seen.add(node.tag);
      if (node.name === 'RNCSafeAreaProvider') {
        const insets = {top: 32, right: 0, bottom: 0, left: 0};
        laterOn(() => send(node, 'topInsetsChange', {insets, frame: WINDOW}));
      }
      if (node.props.onLayout) {
        laterOn(() => send(node, 'topLayout', {layout: WINDOW}));
      }
    }
    node.children.forEach(layOut);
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
        set.forEach(layOut);
      },
      registerEventHandler: (handler: EventHandler) => {
        dispatch = handler;
      },
      ...places,
      measureLayout: (_a: ViewNode, _b: ViewNode, _failed: () => void, answer: (...frame: number[]) => void) =>
        answer(0, 0, WINDOW.width, WINDOW.height),
      setNativeProps: () => {},
      dispatchCommand: ({name: view}: ViewNode, name: string, args: unknown[]) => {
        commands.push({view, name, args});
      },
      sendAccessibilityEvent: () => {},
      setIsJSResponder: () => {},
      configureNextLayoutAnimation: () => {},
      findNodeAtPoint: () => {},
      compareDocumentPosition: () => 0,
    },
    send,
    commands,
    isThere: ({tag}: ViewNode) => [...roots.values()].flat().some((root) => holds(root, tag)),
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
      for (const root of [...roots.values()].flat()) {
        walk(root, []);
      }
      return found;
    },
  };
};
