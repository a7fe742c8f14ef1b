import {createRef, type ReactNode} from 'react';
import {Animated, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {NEW_DAY} from '../../core/EventNames';
import {CommonListView, type CommonListViewProps} from '../../tessara/CommonListView';
import {PopupView} from '../../tessara/PopupView';
import {NothingInPeriod} from '../people/NothingInPeriod';
import {FadingSearchButton} from '../search/FadingSearchButton';
import {PeriodButton} from '../TimeViewDialog/PeriodButton';
import {daysOf, type Period, PeriodDialog} from '../TimeViewDialog/PeriodDialog';
import type {TimeViewDialog} from '../TimeViewDialog/TimeViewDialog';

/** Of the search field above the list. Scrolled so far, the period stays at the top. */
const SEARCH_HEIGHT = 44;

export type PeriodState = Period & {isScrolled: boolean};

/**
 * What happened in a period, below a field that leads to a search. When that has scrolled away, a button in the title bar
 * does the same. A subclass says what the rows are and how they are asked for.
 */
export abstract class PeriodListPage<
  Row,
  More extends object = object,
  Params extends object = object,
> extends BasePage<PeriodState & More, Params> {
  protected abstract periods: {date: string; eventId: string}[];
  /** The one to begin with. */
  protected abstract usual: Period;

  protected list = createRef<CommonListView<Row>>();
  protected banner = createRef<PopupView>();
  private dialog = createRef<TimeViewDialog>();
  private searchOpacity = new Animated.Value(0);
  private scrollY = 0;

  protected ground: string = Colors.gray_F5F5F7;
  /** Of the period button, when it stays at the top. */
  protected barStyle: StyleProp<ViewStyle> = styles.bar;

  protected abstract search: () => void;
  protected abstract listSettings(): CommonListViewProps<Row>;

  override componentDidMount() {
    super.componentDidMount();
    this.postEvent(this.usualEvent);
    this.listen(NEW_DAY, () => {
      // Only days that somebody has chosen are still the same.
      if (!this.state.start) {
        this.ask({});
      }
    });
  }

  private get usualEvent() {
    return this.periods.find(({date}) => date === this.usual.period)?.eventId ?? '';
  }

  /** The first and the last day. */
  protected get range() {
    return daysOf(this.state);
  }

  /** Asks for other rows: the old ones must not stand under the new heading. */
  protected ask(change: Partial<PeriodState & More>, done?: () => void) {
    this.setState({...change, isScrolled: false} as PeriodState & More, () => {
      this.list.current?.getSubListRef()?.scrollToOffset({offset: 0, animated: false});
      this.list.current?.startAnew();
      done?.();
    });
  }

  /** Begins with the usual period, perhaps with something else that was changed. */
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
