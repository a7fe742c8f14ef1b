import {StyleSheet, View} from 'react-native';
import {Text} from '../../../tessara/Text';
import {calculateStrCount} from '../../language/texts';
import {onePx, pxToDim} from '../../language/VALayoutUtils';

type Props = {
  label: string;
  text?: string;
  color?: string;
  size?: number;
  /** Stands behind the text, in small. */
  note?: string;
};

const NOTE_SIZE = 22;
/** The ring is so wide where the text stands. */
const ROOM = 112;

const widthOf = (text: string, size: number) => 1.1 * size * calculateStrCount(text);

/** A figure in a ring, below its name. */
export const TopBottomView = ({label, text = '', color = '#323232', size = 32, note = ''}: Props) => {
  // A long figure is written smaller: cut off, it would be another one.
  const scale = Math.min(1, ROOM / (widthOf(text, size) + widthOf(note, NOTE_SIZE)));
  return (
    <View style={styles.ring}>
      <Text style={styles.label}>{label}</Text>
      <Text style={{fontSize: scale * pxToDim(size), color}} numberOfLines={1}>
        {text}
        {note ? <Text style={{fontSize: scale * pxToDim(NOTE_SIZE)}}>{note}</Text> : null}
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    width: pxToDim(134),
    height: pxToDim(134),
    borderWidth: onePx,
    borderColor: '#eeeeee',
    borderRadius: pxToDim(67),
  },
  label: {fontSize: pxToDim(24), color: '#999999'},
});
