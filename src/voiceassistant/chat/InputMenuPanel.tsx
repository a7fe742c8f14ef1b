/*
 * Draws the menu's entries as a grid that slides open on mounting and slides down again before the
 * input bar takes its place. The arrow, a tapped entry and the HIDE_INPUT_MENU event all go
 * through the same hide function. That function animates the shared height and changes the store
 * only once the slide has finished, so the panel stays mounted while it moves.
 */
import {useEffect, useRef} from 'react';
import {Animated, Image, StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {hearEvent} from '../../core/events';
import {Images} from '../../core/Images';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR} from '../language/VAConstants';
import {getHitSlopWithSize, pxToDim} from '../language/VALayoutUtils';
import {HIDE_INPUT_MENU} from '../state/chatEvents';
import {doUpdateVAMainBottomShowType} from '../state/LayoutStateReducer';
import type {VADispatch, VAState} from '../state/reducers';
import {BOOKMARKS, menuList} from './InputMenuConfig';

const COLUMNS = 4;
/**
 * Rounded up, so a partly filled row gets its full height: 8 entries give 2 rows, a ninth would
 * give 3.
 */
const ROWS = Math.ceil(menuList.length / COLUMNS);
const SLIDE_MS = 100;

/** Stands in place of the input bar: what the assistant can do besides answering. */
export const InputMenuPanel = () => {
  const dispatch = useDispatch<VADispatch>();
  const hasNewBookmark = useSelector(({LocalDataReducer}: VAState) => LocalDataReducer.hasNewLocalBookmarkData);
  const height = useRef(new Animated.Value(0)).current;
  // The items are squares of this side. In a window 360 wide it is 90, and four of them fill a
  // row.
  const side = useWindowDimensions().width / COLUMNS;

  const close = () => dispatch(doUpdateVAMainBottomShowType(VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR));
  // The event subscription below is made once, but this ref is given a new function at each
  // render, so a caller that reads hide.current at the time of the call gets the latest one.
  const hide = useRef(() => {});
  hide.current = () =>
    Animated.timing(height, {toValue: pxToDim(90), duration: SLIDE_MS, useNativeDriver: false}).start(
      // If it was interrupted, something else has taken the menu's place.
      ({finished}) => finished && close(),
    );

  useEffect(() => {
    // With a side of 90 and 2 rows the target is 90 * 2 + 40 = 220. A change of window width runs
    // this again, and the panel moves to its new height. Height is a layout property, which the
    // native driver can't animate.
    Animated.timing(height, {toValue: side * ROWS + 40, duration: SLIDE_MS, useNativeDriver: false}).start();
  }, [height, side]);

  useEffect(() => {
    // The arrow function matters: passing hide.current itself would tie the event to the function
    // of the first render.
    const subscription = hearEvent(HIDE_INPUT_MENU, () => hide.current());
    return () => subscription.remove();
  }, []);

  return (
    <Animated.View style={[styles.panel, {height}]}>
      <View style={styles.header}>
        <TouchableOpacity
          hitSlop={getHitSlopWithSize(20)}
          accessibilityRole="button"
          accessibilityLabel="收起"
          onPress={() => hide.current()}
        >
          <Image source={Images.icon_down} />
        </TouchableOpacity>
      </View>
      <View style={styles.items}>
        {menuList.map(({id, title, icon, run}) => (
          <TouchableOpacity
            key={id}
            style={[styles.item, {width: side, height: side}]}
            accessibilityRole="button"
            onPress={() => {
              // This only starts the slide. The entry's action is dispatched right after it, while
              // the panel is still moving, and the input bar returns when the slide ends.
              hide.current();
              dispatch(run());
            }}
          >
            <View>
              <Image source={Images[icon]} />
              {id === BOOKMARKS && hasNewBookmark ? <View style={styles.dot} /> : null}
            </View>
            <Text style={styles.title}>{title}</Text>
          </TouchableOpacity>
        ))}
      </View>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  panel: {
    overflow: 'hidden',
    borderTopLeftRadius: pxToDim(30),
    borderTopRightRadius: pxToDim(30),
    backgroundColor: '#ffffff',
    boxShadow: '0 -4px 12px rgba(0, 0, 0, 0.06)',
  },
  header: {
    height: pxToDim(64),
    paddingHorizontal: pxToDim(32),
    justifyContent: 'center',
    alignItems: 'flex-start',
    borderBottomWidth: onePx,
    borderBottomColor: '#eeeeee',
  },
  items: {flexDirection: 'row', flexWrap: 'wrap'},
  item: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: pxToDim(12),
  },
  dot: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: pxToDim(12),
    height: pxToDim(12),
    borderRadius: pxToDim(6),
    backgroundColor: '#e93030',
  },
  title: {fontSize: pxToDim(24), color: '#323232'},
});
