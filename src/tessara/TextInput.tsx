// biome-ignore lint/style/noRestrictedImports: this is the one place that takes the platform's.
import {TextInput as PlatformTextInput, type TextInputProps} from 'react-native';

/** Ignores the system's font size: the layouts are drawn for fixed sizes. */
export const TextInput = (props: TextInputProps & {ref?: React.Ref<PlatformTextInput>}) => (
  <PlatformTextInput allowFontScaling={false} {...props} />
);
