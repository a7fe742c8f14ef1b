import {Children} from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the one place that takes the platform's.
import {Animated, Text as PlatformText, type TextProps} from 'react-native';
import {usePlainFont} from './usePlainFont';

/** Ignores the system's font size: the layouts are drawn for fixed sizes. A number that is missing (NaN) is shown as "--". */
export const Text = (props: TextProps & {ref?: React.Ref<PlatformText>}) => {
  const {children, style} = props;
  const plainFont = usePlainFont();
  const isMissing = Array.isArray(children) ? children.some(Number.isNaN) : Number.isNaN(children);
  return (
    <PlatformText
      allowFontScaling={false}
      {...props}
      style={plainFont ? [plainFont, style] : style}
      {...(isMissing && {children: Children.map(children, (child) => (Number.isNaN(child) ? '--' : child))})}
    />
  );
};

/** A `Text` whose style has animated values. */
export const AnimatedText = Animated.createAnimatedComponent(Text);
