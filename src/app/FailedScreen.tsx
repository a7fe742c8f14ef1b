import {View} from 'react-native';
import {CommonStyles} from '../core/CommonStyles';
import type {Navigation} from '../core/navigation';
import {Header} from '../tessara/Header';
import {renderEmptyComponent} from '../tessara/renderEmptyComponent';
import {REQUEST_STATE_REQUEST_FAILED} from '../tessara/requestStates';

type Props = {navigation: Navigation; title?: string; onRetry: () => void};

/** Stands in the place of a screen that failed while drawing, with its title bar. */
export const FailedScreen = ({navigation, title, onRetry}: Props) => {
  const isTab = Boolean(navigation.getParent());
  return (
    <View style={CommonStyles.flexContainer}>
      <Header title={title} canGoBack={!isTab} navigation={navigation} />
      {renderEmptyComponent(REQUEST_STATE_REQUEST_FAILED, undefined, null, onRetry)}
    </View>
  );
};
