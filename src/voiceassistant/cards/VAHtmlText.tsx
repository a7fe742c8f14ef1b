import {createElement, type ReactNode} from 'react';
import {type StyleProp, StyleSheet, type TextStyle} from 'react-native';
import {Text} from '../../tessara/Text';
import {stringByRemovingUnsupportedCharacters} from '../language/texts';
import {jumpBrowser} from '../services/VAHostBridge';

export const ESCAPE_HTML_CHARACTERS: Partial<Record<string, string>> = {
  amp: '&',
  apos: "'",
  '#x27': "'",
  '#39': "'",
  '#x2F': '/',
  '#47': '/',
  lt: '<',
  gt: '>',
  nbsp: ' ',
  quot: '"',
  yen: '¥',
  euro: '€',
  larr: '←',
  uarr: '↑',
  rarr: '→',
  darr: '↓',
};

export const decodeSpecialHTMLChars = (text: string) =>
  text.replace(/&([^&;]+);/g, (reference, name) => ESCAPE_HTML_CHARACTERS[name] ?? reference);

/** The text without its marks; a line break stays one. */
export const transformHTMLLineToRN = (text: string) =>
  stringByRemovingUnsupportedCharacters(
    decodeSpecialHTMLChars(text.replace(/<br[^>]*>/g, '\n').replace(/<\/?(?:span|p|strong|em|img|div|u)[^>]*>/g, '')),
  );

/** Pages for iPhones, which are no use here. */
const isForIPhone = (link: string) => /苹果|iOS|ios|IOS/.test(link);

const contentOf = (element: string) => element.replace(/^<[^>]*>|<\/[^>]*>$/g, '');

/** Splits at the marked elements and draws each piece in its way. A piece without a text leaves nothing. */
const draw = (
  text: string,
  element: RegExp,
  drawText: (text: string) => ReactNode[],
  drawElement: (element: string) => ReactNode[],
) => text.split(element).flatMap((piece, i) => (i % 2 ? drawElement(piece) : drawText(piece)));

const run = (style: StyleProp<TextStyle>, content: ReactNode[], onPress?: () => void) =>
  content.length > 0 ? [createElement(Text, {style, onPress}, ...content)] : [];

const drawPlain = (text: string) => {
  const shown = transformHTMLLineToRN(text);
  return shown ? [shown] : [];
};

const drawItalics = (text: string) =>
  draw(text, /(<em.*?<\/em>)/, drawPlain, (element) => run(styles.italic, drawPlain(contentOf(element))));

const drawBold = (text: string) =>
  draw(text, /(<strong .*?<\/strong>)/, drawItalics, (element) => run(styles.bold, drawItalics(contentOf(element))));

const drawLink = (element: string) => {
  const url = /href="([^"]*)"/.exec(element)?.[1];
  return url
    ? run(styles.link, drawBold(contentOf(element)), isForIPhone(element) ? undefined : () => jumpBrowser(url))
    : [];
};

/** An answer's simple HTML (links, bold, italics, line breaks) as one text; null when nothing of it shows. */
export const parse = (html: string, style?: StyleProp<TextStyle>) =>
  run(style, draw(html, /(<a .*?<\/a>)/, drawBold, drawLink))[0] ?? null;

const styles = StyleSheet.create({
  link: {color: 'blue', textDecorationLine: 'none'},
  bold: {fontWeight: 'bold'},
  italic: {fontStyle: 'italic'},
});
