import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {VAWebView} from '../../commonView/BrowserPage/VAWebView';
import type {PageMessageEvent} from '../../commonView/BrowserPage/VAWebView.types';
import {DEFAULT_WEB_VIEW_PROPS} from '../../commonView/BrowserPage/webViewProps';

type Props = {
  html: string;
  /** For a page that scrolls: as high as the text, which then doesn't scroll by itself. */
  isPartOfPage?: boolean;
};

/** What organizers write about their contest. A page of its own shows it, which has no cookies and can ask the app for nothing. */
export const ContestHtml = ({html, isPartOfPage = false}: Props) => {
  const [height, setHeight] = useState(220);
  const measure = ({nativeEvent}: PageMessageEvent) => {
    const told = Number(nativeEvent.data);
    if (told > 0) {
      setHeight(told);
    }
  };
  return (
    <View style={isPartOfPage ? {height} : styles.whole}>
      <VAWebView
        {...DEFAULT_WEB_VIEW_PROPS}
        style={styles.clear}
        source={{html: pageOf(html, isPartOfPage ? 0 : 16), baseUrl: ''}}
        thirdPartyCookiesEnabled={false}
        scrollEnabled={!isPartOfPage}
        onMessage={isPartOfPage ? measure : undefined}
      />
    </View>
  );
};

/** The text comes last: whatever it leaves open then spoils nothing. Pictures that load later change its height. */
const pageOf = (html: string, margin: number) => `<!doctype html>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<style>
  body {display: flow-root; margin: 0; padding: 0 ${margin}px; background: #F5F5F5; color: #595959;
    font: 14px/1.7 sans-serif; overflow-wrap: anywhere}
  h1, h2, h3, h4 {color: #262626; font-size: 16px}
  img, table, video {max-width: 100%}
  img, video {height: auto}
</style>
<script>
  onload = () => new ResizeObserver(() => {
    window.ReactNativeWebView?.postMessage(String(Math.ceil(document.body.getBoundingClientRect().height)));
  }).observe(document.body);
</script>
<body>${html}`;

const styles = StyleSheet.create({
  whole: {flex: 1},
  clear: {backgroundColor: 'transparent'},
});
