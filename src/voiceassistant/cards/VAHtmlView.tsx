import type {ReactNode} from 'react';
import {StyleSheet, type TextProps, type TextStyle, View, type ViewStyle} from 'react-native';
import {Logger} from '../../core/Logger';
import {ImageView} from '../../tessara/ImageView';
import {Text} from '../../tessara/Text';
import {attributeOf, type HtmlElement, type HtmlNode, xmlToJson} from '../language/html';
import {getQRKColorFromRGB, pictureAddress} from '../language/texts';
import {pxToDim} from '../language/VALayoutUtils';
import {jumpBrowser} from '../services/VAHostBridge';
import {isForIPhone} from './VAHtmlText';

const PARAGRAPH: TextStyle = {fontSize: pxToDim(32), color: '#323232'};
const HEADING: TextStyle = {fontSize: pxToDim(32), fontWeight: 'bold'};

const INLINE: Partial<Record<string, TextStyle>> = {
  a: {color: '#4691ee'},
  b: {fontWeight: 'bold'},
  strong: {fontWeight: 'bold'},
  em: {fontStyle: 'italic'},
  i: {fontSize: pxToDim(32), fontStyle: 'italic'},
  u: {textDecorationLine: 'underline'},
  br: {},
  q: {},
  span: {},
  sub: {},
  sup: {},
};
/** In search results, `em` marks the words that were searched for. */
const FOUND: TextStyle = {color: '#e93030'};

const LIST = {box: {marginLeft: pxToDim(24)}};
const BLOCKS: Partial<Record<string, {text?: TextStyle; box?: ViewStyle}>> = {
  div: {},
  p: {},
  pre: {},
  hr: {},
  li: {},
  ol: LIST,
  ul: LIST,
  blockquote: {
    box: {
      marginBottom: pxToDim(12),
      paddingLeft: pxToDim(12),
      borderLeftWidth: pxToDim(4),
      borderLeftColor: '#cccccc',
    },
  },
  ...Object.fromEntries(['h1', 'h2', 'h3', 'h4', 'h5', 'h6'].map((tag) => [tag, {text: HEADING}])),
};

type Props = TextProps & {
  html: string;
  style?: TextStyle;
  maxWidth?: number;
  /** Whether links open. Leave it out if a tap on the whole view does something. */
  hasLinks?: boolean;
  isSearch?: boolean;
  /** Shown instead if nothing of the HTML can be drawn. */
  otherwise?: ReactNode;
};

/** Of an element's own style only the colour counts. */
const ownStyle = (element: HtmlElement): TextStyle => {
  const [, colour] = /(?:^|;)\s*color\s*:([^;]+)/.exec(attributeOf(element, 'style') ?? '') ?? [];
  return colour ? {color: getQRKColorFromRGB(colour)} : {};
};

const isInline = (node: HtmlNode): boolean =>
  node.type === 'text' || (node.type === 'element' && node.tagName in INLINE);
const isBlock = (node: HtmlNode): node is HtmlElement => node.type === 'element' && node.tagName in BLOCKS;
const isPicture = (node: HtmlNode): node is HtmlElement => node.type === 'element' && node.tagName === 'img';
const isBlank = (node: HtmlNode) => node.type === 'text' && !node.content.trim();

/** Whether anything of a node is drawn. Elements that aren't known here are left out. */
const canBeSeen = (node: HtmlNode): boolean =>
  node.type === 'element'
    ? ((isInline(node) || isBlock(node)) && node.children.some(canBeSeen)) || isPicture(node)
    : node.type === 'text' && !isBlank(node);

const Picture = ({element, style}: {element: HtmlElement; style: TextStyle}) => (
  <ImageView source={{uri: pictureAddress(attributeOf(element, 'src') ?? '')}} style={style as object} />
);

/** An answer's HTML: texts with links and colours, one below the other, and its pictures in rows of two. */
export const VAHtmlView = ({
  html,
  style,
  maxWidth = pxToDim(496),
  hasLinks,
  isSearch,
  otherwise,
  ...textProps
}: Props) => {
  const link = (element: HtmlElement, key: number) => {
    const url = attributeOf(element, 'href');
    const isOpen = hasLinks && url && !isForIPhone(url);
    return (
      <Text key={key} style={INLINE.a} onPress={isOpen ? () => jumpBrowser(url) : undefined}>
        {element.children.map((child, i) =>
          isPicture(child) ? <Picture key={i} element={child} style={styles.small} /> : inline(child, i, 'a'),
        )}
      </Text>
    );
  };

  const inline = (node: HtmlNode, key: number, parent?: string): ReactNode => {
    if (node.type !== 'element') {
      return node.type === 'text' ? node.content : null;
    }
    const {tagName} = node;
    if (!isInline(node)) {
      Logger.error(`Inline element ${parent} can only have inline children, ${tagName} is invalid!`);
      return null;
    }
    if (tagName === 'br') {
      return '\n';
    }
    return tagName === 'a' ? (
      link(node, key)
    ) : (
      <Text key={key} style={[ownStyle(node), tagName === 'em' && isSearch ? FOUND : INLINE[tagName]]}>
        {node.children.map((child, i) => inline(child, i, tagName))}
      </Text>
    );
  };

  const children = (nodes: HtmlNode[], text: TextStyle) => {
    /** Inline nodes that follow each other are drawn as one text. Blanks between two blocks are left out. */
    const lines: HtmlNode[][] = [];
    for (const node of nodes) {
      const last = lines.at(-1);
      if (isBlock(node)) {
        lines.push([node]);
      } else if (isInline(node)) {
        if (last?.[0] && !isBlock(last[0])) {
          last.push(node);
        } else {
          lines.push([node]);
        }
      } else if (node.type !== 'comment' && !isPicture(node)) {
        Logger.log('unsupported node', node);
      }
    }
    const pictures = nodes.filter(isPicture);
    return (
      <>
        {lines
          .filter((line) => !line.every(isBlank))
          .map(([first, ...others], i) =>
            first && isBlock(first) ? (
              block(first, text, i)
            ) : (
              <Text key={i} {...textProps} style={text}>
                {[first, ...others].map((node, at) => node && inline(node, at))}
              </Text>
            ),
          )}
        {pictures.length > 0 ? (
          <View style={styles.pictures}>
            {pictures.map((picture, i) => (
              <Picture key={i} element={picture} style={pictures.length > 1 ? styles.small : styles.large} />
            ))}
          </View>
        ) : null}
      </>
    );
  };

  const block = (element: HtmlElement, inherited: TextStyle, key: number) => {
    const {text, box} = BLOCKS[element.tagName] ?? {};
    return (
      <View key={key} style={box}>
        {children(element.children, {...inherited, ...text, ...ownStyle(element)})}
      </View>
    );
  };

  const nodes = xmlToJson(html);
  return otherwise && !nodes.some(canBeSeen) ? (
    otherwise
  ) : (
    <View style={{maxWidth}}>{children(nodes, {...PARAGRAPH, ...style})}</View>
  );
};

const styles = StyleSheet.create({
  pictures: {flexDirection: 'row', flexWrap: 'wrap', gap: pxToDim(8), marginTop: pxToDim(8)},
  large: {width: pxToDim(496), height: pxToDim(244)},
  small: {width: pxToDim(244), height: pxToDim(244)},
});
