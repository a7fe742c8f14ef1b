import {StatusBar, StyleSheet} from 'react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {GestureRoot} from '../tessara/GestureRoot';
import {KeyboardSpace} from '../tessara/KeyboardSpace';
import {Overlay} from '../tessara/Overlay';
import {FPStackNavigator} from './FPStackNavigator';

/** The frame around every screen. */
export const FPApp = () => (
  <GestureRoot style={styles.frame}>
    <SafeAreaProvider>
      <StatusBar barStyle="dark-content" animated translucent backgroundColor="rgba(0, 0, 0, 0)" />
      <FPStackNavigator />
      <KeyboardSpace />
      <Overlay />
    </SafeAreaProvider>
  </GestureRoot>
);

const styles = StyleSheet.create({frame: {flex: 1}});
