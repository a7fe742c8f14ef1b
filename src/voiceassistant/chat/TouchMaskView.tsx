import {Pressable, StyleSheet} from 'react-native';

/**
 * Keeps every touch from what lies beneath. A press counts once the finger has gone: a browser gives the end of a tap to
 * whatever lies there by then.
 */
export const TouchMaskView = ({onPress}: {onPress?: () => void}) => (
  <Pressable style={StyleSheet.absoluteFill} onPress={onPress} />
);
