import {useRef, useState} from 'react';
import {PanResponder, StyleSheet, useWindowDimensions, View} from 'react-native';
import {Text} from '../../tessara/Text';

const SIZE = 40;

/** Where the ball was left, at one of the sides. It comes back there. */
let rest = {isRight: false, top: Number.POSITIVE_INFINITY};

const within = (value: number, length: number) => Math.max(0, Math.min(value, length - SIZE));

/** Floats above everything, and can be dragged out of the way. Letting it go shows the console, or hides it. */
export const DebugMenuBall = ({onPress}: {onPress: () => void}) => {
  const {width, height} = useWindowDimensions();
  /** While it is dragged. */
  const [held, setHeld] = useState<{left: number; top: number}>();
  const place = held ?? {left: rest.isRight ? width - SIZE : 0, top: within(rest.top, height)};
  const current = useRef({onPress, width, height, place});
  current.current = {onPress, width, height, place};

  const [responder] = useState(() => {
    let start = place;
    const release = () => {
      const {place: end, width: room, onPress: press} = current.current;
      rest = {isRight: end.left + SIZE / 2 > room / 2, top: end.top};
      setHeld(undefined);
      press();
    };
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: () => true,
      onPanResponderGrant: () => {
        start = current.current.place;
        setHeld(start);
      },
      onPanResponderMove: (_event, {dx, dy}) => {
        const room = current.current;
        setHeld({left: within(start.left + dx, room.width), top: within(start.top + dy, room.height)});
      },
      onPanResponderRelease: release,
      onPanResponderTerminate: release,
    });
  });

  return (
    <View {...responder.panHandlers} style={[styles.ball, place, held && styles.held]}>
      <Text style={styles.label}>console</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  ball: {
    position: 'absolute',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'green',
    boxShadow: '2px 2px 3px rgba(42, 153, 42, 0.5)',
  },
  held: {backgroundColor: '#2a992a'},
  label: {fontSize: 10, color: '#ffffff'},
});
