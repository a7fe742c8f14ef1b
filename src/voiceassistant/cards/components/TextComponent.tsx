/*
 * Rewrites the component's HTML `content` for React Native and lets `parse` build the text
 * elements from it.
 */
import {StyleSheet, View} from 'react-native';
import {transformHTMLLineToRN} from '../../language/html';
import {wordsOf} from '../../language/texts';
import {pxToDim, UNIFORM_PADDING} from '../../language/VALayoutUtils';
import {parse} from '../VAHtmlText';
import type {ComponentProps} from './ComponentAnswer';

/** Sentences in which links can be tapped. */
export const TextComponent = ({component: {data}}: Pick<ComponentProps, 'component'>) => {
  const {content} = data ?? {};
  // Trimmed twice, because blanks can also appear at the start once the HTML is rewritten. Missing
  // content ends as an empty string, which draws nothing.
  const text = transformHTMLLineToRN((wordsOf(content) ?? '').trimStart()).trimStart();
  return text ? <View style={styles.block}>{parse(text, styles.text)}</View> : null;
};

const styles = StyleSheet.create({
  block: {paddingHorizontal: pxToDim(32), paddingVertical: UNIFORM_PADDING},
  text: {fontSize: pxToDim(28), lineHeight: pxToDim(40), color: '#323232'},
});
