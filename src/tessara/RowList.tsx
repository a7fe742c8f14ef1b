import {FlashList, type FlashListRef, type ListRenderItemInfo} from '@shopify/flash-list';
import {Component, createRef, memo, type ReactNode, type Ref} from 'react';
import {type ScrollViewProps, StyleSheet, View, type ViewProps} from 'react-native';
import {Boundary} from './Boundary';
import {keepPlace} from './keepPlace';
import {listScroll} from './listScroll';
import {NearRows, type RowGap} from './NearRows';

/** How far above and below the window rows are drawn, in layout units. A row that is farther away loses its own state. */
const DRAW_DISTANCE = 2600;

/**
 * By default, `FlashList` keeps the rows in sight where they are. The new rows of a refreshed list would then lie above them,
 * out of sight.
 */
const NO_PLACE = {maintainVisibleContentPosition: {disabled: true}};

export type Section<Row = any> = {data: Row[]};

export type RowInfo<Row = any> = {item: Row; index: number; section?: any};

type Heading = {section: any};

type PassedOn = Pick<
  ScrollViewProps,
  | 'style'
  | 'contentContainerStyle'
  | 'horizontal'
  | 'showsVerticalScrollIndicator'
  | 'showsHorizontalScrollIndicator'
  | 'onScroll'
  | 'onScrollBeginDrag'
  | 'onMomentumScrollEnd'
  | 'scrollEventThrottle'
  | 'keyboardShouldPersistTaps'
  | 'keyboardDismissMode'
  | 'onContentSizeChange'
  | 'bounces'
  | 'alwaysBounceVertical'
>;

/** What an owner may set on any list. */
export type RowListSettings<Row = any> = PassedOn & {
  renderItem: (info: RowInfo<Row>) => ReactNode;
  /** The index, when not given. */
  keyExtractor?: (item: Row, index: number) => string | number;
  numColumns?: number;
  /** The elements of the list are sections: each has its rows in `data`. */
  useSectionList?: boolean;
  renderSectionHeader?: (info: Heading) => ReactNode;
  renderSectionFooter?: (info: Heading) => ReactNode;
  stickySectionHeadersEnabled?: boolean;
  /** Between two rows of a section. */
  ItemSeparatorComponent?: (() => ReactNode) | null;
  /** Between a section's header and its first row, and between two sections. */
  SectionSeparatorComponent?: (() => ReactNode) | null;
  /** False for a list inside a page that scrolls: it stands there with all its rows, as high as they are. */
  scrollEnabled?: boolean;
  /**
   * The height of a row together with its separator, if all rows have the same. With it, a list whose `scrollEnabled` is
   * false draws only the rows near the window.
   */
  rowHeight?: number;
  rowGap?: RowGap;
  /** How close to the end counts as reached. 1 is the height of the list's visible part. */
  onEndReachedThreshold?: number;
  /** The row that stands at the top when the list is first drawn. */
  initialScrollIndex?: number;
  progressViewOffset?: number;
  /** In place of `DRAW_DISTANCE`. */
  drawDistance?: number;
  /** Whether what is in sight stays there when something above it comes, goes or changes its height. */
  keepsPlace?: boolean;
};

type Part = ReactNode | (() => ReactNode);

export type RowListProps = Omit<RowListSettings, 'renderItem'> & {
  /** The rows, or the sections. Their owner may change this very array. */
  data?: any[];
  renderItem: (info: RowInfo, key: string) => ReactNode;
  /** Rows are drawn anew when this changes. */
  look: unknown;
  ListHeaderComponent?: Part;
  ListFooterComponent?: Part;
  ListEmptyComponent?: Part;
  onEndReached?: () => void;
  refreshing?: boolean;
  onRefresh?: () => void;
};

type Entry = RowInfo & {kind: 'row' | 'header' | 'footer'; sectionIndex?: number};

const draw = (part: Part) => (typeof part === 'function' ? part() : part);

const entriesOf = ({data = [], useSectionList, renderSectionHeader, renderSectionFooter}: RowListProps): Entry[] =>
  useSectionList
    ? (data as Section[]).flatMap((section, sectionIndex) => {
        const part = (kind: Entry['kind'], item?: unknown, index = -1) => ({kind, item, index, section, sectionIndex});
        return [
          ...(renderSectionHeader ? [part('header')] : []),
          ...section.data.map((item, index) => part('row', item, index)),
          ...(renderSectionFooter ? [part('footer')] : []),
        ];
      })
    : data.map((item, index) => ({kind: 'row', item, index}));

const isSame = (one: Entry, other?: Entry) =>
  other !== undefined &&
  one.item === other.item &&
  one.kind === other.kind &&
  one.index === other.index &&
  one.section === other.section;

/**
 * React needs a different key for each row. But a server may send a row twice: once more on the next page, when a new row has
 * moved it down meanwhile. Then its place is added to the key.
 */
const keysOf = (entries: Entry[], keyExtractor: RowListProps['keyExtractor']) => {
  const taken = new Set<string>();
  return entries.map(({kind, item, index, sectionIndex}) => {
    const place = sectionIndex === undefined ? String(index) : `${kind} ${index} of ${sectionIndex}`;
    const own = kind === 'row' && keyExtractor ? String(keyExtractor(item, index)) : place;
    const key = taken.has(own) ? `${own} at ${place}` : own;
    taken.add(key);
    return key;
  });
};

/** The list on which all others are built: draws the rows in sight, and scrolls to any of them. */
export class RowList extends Component<RowListProps> {
  private list = createRef<FlashListRef<Entry>>();
  private entries: Entry[] = [];
  private keys: string[] = [];
  private headerHeight = 0;
  private afterUpdate?: () => void;
  private place = keepPlace(
    () => this.list.current,
    () => this.keys,
  );

  scrollToOffset(place: {offset: number; animated?: boolean}) {
    this.list.current?.scrollToOffset({animated: true, ...place});
  }

  scrollToEnd({animated = true}: {animated?: boolean} = {}) {
    this.list.current?.scrollToEnd({animated});
  }

  /** `viewOffset` is the room left free above the row. */
  scrollToIndex({index, animated = true, viewOffset = 0, viewPosition}: ScrollToIndex) {
    // `FlashList` counts the offset the other way round.
    this.list.current?.scrollToIndex({index, animated, viewOffset: -viewOffset, viewPosition});
  }

  /** Scrolls to a row of a section. If the section's header stays at the top, `viewOffset` has to include its height. */
  scrollToLocation({sectionIndex, itemIndex, ...place}: ScrollToLocation) {
    const index = this.entries.findIndex(
      (entry) => entry.kind === 'row' && entry.sectionIndex === sectionIndex && entry.index === itemIndex,
    );
    if (index >= 0) {
      this.scrollToIndex({index, ...place});
    }
  }

  /** How far below the top of the content a section begins. */
  getSectionTop(sectionIndex: number) {
    return this.getTop(this.entries.findIndex((entry) => entry.sectionIndex === sectionIndex));
  }

  /** How far below the top of the content a row begins. */
  getTop(index: number) {
    const layout = this.list.current?.getLayout(index);
    return layout ? layout.y + (this.list.current?.getFirstItemOffset() ?? 0) : undefined;
  }

  /** Whether the window shows where a row begins, or ends right there. */
  showsTop(index: number) {
    const list = this.list.current;
    const below = (this.getTop(index) ?? Number.NaN) - (list?.getAbsoluteLastScrollOffset() ?? 0);
    return below >= 0 && below <= (list?.getWindowSize().height ?? 0);
  }

  /** How many rows lie above what is in sight. */
  countAbove() {
    const list = this.list.current;
    // A list that hasn't been laid out yet doesn't know what is in sight.
    const first = list?.getLayout(0) ? list.getFirstVisibleIndex() : 0;
    return this.entries.slice(0, Math.max(0, first)).filter(({kind}) => kind === 'row').length;
  }

  /**
   * Call it before rows are added or removed: what is in sight then stays in its place. The first row in sight is found again
   * by its key, or by `added`, the number of rows that are put in front.
   */
  holdPlace(added?: number) {
    const list = this.list.current;
    const visible = list?.getFirstVisibleIndex() ?? -1;
    const first = this.entries.findIndex(({kind}, i) => kind === 'row' && i >= visible);
    const key = this.keys[first] ?? '';
    const layout = list?.getLayout(first);
    if (list && visible >= 0 && layout) {
      const below = list.getAbsoluteLastScrollOffset() - list.getFirstItemOffset() - layout.y;
      this.afterUpdate = () => {
        const index = added === undefined ? this.keys.indexOf(key) : first + added;
        if (index >= 0 && index !== first) {
          list.scrollToIndex({index, animated: false, viewOffset: below});
        }
      };
    }
  }

  override componentDidUpdate() {
    const run = this.afterUpdate;
    this.afterUpdate = undefined;
    run?.();
  }

  /** Keeps the entries that stayed as they were, so that only the others are drawn. */
  private takeEntries() {
    const entries = entriesOf(this.props).map((entry, i) => {
      const old = this.entries[i];
      return old && isSame(entry, old) ? old : entry;
    });
    if (entries.length !== this.entries.length || entries.some((entry, i) => entry !== this.entries[i])) {
      this.entries = entries;
    }
    this.keys = keysOf(this.entries, this.props.keyExtractor);
  }

  private renderEntry = (entry: Entry, key: string): ReactNode => {
    const {renderItem, renderSectionHeader, renderSectionFooter} = this.props;
    switch (entry.kind) {
      case 'header':
        return renderSectionHeader?.(entry as Heading);
      case 'footer':
        return renderSectionFooter?.(entry as Heading);
      case 'row':
        return renderItem(entry, key);
    }
  };

  private renderBetween = (entry: Entry, next?: Entry) => {
    const {ItemSeparatorComponent, SectionSeparatorComponent} = this.props;
    if (!next) {
      return null;
    }
    if (entry.kind === 'row' && next.kind === 'row' && entry.sectionIndex === next.sectionIndex) {
      return ItemSeparatorComponent?.();
    }
    return next.kind === 'footer' ? null : SectionSeparatorComponent?.();
  };

  // `FlashList` uses the view of a row that has left the screen for another row. The key makes React begin anew, so that no
  // row gets another one's state.
  private renderCell = ({item, index, target}: ListRenderItemInfo<Entry>) => {
    const key = this.keys[index] ?? '';
    const entry = (
      <Boundary key={key} of={item}>
        <Drawn draw={() => this.renderEntry(item, key)} />
      </Boundary>
    );
    // `FlashList` draws the header that stays at the top a second time, over the list. Screen readers shall read it only
    // once.
    return target === 'StickyHeader' ? (
      <View key={key} aria-hidden importantForAccessibility="no-hide-descendants">
        {entry}
      </View>
    ) : (
      entry
    );
  };

  private Between = ({leadingItem, trailingItem}: {leadingItem: Entry; trailingItem?: Entry}) =>
    this.renderBetween(leadingItem, trailingItem);

  override render() {
    this.takeEntries();
    return this.props.scrollEnabled === false ? this.renderWhole() : this.renderWindow();
  }

  private renderWindow() {
    const {
      look,
      ListHeaderComponent,
      ListFooterComponent,
      ListEmptyComponent,
      onScroll,
      useSectionList,
      stickySectionHeadersEnabled,
      drawDistance = DRAW_DISTANCE,
      keepsPlace = false,
      ...others
    } = this.props;
    const {data, renderItem, keyExtractor, ItemSeparatorComponent, SectionSeparatorComponent, ...settings} = others;
    const header = draw(ListHeaderComponent);
    const headers = this.entries.flatMap(({kind}, i) => (kind === 'header' ? [i] : []));
    const isSticky = stickySectionHeadersEnabled === true && headers.length > 0;
    return (
      <FlashList
        {...settings}
        {...listScroll(onScroll, isSticky)}
        ref={this.list}
        data={this.entries}
        extraData={look}
        renderItem={this.renderCell}
        keyExtractor={(_entry, index) => this.keys[index] ?? ''}
        getItemType={({kind}) => kind}
        CellRendererComponent={Place}
        ItemSeparatorComponent={ItemSeparatorComponent || SectionSeparatorComponent ? this.Between : undefined}
        stickyHeaderIndices={isSticky ? headers : undefined}
        ListHeaderComponent={header ? <View onLayout={this.measureHeader}>{header}</View> : undefined}
        ListFooterComponent={<View>{draw(ListFooterComponent)}</View>}
        ListEmptyComponent={<View style={styles.empty}>{draw(ListEmptyComponent)}</View>}
        drawDistance={drawDistance}
        {...(keepsPlace ? this.place : NO_PLACE)}
      />
    );
  }

  /**
   * `FlashList` looks only when it is drawn where its first row begins. So it's drawn again when the header's height has
   * changed.
   */
  private measureHeader = ({nativeEvent}: {nativeEvent: {layout: {height: number}}}) => {
    const {height} = nativeEvent.layout;
    if (height !== this.headerHeight) {
      this.headerHeight = height;
      this.forceUpdate();
    }
  };

  private renderWhole() {
    const {style, contentContainerStyle, look, numColumns = 1, rowHeight, rowGap} = this.props;
    const {ListHeaderComponent, ListFooterComponent, ListEmptyComponent} = this.props;
    const isGrid = numColumns > 1;
    const [drawEntry, drawBetween] = [this.renderEntry, this.renderBetween];
    const cellOf = (entry: Entry, i: number) => {
      const id = this.keys[i] ?? '';
      const next = this.entries[i + 1];
      return (
        <View key={id} style={isGrid && {width: `${100 / numColumns}%`}}>
          <Boundary of={entry}>
            <Cell {...{entry, id, next, look, drawEntry, drawBetween}} />
          </Boundary>
        </View>
      );
    };
    const {entries} = this;
    return (
      <View style={style}>
        <View style={contentContainerStyle}>
          {draw(ListHeaderComponent)}
          {isGrid ? (
            <View style={styles.grid}>{entries.map(cellOf)}</View>
          ) : rowHeight ? (
            <NearRows
              count={entries.length}
              draw={(from, to) => entries.slice(from, to).map((entry, i) => cellOf(entry, from + i))}
              rowHeight={rowHeight}
              gap={rowGap}
            />
          ) : (
            entries.map(cellOf)
          )}
          {entries.length === 0 ? draw(ListEmptyComponent) : null}
          {draw(ListFooterComponent)}
        </View>
      </View>
    );
  }
}

/**
 * The box around a row. `FlashList` keeps its estimate of a row's height if that is less than one unit wrong. So the next row
 * may lie a little too high, and would cover the line between the two. To prevent that, each row lies above the next one.
 */
const Place = ({index, style, ...place}: ViewProps & {index: number; ref?: Ref<View>}) => (
  <View {...place} style={[style, {zIndex: -index}]} />
);

/** Calls `draw` inside the boundary. If `renderCell` called it, a failure would happen outside, and not be caught. */
const Drawn = ({draw}: {draw: () => ReactNode}) => draw();

type ScrollToIndex = {index: number; animated?: boolean; viewOffset?: number; viewPosition?: number};
type ScrollToLocation = {sectionIndex: number; itemIndex: number; animated?: boolean; viewOffset?: number};

type CellProps = {
  entry: Entry;
  id: string;
  next?: Entry;
  look: unknown;
  drawEntry: (entry: Entry, key: string) => ReactNode;
  drawBetween: (entry: Entry, next?: Entry) => ReactNode;
};

/** Drawn again only when its row, its neighbour or the look of all rows changes. */
const Cell = memo(({entry, id, next, drawEntry, drawBetween}: CellProps) => (
  <>
    {drawEntry(entry, id)}
    {drawBetween(entry, next)}
  </>
));

const styles = StyleSheet.create({
  grid: {flexDirection: 'row', flexWrap: 'wrap'},
  // This view disappears when rows come, maybe during a swipe. A phone stops reporting a touch when the view that it began on
  // has gone, so the touch must begin on the view behind this one.
  empty: {pointerEvents: 'box-none'},
});
