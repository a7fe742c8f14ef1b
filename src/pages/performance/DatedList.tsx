/*
 * Shows dated rows in a `CommonListView` with sections, and leaves the query and the drawing of a
 * row to its props. The list calls `request`, which passes the page on to `ask`, groups the rows
 * by date and hands them back through `done`; the banner then tells the outcome. A new day and a
 * parent's call of `refresh` take the same way, through the list's ref.
 */
import {Component, createRef, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import type {Callback} from '../../core/api/requestTypes';
import {Colors} from '../../core/Colors';
import {hearNewDay} from '../../core/hearNewDay';
import {sectionsBy} from '../../core/texts/sectionsBy';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {countReceived} from '../../tessara/countReceived';
import {PopupView} from '../../tessara/PopupView';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

/**
 * `ask` is called with pages counted from 1 and a size of 20. Its rows are read only if the
 * callback reports success.
 */
type Props<Row> = {
  ask: (page: number, count: number, callback: Callback<Row[]>) => void;
  renderItem: (row: Row) => ReactNode;
  keyExtractor?: (row: Row) => string | number;
};

/** A list of reports or reviews that loads page by page. Each day has a heading. */
export class DatedList<Row extends {date: string}> extends Component<Props<Row>> {
  /**
   * Both refs are empty until the views are mounted and again after they are gone, hence the `?.`
   * at each use.
   */
  private list = createRef<CommonListView<Row>>();
  private banner = createRef<PopupView>();
  /** The reports of the day before belong into the list now. */
  private stopHearing = hearNewDay(() => this.refresh());

  /**
   * The subscription starts with the instance, so it has to end here; otherwise a new day would
   * still call a list that has gone.
   */
  override componentWillUnmount() {
    this.stopHearing();
  }

  refresh() {
    this.list.current?.refreshLoaded();
  }

  private request: ListRequest<Row> = (page, size, done, held) =>
    this.props.ask(page, size, (isSucc, rows) => {
      // If the first page comes without any rows, the list keeps the ones that it has.
      const hasNone = isSucc && page === 1 && rows.length === 0;
      // A failure gives no sections. A later page without rows is grouped like any other, so
      // `held` is used for page 1 alone.
      const sections = hasNone ? held : isSucc ? sectionsBy(rows as Row[], ({date}) => date) : [];
      // The count is taken from the rows, not the sections: 20 rows from three days make just
      // three sections. The banner speaks only if `done` returns true.
      if (done(isSucc, sections, isSucc ? countReceived(rows as Row[]) : 0)) {
        this.banner.current?.tellLoaded(isSucc);
      }
    });

  override render() {
    return (
      <View style={styles.page}>
        <CommonListView<Row>
          ref={this.list}
          initRefresh
          request={this.request}
          pageStart={1}
          pageSize={20}
          useSectionList
          stickySectionHeadersEnabled
          separatorHeight={0}
          renderSectionHeader={({section}) => <DateHeader date={section.title} />}
          renderItem={({item}) => this.props.renderItem(item)}
          keyExtractor={this.props.keyExtractor}
        />
        <PopupView ref={this.banner} />
      </View>
    );
  }
}

export const DateHeader = ({date}: {date: string}) => (
  <View style={styles.header}>
    <Text style={styles.date}>{date}</Text>
  </View>
);

/**
 * The header needs its own background: it sticks to the top while rows scroll beneath it, and they
 * would show through.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  header: {
    height: 48,
    paddingHorizontal: 15,
    justifyContent: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
    backgroundColor: Colors.white,
  },
  date: {fontSize: 18, fontWeight: 'bold', color: Colors.black_262626},
});
