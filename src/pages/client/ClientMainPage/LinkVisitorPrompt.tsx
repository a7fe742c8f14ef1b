import {useEffect, useState} from 'react';
import {Animated, Easing, StyleSheet, TouchableOpacity} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Text} from '../../../tessara/Text';

const BELOW = 60;

type Props = {
  /** Called when the bar has slid away. */
  close: () => void;
  bind: () => void;
};

/** Reminds the manager to link a client who was added by hand to a visitor. */
export const LinkVisitorPrompt = ({close, bind}: Props) => {
  const [offset] = useState(() => new Animated.Value(BELOW));

  useEffect(() => {
    Animated.timing(offset, {
      toValue: 0,
      delay: 200,
      duration: 200,
      easing: Easing.linear,
      useNativeDriver: true,
    }).start();
    return () => offset.stopAnimation();
  }, [offset]);

  const hide = () =>
    Animated.timing(offset, {toValue: BELOW, duration: 200, easing: Easing.linear, useNativeDriver: true}).start(
      ({finished}) => finished && close(),
    );

  return (
    <Animated.View style={[styles.bar, {transform: [{translateY: offset}]}]}>
      <Text style={styles.text}>为手动添加的客户关联访客</Text>
      <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={hide}>
        <Text style={styles.cancel}>取消</Text>
      </TouchableOpacity>
      <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={bind}>
        <Text style={styles.bind}>去关联</Text>
      </TouchableOpacity>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  bar: {height: 44, paddingLeft: 16, flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.white_F0F5FF},
  text: {flex: 1, fontSize: 13, color: Colors.black_595959},
  button: {height: 44, paddingHorizontal: 12, justifyContent: 'center'},
  cancel: {fontSize: 13, color: Colors.gray_9FA9BA},
  bind: {fontSize: 13, color: Colors.blue_3377FF},
});
