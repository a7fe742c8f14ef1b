import {StyleSheet, View} from 'react-native';
import {Text} from '../../../tessara/Text';
import {mostWidthOf} from '../../language/texts';
import {onePx, pxToDim} from '../../language/VALayoutUtils';

type Props = {
  label: string;
  text?: string;
  color?: string;
  size?: number;
  /** A small text that follows `text`. */
  note?: string;
};

export const RING = pxToDim(134);
const [LABEL_SIZE, NOTE_SIZE] = [24, 22];
/** How wide the ring is at the height of its texts, in pixels of the design. */
const ROOM = 112;

/** A figure in a ring, below its name. */
export const TopBottomView = ({label, text = '', color = '#323232', size = 32, note = ''}: Props) => {
  // A long figure is written smaller. If it were cut off, it would look like another figure.
  const scale = Math.min(1, ROOM / (mostWidthOf(text, size) + mostWidthOf(note, NOTE_SIZE)));
  const labelScale = Math.max(0.7, Math.min(1, ROOM / mostWidthOf(label, LABEL_SIZE)));
  return (
    <View style={styles.ring}>
      <Text style={[styles.label, {fontSize: labelScale * pxToDim(LABEL_SIZE)}]} numberOfLines={1}>
        {label}
      </Text>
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
    gap: pxToDim(4),
    width: RING,
    height: RING,
    borderWidth: onePx,
    borderColor: '#eeeeee',
    borderRadius: RING / 2,
  },
  label: {maxWidth: pxToDim(ROOM), color: '#999999'},
});
