import {ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {PendingView} from '../../commonView/lists/PendingView';
import {getPortfolioDate, type PortfolioDates} from '../../core/api/portfolios';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {renderEmptyComponent} from '../../tessara/renderEmptyComponent';
import {Text} from '../../tessara/Text';
import {DIVIDENDS, TRADES, typesOf} from './transactionTypes';

type State = {dates?: PortfolioDates; hasFailed: boolean; transType: string; transDate: string};

type Params = {
  /** `TRADES` or `DIVIDENDS`. */
  type: number;
  /** The kind of records and the day that are chosen so far. */
  transType: string;
  transDate: string;
  /** The code of the client's portfolio. */
  code: string;
  fund_code: string;
  /** Gets the choice. */
  callback: (choice: {type: number; transType: string; transDate: string}) => void;
};

/** Lets the user choose which kind of a fund's records is shown, and for which day. */
export class AssetsTypePage extends BasePage<State, Params> {
  private type = this.getParam('type', TRADES) === DIVIDENDS ? DIVIDENDS : TRADES;

  override pageTitle = this.type === DIVIDENDS ? '分红记录' : '调仓记录';
  override state: State = {
    transType: this.getParam('transType', '') || (typesOf(this.type)[0]?.type ?? ''),
    transDate: this.getParam('transDate', ''),
    hasFailed: false,
  };

  private code = this.getParam('code', '');

  override componentDidMount() {
    super.componentDidMount();
    if (this.code) {
      this.load();
    }
  }

  private load = () =>
    askFirst(
      this,
      () => getPortfolioDate(this.code, this.getParam('fund_code', '')),
      (dates) => this.setState({dates}),
    );

  override handleHardwareBackPress() {
    this.pressLeftBackIcon();
    return true;
  }

  override pressLeftBackIcon() {
    this.finish(this.state.transDate);
  }

  private finish(transDate: string) {
    this.callback({type: this.type, transType: this.state.transType, transDate});
    this.closePage();
  }

  override renderPage() {
    const {dates, transType, transDate, hasFailed} = this.state;
    const types = typesOf(this.type, dates);
    const days = types.find(({type}) => type === transType)?.days ?? [];
    return (
      <View style={styles.page}>
        <View style={styles.types} accessibilityRole="tablist">
          {types.map(({type}) => (
            <TouchableOpacity
              key={type}
              style={[styles.type, type === transType && styles.selected]}
              accessibilityRole="tab"
              aria-selected={type === transType}
              onPress={() => this.setState({transType: type, transDate: ''})}
            >
              <Text style={styles.typeText}>{type}</Text>
            </TouchableOpacity>
          ))}
        </View>
        <ScrollView contentContainerStyle={styles.days}>
          {days.map((day) => (
            <TouchableOpacity
              key={day}
              style={[styles.day, day === transDate && styles.chosen]}
              accessibilityRole="button"
              aria-selected={day === transDate}
              onPress={() => this.finish(day)}
            >
              <Text style={[styles.dayText, day === transDate && styles.chosenText]}>{day}</Text>
            </TouchableOpacity>
          ))}
          {this.code && !dates ? (
            <View style={styles.empty}>
              <PendingView hasFailed={hasFailed} onRetry={this.load} />
            </View>
          ) : null}
          {dates && days.length === 0 ? (
            <View style={styles.empty}>{renderEmptyComponent(null, '暂无记录')}</View>
          ) : null}
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, flexDirection: 'row', backgroundColor: Colors.white},
  types: {width: 100, backgroundColor: Colors.gray_F5F5F7},
  type: {height: 52, alignItems: 'center', justifyContent: 'center'},
  selected: {backgroundColor: Colors.white},
  typeText: {fontSize: 13, color: Colors.black_262626},
  days: {padding: 12, flexDirection: 'row', flexWrap: 'wrap', gap: 12},
  day: {
    width: '47%',
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    borderWidth: 1,
    borderColor: Colors.blue_3377FF,
  },
  chosen: {backgroundColor: Colors.blue_3377FF},
  dayText: {fontSize: 13, color: Colors.blue_3377FF},
  chosenText: {color: Colors.white},
  empty: {width: '100%'},
});
