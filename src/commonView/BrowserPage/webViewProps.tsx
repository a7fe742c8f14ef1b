import {View} from 'react-native';
import type {VAWebViewProps} from './VAWebView.types';

/** The props that our web views share. Each may set others. */
export const DEFAULT_WEB_VIEW_PROPS: VAWebViewProps = {
  automaticallyAdjustContentInsets: true,
  scalesPageToFit: true,
  scrollEnabled: true,
  bounces: false,
  dataDetectorTypes: 'none',
  style: {width: '100%', flex: 1},
};

/** Draws nothing while a page loads. By default a web view shows a spinner. */
export const renderLoadingView = () => <View />;
