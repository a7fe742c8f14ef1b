import {Pressable, StyleSheet} from 'react-native';

/**
 * Keeps all touches from what lies beneath. It reacts only when the finger has left the screen. If it reacted earlier and
 * disappeared, a browser would give the end of the tap to what lies beneath.
 */
export const TouchMaskView = ({onPress}: {onPress?: () => void}) => (
  <Pressable style={StyleSheet.absoluteFill} onPress={onPress} />
);
