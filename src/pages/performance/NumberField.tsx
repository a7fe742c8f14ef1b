import type {ComponentProps} from 'react';
import type {Figure} from '../../core/money';
import {TextInput} from '../../tessara/TextInput';
import {handleNumValue, maxLengthOf, typedNumber} from './numberInput';

type Props = Omit<ComponentProps<typeof TextInput>, 'value' | 'onChangeText'> & {
  value: Figure;
  /** Gets a text while it is typed, and the number, or null, once that is done. */
  onChange: (value: Figure) => void;
};

/** Where an indicator's value is typed. */
export const NumberField = ({value, onChange, ...field}: Props) => {
  const text = value == null ? '' : String(value);
  return (
    <TextInput
      keyboardType="numeric"
      returnKeyType="done"
      {...field}
      maxLength={maxLengthOf(text)}
      value={text}
      onChangeText={(typed) => onChange(handleNumValue(typed))}
      onBlur={() => typeof value === 'string' && onChange(typedNumber(value))}
    />
  );
};
