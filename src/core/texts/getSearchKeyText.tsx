import type {StyleProp, TextStyle} from 'react-native';
import {Text} from '../../tessara/Text';
import {Colors} from '../Colors';

/** One line of text in which the first occurrence of the searched word stands out. */
export const getSearchKeyText = (
  text: string,
  word: string | null | undefined,
  style?: StyleProp<TextStyle>,
  highlight: StyleProp<TextStyle> = {color: Colors.blue_1379FF},
) => {
  const start = word ? text.indexOf(word) : -1;
  if (!word || start < 0) {
    return (
      <Text style={style} numberOfLines={1}>
        {text}
      </Text>
    );
  }
  return (
    <Text style={style} numberOfLines={1}>
      {text.slice(0, start)}
      <Text style={highlight}>{word}</Text>
      {text.slice(start + word.length)}
    </Text>
  );
};
