import {StyleSheet, View} from 'react-native';
import {PendingView} from '../commonView/lists/PendingView';
import {Colors} from '../core/Colors';
import type {Navigation} from '../core/navigation';
import {Header} from '../tessara/Header';

type Props = {navigation: Navigation; title?: string; hasFailed: boolean; onRetry: () => void};

/** Shown in place of a screen whose code is still loading, or that has failed. Its title bar lets the user go back. */
export const AbsentScreen = ({navigation, title, hasFailed, onRetry}: Props) => {
  const isTab = Boolean(navigation.getParent());
  return (
    <View style={styles.page}>
      <Header title={title} canGoBack={!isTab} navigation={navigation} hideSeparator={!hasFailed} />
      <PendingView hasFailed={hasFailed} onRetry={onRetry} />
    </View>
  );
};

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: Colors.white}});
