import type {GrowingTextInputProps} from './GrowingTextInput.types';
import {TextInput} from './TextInput';

/** A field that is as high as its text, or as its hint while it is empty, within limits. */
export const GrowingTextInput = ({minHeight, maxHeight, style, ...props}: GrowingTextInputProps) => (
  <TextInput {...props} multiline style={[style, {minHeight, maxHeight}]} />
);
