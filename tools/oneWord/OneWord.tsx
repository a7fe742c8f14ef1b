import {View} from 'react-native';
import {Text} from '../../src/tessara/Text';

/** The least that this framework can draw, for the benchmark to compare the app with. */
export const OneWord = () => (
  <View>
    <Text>Ventaro</Text>
  </View>
);
