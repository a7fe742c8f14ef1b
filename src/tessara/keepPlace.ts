import type {FlashListProps, FlashListRef} from '@shopify/flash-list';

type KeepPlace = (
  listOf: () => FlashListRef<any> | null,
  keysOf: () => string[],
) => Pick<FlashListProps<any>, 'maintainVisibleContentPosition' | 'onCommitLayoutEffect'>;

/**
 * What is in sight stays there when something above it comes, goes or changes its height. On a phone, the native scroll view
 * does that.
 */
export const keepPlace: KeepPlace = () => ({maintainVisibleContentPosition: {disabled: false}});
