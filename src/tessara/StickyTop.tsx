import type {ReactNode} from 'react';

/**
 * What stays at the top of a scroll view: each child that `stickyHeaderIndices` names is one of these. React Native moves the
 * style of such a child to a view of its own around it, where it no longer reaches what lies inside. This child has none, so
 * all styles stay with the views that they were written for.
 */
export const StickyTop = ({children}: {children: ReactNode}) => children;
