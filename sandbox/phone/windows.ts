import type {ViewNode} from './screen';

type Options = {
  roots: () => ViewNode[];
  send: (node: ViewNode, type: string, payload: object) => void;
};

/** The views from the outermost to the one with this tag, or nothing if it isn't there. */
export const pathTo = (tag: number, nodes: ViewNode[]): ViewNode[] | undefined => {
  for (const node of nodes) {
    const path = node.tag === tag ? [] : pathTo(tag, node.children);
    if (path) {
      return [node, ...path];
    }
  }
  return undefined;
};

/**
 * The windows above the app's own, and the field that has the keyboard. A field in a window gets it only if it asks once the window
 * is shown. Nobody remembers that it has asked before.
 */
export const createWindows = ({roots, send}: Options) => {
  /** The windows that were shown, the newest last, and the fields that were there, by their tags. */
  const shown = new Set<number>();
  const known = new Set<number>();
  let focused: number | undefined;

  const viewsOf = (name: string, nodes = roots()): ViewNode[] =>
    nodes.flatMap((node) => [...(node.name === name ? [node] : []), ...viewsOf(name, node.children)]);

  const focusedField = () => (focused === undefined ? undefined : pathTo(focused, roots())?.at(-1));

  const blur = () => {
    const field = focusedField();
    focused = undefined;
    if (field) {
      send(field, 'topBlur', {});
    }
  };

  const focus = (field: ViewNode) => {
    const path = pathTo(field.tag, roots());
    if (focused !== field.tag && path?.every(({name, tag}) => name !== 'RCTModalHostView' || shown.has(tag))) {
      blur();
      focused = field.tag;
      send(field, 'topFocus', {});
    }
  };

  return {
    focus,
    focusedField,
    /** An order of the app to a field. */
    command: (field: ViewNode, name: string) => {
      if (name === 'focus') {
        focus(field);
      } else if (name === 'blur' && focused === field.tag) {
        blur();
      }
    },
    /** Call it when the views have changed. */
    update: () => {
      for (const field of viewsOf('AndroidTextInput').filter(({tag}) => !known.has(tag))) {
        known.add(field.tag);
        if (field.props.autoFocus) {
          focus(field);
        }
      }
      for (const window of viewsOf('RCTModalHostView').filter(({tag}) => !shown.has(tag))) {
        shown.add(window.tag);
        send(window, 'topShow', {});
      }
    },
    /** The topmost window. It gets the back key, and the app's own window doesn't. */
    top: () => {
      const open = viewsOf('RCTModalHostView');
      return [...shown].flatMap((tag) => open.filter((window) => window.tag === tag)).at(-1);
    },
  };
};
