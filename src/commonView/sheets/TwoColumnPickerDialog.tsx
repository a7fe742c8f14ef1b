import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {AgePickerDialog, type PickerDialogProps, placeIn} from './AgePickerDialog';

type Props = {
  /** The places in `list` of the start and the end when it is shown. */
  defLeftIndex?: number;
  defRightIndex?: number;
  /** Called just before `rightTitlePress`, with the start's place in `list`, and the end's place in what follows the start. */
  sureIndexPress?: (leftSelIndex: number, rightSelIndex: number) => void;
};

/** A sheet with two wheels over one list, for a range: the right one offers what comes after the left one's choice. */
export class TwoColumnPickerDialog extends AgePickerDialog<Props> {
  leftList: any[] = [];
  rightList: any[] = [];
  /** Places in `list` and in `rightList`. */
  leftSelIndex = 0;
  rightSelIndex = 0;

  protected override textOfDefaults({list, defLeftIndex, defRightIndex}: this['props']) {
    return [defLeftIndex, defRightIndex, ...list].join('\n');
  }

  protected override takeDefaults() {
    const {list, defLeftIndex, defRightIndex} = this.props;
    // The last value can't be the start, because no value would be left for the end.
    this.leftList = list.slice(0, -1);
    this.leftSelIndex = placeIn(this.leftList, defLeftIndex);
    this.rightSelIndex = placeIn(list, defRightIndex);
    this.rightList = list;
    this.calcRightList(this.props);
  }

  protected override chosen() {
    return [this.props.list[this.leftSelIndex], this.rightList[this.rightSelIndex]];
  }

  override clickRightTitleView() {
    this.props.sureIndexPress?.(this.leftSelIndex, this.rightSelIndex);
    super.clickRightTitleView();
  }

  /** The end stays the same value for as long as it lies after the start. */
  calcRightList({list}: PickerDialogProps) {
    const rightList = list.slice(this.leftSelIndex + 1);
    this.rightSelIndex = Math.max(0, this.rightSelIndex + rightList.length - this.rightList.length);
    this.rightList = rightList;
  }

  handlePickerSelect(isLeft: boolean, value: any) {
    if (isLeft) {
      this.leftSelIndex = this.props.list.indexOf(value);
      this.calcRightList(this.props);
    } else {
      this.rightSelIndex = this.rightList.indexOf(value);
    }
    this.update();
  }

  override renderPickerView(): ReactNode {
    return (
      <View style={styles.wheels}>
        {this.renderAgePicker(this.leftList, this.leftSelIndex, true)}
        {this.renderAgePicker(this.rightList, this.rightSelIndex, false)}
      </View>
    );
  }

  renderAgePicker(values: any[], selectedIndex: number, isLeft: boolean): ReactNode {
    return this.renderWheel(values, selectedIndex, '50%', (value) => this.handlePickerSelect(isLeft, value));
  }
}

const styles = StyleSheet.create({wheels: {flexDirection: 'row'}});
