import {StyleSheet, View} from 'react-native';
import {isSet} from '../../core/api/shapes';
import {recordsOf} from '../../core/texts/json';
import {Text} from '../../tessara/Text';
import {wordsOf} from '../language/texts';
import {pxToDim} from '../language/VALayoutUtils';
import type {CardProps} from './answerContext';

const COLOURS: Partial<Record<string, string>> = {red: '#e93030', green: '#009900'};

/** Only values have a colour, names don't. */
type Line = {text: string; colour?: string};

/**
 * The lines of each column: a name and its value. There are at most three columns. If there are more than three figures, the
 * third column has the values of the third and the fourth, without their names.
 */
export const buildIntroduceData = (sections: unknown): Line[][] => {
  const figures = recordsOf(sections).map(({name, display_value, unit, flag, color, hide_name}) => {
    const value = wordsOf(display_value) && [flag, display_value, unit].map(wordsOf).join('');
    return {
      // A hidden name leaves an empty line, so that all values stand at the same height.
      names: name ? [{text: isSet(hide_name) ? '' : (wordsOf(name) ?? '')}] : [],
      values: value ? [{text: value, colour: COLOURS[color] ?? '#323232'}] : [],
    };
  });
  const [first, second, third, fourth] = figures;
  const shown = third && fourth ? [first, second, {names: third.values, values: fourth.values}] : figures;
  return shown.map((figure) => [...(figure?.names ?? []), ...(figure?.values ?? [])]);
};

/** A fund's key figures side by side. */
export const IntroduceBar = ({card}: CardProps) => {
  const columns = buildIntroduceData(card.data?.sections);
  return columns.length > 0 ? (
    <View style={styles.bar}>
      {columns.map((lines, column) => (
        <View key={column} style={styles.column}>
          {lines.map(({text, colour}, line) => (
            <Text key={line} style={[styles.name, colour && [styles.value, {color: colour}]]}>
              {text}
            </Text>
          ))}
        </View>
      ))}
    </View>
  ) : null;
};

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', gap: pxToDim(16), paddingHorizontal: pxToDim(32), paddingVertical: pxToDim(24)},
  column: {flex: 1, alignItems: 'center'},
  name: {minHeight: pxToDim(44), fontSize: pxToDim(26), lineHeight: pxToDim(44), textAlign: 'center', color: '#999999'},
  value: {fontSize: pxToDim(32)},
});
