import {sha256} from 'js-sha256';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {openBrowserPage} from '../../commonView/BrowserPage/openBrowserPage';
import {webAddress} from '../../commonView/BrowserPage/pageTrust';
import {VAWebView} from '../../commonView/BrowserPage/VAWebView';
import type {PageMessageEvent} from '../../commonView/BrowserPage/VAWebView.types';
import {DEFAULT_WEB_VIEW_PROPS} from '../../commonView/BrowserPage/webViewProps';
import {useOpeners} from '../../core/navigation';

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
  const open = (address: string) => {
    if (webAddress(address)) {
      openBrowserPage(push, address, false);
    }
  };
  const hear = ({nativeEvent: {data}}: PageMessageEvent) => {
    if (Number(data) > 0) {
      setHeight(Number(data));
    } else {
      open(data);
    }
  };
  /** Opens other addresses on a screen of their own. Here they would replace the text, with no way back. */
  const mayLoad = ({url}: {url: string}) => {
    const isText = url.startsWith('about:blank');
    if (!isText) {
      open(url);
    }
    return isText;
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
        onShouldStartLoadWithRequest={mayLoad}
      />
    </View>
  );
};

/**
 * Tells the app how high the text is, again when its pictures have loaded, and which link was tapped. `mayLoad` doesn't hear of
 * links in a browser, which doesn't ask before a frame goes elsewhere.
 *
 * In drawings (SVG) and areas of pictures there can be links, too. A tap on a copy of a drawn link (`use`) or on a formula
 * (`math`) does nothing, as we can't always find out where it leads.
 */
const SCRIPT = `
  const tell = (text) => window.ReactNativeWebView?.postMessage(text);
  onload = () => new ResizeObserver(() => {
    tell(String(Math.ceil(document.body.getBoundingClientRect().height)));
  }).observe(document.body);
  addEventListener('click', (event) => {
    const touched = (...names) => event.composedPath().find(({localName}) => names.includes(localName));
    const link = touched('a', 'area');
    const address = String(link?.href?.animVal ?? link?.href ?? '');
    // "tel:" and the like are left to the phone.
    const isForApp = /^(?!(https?|data|blob|about|file|javascript):)[a-z][\\w+.-]*:/i.test(address);
    if ((link && !isForApp) || touched('use', 'math')) {
      event.preventDefault();
    }
    const place = /^(?:about:\\w+)?(#.*)/.exec(address)?.[1];
    if (place) {
      location.hash = place;
    } else if (address) {
      tell(address);
    }
  }, true);
`;

/**
 * Only our script runs, and only a tap that it sees leads elsewhere. `withoutTricks` disables what it wouldn't see: `http-equiv`
 * tags that lead to another page, and links in a closed shadow tree.
 */
const HASH = btoa(String.fromCharCode(...sha256.array(SCRIPT)));
const POLICY = `script-src 'sha256-${HASH}'; frame-src 'none'; object-src 'none'; form-action 'none'`;
const withoutTricks = (html: string) => html.replace(/http-equiv|shadowroot/gi, 'data-$&');

/** The text comes last, as it may have tags that are never closed. */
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
  iframe, object, embed {display: none}
</style>
<script>${SCRIPT}</script>
<body>${withoutTricks(html)}`;

const styles = StyleSheet.create({
  whole: {flex: 1},
  clear: {backgroundColor: 'transparent'},
});
