import {StyleSheet, View, type ViewProps} from 'react-native';

/** Keeps every touch from what lies beneath. */
export const TouchMaskView = ({style, ...props}: ViewProps) => (
  <View
    {...props}
    style={[StyleSheet.absoluteFill, style]}
    onStartShouldSetResponder={() => true}
    onStartShouldSetResponderCapture={() => true}
    onMoveShouldSetResponder={() => true}
  />
);
