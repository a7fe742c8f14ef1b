import {createRef, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {BasePage, type PageProps} from '../../core/BasePage';
import {Logger} from '../../core/Logger';
import {statusBarHeight} from '../../core/ScreenMetrics';
import {VAWebView} from './VAWebView';
import type {NavState, VAWebViewProps} from './VAWebView.types';
import {WebTitleBar} from './WebTitleBar';

export type {NavState};

/** Shows a web page inside the app. */
export class BrowserPage extends BasePage {
  url: string;
  webView = createRef<VAWebView>();

  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.url = this.getParam('url', '');
  }

  override handleHardwareBackPress() {
    this.closePage();
    return true;
  }

  override renderPage(): ReactNode {
    return (
      <>
        <View style={styles.content}>
          <VAWebView {...this.generateWebViewProps()} ref={this.webView} />
        </View>
        {this.renderHeader()}
      </>
    );
  }

  renderHeader(): ReactNode {
    return (
      <WebTitleBar
        title={this.getParam('title', '')}
        onBackPress={() => this.handleHardwareBackPress()}
        backgroundStyle={styles.bar}
      />
    );
  }

  generateWebViewProps(): VAWebViewProps {
    return {
      source: {uri: this.url},
      onNavigationStateChange: (state) => this.webNavigationStateChange(state),
    };
  }

  webNavigationStateChange({url}: NavState) {
    Logger.log('BrowserPage', 'webNavigationStateChange', url);
  }
}

const styles = StyleSheet.create({
  content: {flex: 1, marginTop: statusBarHeight + 44},
  bar: {position: 'absolute', left: 0, right: 0, top: 0},
});
