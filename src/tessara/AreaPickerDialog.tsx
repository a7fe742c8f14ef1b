import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {AreaPickerView} from './AreaPickerView';
import {BaseDialog, renderDialogTitleView} from './BaseDialog';

type Answer = (province: string, city: string) => void;

/** A sheet on which the user chooses a province and a city. */
export class AreaPickerDialog extends BaseDialog {
  private province?: string;
  private city?: string;
  private onRightPress?: Answer;
  private title?: string;
  private hideTopView = false;
  private areaPickViewRef = createRef<AreaPickerView>();
  /** Counts the calls of `show`. As the picker's key, it makes new wheels each time, which begin at the given place. */
  private showings = 0;

  /** `hideTopView` leaves out the row with the title, "取消" and "确定". */
  override show(province?: string, city?: string, onRightPress?: Answer, title?: string, hideTopView = false) {
    this.province = province;
    this.city = city;
    this.onRightPress = onRightPress;
    this.title = title;
    this.hideTopView = hideTopView;
    this.showings += 1;
    super.show();
  }

  private turn: Answer = (province, city) => {
    this.province = province;
    this.city = city;
  };

  private confirm = () => {
    const view = this.areaPickViewRef.current;
    this.hide();
    if (view) {
      this.onRightPress?.(view.getCurrProvince(), view.getCurrCity());
    }
  };

  override renderChildren() {
    return (
      <View style={styles.sheet}>
        {this.hideTopView ? null : this.renderTopView()}
        {this.renderPickerView()}
      </View>
    );
  }

  renderPickerView() {
    return (
      <AreaPickerView
        key={this.showings}
        ref={this.areaPickViewRef}
        province={this.province}
        city={this.city}
        onAreaChange={this.turn}
      />
    );
  }

  renderTopView() {
    return renderDialogTitleView({
      title: this.title,
      onLeftPress: () => this.hide(),
      onRightPress: this.confirm,
    });
  }
}

const styles = StyleSheet.create({sheet: {backgroundColor: '#ffffff'}});
