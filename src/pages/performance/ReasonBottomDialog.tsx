import {ScrollView, StyleSheet, View} from 'react-native';
import {SheetTitle} from '../../commonView/sheets/SheetTitle';
import {Colors} from '../../core/Colors';
import {BaseDialog} from '../../tessara/BaseDialog';
import {windowHeight} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

/** Why a member hasn't reported. */
export class ReasonBottomDialog extends BaseDialog {
  private text = '';

  showWithText(text: string) {
    this.text = text;
    this.show();
  }

  override renderChildren() {
    return (
      <View style={styles.panel}>
        <SheetTitle title="未报送原因" height={60} onClose={() => this.hide()} />
        <ScrollView>
          <Text style={styles.text}>{this.text}</Text>
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  panel: {
    width: '100%',
    maxHeight: (windowHeight * 2) / 3,
    paddingBottom: 70,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: Colors.white,
  },
  text: {margin: 15, fontSize: 16, lineHeight: 20, color: Colors.black_262626},
});
