import {createElement, type ReactNode} from 'react';
import {type StyleProp, StyleSheet, type TextStyle} from 'react-native';
import {Text} from '../../tessara/Text';
import {attributeOf, type HtmlElement, type HtmlNode, readLine, textIn} from '../language/html';
import {jumpBrowser} from '../services/VAHostBridge';

/** Whether a link is about iPhones, and so of no use here. The "ios" in a word such as "portfolios" doesn't count. */
export const isForIPhone = (link: string) => /苹果|(?<![a-z])ios(?![a-z])/i.test(link);

/** A text in a style of its own. Nothing if it is empty. */
const run = (style: StyleProp<TextStyle>, content: ReactNode[], onPress?: () => void) =>
  content.length > 0 ? [createElement(Text, {style, onPress}, ...content)] : [];

const drawElement = (element: HtmlElement) => {
  const content = element.children.flatMap(draw);
  switch (element.tagName) {
    case 'a': {
      const url = attributeOf(element, 'href');
      const isUseful = !isForIPhone(`${url}${textIn(element.children)}`);
      return url ? run(styles.link, content, isUseful ? () => jumpBrowser(url) : undefined) : [];
    }
    case 'br':
      return ['\n'];
    case 'em':
      return run(styles.italic, content);
    case 'strong':
      // Servers give a class to each `strong` that is to be bold. Those without attributes mean nothing.
      return element.attributes.length > 0 ? run(styles.bold, content) : content;
    default:
      return content;
  }
};

const draw = (node: HtmlNode): ReactNode[] => {
  if (node.type === 'element') {
    return drawElement(node);
  }
  return node.type === 'text' && node.content ? [node.content] : [];
};

/** An answer's simple HTML (links, bold, italics, line breaks) as one text. Null if there is nothing to show. */
export const parse = (html: string, style?: StyleProp<TextStyle>) =>
  run(style, readLine(html).flatMap(draw))[0] ?? null;

const styles = StyleSheet.create({
  link: {color: '#4691ee', textDecorationLine: 'none'},
  bold: {fontWeight: 'bold'},
  italic: {fontStyle: 'italic'},
});
