import {useEffect, useRef, useState} from 'react';
import {type NativeScrollEvent, type NativeSyntheticEvent, RefreshControl} from 'react-native';
import {ListScroll} from './listScroll.web';
import {PageMoves, PageMovesContext} from './NearRows';
import type {PullScrollViewProps} from './PullScrollView.types';

/** So long without a move, and nothing glides any more. */
const REST_MS = 150;

/** A browser tells neither of drags nor of momentum: the page rests when it stands still and no finger lies on it. */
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
