import {createRef, type ReactNode} from 'react';
import {Animated, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {hearNewDay} from '../../core/hearNewDay';
import {CommonListView, type CommonListViewProps} from '../../tessara/CommonListView';
import {PopupView} from '../../tessara/PopupView';
import {NothingInPeriod} from '../people/NothingInPeriod';
import {FadingSearchButton} from '../search/FadingSearchButton';
import {PeriodButton} from '../TimeViewDialog/PeriodButton';
import {daysOf, type Period, PeriodDialog} from '../TimeViewDialog/PeriodDialog';
import type {TimeViewDialog} from '../TimeViewDialog/TimeViewDialog';

/** The height of the search field above the list. When the list has scrolled this far, the period button stays at the top. */
const SEARCH_HEIGHT = 44;

export type PeriodState = Period & {isScrolled: boolean};

/**
 * A list of what happened in a period, below a field that opens a search. When the field has scrolled away, a button in the
 * title bar opens the search. A subclass says what the rows are and how they are loaded.
 */
export abstract class PeriodListPage<
  Row,
  More extends object = object,
  Params extends object = object,
> extends BasePage<PeriodState & More, Params> {
  protected abstract periods: {date: string; eventId: string}[];
  /** The period that is shown at first. */
  protected abstract usual: Period;

  protected list = createRef<CommonListView<Row>>();
  protected banner = createRef<PopupView>();
  private dialog = createRef<TimeViewDialog>();
  private searchOpacity = new Animated.Value(0);
  private scrollY = 0;

  protected ground: string = Colors.gray_F5F5F7;
  /** The style of the bar with the period button, when it stays at the top. */
  protected barStyle: StyleProp<ViewStyle> = styles.bar;

  protected abstract search: () => void;
  protected abstract listSettings(): CommonListViewProps<Row>;

  override componentDidMount() {
    super.componentDidMount();
    this.postEvent(this.usualEvent);
    this.whenGone(
      hearNewDay(() => {
        // "近7日" means other days now. Days that the user has chosen don't change.
        if (!this.state.start) {
          this.ask({});
        }
      }),
    );
  }

  private get usualEvent() {
    return this.periods.find(({date}) => date === this.usual.period)?.eventId ?? '';
  }

  /** The first and the last day. */
  protected get range() {
    return daysOf(this.state);
  }

  /** Changes the state and loads the rows for it. The old rows go at once, because they don't belong to the new heading. */
  protected ask(change: Partial<PeriodState & More>, done?: () => void) {
    this.setState({...change, isScrolled: false} as PeriodState & More, () => {
      this.list.current?.getSubListRef()?.scrollToOffset({offset: 0, animated: false});
      this.list.current?.startAnew();
      done?.();
    });
  }

  /** Returns to the usual period. `change` may change other state as well. */
  protected askUsual(change?: Partial<More>) {
    this.postEvent(this.usualEvent);
    this.ask({...this.usual, ...change} as Partial<PeriodState & More>);
  }

  private choosePeriod = (chosen: Period, eventId = '') => {
    this.postEvent(eventId);
    this.ask(chosen as Partial<PeriodState & More>);
  };

  private scroll = (y: number) => {
    this.scrollY = y;
    this.searchOpacity.setValue(Math.max(0, Math.min(1, y / 38)));
    const isScrolled = y >= SEARCH_HEIGHT;
    if (isScrolled !== this.state.isScrolled) {
      this.setState({isScrolled} as PeriodState & More);
    }
  };

  override renderRightView() {
    return <FadingSearchButton opacity={this.searchOpacity} onPress={() => this.scrollY >= 8 && this.search()} />;
  }

  override renderPage(): ReactNode {
    const {period, start, end, isScrolled} = this.state;
    return (
      <View style={[styles.page, {backgroundColor: this.ground}]}>
        <CommonListView<Row>
          ref={this.list}
          initRefresh
          pageStart={1}
          onScroll={({nativeEvent}) => this.scroll(nativeEvent.contentOffset.y)}
          emptyView={<NothingInPeriod onReset={period === this.usual.period ? undefined : () => this.askUsual()} />}
          {...this.listSettings()}
        />
        {isScrolled ? <View style={[this.barStyle, {backgroundColor: this.ground}]}>{this.renderPeriod()}</View> : null}
        <PopupView ref={this.banner} />
        <PeriodDialog
          dialog={this.dialog}
          periods={this.periods}
          chosen={{period, start, end}}
          onChoose={this.choosePeriod}
        />
      </View>
    );
  }

  protected renderPeriod(text = this.state.period) {
    return <PeriodButton text={text} onPress={() => this.dialog.current?.show()} />;
  }
}

const styles = StyleSheet.create({
  page: {flex: 1},
  bar: {position: 'absolute', top: 0, right: 12},
});
