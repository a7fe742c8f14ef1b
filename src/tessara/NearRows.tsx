import {createContext, type ReactNode, useContext, useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {windowHeight} from './ScreenMetrics';

/** How far rows stand ready above and below the window, and how far it may move before they are looked at again. */
const MARGIN = 2 * windowHeight;
const STEP = windowHeight;

/** Tells what lies in a page that scrolls whenever it has moved a good way. */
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
    if (Math.abs(y - this.last) >= STEP) {
      this.last = y;
      for (const listener of this.listeners) {
        listener();
      }
    }
  }
}

export const PageMovesContext = createContext<PageMoves | null>(null);

/** Lists in it hold the rows that they have while it rests: out of sight, nothing of theirs has to follow the page. */
export const RestingRows = ({isResting, children}: {isResting: boolean; children: ReactNode}) => {
  const moves = useContext(PageMovesContext);
  const [rest] = useState(() => new PageMoves());
  return <PageMovesContext value={isResting ? rest : moves}>{children}</PageMovesContext>;
};

/** Below so many rows is more room than below the others. */
export type RowGap = {after: number; height: number};

type Props = {count: number; draw: (from: number, to: number) => ReactNode; rowHeight: number; gap?: RowGap};

/** Of many rows in a page that scrolls, all of one height, those near the window. Empty room stands for the others. */
export const NearRows = ({count, draw, rowHeight, gap = {after: 0, height: 0}}: Props) => {
  const moves = useContext(PageMovesContext);
  const top = useRef<View>(null);
  const [first, setFirst] = useState(0);

  useEffect(() => {
    const look = () =>
      top.current?.measureInWindow((_x, y) => setFirst(Math.max(0, Math.floor((-y - MARGIN) / rowHeight))));
    look();
    return moves?.listen(look);
  }, [moves, rowHeight]);

  const held = moves ? Math.ceil((windowHeight + 2 * MARGIN) / rowHeight) : count;
  const from = Math.min(first, Math.max(0, count - held));
  const to = Math.min(count, from + held);
  /** Of the rows from one to another, while they aren't drawn. */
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
