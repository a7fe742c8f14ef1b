import {Fragment, type ReactNode, useEffect, useRef, useState} from 'react';
import {
  Animated,
  type LayoutRectangle,
  Pressable,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import {Text} from '../../tessara/Text';
import {onePx, pxToDim} from '../language/VALayoutUtils';
import {useReshape} from './answerContext';

const SLIDE_MS = 300;
const INSET = pxToDim(32);

type BarProps = {
  lables: string[];
  defaultIndex?: number;
  onChange?: (index: number) => void;
  visiableWidth?: number;
};

/**
 * The tabs of a card, each as wide as its name. When a tab is tapped, the red line slides to it. Then the tab moves to the middle
 * of the bar, and `onChange` is called.
 */
export const ScrollTabBar = ({lables, defaultIndex = 0, onChange, visiableWidth}: BarProps) => {
  const {width: windowWidth} = useWindowDimensions();
  const room = visiableWidth ?? windowWidth;
  const [active, setActive] = useState(defaultIndex);
  const [line] = useState(() => ({left: new Animated.Value(INSET), width: new Animated.Value(0)}));
  const scroller = useRef<ScrollView>(null);
  const tabs = useRef<LayoutRectangle[]>([]);

  const placeOf = (index: number) => {
    const {x = 0, width = 0} = tabs.current[index] ?? {};
    return {left: x + INSET, width: Math.max(0, width - 2 * INSET)};
  };
  const measure = (index: number, layout: LayoutRectangle) => {
    tabs.current[index] = layout;
    if (index === active) {
      const {left, width} = placeOf(index);
      line.left.setValue(left);
      line.width.setValue(width);
    }
  };
  const move = useRef<Animated.CompositeAnimation>(undefined);
  useEffect(() => () => move.current?.stop(), []);

  const tabScrollTo = (index: number) => {
    const {left, width} = placeOf(index);
    const to = (toValue: number) => ({toValue, duration: SLIDE_MS, useNativeDriver: false});
    move.current?.stop();
    move.current = Animated.parallel([Animated.timing(line.left, to(left)), Animated.timing(line.width, to(width))]);
    move.current.start(({finished}) => {
      if (finished) {
        const last = tabs.current[lables.length - 1];
        const most = (last ? last.x + last.width : 0) - room;
        // A tab that begins in the bar's first half is seen without scrolling.
        const isNear = left - INSET < room / 2;
        const middle = left + width / 2 - room / 2;
        scroller.current?.scrollTo({x: isNear ? 0 : Math.max(0, Math.min(middle, most))});
        onChange?.(index);
        setActive(index);
      }
    });
  };
  return (
    <ScrollView
      ref={scroller}
      horizontal
      bounces={false}
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      accessibilityRole="tablist"
    >
      {lables.map((label, i) => (
        <Pressable
          key={i}
          style={styles.tab}
          accessibilityRole="tab"
          aria-selected={i === active}
          onLayout={({nativeEvent}) => measure(i, nativeEvent.layout)}
          onPress={() => tabScrollTo(i)}
        >
          <Text style={[styles.label, i === active && styles.active]}>{label}</Text>
        </Pressable>
      ))}
      <Animated.View style={[styles.line, line]} />
    </ScrollView>
  );
};

type TabsProps = {lables: string[]; children: (index: number) => ReactNode};

/**
 * Shows one part of a card at a time, under tabs. The `key` makes React mount each part anew. Without it, a part could take over
 * what was unfolded in the part before.
 */
export const CardTabs = ({lables, children}: TabsProps) => {
  const [index, setIndex] = useState(0);
  const reshape = useReshape();
  return (
    <View>
      <ScrollTabBar lables={lables} onChange={(next) => reshape(() => setIndex(next))} />
      <Fragment key={index}>{children(index)}</Fragment>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: {
    flexGrow: 0,
    // If a title stands above, the bar's top line covers the title's bottom line. Otherwise there would be two lines.
    marginTop: -1,
    borderTopWidth: onePx,
    borderBottomWidth: onePx,
    borderColor: '#eeeeee',
    backgroundColor: '#ffffff',
  },
  tab: {height: pxToDim(80), paddingHorizontal: INSET, justifyContent: 'center'},
  label: {fontSize: pxToDim(30), color: '#666666'},
  active: {color: '#e93030'},
  line: {position: 'absolute', bottom: 0, height: pxToDim(4), backgroundColor: '#e93030'},
});
