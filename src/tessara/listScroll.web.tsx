import {type ReactElement, type Ref, useEffect, useRef, useState} from 'react';
import {Keyboard, type RefreshControlProps, ScrollView, type ScrollViewProps, StyleSheet, View} from 'react-native';
import {LoadingAnim} from './LoadingAnim';
import {swallowClick} from './swallowClick';

/**
 * In milliseconds. `FlashList` draws new rows at each scroll event that it hears of. With fewer events it draws several rows
 * at once, which takes half the time.
 */
const REPORT_EVERY = 600;
/** It hears of the first events all the same: it needs so many to know in which direction to draw ahead. */
const FIRST_REPORTS = 3;
/** Where the indicator stands when the list is pulled down far enough for a refresh, and while the refresh runs. */
const ENOUGH = 56;
/** The indicator never comes down farther than this. When the finger has moved so far, the indicator has reached `ENOUGH`. */
const FARTHEST = 90;

type ListScrollProps = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  /** Hears of every scroll event, while `onScroll` hears only of some. */
  onEachScroll?: ScrollViewProps['onScroll'];
  isSectioned?: boolean;
  refreshControl?: ReactElement<RefreshControlProps>;
};

/** How a list scrolls. The browser has no pulling down to refresh: here it works with finger, mouse and wheel. */
export const listScroll = (onEachScroll: ScrollViewProps['onScroll'], isSectioned: boolean) => ({
  renderScrollComponent,
  overrideProps: {onEachScroll, isSectioned},
});

const renderScrollComponent = (props: ScrollViewProps) => <ListScroll {...props} />;

export const ListScroll = ({
  ref,
  refreshControl,
  onScroll,
  onEachScroll,
  isSectioned,
  style,
  keyboardDismissMode,
  ...others
}: ListScrollProps) => {
  const view = useRef<ScrollView>(null);
  const isHeld = useRef(false);
  const hold = (isDown: boolean) => () => {
    isHeld.current = isDown;
  };
  const reporter = useRef({last: 0, count: 0, timer: 0});
  const {refreshing = false, onRefresh, progressViewOffset = 0} = refreshControl?.props ?? {};
  const pulled = usePull(view, refreshing ? undefined : onRefresh);

  useEffect(() => () => clearTimeout(reporter.current.timer), []);

  const report: ScrollViewProps['onScroll'] = (event) => {
    onEachScroll?.(event);
    // Done here, and only while a finger scrolls. react-native-web would also do it when the app scrolls the list, and the
    // user who is typing would lose the keyboard.
    if (isHeld.current && keyboardDismissMode === 'on-drag') {
      Keyboard.dismiss();
    }
    const state = reporter.current;
    const tell = () => {
      state.last = Date.now();
      onScroll?.(event);
    };
    if (state.count === 0) {
      others.onScrollBeginDrag?.(event);
    }
    clearTimeout(state.timer);
    state.timer = window.setTimeout(() => {
      state.count = 0;
      tell();
    }, 200);
    state.count += 1;
    // The headings that stay at the top have to follow every move.
    if (isSectioned || state.count <= FIRST_REPORTS || Date.now() - state.last >= REPORT_EVERY) {
      tell();
    }
  };

  const down = refreshing ? ENOUGH : pulled;
  return (
    <>
      <ScrollView
        {...others}
        ref={(scroll) => {
          view.current = scroll;
          if (typeof ref === 'function') {
            ref(scroll);
          } else if (ref) {
            ref.current = scroll;
          }
        }}
        style={[style, styles.scroll as object]}
        scrollEventThrottle={1}
        onScroll={report}
        onTouchStart={hold(true)}
        onTouchEnd={hold(false)}
        onTouchCancel={hold(false)}
      />
      {down > 0 ? (
        <View
          accessibilityLabel="正在刷新"
          style={[styles.indicator, {top: progressViewOffset - 40, transform: [{translateY: down}]}]}
        >
          <LoadingAnim imgStyle={styles.spinner} />
        </View>
      ) : null}
    </>
  );
};

/** How far the list's top is pulled down now. Letting go far enough down refreshes it. */
const usePull = (view: {current: ScrollView | null}, onRefresh?: () => void) => {
  const [pulled, setPulled] = useState(0);
  const refresh = useRef(onRefresh);
  refresh.current = onRefresh;

  useEffect(() => {
    const node: HTMLElement | undefined = view.current?.getScrollableNode();
    if (!node) {
      return;
    }
    let start: {x: number; y: number} | undefined;
    let distance = 0;
    const pull = (to: number) => {
      distance = to;
      setPulled(FARTHEST * (1 - Math.exp(-to / FARTHEST)));
    };
    const canPull = () => refresh.current !== undefined && node.scrollTop <= 0;
    const begin = (x: number, y: number) => {
      start = canPull() ? {x, y} : undefined;
    };
    const move = (event: Event, x: number, y: number) => {
      if (!start || !canPull()) {
        return;
      }
      const [across, down] = [Math.abs(x - start.x), y - start.y];
      if (distance > 0 || (down > 8 && down > across)) {
        event.preventDefault();
        if (distance === 0) {
          // The row under the finger takes this for real scrolling, and is no longer pressed.
          node.dispatchEvent(new Event('scroll'));
        }
        pull(Math.max(0, down));
      } else if (across > 8 || down < 0) {
        start = undefined;
      }
    };
    const end = () => {
      start = undefined;
      if (distance > 0) {
        const isEnough = distance > FARTHEST;
        pull(0);
        if (isEnough) {
          refresh.current?.();
        }
      }
    };

    const onTouchStart = ({touches: [touch], target}: TouchEvent) => {
      if (touch) {
        begin(touch.clientX, touch.clientY);
      }
      // A browser reports the end of a touch only to the view that it began on, even when that has gone from the page.
      for (const type of ['touchend', 'touchcancel']) {
        target?.addEventListener(type, end, {once: true});
      }
    };
    const onTouchMove = (event: TouchEvent) => {
      const [touch] = event.touches;
      if (touch) {
        move(event, touch.clientX, touch.clientY);
      }
    };
    const onMouseDown = (event: MouseEvent) => begin(event.clientX, event.clientY);
    const onMouseMove = (event: MouseEvent) => move(event, event.clientX, event.clientY);
    const onMouseUp = () => {
      if (distance > 0) {
        swallowClick();
      }
      end();
    };

    // A wheel that was already turning when the list reached its top only scrolls.
    let lastTurn = 0;
    let isFromTop = false;
    let rest = 0;
    const onWheel = ({deltaY, timeStamp}: WheelEvent) => {
      if (timeStamp - lastTurn > 200) {
        isFromTop = canPull();
      }
      lastTurn = timeStamp;
      if (isFromTop && canPull() && (deltaY < 0 || distance > 0)) {
        pull(Math.max(0, distance - deltaY / 2));
        clearTimeout(rest);
        rest = window.setTimeout(end, 160);
      }
    };

    // The browser waits with scrolling until this listener has run, as it may forbid it. So the listener is only there while
    // the list stands at its top.
    let isAtTop = false;
    const watchTop = () => {
      if (node.scrollTop <= 0 !== isAtTop) {
        isAtTop = !isAtTop;
        node[isAtTop ? 'addEventListener' : 'removeEventListener']('touchmove', onTouchMove as EventListener);
      }
    };

    watchTop();
    node.addEventListener('scroll', watchTop, {passive: true});
    node.addEventListener('touchstart', onTouchStart, {passive: true});
    node.addEventListener('mousedown', onMouseDown);
    node.addEventListener('wheel', onWheel, {passive: true});
    window.addEventListener('mousemove', onMouseMove);
    window.addEventListener('mouseup', onMouseUp);
    return () => {
      clearTimeout(rest);
      node.removeEventListener('scroll', watchTop);
      node.removeEventListener('touchstart', onTouchStart);
      node.removeEventListener('touchmove', onTouchMove);
      node.removeEventListener('mousedown', onMouseDown);
      node.removeEventListener('wheel', onWheel);
      window.removeEventListener('mousemove', onMouseMove);
      window.removeEventListener('mouseup', onMouseUp);
    };
  }, [view]);

  return pulled;
};

const styles = StyleSheet.create({
  // As on a phone, texts can't be selected by dragging over them, and pulling the list doesn't move the page around it. Only
  // `Y` is contained: sideways movement has to reach the wide table around a list.
  scroll: {userSelect: 'none', overscrollBehaviorY: 'contain'} as object,
  indicator: {
    position: 'absolute',
    alignSelf: 'center',
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: '#ffffff',
    boxShadow: '0 2px 8px rgba(38, 38, 38, 0.16)',
  },
  spinner: {width: 20, height: 20},
});
