import type {ReactNode} from 'react';
import {type DimensionValue, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Logger} from '../../core/Logger';
import {BaseDialog} from '../../tessara/BaseDialog';
import {PickerView} from '../../tessara/PickerView';
import {IOSBottomBarHeight} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

export type PickerDialogProps = {
  /** What to choose from: texts or numbers, or records with the text that `textOf` gives. */
  list: any[];
  textOf?: (value: any) => string;
  /** The place in `list` where the wheel stands when it is shown. */
  defIndex?: number;
  title?: string;
  /** The text of the confirm button. Without a text there is no button. */
  rightText?: string;
  /** Called after "取消" has closed the dialog. */
  cancelPress?: (...chosen: any[]) => void;
  /** Called when the user confirms the choice. The owner must close the dialog. */
  rightTitlePress?: (...chosen: any[]) => void;
  /** Adds the button "清除", which calls `cleanAllPress`. The owner must close the dialog. */
  cleanAllBtn?: boolean;
  cleanAllPress?: () => void;
};

/** The nearest place that the list has. The owner may ask for place -1, if its value isn't in the list. */
export const placeIn = (list: any[], index = 0) => Math.max(0, Math.min(index, list.length - 1));

/** A sheet with one wheel, for an age, a year or a count. */
export class AgePickerDialog<Props extends object = object> extends BaseDialog<PickerDialogProps & Props> {
  /** The chosen value. */
  selIndex: any;

  private showings = 0;

  override show() {
    this.showings += 1;
    this.takeDefaults();
    super.show();
  }

  /** If the owner is merely drawn again, the open wheel keeps its place. Only new values reset it. */
  override componentDidUpdate(before: this['props']) {
    if (this.textOfDefaults(before) !== this.textOfDefaults(this.props)) {
      this.takeDefaults();
      this.update();
    }
  }

  protected textOfDefaults({list, defIndex, textOf = String}: this['props']) {
    return [defIndex, ...list.map(textOf)].join('\n');
  }

  protected takeDefaults() {
    const {list, defIndex} = this.props;
    this.selIndex = list[placeIn(list, defIndex)];
  }

  /** What `cancelPress` and `rightTitlePress` are called with. */
  protected chosen(): any[] {
    return [this.selIndex];
  }

  clickLeftTitleView() {
    this.hide();
    this.props.cancelPress?.(...this.chosen());
  }

  clickRightTitleView() {
    this.props.rightTitlePress?.(...this.chosen());
  }

  override renderChildren() {
    return (
      <View style={styles.sheet}>
        {this.renderTopView()}
        <View key={this.showings}>{this.renderPickerView()}</View>
      </View>
    );
  }

  renderTopView(): ReactNode {
    const {title, rightText, cleanAllBtn, cleanAllPress} = this.props;
    return (
      <View style={styles.top}>
        <Text style={styles.title} numberOfLines={1}>
          {title}
        </Text>
        {this.renderTopLeftOrRightTitle(true, '取消', () => this.clickLeftTitleView())}
        {cleanAllBtn ? (
          <TouchableOpacity style={styles.clean} accessibilityRole="button" onPress={cleanAllPress}>
            <Text style={[styles.sideText, styles.blue]}>清除</Text>
          </TouchableOpacity>
        ) : null}
        {this.renderTopLeftOrRightTitle(false, rightText, () => this.clickRightTitleView())}
      </View>
    );
  }

  renderTopLeftOrRightTitle(isLeft: boolean, text: string | undefined, onPress: () => void): ReactNode {
    return text ? (
      <TouchableOpacity
        style={[styles.side, isLeft ? styles.left : styles.right]}
        accessibilityRole="button"
        onPress={onPress}
      >
        <Text style={[styles.sideText, !isLeft && styles.blue]}>{text}</Text>
      </TouchableOpacity>
    ) : null;
  }

  renderPickerView(): ReactNode {
    const {list} = this.props;
    const place = list.indexOf(this.selIndex);
    Logger.log('AgePickerDialog', `place ${place}`);
    return this.renderWheel(list, place, '100%', (value) => {
      Logger.log('AgePickerDialog', `onPickerSelected ${value}`);
      this.selIndex = value;
    });
  }

  /** The wheel shows texts. `choose` gets the value that belongs to the chosen text. */
  protected renderWheel(values: any[], selectedIndex: number, itemWidth: DimensionValue, choose: (value: any) => void) {
    return (
      <PickerView
        list={values.map(this.props.textOf ?? String)}
        selectedIndex={selectedIndex}
        itemWidth={itemWidth}
        itemHeight={40}
        minfontSize={12}
        maxfontSize={14}
        itemTextColor={Colors.gray_828182}
        itemSelectedColor={Colors.black_262626}
        onPickerSelected={(_text, index) => choose(values[index])}
      />
    );
  }
}

const styles = StyleSheet.create({
  sheet: {
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    overflow: 'hidden',
    backgroundColor: Colors.white,
    paddingBottom: IOSBottomBarHeight,
  },
  top: {height: 48, justifyContent: 'center', backgroundColor: Colors.gray_F5F5F7},
  title: {marginHorizontal: 100, textAlign: 'center', fontSize: 16, fontWeight: '500', color: Colors.black_262626},
  side: {position: 'absolute', top: 0, height: 48, justifyContent: 'center'},
  left: {left: 0, paddingLeft: 15, paddingRight: 8},
  right: {right: 0, paddingHorizontal: 15},
  clean: {position: 'absolute', top: 0, left: 55, height: 48, paddingRight: 15, justifyContent: 'center'},
  sideText: {fontSize: 16, color: Colors.black_262626},
  blue: {color: Colors.blue_3377FF},
});
