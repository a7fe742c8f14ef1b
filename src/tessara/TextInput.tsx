// biome-ignore lint/style/noRestrictedImports: this is the one place that takes the platform's.
import {TextInput as PlatformTextInput, type TextInputProps} from 'react-native';

/**
 * Ignores the system's font size: the layouts are drawn for fixed sizes. Hides the frame that browsers draw around the field
 * with the focus.
 */
export const TextInput = ({style, ...props}: TextInputProps & {ref?: React.Ref<PlatformTextInput>}) => (
  <PlatformTextInput
    allowFontScaling={false}
    placeholderTextColor="#b3b3b3"
    {...props}
    style={[{outlineStyle: 'solid', outlineWidth: 0}, style]}
  />
);
