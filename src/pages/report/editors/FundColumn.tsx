import {Component, createRef, type ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import type {ChicangItem} from '../../../core/api/reports';
import {Colors} from '../../../core/Colors';
import {StickyTop} from '../../../tessara/StickyTop';
import {holds, INPUT_ZPHJIANYISHU, INPUT_ZPHXJJIANYISHU, type InputType, inputWays} from '../holdings';
import {AddTile} from '../itemViews';
import {FundContent} from './FundContent';
import {FundListTitle, TITLE_HEIGHT} from './FundListTitle';
import {fundLists} from './fundLists';
import {CARD_HEIGHT, CARD_HEIGHT_WITH_FOOTER, ReportItemView} from './ReportItemView';

const GAP = 12;

/** Only the cards of the funds that the client holds before a rebalance have a footer. */
const cardHeight = (type: InputType) => (type === INPUT_ZPHJIANYISHU ? CARD_HEIGHT_WITH_FOOTER : CARD_HEIGHT);

type FundList = {type: InputType; funds: ChicangItem[]};

type Props = {
  head: ReactNode;
  /** If there are several, a tap on a list's title folds the list, and its title stays at the top while its funds scroll. */
  lists: FundList[];
  /** Draws the footer of a fund's card. */
  renderFooter: (fund: ChicangItem, type: InputType) => ReactNode;
  onAdd: (type: InputType) => void;
  onEdit: (index: number, type: InputType) => void;
  onDelete: (index: number, type: InputType) => void;
};

/** What scrolls in an editor: rows about the report, and below them the cards of its funds. */
export class FundColumn extends Component<Props, {folded: InputType[]}> {
  override state = {folded: [] as InputType[]};

  private view = createRef<ScrollView>();
  private offset = 0;
  private headHeight = 0;
  /** The height of the funds below each title. */
  private heights = new Map<InputType, number>();

  scrollTo(y: number, animated = true) {
    this.view.current?.scrollTo({y, animated});
  }

  private listsAbove(type: InputType) {
    const {lists} = this.props;
    return lists.slice(
      0,
      lists.findIndex((list) => list.type === type),
    );
  }

  /**
   * Scrolls to a fund's card. If its list is folded, unfolds it first. The head and the titles of open lists aren't counted on
   * purpose: the card then stands below the top, where a title would cover it.
   */
  showFund(index: number, type: InputType) {
    this.unfold(type, () => {
      const above = this.listsAbove(type).map((list) =>
        this.state.folded.includes(list.type) ? TITLE_HEIGHT + GAP : cardHeight(list.type) * list.funds.length,
      );
      this.scrollTo(above.reduce((sum, height) => sum + height, cardHeight(type) * index));
    });
  }

  private unfold(type: InputType, done?: () => void) {
    this.setState(({folded}) => ({folded: folded.filter((one) => one !== type)}), done);
  }

  private fold(type: InputType) {
    const top = this.listsAbove(type).reduce(
      (sum, list) => sum + TITLE_HEIGHT + (this.heights.get(list.type) ?? 0) + GAP,
      this.headHeight,
    );
    this.setState(
      ({folded}) => ({folded: [...folded, type]}),
      () => {
        // The title stuck to the top above its funds. When they are gone, it would be out of sight.
        if (this.offset > top) {
          this.scrollTo(top, false);
        }
      },
    );
  }

  override render() {
    const {head, lists} = this.props;
    return (
      <ScrollView
        ref={this.view}
        contentContainerStyle={styles.column}
        stickyHeaderIndices={lists.length > 1 ? lists.map((_, i) => 1 + 2 * i) : undefined}
        scrollEventThrottle={16}
        onScroll={({nativeEvent}) => {
          this.offset = nativeEvent.contentOffset.y;
        }}
      >
        <View
          style={styles.head}
          onLayout={({nativeEvent}) => {
            this.headHeight = nativeEvent.layout.height;
          }}
        >
          {head}
        </View>
        {lists.flatMap((list) => [this.renderTitle(list), this.renderFunds(list)])}
      </ScrollView>
    );
  }

  private renderTitle({type, funds}: FundList) {
    const {lists, onAdd} = this.props;
    const {title, add} = fundLists[type];
    const isFolded = this.state.folded.includes(type);
    return (
      <StickyTop key={`title ${type}`}>
        <FundListTitle
          title={title}
          count={funds.length}
          limit={inputWays[type].limit}
          add={add}
          onAdd={() => onAdd(type)}
          isFolded={isFolded}
          onFold={lists.length > 1 ? () => (isFolded ? this.unfold(type) : this.fold(type)) : undefined}
        />
      </StickyTop>
    );
  }

  private renderFunds({type, funds}: FundList) {
    return (
      <View
        key={type}
        style={styles.funds}
        onLayout={({nativeEvent}) => this.heights.set(type, nativeEvent.layout.height)}
      >
        {funds.length === 0 ? (
          <AddTile text={fundLists[type].addFirst} style={styles.tile} onPress={() => this.props.onAdd(type)} />
        ) : this.state.folded.includes(type) ? null : (
          funds.map((fund, index) => this.renderFund(fund, index, type))
        )}
      </View>
    );
  }

  private renderFund(fund: ChicangItem, index: number, type: InputType) {
    const {lists, renderFooter, onEdit, onDelete} = this.props;
    const held = lists.find((list) => list.type === INPUT_ZPHJIANYISHU)?.funds ?? [];
    const isAgain = type === INPUT_ZPHXJJIANYISHU && holds(held, fund.hold_product_code);
    return (
      <ReportItemView
        key={`${index} ${fund.hold_product_code}`}
        contentView={<FundContent fund={fund} labels={fundLists[type].figures} isAgain={isAgain} />}
        footerView={renderFooter(fund, type)}
        onPress={() => onEdit(index, type)}
        leftPress={() => onEdit(index, type)}
        rightPress={() => onDelete(index, type)}
      />
    );
  }
}

const styles = StyleSheet.create({
  column: {paddingBottom: 32},
  head: {paddingVertical: GAP},
  funds: {marginBottom: GAP, backgroundColor: Colors.white},
  tile: {marginHorizontal: 16, marginBottom: 16},
});
