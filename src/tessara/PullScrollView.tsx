import {useEffect, useRef, useState} from 'react';
import {RefreshControl, ScrollView} from 'react-native';
import {PageMoves, PageMovesContext} from './NearRows';
import type {PullScrollViewProps} from './PullScrollView.types';

/** In milliseconds. If no momentum has begun so long after a drag, the page has come to rest. */
const MOMENTUM_MS = 100;

/** A page that scrolls as a whole, and is refreshed by pulling it down. */
export const PullScrollView = (props: PullScrollViewProps) => {
  const {refreshing, onRefresh, progressViewOffset, onRest, onScroll, ...others} = props;
  const [moves] = useState(() => new PageMoves());
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(rest.current), []);

  const stopWaiting = () => clearTimeout(rest.current);
  return (
    <PageMovesContext value={moves}>
      <ScrollView
        {...others}
        refreshControl={<RefreshControl {...{refreshing, onRefresh, progressViewOffset}} />}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={10}
        onScroll={(event) => {
          onScroll?.(event);
          moves.moveTo(event.nativeEvent.contentOffset.y);
        }}
        onScrollBeginDrag={stopWaiting}
        onScrollEndDrag={({nativeEvent}) => {
          // Read at once, as the platform empties the event after this call.
          const {y} = nativeEvent.contentOffset;
          stopWaiting();
          rest.current = setTimeout(() => onRest?.(y), MOMENTUM_MS);
        }}
        onMomentumScrollBegin={stopWaiting}
        onMomentumScrollEnd={({nativeEvent}) => {
          stopWaiting();
          onRest?.(nativeEvent.contentOffset.y);
        }}
      />
    </PageMovesContext>
  );
};
