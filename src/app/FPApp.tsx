import {StatusBar, StyleSheet} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {KeyboardSpace} from '../tessara/KeyboardSpace';
import {Overlay} from '../tessara/Overlay';
import {FPStackNavigator} from './FPStackNavigator';

/** The frame around every screen. */
export const FPApp = () => (
  <GestureHandlerRootView style={styles.frame}>
    <SafeAreaProvider>
      <StatusBar barStyle="dark-content" animated translucent backgroundColor="rgba(0, 0, 0, 0)" />
      <FPStackNavigator />
      <KeyboardSpace />
      <Overlay />
    </SafeAreaProvider>
  </GestureHandlerRootView>
);

const styles = StyleSheet.create({frame: {flex: 1}});
