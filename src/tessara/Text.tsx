import {Children} from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the one place that takes the platform's.
import {Text as PlatformText, type TextProps} from 'react-native';

/** Ignores the system's font size: the layouts are drawn for fixed sizes. A number that is missing (NaN) is shown as "--". */
export const Text = (props: TextProps & {ref?: React.Ref<PlatformText>}) => {
  const {children} = props;
  const isMissing = Array.isArray(children) ? children.some(Number.isNaN) : Number.isNaN(children);
  return (
    <PlatformText
      allowFontScaling={false}
      {...props}
      {...(isMissing && {children: Children.map(children, (child) => (Number.isNaN(child) ? '--' : child))})}
    />
  );
};
