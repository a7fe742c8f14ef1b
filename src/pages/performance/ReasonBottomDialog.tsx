/*
 * Shows one text in a bottom sheet, scrolling if it is long. The opener calls `showWithText`,
 * which keeps the text in the instance, and `renderChildren` reads it from there.
 */
import {ScrollView, StyleSheet} from 'react-native';
import {ScrollingSheet} from '../../commonView/sheets/ScrollingSheet';
import {SheetTitle} from '../../commonView/sheets/SheetTitle';
import {Colors} from '../../core/Colors';
import {BaseDialog} from '../../tessara/BaseDialog';
import {Text} from '../../tessara/Text';

/** Why a member hasn't reported. */
export class ReasonBottomDialog extends BaseDialog {
  private text = '';

  /**
   * `text` is a plain field, and changing it doesn't cause a render by itself, so it is set before
   * `show()`.
   */
  showWithText(text: string) {
    this.text = text;
    this.show();
  }

  override renderChildren() {
    return (
      <ScrollingSheet style={styles.sheet}>
        <SheetTitle title="未报送原因" height={60} onClose={() => this.hide()} />
        <ScrollView>
          <Text style={styles.text}>{this.text}</Text>
        </ScrollView>
      </ScrollingSheet>
    );
  }
}

const styles = StyleSheet.create({
  sheet: {minHeight: 0, paddingBottom: 70, borderTopLeftRadius: 12, borderTopRightRadius: 12},
  text: {margin: 15, fontSize: 16, lineHeight: 20, color: Colors.black_262626},
});
