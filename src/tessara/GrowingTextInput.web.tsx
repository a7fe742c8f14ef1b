import {useImperativeHandle, useLayoutEffect, useRef} from 'react';
import type {GrowingTextInputProps} from './GrowingTextInput.types';
import {TextInput} from './TextInput';

/** Browsers don't let a field grow by itself, and tell the height of its text only while the field is lower than that. */
export const GrowingTextInput = ({ref, minHeight, maxHeight, style, ...props}: GrowingTextInputProps) => {
  const field = useRef<any>(null);
  useImperativeHandle(ref, () => field.current);
  const fit = () => {
    const {current: area}: {current: HTMLTextAreaElement} = field;
    const {scrollTop} = area;
    // A scroll bar would take room from the lines.
    Object.assign(area.style, {height: '0', overflowY: 'hidden'});
    Object.assign(area.style, {height: `${area.scrollHeight}px`, overflowY: ''});
    area.scrollTop = scrollTop;
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: these two are what it shows.
  useLayoutEffect(fit, [props.value, props.placeholder]);
  // Its width changes, and it comes back from where it had none.
  return <TextInput {...props} ref={field} multiline style={[style, {minHeight, maxHeight}]} onLayout={fit} />;
};
