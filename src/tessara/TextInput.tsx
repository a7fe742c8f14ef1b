import {useContext, useEffect, useImperativeHandle, useRef} from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the one place that takes the platform's.
import {TextInput as PlatformTextInput, type TextInputProps} from 'react-native';
import {cleanerOf, limited} from './plainFigures';
import {usePlainFont} from './usePlainFont';
import {WindowShown} from './WindowShown';

/** In milliseconds. A phone lets a window have the keyboard only a moment after it has shown it. */
const FOCUS_MS = 100;

/**
 * Ignores the system's font size: the layouts are drawn for fixed sizes. Hides the frame that browsers draw around the field
 * with the focus. In a `ModalWindow`, `autoFocus` waits until the window is shown: before that, the field would get no keyboard.
 *
 * With a keyboard for numbers or phone numbers, the owner gets a pasted one as if it had been typed. Such a field keeps its
 * `maxLength` itself: the platform would count the blanks and commas, and cut the number.
 */
export const TextInput = ({
  ref,
  style,
  autoFocus = false,
  maxLength,
  onChangeText,
  ...props
}: TextInputProps & {ref?: React.Ref<PlatformTextInput>}) => {
  const field = useRef<PlatformTextInput>(null);
  useImperativeHandle(ref, () => field.current as PlatformTextInput, []);
  const plainFont = usePlainFont();
  const isShown = useContext(WindowShown);
  const isDue = autoFocus && isShown === true;
  useEffect(() => {
    const timer = isDue ? setTimeout(() => field.current?.focus(), FOCUS_MS) : undefined;
    return () => clearTimeout(timer);
  }, [isDue]);
  const clean = cleanerOf(props.keyboardType);
  return (
    <PlatformTextInput
      allowFontScaling={false}
      placeholderTextColor="#b3b3b3"
      {...props}
      maxLength={clean ? undefined : maxLength}
      onChangeText={clean ? (text) => onChangeText?.(limited(props.value ?? '', clean(text), maxLength)) : onChangeText}
      ref={field}
      autoFocus={autoFocus && isShown === undefined}
      style={[{outlineStyle: 'solid', outlineWidth: 0}, plainFont, style]}
    />
  );
};
