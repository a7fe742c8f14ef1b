import {Parser} from 'htmlparser2';
import {escapeSpace, stringByRemovingUnsupportedCharacters, wordsOf} from './texts';

export type HtmlElement = {
  type: 'element';
  tagName: string;
  attributes: {key: string; value: string}[];
  children: HtmlNode[];
};

export type HtmlNode = HtmlElement | {type: 'text' | 'comment'; content: string};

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

/** Removes the blanks and line breaks that servers write around a "<br>". Only the tag itself breaks the line. */
export const withoutBlanksAtBreaks = (html: string) =>
  html.replace(/(<br\b[^>]*>)[ \t\r\n]+|(?<![ \t\r\n])[ \t\r\n]+(?=<br\b)/gi, '$1');

/** The elements and texts of an HTML text, ready to be drawn: the character references are resolved. */
export const xmlToJson = (html: string) => {
  const top: HtmlNode[] = [];
  /** The children of each element that is still open. */
  const open = [top];
  const add = (node: HtmlNode) => open.at(-1)?.push(node);
  const parser = new Parser(
    {
      onopentag(tagName, attributes) {
        const children: HtmlNode[] = [];
        add({
          type: 'element',
          tagName,
          attributes: Object.entries(attributes).map(([key, value]) => ({key, value: decodeSpecialHTMLChars(value)})),
          children,
        });
        open.push(children);
      },
      onclosetag() {
        open.pop();
      },
      ontext(text) {
        const content = decodeSpecialHTMLChars(text);
        const last = open.at(-1)?.at(-1);
        // The parser begins another text at each "<" that doesn't begin a tag.
        if (last?.type === 'text') {
          last.content += content;
        } else {
          add({type: 'text', content});
        }
      },
      oncomment(content) {
        add({type: 'comment', content});
      },
    },
    {decodeEntities: false},
  );
  parser.end(withoutBlanksAtBreaks(stringByRemovingUnsupportedCharacters(html)));
  return top;
};

export const attributeOf = ({attributes}: HtmlElement, name: string) => attributes.find(({key}) => key === name)?.value;

/** The tags that a sentence may have. Any other "<" is text: people ask for "MA5<MA10". */
const LINE_MARKS = 'br|div|em|img|p|span|strong|u';
const otherThan = (marks: string) => new RegExp(`<(?!/?(?:${marks})[^>]*>)`, 'g');
const NO_MARK = otherThan(LINE_MARKS);
const NO_MARK_OR_LINK = otherThan(`a\\b|${LINE_MARKS}`);

/** Reads a sentence that may contain links. */
export const readLine = (html: string) => xmlToJson(html.replace(NO_MARK_OR_LINK, '&lt;'));

export const textIn = (nodes: HtmlNode[]): string =>
  nodes
    .map((node) => {
      if (node.type === 'element') {
        return node.tagName === 'br' ? '\n' : textIn(node.children);
      }
      return node.type === 'text' ? node.content : '';
    })
    .join('');

/** The text without its tags, and without the blanks that servers put in front. */
export const plainText = (text: unknown) => escapeSpace(textIn(readLine(wordsOf(text) ?? '')));

/** A sentence without its tags; a "<br>" becomes a line break. Links stay as HTML, because they are drawn later. */
export const transformHTMLLineToRN = (html: string) => textIn(xmlToJson(html.replace(NO_MARK, '&lt;')));
