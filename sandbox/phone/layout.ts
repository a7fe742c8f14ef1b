import * as yoga from 'yoga-layout/load';
import {SCALE, type ViewNode, WINDOW} from './screen';
import {measureText} from './texts';

/** Where a view is in the window, or beyond it if it is scrolled away. */
export type Place = {x: number; y: number; width: number; height: number};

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

const engine = yoga.loadYoga().then(({Config, Node}) => {
  const config = Config.create();
  // React Native keeps some old faults of the engine, which apps have come to rely on.
  config.setErrata(yoga.Errata.All);
  config.setPointScaleFactor(SCALE);
  return () => Node.create(config);
});

/** Lays out views with Yoga, as React Native does on phones. Browsers follow CSS, which differs in places. */
export const layOut = async (roots: ViewNode[]) => {
  const createNode = await engine;
  const places = new Map<ViewNode, Place>();

  const build = (view: ViewNode) => {
    const node = createNode();
    // What is in a modal has a window of its own.
    const styles = view.name === 'RCTModalHostView' ? {...WINDOW, position: 'absolute'} : view.props;
    for (const [style, value] of Object.entries(styles)) {
      if (value != null) {
        setters.get(style)?.(node, value);
      }
    }
    if (view.name === 'RCTText' || view.name === 'AndroidTextInput') {
      node.setMeasureFunc((width, mode) => measureText(view, mode === yoga.MeasureMode.Undefined ? undefined : width));
    } else if (view.props.activityState !== 0 && !view.name.startsWith('RNSVG')) {
      // Covered screens needn't be laid out, and the parts of a drawing have no layout.
      view.children.forEach((child, i) => {
        node.insertChild(build(child), i);
      });
    }
    return node;
  };

  const read = (view: ViewNode, node: yoga.Node, around: {x: number; y: number}) => {
    const {left, top, width, height} = node.getComputedLayout();
    const place = {x: around.x + left, y: around.y + top, width, height};
    places.set(view, place);
    for (let i = 0; i < node.getChildCount(); i += 1) {
      read(view.children[i] as ViewNode, node.getChild(i), place);
    }
  };

  for (const root of roots) {
    const node = build(root);
    node.calculateLayout(WINDOW.width, WINDOW.height);
    read(root, node, WINDOW);
    node.freeRecursive();
  }
  return places;
};
