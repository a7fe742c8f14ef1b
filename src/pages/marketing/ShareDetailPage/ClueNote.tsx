/*
 * Shows a picture under a small icon when the icon is tapped, and takes it away after five
 * seconds, on a tap on the surface that fills the window, or on back. The state place drives this:
 * while it is set, the picture is drawn at that position and a timer runs.
 */
import {useEffect, useRef, useState} from 'react';
import {Image, Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Images} from '../../../core/Images';
import {findPlace} from '../../../tessara/findPlace';
import {ModalWindow} from '../../../tessara/ModalWindow';

const SHOWN_MS = 5000;

/** From the picture's left edge to the tip of its arrow. */
const TIP = 100;

/** A question mark. A tap on it shows what counts as a clue. */
export const ClueNote = () => {
  const icon = useRef<View>(null);
  const [place, setPlace] = useState<{left: number; top: number}>();

  // A new place clears the old timer before starting its own, and unmounting clears it too, so no
  // late timer takes away a later picture.
  useEffect(() => {
    const timer = place && setTimeout(() => setPlace(undefined), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [place]);

  // An icon at x 200 and y 300, 16 by 16 in size, gives left 200 + 8 - 100 = 108 and top 300 + 16
  // + 4 = 320, which puts the arrow's tip under the icon's middle.
  const show = () =>
    findPlace(icon.current, ({x, y, width, height}) => setPlace({left: x + width / 2 - TIP, top: y + height + 4}));
  const hide = () => setPlace(undefined);

  return (
    <TouchableOpacity hitSlop={14} accessibilityRole="button" accessibilityLabel="什么是线索" onPress={show}>
      <View ref={icon} style={styles.icon}>
        <Image source={Images.wenhao} />
      </View>
      {place ? (
        <ModalWindow onBack={hide}>
          <Pressable style={styles.whole} accessibilityLabel="关闭" onPress={hide}>
            <Image source={Images.share_info} style={[styles.note, place]} />
          </Pressable>
        </ModalWindow>
      ) : null}
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  icon: {marginLeft: 2},
  whole: {flex: 1},
  note: {position: 'absolute'},
});
