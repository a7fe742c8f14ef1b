import {useEffect, useRef, useState} from 'react';
import {type NativeScrollEvent, type NativeSyntheticEvent, RefreshControl} from 'react-native';
import {ListScroll} from './listScroll.web';
import {PageMoves, PageMovesContext} from './NearRows';
import type {PullScrollViewProps} from './PullScrollView.types';

/** In milliseconds. A page that hasn't moved for so long has come to rest. */
const REST_MS = 150;

/**
 * A browser has no events for the end of a drag or a fling. So the page counts as resting when it has stood still for a while
 * and no finger lies on it.
 */
export const PullScrollView = ({
  refreshing,
  onRefresh,
  progressViewOffset,
  onRest,
  onScroll,
  style,
  ...others
}: PullScrollViewProps) => {
  const [moves] = useState(() => new PageMoves());
  const state = useRef<{timer?: ReturnType<typeof setTimeout>; y: number; isTouched: boolean; hasMoved: boolean}>({
    y: 0,
    isTouched: false,
    hasMoved: false,
  });
  const wait = () => {
    clearTimeout(state.current.timer);
    state.current.timer = setTimeout(() => {
      if (state.current.hasMoved && !state.current.isTouched) {
        state.current.hasMoved = false;
        onRest?.(state.current.y);
      }
    }, REST_MS);
  };
  useEffect(() => () => clearTimeout(state.current.timer), []);

  return (
    <PageMovesContext value={moves}>
      <ListScroll
        {...others}
        style={[style, {overflowAnchor: 'none'} as object]}
        refreshControl={<RefreshControl {...{refreshing, onRefresh, progressViewOffset}} />}
        showsVerticalScrollIndicator={false}
        onEachScroll={(event: NativeSyntheticEvent<NativeScrollEvent>) => {
          Object.assign(state.current, {y: event.nativeEvent.contentOffset.y, hasMoved: true});
          onScroll?.(event);
          moves.moveTo(event.nativeEvent.contentOffset.y);
          wait();
        }}
        onTouchStart={() => {
          state.current.isTouched = true;
        }}
        onTouchEnd={() => {
          state.current.isTouched = false;
          wait();
        }}
      />
    </PageMovesContext>
  );
};
