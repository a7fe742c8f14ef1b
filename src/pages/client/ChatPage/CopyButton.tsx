import {Pressable, StyleSheet, TouchableOpacity} from 'react-native';
import {Colors} from '../../../core/Colors';
import {copyText} from '../../../core/native/copyText';
import {BackKey} from '../../../tessara/BackKey';
import {Text} from '../../../tessara/Text';
import type {TouchPoint} from './ChatMessage';

const HEIGHT = 38;
const SPACE = 7;

type Props = {
  text: string;
  /** Where the bubble with the text stands. It may begin above `minTop`, where the visible part of the list begins. */
  place: TouchPoint;
  minTop: number;
  onClose: () => boolean;
};

/** Copies the text of a message. It stands above the message's bubble, or over it if the bubble begins out of sight. */
export const CopyButton = ({text, place, minTop, onClose}: Props) => {
  const copy = () => {
    copyText(text);
    onClose();
  };
  return (
    <Pressable style={StyleSheet.absoluteFill} onPress={onClose}>
      <BackKey onPress={onClose} />
      <TouchableOpacity
        style={[styles.button, {left: place.x, top: Math.max(place.y - HEIGHT - SPACE, minTop + SPACE)}]}
        accessibilityRole="button"
        onPress={copy}
      >
        <Text style={styles.text}>复制</Text>
      </TouchableOpacity>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    height: HEIGHT,
    paddingHorizontal: 16,
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: Colors.black_333333,
  },
  text: {fontSize: 14, color: Colors.white},
});
