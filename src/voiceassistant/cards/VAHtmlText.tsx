import {createElement, type ReactNode} from 'react';
import {type StyleProp, StyleSheet, type TextStyle} from 'react-native';
import {Text} from '../../tessara/Text';
import {attributeOf, type HtmlElement, type HtmlNode, readLine, textIn} from '../language/html';
import {jumpBrowser} from '../services/VAHostBridge';

/** Pages for iPhones, which are no use here. "portfolios" isn't about them. */
export const isForIPhone = (link: string) => /苹果|(?<![a-z])ios(?![a-z])/i.test(link);

/** A run without a text leaves nothing. */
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
      // Servers mark emphasis with a class; a bare one means nothing.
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

/** An answer's simple HTML (links, bold, italics, line breaks) as one text; null when nothing of it shows. */
export const parse = (html: string, style?: StyleProp<TextStyle>) =>
  run(style, readLine(html).flatMap(draw))[0] ?? null;

const styles = StyleSheet.create({
  link: {color: '#4691ee', textDecorationLine: 'none'},
  bold: {fontWeight: 'bold'},
  italic: {fontStyle: 'italic'},
});
