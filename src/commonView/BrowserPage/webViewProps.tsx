import {View} from 'react-native';
import {windowWidth} from '../../tessara/ScreenMetrics';
import type {VAWebViewProps} from './VAWebView.types';

/** Where our web views start from. */
export const DEFAULT_WEB_VIEW_PROPS: VAWebViewProps = {
  automaticallyAdjustContentInsets: true,
  scalesPageToFit: true,
  scrollEnabled: true,
  bounces: false,
  dataDetectorTypes: 'none',
  style: {width: windowWidth, flex: 1},
};

/** A page that loads shows nothing of its own. */
export const renderLoadingView = () => <View />;
