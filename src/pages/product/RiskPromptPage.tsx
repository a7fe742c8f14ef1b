/*
 * Shows the text of a risk statement with two buttons. Refusing just closes the page, while
 * agreeing also stores the answer under the statement's `localKey` and then runs the callback of
 * whoever opened the page.
 */
import {ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {insertType} from '../../core/api/account';
import {text} from '../../core/api/shapes';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {keyValueMap} from '../../core/GlobalData';
import type {RiskConfig} from '../../core/products/riskPrompts';
import {adjustScale, IOSBottomBarHeight, onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Params = {
  riskConfig: RiskConfig;
  /** Called when the user agrees. */
  callback: () => void;
};

/** The statement that a qualified investor agrees to once, before the products behind it open. */
export class RiskPromptPage extends BasePage<object, Params> {
  override pageTitle = '合格投资者认定';

  /**
   * Read once, when the page is created. It may be missing, so `agree` and `renderPage` both read
   * it with optional access.
   */
  private config = this.getParam('riskConfig');

  /**
   * The answer is stored before the callback, which can thus already rely on it. The page closes
   * before the callback too, since a callback that opens another page would otherwise have that
   * one closed instead. Without a `localKey` nothing is stored, but the page still closes and the
   * callback still runs.
   */
  private agree = () => {
    const {localKey} = this.config ?? {};
    if (localKey) {
      // Not awaited, so agreeing doesn't wait for this call.
      insertType(localKey);
      keyValueMap.set(localKey, true);
    }
    this.closePage();
    this.callback();
  };

  override renderPage() {
    return (
      <View style={styles.page}>
        <ScrollView contentContainerStyle={styles.content}>
          <Text style={styles.text}>{text(this.config?.content)}</Text>
        </ScrollView>
        <View style={styles.buttons}>
          <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={() => this.closePage()}>
            <Text style={[styles.buttonText, styles.refuse]}>不同意并退出</Text>
          </TouchableOpacity>
          <TouchableOpacity style={[styles.button, styles.agree]} accessibilityRole="button" onPress={this.agree}>
            <Text style={styles.buttonText}>同意</Text>
          </TouchableOpacity>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, paddingBottom: IOSBottomBarHeight, backgroundColor: Colors.white},
  content: {paddingVertical: 20, paddingHorizontal: 16},
  text: {fontSize: 14 * adjustScale, lineHeight: 24 * adjustScale, color: Colors.gray_2A2A2A},
  buttons: {flexDirection: 'row', borderTopWidth: onePx, borderTopColor: Colors.gray_E9E9E9},
  button: {flex: 1, height: 48, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.white},
  agree: {backgroundColor: Colors.blue_1379FF},
  buttonText: {fontSize: 16 * adjustScale, color: Colors.white},
  refuse: {color: Colors.blue_1379FF},
});
