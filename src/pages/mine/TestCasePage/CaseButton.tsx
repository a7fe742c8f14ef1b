import {StyleSheet, TouchableOpacity} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Text} from '../../../tessara/Text';

export const CaseButton = ({text, onPress}: {text: string; onPress: () => void}) => (
  <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={onPress}>
    <Text style={styles.text}>{text}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: {height: 36, paddingHorizontal: 12, justifyContent: 'center', borderRadius: 4, backgroundColor: '#EBF3FF'},
  text: {fontSize: 14, color: Colors.blue_3377FF},
});
