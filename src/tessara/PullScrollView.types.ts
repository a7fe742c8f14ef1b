import type {ReactNode, Ref} from 'react';
import type {ScrollView, ScrollViewProps} from 'react-native';

export type PullScrollViewProps = Pick<
  ScrollViewProps,
  'style' | 'contentContainerStyle' | 'stickyHeaderIndices' | 'onScroll' | 'onContentSizeChange'
> & {
  ref?: Ref<ScrollView>;
  children: ReactNode;
  refreshing: boolean;
  onRefresh: () => void;
  /** How far below the top the indicator shows. */
  progressViewOffset?: number;
  /** The finger has let go, and what it set in motion has come to rest. */
  onRest?: (y: number) => void;
};
