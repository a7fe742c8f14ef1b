// biome-ignore lint/style/noRestrictedImports: this is the one place that takes the platform's.
import {TextInput as PlatformTextInput, type TextInputProps} from 'react-native';

/** Ignores the system's font size: the layouts are drawn for fixed sizes. Browsers would frame it while it is typed in. */
export const TextInput = ({style, ...props}: TextInputProps & {ref?: React.Ref<PlatformTextInput>}) => (
  <PlatformTextInput
    allowFontScaling={false}
    placeholderTextColor="#b3b3b3"
    {...props}
    style={[{outlineStyle: 'solid', outlineWidth: 0}, style]}
  />
);
