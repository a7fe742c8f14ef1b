/*
 * Lays out a company's concepts in lines of three and puts a panel with three captioned values
 * below. The width of a name is computed from the card and then used twice, for each name and for
 * the box around them, so that the wrapping comes out at three. Names and values are cut to one
 * line, and missing ones get a placeholder: '--' for a name, 无 for a value.
 */
import {StyleSheet, View} from 'react-native';
import {listOf, recordOf} from '../../../core/texts/json';
import {Text} from '../../../tessara/Text';
import {wordsOf} from '../../language/texts';
import {pxToDim, useCardWidth} from '../../language/VALayoutUtils';

/**
 * `concept` is read as a list of names, `about` as a record with `concept` and `lead`, and
 * `material` as a record with `title`.
 */
type Concepts = {concept?: unknown; about?: unknown; material?: unknown};

/** The investment themes (概念) that a company belongs to. Below them stand the closest theme and its leading stock. */
export const GaiNianView = ({map: {concept, about, material}}: {map: Concepts}) => {
  // Three names to a line, also on a narrow phone.
  const width = Math.min(pxToDim(200), Math.floor(useCardWidth() / 3 - GAP));
  return (
    <View style={styles.view}>
      <View style={[styles.names, {width: 3 * (width + GAP)}]}>
        {listOf(concept).map((name, i) => (
          <Text key={i} style={[styles.name, {width}]} numberOfLines={1}>
            {wordsOf(name) ?? '--'}
          </Text>
        ))}
      </View>
      <View style={styles.panel}>
        {[
          {caption: '最相关概念', value: recordOf(about).concept},
          {caption: '题材要点', value: recordOf(material).title},
          {caption: '龙头股', value: recordOf(about).lead},
        ].map(({caption, value}) => (
          <View key={caption} style={styles.column}>
            <Text style={styles.value} numberOfLines={1}>
              {wordsOf(value) ?? '无'}
            </Text>
            <Text style={styles.caption}>{caption}</Text>
          </View>
        ))}
      </View>
    </View>
  );
};

/**
 * Stands below the component that uses it, which works because it is read only when the component
 * renders, after the module has loaded.
 */
const GAP = pxToDim(20);

/**
 * Every name has the gap on its right, the third one too, so the box must be 3 * (width + GAP)
 * wide. With a card width of 300 and a gap of 10, a name gets at most 90, and 3 * 100 just fits. A
 * narrower box would push the third name to the next line.
 */
const styles = StyleSheet.create({
  view: {paddingBottom: pxToDim(32)},
  names: {flexDirection: 'row', flexWrap: 'wrap', marginLeft: pxToDim(32)},
  name: {marginRight: GAP, marginBottom: pxToDim(24), fontSize: pxToDim(28), color: '#323232'},
  panel: {
    flexDirection: 'row',
    marginHorizontal: pxToDim(32),
    paddingVertical: pxToDim(24),
    backgroundColor: '#f5f5f5',
  },
  column: {flex: 1, alignItems: 'center', paddingHorizontal: pxToDim(4)},
  value: {fontSize: pxToDim(30), color: '#323232'},
  caption: {marginTop: pxToDim(8), fontSize: pxToDim(26), color: '#999999'},
});
