import {ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {SegmentBar} from '../../commonView/bars/SegmentBar';
import {PendingView} from '../../commonView/lists/PendingView';
import {getPortfolioDate, getPortfolioHoldingPosition, type PortfolioPosition} from '../../core/api/portfolios';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {asWritten, type Figure} from '../../core/texts/money';
import {Text} from '../../tessara/Text';
import {codeOfType, columnsOf, DIVIDENDS, TRADES, typesOf} from './transactionTypes';

/** The chosen kind of records and day, with the figures for just these. All three change together. */
type Tab = {type: string; day: string; position?: PortfolioPosition};

type State = {pageIndex: number; tabs: Record<number, Tab>; hasDates: boolean; hasFailed: boolean};

type Params = {
  portfolio_code: string;
  /** The fund's code. Its name is the `title`. */
  code: string;
  title: string;
  /** The tab to begin with: `TRADES` or `DIVIDENDS`. */
  pageIndex: number;
};

/** What happened to a fund of a client's portfolio on one day. */
export class ClientTransListPage extends BasePage<State, Params> {
  override state: State = {
    pageIndex: this.getParam('pageIndex', TRADES) === DIVIDENDS ? DIVIDENDS : TRADES,
    tabs: {[TRADES]: {type: '', day: ''}, [DIVIDENDS]: {type: '', day: ''}},
    hasDates: false,
    hasFailed: false,
  };

  private portfolio_code = this.getParam('portfolio_code', '');
  private code = this.getParam('code', '');

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  private get shown(): Tab {
    return this.state.tabs[this.state.pageIndex] ?? {type: '', day: ''};
  }

  private load = () => {
    const {day, position} = this.shown;
    if (day && !position) {
      this.loadPosition();
    } else if (!day && !this.state.hasDates && this.portfolio_code) {
      this.loadDates();
    }
  };

  private loadDates() {
    askFirst(
      this,
      () => getPortfolioDate(this.portfolio_code, this.code),
      (dates) => {
        const newest = (tab: number): Tab => {
          const [{type, days} = {type: '', days: []}] = typesOf(tab, dates);
          return {type, day: days[0] ?? ''};
        };
        // If the user has chosen a day meanwhile, it stays.
        const tabOf = (tabs: State['tabs'], tab: number) => (tabs[tab]?.day ? tabs[tab] : newest(tab));
        this.setState(
          ({tabs}) => ({hasDates: true, tabs: {[TRADES]: tabOf(tabs, TRADES), [DIVIDENDS]: tabOf(tabs, DIVIDENDS)}}),
          this.load,
        );
      },
    );
  }

  private loadPosition() {
    const {pageIndex} = this.state;
    const {type, day} = this.shown;
    askFirst(
      this,
      () => getPortfolioHoldingPosition(this.portfolio_code, day, codeOfType(type), this.code),
      (position) => this.setState(({tabs}) => ({tabs: {...tabs, [pageIndex]: {type, day, position}}})),
    );
  }

  private switchTo = (pageIndex: number) => this.setState({pageIndex}, this.load);

  private choose = () => {
    const {pageIndex} = this.state;
    const {type, day} = this.shown;
    this.push('AssetsTypePage', {
      type: pageIndex,
      code: this.portfolio_code,
      fund_code: this.code,
      transDate: day,
      transType: type,
      callback: ({transType, transDate}) => {
        if (transType && transDate) {
          this.setState(({tabs}) => ({tabs: {...tabs, [pageIndex]: {type: transType, day: transDate}}}), this.load);
        }
      },
    });
  };

  override renderPage() {
    const {type, day, position} = this.shown;
    const {hasDates, hasFailed} = this.state;
    const isPending = Boolean(this.portfolio_code) && !position && (day ? hasFailed : !hasDates);
    const {total_assets, holding_value, cash} = position?.basic ?? {};
    return (
      <View style={styles.page}>
        <SegmentBar
          titles={['交易记录', '分红记录']}
          selected={this.state.pageIndex}
          onSelected={this.switchTo}
          goBack={() => this.closePage()}
        />
        <ScrollView>
          <View style={styles.block}>
            <Text style={styles.title}>{this.getParam('title', '')}</Text>
            <Text style={styles.note}>{this.code}</Text>
          </View>
          <View style={[styles.block, styles.choice]}>
            <View style={styles.texts}>
              <Text style={styles.text}>调仓记录： {type || '--'}</Text>
              <Text style={styles.text}>调仓日期： {day || '--'}</Text>
            </View>
            <TouchableOpacity style={styles.choose} accessibilityRole="button" onPress={this.choose}>
              <Text style={styles.chooseText}>选择 &gt;</Text>
            </TouchableOpacity>
          </View>
          {isPending ? <PendingView hasFailed={hasFailed} onRetry={this.load} /> : null}
          {day && !isPending ? (
            <View style={[styles.block, styles.totals]}>
              <Total label="总资产(元)" value={total_assets} />
              <Total label="持仓市值(元)" value={holding_value} />
              <Total label="账面金额(元)" value={cash} />
            </View>
          ) : null}
          {position?.items?.length ? <Table columns={columnsOf(type, position.items)} /> : null}
        </ScrollView>
      </View>
    );
  }
}

const Total = ({label, value}: {label: string; value: Figure}) => (
  <View style={styles.total}>
    <Text style={styles.note}>{label}</Text>
    <Text style={styles.figure} numberOfLines={1} adjustsFontSizeToFit>
      {asWritten(value)}
    </Text>
  </View>
);

/** The first column stays in place, the others scroll sideways. */
const Table = ({columns: [first, ...others]}: {columns: ReturnType<typeof columnsOf>}) => (
  <View style={styles.table}>
    {first ? <Column {...first} width={120} /> : null}
    <ScrollView horizontal showsHorizontalScrollIndicator={false}>
      {others.map((column) => (
        <Column key={column.label} {...column} width={110} />
      ))}
    </ScrollView>
  </View>
);

const Column = ({label, cells, width}: ReturnType<typeof columnsOf>[number] & {width: number}) => (
  <View style={{width}}>
    <Text style={[styles.cell, styles.heading]}>{label}</Text>
    {cells.map((cell, i) => (
      <Text key={i} style={[styles.cell, i % 2 === 1 && styles.odd]} numberOfLines={1}>
        {cell}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  block: {marginBottom: 8, padding: 16, backgroundColor: Colors.white},
  title: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  note: {marginTop: 4, fontSize: 12, color: Colors.gray_9FA9BA},
  choice: {flexDirection: 'row', alignItems: 'center'},
  texts: {flex: 1, gap: 8},
  text: {fontSize: 14, color: Colors.black_262626},
  choose: {height: 44, paddingLeft: 16, justifyContent: 'center'},
  chooseText: {fontSize: 14, color: Colors.blue_3377FF},
  totals: {paddingHorizontal: 4, flexDirection: 'row'},
  total: {flex: 1, alignItems: 'center', gap: 6},
  figure: {fontSize: 15, fontWeight: '500', color: Colors.black_262626},
  table: {flexDirection: 'row', backgroundColor: Colors.white},
  cell: {
    height: 40,
    lineHeight: 40,
    paddingHorizontal: 10,
    fontSize: 12,
    color: Colors.black_262626,
    backgroundColor: Colors.white,
  },
  heading: {fontWeight: 'bold', backgroundColor: Colors.gray_EBEBEB},
  odd: {backgroundColor: Colors.white_F8F8F9},
});
