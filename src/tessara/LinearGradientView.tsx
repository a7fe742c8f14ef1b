import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {gradient} from './gradient';

export const FROM_TOP_TO_BOTTOM = 0;
export const FROM_LEFT_TO_RIGHT = 1;
export const FROM_TOP_LEFT_TO_BOTTOM_RIGHT = 2;
export const FROM_BOTTOM_LEFT_TO_TOP_RIGHT = 3;

const sides = ['bottom', 'right', 'bottom right', 'top right'];

type Props = {
  startColor: string;
  endColor: string;
  /** One of the `FROM_…` constants; from left to right without it. */
  gradientDirection?: number;
  /** Must give the width and the height: without them nothing is drawn. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A box on a ground of two colours that run into each other. */
export const LinearGradientView = ({startColor, endColor, gradientDirection, style, children}: Props) => {
  const box = StyleSheet.flatten(style);
  if (!box?.width || !box.height) {
    return null;
  }
  const side = sides[gradientDirection ?? FROM_LEFT_TO_RIGHT] ?? 'right';
  const radius = box.borderRadius || 0;
  return (
    <View
      style={[
        box,
        gradient(`linear-gradient(to ${side}, ${startColor}, ${endColor})`),
        {
          // A corner's own radius of 0 counts as not given.
          borderTopLeftRadius: box.borderTopLeftRadius || radius,
          borderTopRightRadius: box.borderTopRightRadius || radius,
          borderBottomLeftRadius: box.borderBottomLeftRadius || radius,
          borderBottomRightRadius: box.borderBottomRightRadius || radius,
        },
      ]}
    >
      {children}
    </View>
  );
};
