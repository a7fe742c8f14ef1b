/*
 * Props shared by both forms of `GrowingTextInput`, which need both height limits.
 */
import type {TextInputProps} from 'react-native';

export type GrowingTextInputProps = TextInputProps & {
  ref?: React.Ref<any>;
  minHeight: number;
  maxHeight: number;
};
