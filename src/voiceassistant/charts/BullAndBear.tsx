/*
 * Shows a score as a coloured box with a word in it, a pointer below it and a band of colours. The
 * score becomes a part from 0 to 1, which decides both the colour and the place of box and
 * pointer. All sizes but a few fixed margins follow from the width.
 */
import {StyleSheet, View} from 'react-native';
import Svg, {Path} from 'react-native-svg';
import {Text} from '../../tessara/Text';
import {useCardWidth} from '../language/VALayoutUtils';
import {figureOf} from './figures';

/**
 * From the lowest scores to the highest, each for an equal part of the scale. The colours also
 * serve as keys, so a list must not repeat one.
 */
const COLOURS = ['#53bf41', '#f7ca2f', '#ff9147', '#f84749'];

type Props = {width?: number; text: string; score: unknown; colors?: string[]};

/** A word above a line of colours. The higher the score, from 0 to 100, the farther to the right it stands. */
export const BullAndBear = ({width: given, text, score, colors = COLOURS}: Props) => {
  // A hook has to run on every render, so it is called even if a width is given.
  const cardWidth = useCardWidth();
  const width = given ?? cardWidth;
  // A score that is no number counts as 50, the middle.
  const part = Math.min(1, Math.max(0, (figureOf(score) ?? 50) / 100));
  // With four colours, a score of 50 gives index 2. A score of 100 would give 4, so the index is
  // capped at 3.
  const colour = colors[Math.min(colors.length - 1, Math.floor(part * colors.length))];
  const height = (7 * width) / 11 / 12;
  const size = (2 * height) / 3;
  const boxWidth = Math.max(width / 11, text.length * size + 10);
  // The box is centred on the score but kept within both edges.
  const left = Math.min(width - boxWidth, Math.max(0, part * width - boxWidth / 2));
  const pointer = width / 44;
  const pointerHeight = (Math.sqrt(3) / 2) * pointer;
  // The pointer stays away from both ends, where the box above has round corners.
  const tip = Math.min(width - pointer, Math.max(pointer, part * width));
  return (
    <View style={{width}}>
      <View style={[styles.box, {width: boxWidth, height, marginLeft: left, backgroundColor: colour}]}>
        <Text style={{fontSize: size, color: '#ffffff'}} allowFontScaling={false}>
          {text}
        </Text>
      </View>
      <Svg width={width} height={pointerHeight}>
        <Path d={`M${tip - pointer / 2} 0h${pointer}L${tip} ${pointerHeight}z`} fill={colour} />
      </Svg>
      {colors.length > 1 ? (
        <View style={[styles.bands, {height: width / 30}]}>
          {colors.map((one) => (
            <View key={one} style={{flex: 1, backgroundColor: one}} />
          ))}
        </View>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  box: {alignItems: 'center', justifyContent: 'center', borderRadius: 2},
  bands: {flexDirection: 'row', marginTop: 3, borderRadius: 99, overflow: 'hidden'},
});
