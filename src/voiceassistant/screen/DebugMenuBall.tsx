import {useRef, useState} from 'react';
import {PanResponder, StyleSheet, View} from 'react-native';
import {windowHeight, windowWidth} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

const SIZE = 40;

/** Where the ball was left. It comes back there. */
let rest = {left: 0, top: windowHeight - SIZE};

const within = (value: number, length: number) => Math.max(0, Math.min(value, length - SIZE));

/** Floats above everything, and can be dragged out of the way. Letting it go shows the console, or hides it. */
export const DebugMenuBall = ({onPress}: {onPress: () => void}) => {
  const [place, setPlace] = useState(rest);
  const [isHeld, setIsHeld] = useState(false);
  const press = useRef(onPress);
  press.current = onPress;

  const [responder] = useState(() => {
    let now = rest;
    const release = () => {
      rest = {...now, left: now.left + SIZE / 2 <= windowWidth / 2 ? 0 : windowWidth - SIZE};
      setPlace(rest);
      setIsHeld(false);
      press.current();
    };
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: () => true,
      onPanResponderGrant: () => {
        now = rest;
        setIsHeld(true);
      },
      onPanResponderMove: (_event, {dx, dy}) => {
        now = {left: within(rest.left + dx, windowWidth), top: within(rest.top + dy, windowHeight)};
        setPlace(now);
      },
      onPanResponderRelease: release,
      onPanResponderTerminate: release,
    });
  });

  return (
    <View {...responder.panHandlers} style={[styles.ball, place, isHeld && styles.held]}>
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
