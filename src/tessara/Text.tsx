// biome-ignore lint/style/noRestrictedImports: this is the one place that takes the platform's.
import {Text as PlatformText, type TextProps} from 'react-native';

/** Ignores the system's font size: the layouts are drawn for fixed sizes. */
export const Text = (props: TextProps & {ref?: React.Ref<PlatformText>}) => (
  <PlatformText allowFontScaling={false} {...props} />
);
