import {createContext, type ReactNode, useContext, useEffect, useRef, useState} from 'react';
import {useWindowDimensions, View} from 'react-native';
import {findPlace} from './findPlace';
import {windowHeight} from './ScreenMetrics';

/**
 * Tells the lists in a page that scrolls whenever it has moved as far as the window is high. They then look again which rows
 * are near.
 */
export class PageMoves {
  private last = 0;
  private listeners = new Set<() => void>();

  listen(listener: () => void) {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  }

  moveTo(y: number) {
    if (Math.abs(y - this.last) >= windowHeight()) {
      this.last = y;
      for (const listener of this.listeners) {
        listener();
      }
    }
  }
}

export const PageMovesContext = createContext<PageMoves | null>(null);

/**
 * While `isResting` is true, the lists inside keep the rows that they have drawn and don't follow the page. For lists that
 * are out of sight.
 */
export const RestingRows = ({isResting, children}: {isResting: boolean; children: ReactNode}) => {
  const moves = useContext(PageMovesContext);
  const [rest] = useState(() => new PageMoves());
  return <PageMovesContext value={isResting ? rest : moves}>{children}</PageMovesContext>;
};

/** There is extra room of this height below the first `after` rows. */
export type RowGap = {after: number; height: number};

type Props = {count: number; draw: (from: number, to: number) => ReactNode; rowHeight: number; gap?: RowGap};

/**
 * Draws only the rows near the window, for a long list in a `PullScrollView`. All rows have the same height, and empty room
 * stands in for the others. Outside of a `PullScrollView` all rows are drawn.
 */
export const NearRows = ({count, draw, rowHeight, gap = {after: 0, height: 0}}: Props) => {
  const moves = useContext(PageMovesContext);
  const top = useRef<View>(null);
  const [first, setFirst] = useState(0);
  const {height} = useWindowDimensions();
  /** Rows are drawn up to so far above and below the window. */
  const margin = 2 * height;

  useEffect(() => {
    const look = () => findPlace(top.current, ({y}) => setFirst(Math.max(0, Math.floor((-y - margin) / rowHeight))));
    look();
    return moves?.listen(look);
  }, [moves, rowHeight, margin]);

  const held = moves ? Math.ceil((height + 2 * margin) / rowHeight) : count;
  const from = Math.min(first, Math.max(0, count - held));
  const to = Math.min(count, from + held);
  /** The height of the rows from `first` up to `end`, while they aren't drawn. */
  const heightOf = (first: number, end: number) =>
    (end - first) * rowHeight + (first < gap.after && gap.after <= end ? gap.height : 0);
  return (
    <>
      <View ref={top} style={{height: heightOf(0, from)}} collapsable={false} />
      {draw(from, to)}
      <View style={{height: heightOf(to, count)}} />
    </>
  );
};
