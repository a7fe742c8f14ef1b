import {type ComponentProps, useRef} from 'react';
import type {Figure} from '../../core/texts/money';
import {TextInput} from '../../tessara/TextInput';
import {changeNumber, typedNumber} from './numberInput';

type Props = Omit<ComponentProps<typeof TextInput>, 'value' | 'onChange' | 'onChangeText'> & {
  value: Figure;
  /**
   * Called with the text while the user types. When they leave the field afterwards, a text such as "1." is replaced by its
   * number, and one that is no number by null. A figure that they only touched stays as it came, such as "12.50".
   */
  onChange: (value: Figure) => void;
};

/** The field for an indicator's value. */
export const NumberField = ({value, onChange, ...field}: Props) => {
  const text = value == null ? '' : String(value);
  const isTyped = useRef(false);
  return (
    <TextInput
      keyboardType="numeric"
      returnKeyType="done"
      {...field}
      value={text}
      onChangeText={(typed) => {
        isTyped.current = true;
        onChange(changeNumber(text, typed));
      }}
      onBlur={() => {
        const number = typedNumber(value);
        if (isTyped.current && String(number ?? '') !== text) {
          onChange(number);
        }
      }}
    />
  );
};
