import {View} from 'react-native';
import type {VAWebViewProps} from './VAWebView.types';

/** Where our web views start from. */
export const DEFAULT_WEB_VIEW_PROPS: VAWebViewProps = {
  automaticallyAdjustContentInsets: true,
  scalesPageToFit: true,
  scrollEnabled: true,
  bounces: false,
  dataDetectorTypes: 'none',
  style: {width: '100%', flex: 1},
};

/** A page that loads shows nothing of its own. */
export const renderLoadingView = () => <View />;
