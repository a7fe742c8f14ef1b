import {StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {CYCLES, type Cycle, WEEKDAYS} from '../../../core/products/dingtou';
import {BaseDialog, renderDialogTitleView} from '../../../tessara/BaseDialog';
import {PickerView} from '../../../tessara/PickerView';
import {IOSBottomBarHeight} from '../../../tessara/ScreenMetrics';

type Day = string | number;
type Props = {cycles: Cycle[]; onSave: (cycle: Cycle, day: Day) => void};
type State = {cycle: Cycle; day: Day};

const DAYS_OF_MONTH = Array.from({length: 31}, (_, i) => i + 1);

/** The days to choose from for a cycle. A daily one has no choice, but it needs a value. */
const daysOf = (cycle: Cycle): {day: Day; text: string}[] => {
  switch (cycle) {
    case 'daily':
      return [{day: 'Mon', text: CYCLES.daily}];
    case 'monthly':
      return DAYS_OF_MONTH.map((day) => ({day, text: String(day)}));
    default:
      return Object.entries(WEEKDAYS).map(([day, text = '']) => ({day, text}));
  }
};

/** Chooses how often money is invested, and on which day. */
export class DtCyclePickerDialog extends BaseDialog<Props, State> {
  override state: State = {cycle: 'weekly', day: 'Mon'};

  /** Counts how often the dialog was shown. Each time it gets new wheels, which begin at the given cycle and day. */
  private showings = 0;

  override show(cycle: Cycle, day: Day) {
    const {cycles} = this.props;
    this.showings += 1;
    // An old plan may have a cycle that is no longer offered. Then the wheels stand on the first one, so that is chosen.
    this.setState(cycles.includes(cycle) ? {cycle, day} : {cycle: cycles[0] ?? 'weekly', day: 'Mon'});
    super.show();
  }

  private turnCycle = (_text: string, index: number) => {
    const cycle = this.props.cycles[index];
    if (cycle) {
      this.setState({cycle, day: daysOf(cycle)[0]?.day ?? 'Mon'});
    }
  };

  override renderChildren() {
    const {cycles, onSave} = this.props;
    const {cycle, day} = this.state;
    const days = daysOf(cycle);
    return (
      <View style={styles.sheet}>
        {renderDialogTitleView({
          title: '选择定投频次',
          rightText: '保存',
          onLeftPress: () => this.hide(),
          onRightPress: () => {
            this.hide();
            onSave(cycle, day);
          },
        })}
        <View key={this.showings} style={styles.wheels}>
          <PickerView
            {...LOOK}
            list={cycles.map((one) => CYCLES[one])}
            selectedIndex={cycles.indexOf(cycle)}
            onPickerSelected={this.turnCycle}
          />
          <PickerView
            {...LOOK}
            key={cycle}
            list={days.map(({text}) => text)}
            selectedIndex={days.findIndex((one) => String(one.day) === String(day))}
            onPickerSelected={(_text, index) => this.setState({day: days[index]?.day ?? day})}
          />
        </View>
      </View>
    );
  }
}

const LOOK = {
  itemWidth: '50%' as const,
  itemHeight: 48,
  minfontSize: 16,
  maxfontSize: 16,
  itemTextColor: Colors.gray_B3B3B3,
  itemSelectedColor: Colors.black_262626,
  separatorColor: Colors.gray_EBEBEB,
};

const styles = StyleSheet.create({
  sheet: {paddingBottom: IOSBottomBarHeight, backgroundColor: Colors.white},
  wheels: {flexDirection: 'row'},
});
