/*
 * Draws a row whose wide left part opens the video list page and whose cross on the right calls
 * back to the parent. The row keeps no state of its own: it disappears only if the parent stops
 * rendering it after `closeFunction`. The play mark is a separate component, so it can be drawn
 * elsewhere at another size.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import Svg, {Circle, Path} from 'react-native-svg';
import {useDispatch} from 'react-redux';
import {Text} from '../../tessara/Text';
import {getHitSlopWithSize, onePx, pxToDim} from '../language/VALayoutUtils';
import {jumpToPage} from '../state/PageJumpReducer';
import type {VADispatch} from '../state/reducers';

/**
 * The shapes are laid out on a grid of 16 by 16, which `viewBox` scales to `size`. Coordinates
 * therefore stay the same at any size.
 */
export const PlayMark = ({size}: {size: number}) => (
  <Svg width={size} height={size} viewBox="0 0 16 16">
    <Circle cx={8} cy={8} r={7.5} fill="rgba(0, 0, 0, 0.35)" />
    <Path d="M6.5 5v6l4.5-3z" fill="#ffffff" />
  </Svg>
);

/** A row with a link to the videos that explain a card, and with a button that closes the row. */
export const VideoView = ({closeFunction}: {closeFunction: () => void}) => {
  const dispatch = useDispatch<VADispatch>();
  return (
    <View style={styles.row}>
      <Pressable
        style={styles.link}
        accessibilityRole="link"
        onPress={() => dispatch(jumpToPage('VideoListPage', [], ''))}
      >
        <PlayMark size={pxToDim(32)} />
        <Text style={styles.text}>基本面教学视频</Text>
      </Pressable>
      <Pressable
        hitSlop={getHitSlopWithSize(24)}
        accessibilityRole="button"
        accessibilityLabel="关闭"
        onPress={closeFunction}
      >
        <Svg width={pxToDim(40)} height={pxToDim(40)} viewBox="0 0 20 20">
          <Path d="M5 5l10 10M15 5L5 15" stroke="#999999" />
        </Svg>
      </Pressable>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: pxToDim(80),
    paddingHorizontal: pxToDim(32),
    borderBottomWidth: onePx,
    borderBottomColor: '#eeeeee',
  },
  link: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, height: '100%'},
  text: {fontSize: pxToDim(28), color: '#666666'},
});
