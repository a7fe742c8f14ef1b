import {type ReactNode, type RefObject, useRef} from 'react';
import {ScrollView} from 'react-native';
import {HEAD} from './WideDrawing';

type Props = {
  /** How wide the bars are. */
  width: number;
  /** How wide the place is in which they are seen. */
  room: number;
  /** How far the drawing reaches above the plot. */
  head?: number;
  /** How far the bars are scrolled. Undefined until they have been scrolled for the first time. */
  scrolled: RefObject<number | undefined>;
  onScroll?: () => void;
  children: ReactNode;
};

/**
 * Scrolls bars that are wider than their place. At first the right end is seen, where the newest bars are. After a switch to
 * lines and back, the bars are scrolled as before.
 */
export const BarScroller = ({width, room, head = HEAD, scrolled, onScroll, children}: Props) => {
  const scroller = useRef<ScrollView>(null);
  // No `ScrollView` if there is nothing to scroll. It would take the finger, and the user couldn't swipe the pages around it.
  return width <= room ? (
    children
  ) : (
    <ScrollView
      ref={scroller}
      horizontal
      style={{marginTop: -head}}
      contentContainerStyle={{paddingTop: head}}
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

/**
 * Where a place of the scrolled drawing is seen. A place out of sight counts as the nearest edge: it may be the middle of a bar
 * that is partly in sight.
 */
export const placeInSight = (x: number, {width, room, scrolled}: Pick<Props, 'width' | 'room' | 'scrolled'>) =>
  Math.max(0, Math.min(room, x - Math.min(scrolled.current ?? Number.POSITIVE_INFINITY, width - room)));
