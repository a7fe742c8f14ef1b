import {ScrollView, StyleSheet, TouchableOpacity} from 'react-native';
import {ScrollingSheet} from '../../../commonView/sheets/ScrollingSheet';
import {Colors} from '../../../core/Colors';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/** A sheet with a title over the options. */
export class OptionPickDialog extends BaseDialog {
  private title = '';
  private options: string[] = [];
  private onChoose?: (option: string, place: number) => void;

  showDialog(title: string, options: string[], onChoose: (option: string, place: number) => void) {
    this.title = title;
    this.options = options;
    this.onChoose = onChoose;
    this.show();
  }

  override renderChildren() {
    return (
      <ScrollingSheet style={styles.sheet}>
        <Text style={styles.title}>{this.title}</Text>
        <ScrollView style={styles.options}>
          {this.options.map((option, i) => (
            <TouchableOpacity
              key={i}
              style={styles.row}
              accessibilityRole="button"
              onPress={() => {
                this.hide();
                this.onChoose?.(option, i);
              }}
            >
              <Text style={styles.text}>{option}</Text>
            </TouchableOpacity>
          ))}
        </ScrollView>
        <TouchableOpacity style={[styles.row, styles.cancel]} accessibilityRole="button" onPress={() => this.hide()}>
          <Text style={styles.text}>取消</Text>
        </TouchableOpacity>
      </ScrollingSheet>
    );
  }
}

const styles = StyleSheet.create({
  sheet: {minHeight: 0},
  title: {padding: 16, fontSize: 14, textAlign: 'center', color: Colors.gray_B3B3B3},
  options: {flexGrow: 0},
  row: {
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EFEFEF,
  },
  cancel: {borderTopWidth: 8, borderTopColor: Colors.gray_F5F5F7, height: 60},
  text: {fontSize: 16, color: Colors.black_262626},
});
