import {type ReactNode, type RefObject, useRef} from 'react';
import {ScrollView} from 'react-native';
import {HEAD} from './WideDrawing';

type Props = {
  /** Of the drawing, and of its place. */
  width: number;
  room: number;
  /** How far the drawing reaches out at the top. */
  head?: number;
  /** How far the bars are scrolled; nothing until they have been. */
  scrolled: RefObject<number | undefined>;
  onScroll?: () => void;
  children: ReactNode;
};

/** Bars that may be wider than their place. The latest come last and are seen first; whoever comes back finds them as they were. */
export const BarScroller = ({width, room, head = HEAD, scrolled, onScroll, children}: Props) => {
  const scroller = useRef<ScrollView>(null);
  // Even where there is nothing to scroll, the phone would keep the finger from the pages that the bars lie in.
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

/** Where a place of the drawing is seen. The middle of a bar that is half in sight may lie outside. */
export const placeInSight = (x: number, {width, room, scrolled}: Pick<Props, 'width' | 'room' | 'scrolled'>) =>
  Math.max(0, Math.min(room, x - Math.min(scrolled.current ?? Number.POSITIVE_INFINITY, width - room)));
