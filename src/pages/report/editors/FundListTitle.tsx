import {useEffect, useRef} from 'react';
import {Animated, Easing, Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';

export const TITLE_HEIGHT = 50;

type Props = {
  title: string;
  count: number;
  limit: number;
  /** The text of the link that adds funds. An empty list has a tile instead of the link. */
  add: string;
  onAdd: () => void;
  isFolded?: boolean;
  /** Folds or unfolds the list. Without it, the list can't be folded. */
  onFold?: () => void;
};

/** The line above a list of funds. */
export const FundListTitle = ({title, count, limit, add, onAdd, isFolded = false, onFold}: Props) => (
  <View style={styles.line}>
    <Pressable
      style={styles.fold}
      disabled={!onFold || count === 0}
      accessibilityRole={onFold && 'button'}
      aria-expanded={onFold && !isFolded}
      onPress={onFold}
    >
      {onFold && count > 0 ? <Arrow isUp={isFolded} /> : null}
      <Text style={styles.title}>{`${title}(${count}/${limit})`}</Text>
    </Pressable>
    {count > 0 ? (
      <TouchableOpacity style={styles.add} accessibilityRole="button" onPress={onAdd}>
        <Text style={styles.addText}>{add}</Text>
      </TouchableOpacity>
    ) : null}
  </View>
);

const Arrow = ({isUp}: {isUp: boolean}) => {
  const turn = useRef(new Animated.Value(isUp ? 1 : 0)).current;
  useEffect(() => {
    Animated.timing(turn, {toValue: isUp ? 1 : 0, duration: 500, easing: Easing.linear, useNativeDriver: true}).start();
  }, [turn, isUp]);
  const rotate = turn.interpolate({inputRange: [0, 1], outputRange: ['0deg', '180deg']});
  return <Animated.Image source={Images.icon_down} style={{transform: [{rotate}]}} />;
};

const styles = StyleSheet.create({
  line: {height: TITLE_HEIGHT, flexDirection: 'row', backgroundColor: Colors.white},
  fold: {flex: 1, paddingLeft: 16, flexDirection: 'row', alignItems: 'center', gap: 6},
  title: {fontSize: 16, fontWeight: '500', color: Colors.black_262626},
  add: {paddingHorizontal: 16, justifyContent: 'center'},
  addText: {fontSize: 14, color: Colors.blue_3377FF},
});
