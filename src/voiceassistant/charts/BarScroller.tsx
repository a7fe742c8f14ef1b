import {type ReactNode, type RefObject, useRef} from 'react';
import {ScrollView, StyleSheet} from 'react-native';
import {HEAD} from './WideDrawing';

type Props = {
  /** How far the bars are scrolled; nothing until they have been. */
  scrolled: RefObject<number | undefined>;
  onScroll?: () => void;
  children: ReactNode;
};

/** Bars that may be wider than their card. The latest come last and are seen first; whoever comes back finds them as they were. */
export const BarScroller = ({scrolled, onScroll, children}: Props) => {
  const scroller = useRef<ScrollView>(null);
  return (
    <ScrollView
      ref={scroller}
      horizontal
      style={styles.bars}
      contentContainerStyle={styles.inside}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({nativeEvent}) => {
        scrolled.current = nativeEvent.contentOffset.x;
        onScroll?.();
      }}
      onContentSizeChange={() =>
        scrolled.current === undefined
          ? scroller.current?.scrollToEnd({animated: false})
          : scroller.current?.scrollTo({x: scrolled.current, animated: false})
      }
    >
      {children}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  bars: {marginTop: -HEAD},
  inside: {paddingTop: HEAD},
});
