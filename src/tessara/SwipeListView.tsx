import {Component, createRef, type ReactNode} from 'react';
import {type RowInfo, RowList, type RowListProps} from './RowList';
import {SwipeRow, type SwipeRowSettings} from './SwipeRow';

/** The rows that are drawn, by key. */
export type RowMap = Record<string, SwipeRow | undefined>;

export type SwipeSettings<Row = any> = SwipeRowSettings & {
  /** Draws what lies behind a row. In `rowMap`, the row's `SwipeRow` stands under its index as well as under its key. */
  renderHiddenItem?: (info: RowInfo<Row>, rowMap: RowMap) => ReactNode;
  onRowOpen?: (rowKey: string, rowMap: RowMap, offset: number) => void;
  /** Receives this list. */
  listViewRef?: (list: SwipeListView | null) => void;
};

type Props = SwipeSettings &
  Omit<RowListProps, 'look' | 'renderItem'> & {look?: unknown; renderItem: (info: RowInfo) => ReactNode};

/** A list whose rows slide open sideways, one at a time. */
export class SwipeListView extends Component<Props> {
  private list = createRef<RowList>();
  private rowMap: RowMap = {};

  override componentDidMount() {
    this.props.listViewRef?.(this);
  }

  override componentWillUnmount() {
    this.props.listViewRef?.(null);
  }

  private get open() {
    return Object.values(this.rowMap).find((row) => row?.isOpen());
  }

  hasOpenCell() {
    return this.open !== undefined;
  }

  /** Closes the open row, as a press on any row does. */
  onRowPress = () => {
    this.open?.closeRow();
  };

  scrollToOffset(...place: Parameters<RowList['scrollToOffset']>) {
    this.list.current?.scrollToOffset(...place);
  }

  scrollToEnd(...place: Parameters<RowList['scrollToEnd']>) {
    this.list.current?.scrollToEnd(...place);
  }

  scrollToIndex(...place: Parameters<RowList['scrollToIndex']>) {
    this.list.current?.scrollToIndex(...place);
  }

  scrollToLocation(...place: Parameters<RowList['scrollToLocation']>) {
    this.list.current?.scrollToLocation(...place);
  }

  getSectionTop(sectionIndex: number) {
    return this.list.current?.getSectionTop(sectionIndex);
  }

  countAbove() {
    return this.list.current?.countAbove() ?? 0;
  }

  holdPlace(added?: number) {
    this.list.current?.holdPlace(added);
  }

  private takesPress = () => this.props.closeOnRowPress === true && this.hasOpenCell();

  private handleOpen(key: string, offset: number) {
    for (const row of Object.values(this.rowMap)) {
      if (row !== this.rowMap[key] && row?.isOpen()) {
        row.closeRow();
      }
    }
    this.props.onRowOpen?.(key, this.rowMap, offset);
  }

  private renderHidden(info: RowInfo, key: string) {
    // Rows of different sections can have the same index. So each row gets a map of its own, in which this index stands for
    // it.
    const own = {enumerable: true, get: () => this.rowMap[key]};
    return this.props.renderHiddenItem?.(info, Object.create(this.rowMap, {[info.index]: own, [key]: own}));
  }

  private renderRow = (info: RowInfo, key: string) => {
    const {rightOpenValue, disableLeftSwipe, disableRightSwipe, renderItem} = this.props;
    return (
      <SwipeRow
        ref={(row) => {
          this.rowMap[key] = row ?? undefined;
        }}
        {...{rightOpenValue, disableLeftSwipe, disableRightSwipe}}
        takesPress={this.takesPress}
        onTakenPress={this.onRowPress}
        onRowOpen={(offset) => this.handleOpen(key, offset)}
      >
        <Behind draw={() => this.renderHidden(info, key)} />
        {renderItem(info)}
      </SwipeRow>
    );
  };

  override render() {
    const {renderItem, onScrollBeginDrag, ...settings} = this.props;
    return (
      <RowList
        look={this.props}
        {...settings}
        ref={this.list}
        renderItem={this.renderRow}
        onScrollBeginDrag={(event) => {
          this.onRowPress();
          onScrollBeginDrag?.(event);
        }}
      />
    );
  }
}

/** A component of its own, so that `draw` isn't called until the row is opened. */
const Behind = ({draw}: {draw: () => ReactNode}) => draw();
