import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {onePx, windowHeight, windowWidth} from '../../core/ScreenMetrics';
import {BaseDialog} from '../../tessara/BaseDialog';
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
        <View style={styles.bar}>
          <Text style={styles.title}>未报送原因</Text>
          <TouchableOpacity
            style={styles.close}
            accessibilityRole="button"
            accessibilityLabel="关闭"
            onPress={() => this.hide()}
          >
            <Image source={Images.icon_close} />
          </TouchableOpacity>
        </View>
        <ScrollView>
          <Text style={styles.text}>{this.text}</Text>
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  panel: {
    width: windowWidth,
    maxHeight: (windowHeight * 2) / 3,
    paddingBottom: 70,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: Colors.white,
  },
  bar: {
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  title: {fontSize: 18, fontWeight: 'bold', color: Colors.black_262626},
  close: {position: 'absolute', right: 0, width: 52, height: 60, alignItems: 'center', justifyContent: 'center'},
  text: {margin: 15, fontSize: 16, lineHeight: 20, color: Colors.black_262626},
});
