import * as yoga from 'yoga-layout/load';
import type {ViewNode} from './screen';
import {measureText} from './texts';

/** How many pixels a point is wide. */
export const SCALE = 3;

export type Size = {width: number; height: number};

/** Where a view is in its window, or beyond it if it is scrolled away. `left` and `top` count from the view around it. */
export type Place = Size & {x: number; y: number; left: number; top: number};

/** Styles whose value is a word, with the numbers that the engine has for the words. */
const WORDS = {
  flexDirection: yoga.FlexDirection,
  flexWrap: yoga.Wrap,
  justifyContent: yoga.Justify,
  alignContent: yoga.Align,
  alignItems: yoga.Align,
  alignSelf: yoga.Align,
  overflow: yoga.Overflow,
  display: yoga.Display,
  position: yoga.PositionType,
};

const SIZES = ['width', 'minWidth', 'maxWidth', 'height', 'minHeight', 'maxHeight', 'aspectRatio'];
const SHARES = ['flex', 'flexGrow', 'flexShrink', 'flexBasis'];

// The engine knows sides and gaps by their numbers in these lists.
const SIDES = ['Left', 'Top', 'Right', 'Bottom', 'Start', 'End', 'Horizontal', 'Vertical', ''];
const INSETS = ['left', 'top', 'right', 'bottom', 'start', 'end', 'insetInline', 'insetBlock', 'inset'];
const GAPS = ['columnGap', 'rowGap', 'gap'];

const capital = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

type Setter = [style: string, set: (node: any, value: any) => void];

/** How to tell the engine each style that matters to it. */
const setters = new Map([
  ...[...SIZES, ...SHARES].map((style): Setter => [style, (node, value) => node[`set${capital(style)}`](value)]),
  ...Object.entries(WORDS).map(([style, numbers]): Setter => {
    const method = style === 'position' ? 'setPositionType' : `set${capital(style)}`;
    const numberOf = (word: string) => numbers[word.split('-').map(capital).join('') as keyof typeof numbers];
    return [style, (node, value) => node[method](numberOf(value))];
  }),
  ...SIDES.flatMap((side, i): Setter[] => [
    [`margin${side}`, (node, value) => node.setMargin(i, value)],
    [`padding${side}`, (node, value) => node.setPadding(i, value)],
    [`border${side}Width`, (node, value) => node.setBorder(i, value)],
  ]),
  ...INSETS.map((style, i): Setter => [style, (node, value) => node.setPosition(i, value)]),
  ...GAPS.map((style, i): Setter => [style, (node, value) => node.setGap(i, value)]),
]);

const SWITCH = {width: 47, height: 27};

let createNode: () => yoga.Node;

/** The layout engine is compiled once, before the first app starts. */
export const engineLoaded = yoga.loadYoga().then(({Config, Node}) => {
  const config = Config.create();
  // React Native keeps some old faults of the engine, which apps have come to rely on.
  config.setErrata(yoga.Errata.All);
  config.setPointScaleFactor(SCALE);
  createNode = () => Node.create(config);
});

/**
 * Lays out views with Yoga, as React Native does on phones. Browsers follow CSS, which differs in places. React Native hands over
 * an unchanged view as the same object, with all that is in it, so only what has changed is laid out again.
 */
export const createLayout = (window: Size) => {
  const laidOut = new Map<number, {view: ViewNode; node: yoga.Node}>();
  /** By the tags of the views. */
  const places = new Map<number, Place>();

  const remove = (view: ViewNode) => {
    laidOut.get(view.tag)?.node.free();
    laidOut.delete(view.tag);
    places.delete(view.tag);
    view.children.forEach(remove);
  };
  const removeMissing = (before: ViewNode[], now: ViewNode[]) => {
    const tags = new Set(now.map(({tag}) => tag));
    before.filter(({tag}) => !tags.has(tag)).forEach(remove);
  };

  const build = (view: ViewNode) => {
    const before = laidOut.get(view.tag);
    if (before?.view === view) {
      return before.node;
    }
    // The nodes inside stay, and find their place in the new one.
    before?.node.free();
    const node = createNode();
    laidOut.set(view.tag, {view, node});
    const isWindow = view.name === 'RCTModalHostView';
    for (const [style, value] of Object.entries(isWindow ? {...window, position: 'absolute'} : view.props)) {
      if (value != null) {
        setters.get(style)?.(node, value);
      }
    }
    if (view.name === 'RCTText' || view.name === 'AndroidTextInput') {
      node.setMeasureFunc((width, mode) => measureText(view, mode === yoga.MeasureMode.Undefined ? undefined : width));
    } else if (view.name === 'AndroidSwitch') {
      node.setMeasureFunc(() => SWITCH);
    } else if (!view.name.startsWith('RNSVG')) {
      // The parts of a drawing have no layout.
      view.children.forEach((child, i) => {
        node.insertChild(build(child), i);
      });
    }
    removeMissing(before?.view.children ?? [], view.children);
    return node;
  };

  const read = (view: ViewNode, node: yoga.Node, around: {x: number; y: number}) => {
    const before = places.get(view.tag);
    const {left, top, width, height} = node.getComputedLayout();
    // What is in a modal has a window of its own.
    const {x, y} = view.name === 'RCTModalHostView' ? {x: 0, y: 0} : {x: around.x + left, y: around.y + top};
    if (!node.hasNewLayout() && before?.x === x && before.y === y) {
      return;
    }
    node.markLayoutSeen();
    const place = {x, y, left, top, width, height};
    places.set(view.tag, place);
    for (let i = 0; i < node.getChildCount(); i += 1) {
      read(view.children[i] as ViewNode, node.getChild(i), place);
    }
  };

  let last: ViewNode[] = [];
  return (roots: ViewNode[]) => {
    for (const root of roots) {
      const node = build(root);
      node.calculateLayout(window.width, window.height);
      read(root, node, {x: 0, y: 0});
    }
    removeMissing(last, roots);
    last = roots;
    return places;
  };
};
