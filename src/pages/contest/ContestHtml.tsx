import {sha256} from 'js-sha256';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {openBrowserPage} from '../../commonView/BrowserPage/openBrowserPage';
import {webAddress} from '../../commonView/BrowserPage/pageTrust';
import {VAWebView} from '../../commonView/BrowserPage/VAWebView';
import type {PageMessageEvent} from '../../commonView/BrowserPage/VAWebView.types';
import {DEFAULT_WEB_VIEW_PROPS} from '../../commonView/BrowserPage/webViewProps';
import {useOpeners} from '../../core/navigation';
import {safeHtml} from './safeHtml';

type Props = {
  html: string;
  /** Set it inside a page that scrolls. The view is then as high as the text, and doesn't scroll by itself. */
  isPartOfPage?: boolean;
};

/**
 * Shows the HTML that organizers write about their contest. We don't trust it, so it's shown in a web view without cookies. That
 * only tells the app how high the text is, and which link was tapped.
 */
export const ContestHtml = ({html, isPartOfPage = false}: Props) => {
  const [height, setHeight] = useState(220);
  const {push} = useOpeners();
  const hear = ({nativeEvent: {data}}: PageMessageEvent) => {
    if (Number(data) > 0) {
      setHeight(Number(data));
    } else if (webAddress(data)) {
      openBrowserPage(push, data, false);
    }
  };
  return (
    <View style={isPartOfPage ? {height} : styles.whole}>
      <VAWebView
        {...DEFAULT_WEB_VIEW_PROPS}
        style={styles.clear}
        source={{html: pageOf(html, isPartOfPage ? 0 : 16)}}
        thirdPartyCookiesEnabled={false}
        scrollEnabled={!isPartOfPage}
        onMessage={hear}
      />
    </View>
  );
};

/**
 * Tells the app how high the text is, again when its pictures have loaded, and which link was tapped. The app opens it on a screen of
 * its own: here the page would replace the text, with no way back.
 */
const SCRIPT = `
  const tell = (text) => window.ReactNativeWebView?.postMessage(text);
  onload = () => new ResizeObserver(() => {
    tell(String(Math.ceil(document.body.getBoundingClientRect().height)));
  }).observe(document.body);
  addEventListener('click', (event) => {
    const {href = '', hash} = event.target.closest('a, area') ?? {};
    // "tel:" and the like are left to the phone.
    if (/^(https?|data|blob|about|file|javascript):/i.test(href)) {
      event.preventDefault();
      if (href.startsWith('about:') && hash) {
        location.hash = hash;
      } else {
        tell(href);
      }
    }
  });
`;

/** No other script runs, not even one in a link. */
const POLICY = `script-src 'sha256-${btoa(String.fromCharCode(...sha256.array(SCRIPT)))}'`;

const pageOf = (html: string, margin: number) => `<!doctype html>
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${POLICY}">
<meta name="viewport" content="width=device-width">
<style>
  body {display: flow-root; margin: 0; padding: 0 ${margin}px; background: #F5F5F5; color: #595959;
    font: 14px/1.7 sans-serif; overflow-wrap: anywhere}
  h1, h2, h3, h4 {color: #262626; font-size: 16px}
  a {color: #3377FF}
  img, table, video {max-width: 100%}
  img, video {height: auto}
</style>
<script>${SCRIPT}</script>
<body>${safeHtml(html)}`;

const styles = StyleSheet.create({
  whole: {flex: 1},
  clear: {backgroundColor: 'transparent'},
});
