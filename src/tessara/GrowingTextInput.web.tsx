import {useImperativeHandle, useLayoutEffect, useRef} from 'react';
import type {GrowingTextInputProps} from './GrowingTextInput.types';
import {TextInput} from './TextInput';

/**
 * In a browser, a field doesn't grow by itself. `scrollHeight` is the height of its text only while the field is lower than
 * that.
 */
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
  // `onLayout` also fits the height when the width has changed, or when the field is shown again after it was hidden.
  return <TextInput {...props} ref={field} multiline style={[style, {minHeight, maxHeight}]} onLayout={fit} />;
};
