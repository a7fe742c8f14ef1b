import type {ComponentProps} from 'react';
import type {Figure} from '../../core/texts/money';
import {TextInput} from '../../tessara/TextInput';
import {changeNumber, typedNumber} from './numberInput';

type Props = Omit<ComponentProps<typeof TextInput>, 'value' | 'onChange' | 'onChangeText'> & {
  value: Figure;
  /** Gets the text while it is typed. Once that is done, what doesn't read as its number becomes it, or null. */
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
      value={text}
      onChangeText={(typed) => onChange(changeNumber(text, typed))}
      onBlur={() => {
        const number = typedNumber(value);
        if (String(number ?? '') !== text) {
          onChange(number);
        }
      }}
    />
  );
};
