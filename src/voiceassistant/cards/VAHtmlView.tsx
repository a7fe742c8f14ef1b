import type {ReactNode} from 'react';
import {Image, StyleSheet, type TextProps, type TextStyle, View} from 'react-native';
import {Text} from '../../tessara/Text';
import {attributeOf, decodeSpecialHTMLChars, type HtmlElement, type HtmlNode, xmlToJson} from '../language/html';
import {getQRKColorFromRGB, reviseUrl, stringByRemovingUnsupportedCharacters} from '../language/texts';
import {pxToDim} from '../language/VALayoutUtils';
import {jumpBrowser} from '../services/VAHostBridge';

const INLINE_ELEMENTS = ['b', 'i', 'em', 'strong', 'a', 'q', 'br', 'span', 'sub', 'sup', 'u'];
const HEADING: TextStyle = {fontSize: pxToDim(32), fontWeight: 'bold'};
const DEFAULT_STYLES: Partial<Record<string, TextStyle>> = {
  a: {color: '#4691ee'},
  b: {fontWeight: 'bold'},
  strong: {fontWeight: 'bold'},
  em: {fontStyle: 'italic'},
  i: {fontSize: pxToDim(32), fontStyle: 'italic'},
  u: {textDecorationLine: 'underline'},
  p: {fontSize: pxToDim(32), color: '#323232'},
  ...Object.fromEntries(['h1', 'h2', 'h3', 'h4', 'h5', 'h6'].map((tag) => [tag, HEADING])),
};
/** Where a search found the words. */
const FOUND: TextStyle = {color: '#e93030'};

type Props = TextProps & {
  html: string;
  style?: TextStyle;
  maxWidth?: number;
  /** Whether emphasis marks what a search has found. */
  isSearch?: boolean;
};

/** Of an element's own style only the colour counts. */
const ownStyle = (element: HtmlElement): TextStyle => {
  const [, colour] = /(?:^|;)\s*color\s*:([^;]+)/.exec(attributeOf(element, 'style') ?? '') ?? [];
  return colour ? {color: getQRKColorFromRGB(colour)} : {};
};

/** Pages for iPhones, which are no use here. */
const isForIPhone = (link: string) => /苹果|ios/i.test(link);

const isInline = (node: HtmlNode) =>
  node.type === 'text' || (node.type === 'element' && INLINE_ELEMENTS.includes(node.tagName));
const isPicture = (node: HtmlNode): node is HtmlElement => node.type === 'element' && node.tagName === 'img';

/** An answer's HTML: texts with links and colours, one below the other, and its pictures in rows of two. */
export const VAHtmlView = ({html, style, maxWidth = pxToDim(496), isSearch, ...textProps}: Props) => {
  const defaultOf = (tag: string) => (tag === 'em' && isSearch ? FOUND : DEFAULT_STYLES[tag]);

  const inline = (node: HtmlNode, key: number): ReactNode => {
    if (node.type !== 'element') {
      return node.type === 'text' ? decodeSpecialHTMLChars(node.content) : null;
    }
    if (node.tagName === 'br') {
      return '\n';
    }
    const url = node.tagName === 'a' ? attributeOf(node, 'href') : undefined;
    return (
      <Text
        key={key}
        style={[ownStyle(node), defaultOf(node.tagName)]}
        onPress={url && !isForIPhone(url) ? () => jumpBrowser(url) : undefined}
      >
        {node.children.filter(isInline).map(inline)}
      </Text>
    );
  };

  const block = (element: HtmlElement, inherited: TextStyle, key: number | string): ReactNode => {
    const own = {...inherited, ...ownStyle(element)};
    // Whatever stands in one line is one text.
    const runs: HtmlNode[][] = [];
    for (const child of element.children) {
      const last = runs.at(-1);
      if (isInline(child) && last?.[0] && isInline(last[0])) {
        last.push(child);
      } else if (isInline(child) || (child.type === 'element' && !isPicture(child))) {
        runs.push([child]);
      }
    }
    const pictures = element.children.filter(isPicture);
    return (
      <View key={key}>
        {runs.map(([first, ...others], i) =>
          first?.type === 'element' && !isInline(first) ? (
            block(first, own, i)
          ) : (
            // biome-ignore lint/suspicious/noArrayIndexKey: a run is its place.
            <Text key={i} {...textProps} style={[defaultOf(element.tagName), own]}>
              {[first, ...others].map((node, at) => node && inline(node, at))}
            </Text>
          ),
        )}
        {pictures.length > 0 ? (
          <View style={styles.pictures}>
            {pictures.map((picture, i) => (
              <Image
                // biome-ignore lint/suspicious/noArrayIndexKey: one picture may stand there twice.
                key={i}
                source={{uri: reviseUrl(attributeOf(picture, 'src') ?? '')}}
                style={pictures.length > 1 ? styles.small : styles.large}
              />
            ))}
          </View>
        ) : null}
      </View>
    );
  };

  const nodes = xmlToJson(`<p>${stringByRemovingUnsupportedCharacters(html)}</p>`);
  return (
    <View style={{maxWidth}}>
      {nodes.map((node, i) => (node.type === 'element' ? block(node, style ?? {}, i) : null))}
    </View>
  );
};

const styles = StyleSheet.create({
  pictures: {flexDirection: 'row', flexWrap: 'wrap', gap: pxToDim(8), marginTop: pxToDim(8)},
  large: {width: pxToDim(496), height: pxToDim(244)},
  small: {width: pxToDim(244), height: pxToDim(244)},
});
