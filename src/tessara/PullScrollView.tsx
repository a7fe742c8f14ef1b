import {useEffect, useRef} from 'react';
import {type NativeScrollEvent, type NativeSyntheticEvent, RefreshControl, ScrollView} from 'react-native';
import type {PullScrollViewProps} from './PullScrollView.types';

/** A drag that ends without a fling is only known by the momentum that doesn't follow. */
const MOMENTUM_MS = 100;

/** A page that scrolls as a whole, and is refreshed by pulling it down. */
export const PullScrollView = (props: PullScrollViewProps) => {
  const {refreshing, onRefresh, progressViewOffset, onRest, ...others} = props;
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(rest.current), []);

  const restAt = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => onRest?.(nativeEvent.contentOffset.y);
  const stopWaiting = () => clearTimeout(rest.current);
  return (
    <ScrollView
      {...others}
      refreshControl={<RefreshControl {...{refreshing, onRefresh, progressViewOffset}} />}
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={10}
      onScrollBeginDrag={stopWaiting}
      onScrollEndDrag={(event) => {
        stopWaiting();
        rest.current = setTimeout(() => restAt(event), MOMENTUM_MS);
      }}
      onMomentumScrollBegin={stopWaiting}
      onMomentumScrollEnd={restAt}
    />
  );
};
