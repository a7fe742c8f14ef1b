import type {FlashListProps} from '@shopify/flash-list';
import type {ScrollViewProps} from 'react-native';

/** How a list scrolls. The phone's own scroll view does it all, pulling down to refresh included. */
export const listScroll = (
  onScroll: ScrollViewProps['onScroll'],
  _isSectioned: boolean,
): Partial<FlashListProps<unknown>> => ({onScroll});
