import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Text} from '../../tessara/Text';
import {wordsOf} from '../language/texts';
import {pxToDim} from '../language/VALayoutUtils';

type SectionProps = {
  title?: string;
  /** The unit of the figures below, or another note. It stands in parentheses after the title. */
  unit?: string;
  /** When the figures were updated. It stands at the right. */
  update?: string;
  style?: StyleProp<ViewStyle>;
};

/** The title of a part of a card, with a red mark in front. */
export const VASectionTitle = ({title, unit: given, update, style}: SectionProps) => {
  const [name, unit] = [title, given].map(wordsOf);
  return name || unit || update ? (
    <View style={[styles.section, style]}>
      <View style={styles.mark} />
      <Text style={styles.sectionText}>
        {name}
        {unit ? <Text style={styles.note}>{`(${unit})`}</Text> : null}
      </Text>
      {update ? <Text style={[styles.note, styles.update]}>{update}</Text> : null}
    </View>
  ) : null;
};

export const CardTitle = ({title}: {title?: string}) =>
  wordsOf(title) ? <Text style={styles.title}>{wordsOf(title)}</Text> : null;

const styles = StyleSheet.create({
  section: {flexDirection: 'row', alignItems: 'center', gap: pxToDim(16), marginTop: 20, marginBottom: pxToDim(32)},
  mark: {width: pxToDim(4), height: pxToDim(28), backgroundColor: '#e93030'},
  sectionText: {flexShrink: 1, fontSize: pxToDim(30), color: '#323232'},
  note: {fontSize: pxToDim(24), color: '#999999'},
  update: {flexShrink: 0, marginLeft: 'auto'},
  title: {
    marginTop: pxToDim(40),
    marginBottom: pxToDim(20),
    fontSize: pxToDim(34),
    fontWeight: 'bold',
    color: '#323232',
  },
});
