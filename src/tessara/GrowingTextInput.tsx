import {useState} from 'react';
import type {TextInputProps} from 'react-native';
import {TextInput} from './TextInput';

type Props = TextInputProps & {
  ref?: React.Ref<any>;
  minHeight: number;
  maxHeight: number;
};

/** A field that is as high as its text, within limits. Browsers don't let one grow by itself. */
export const GrowingTextInput = ({minHeight, maxHeight, style, ...props}: Props) => {
  const [textHeight, setTextHeight] = useState(0);
  const height = props.value ? Math.max(minHeight, Math.min(maxHeight, textHeight)) : minHeight;
  return (
    <TextInput
      {...props}
      multiline
      style={[style, {height}]}
      onContentSizeChange={({nativeEvent}) => setTextHeight(nativeEvent.contentSize.height)}
    />
  );
};
