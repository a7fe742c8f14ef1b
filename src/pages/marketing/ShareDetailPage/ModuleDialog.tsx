/*
 * Draws a dialog that lists modules and reports the one tapped. The parent opens it through a ref;
 * a tap on a row hides it and passes the module to onChoose, while the cancel button just hides
 * it. The panel's height is computed from the number of modules up to a limit, beyond which the
 * rows scroll.
 */
import {ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {ShareModule} from '../../../core/api/marketing';
import {Colors} from '../../../core/Colors';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {IOSBottomBarHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/**
 * The height in renderChildren and the styles both use this and TITLE_HEIGHT. Changing the height
 * in a row's or the title's style alone would make the panel too tall or too short.
 */
const ROW_HEIGHT = 48;
const TITLE_HEIGHT = 68;
/** The last row in sight is cut, to show that there are more. */
const MOST_HEIGHT = 332;

type Props = {modules: ShareModule[]; onChoose: (module: ShareModule) => void};

/** Chooses one module of a morning report. */
export class ModuleDialog extends BaseDialog<Props> {
  private choose(module: ShareModule) {
    this.hide();
    this.props.onChoose(module);
  }

  override renderChildren() {
    const {modules} = this.props;
    // Five modules give 48 * 5 + 68 = 308. Six would need 356 but get 332, which leaves 332 - 68 =
    // 264 for rows, or five and a half of them.
    const height = modules.length > 5 ? MOST_HEIGHT : ROW_HEIGHT * modules.length + TITLE_HEIGHT;
    return (
      <View style={styles.sheet}>
        <View style={[styles.panel, {height}]}>
          <Text style={styles.title}>选择模块</Text>
          <ScrollView>
            {modules.map((module) => (
              <TouchableOpacity
                key={module.content_subtype}
                style={styles.row}
                accessibilityRole="button"
                onPress={() => this.choose(module)}
              >
                <Text style={styles.text} numberOfLines={1}>
                  {module.content_subtype_desc}
                </Text>
              </TouchableOpacity>
            ))}
          </ScrollView>
        </View>
        <TouchableOpacity style={[styles.panel, styles.cancel]} accessibilityRole="button" onPress={() => this.hide()}>
          <Text style={styles.text}>取消</Text>
        </TouchableOpacity>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  sheet: {padding: 10, paddingBottom: 10 + IOSBottomBarHeight, gap: 8},
  panel: {borderRadius: 12, backgroundColor: Colors.white},
  title: {height: TITLE_HEIGHT, lineHeight: TITLE_HEIGHT, fontSize: 14, textAlign: 'center', color: Colors.gray_9FA9BA},
  row: {height: ROW_HEIGHT, paddingHorizontal: 16, alignItems: 'center', justifyContent: 'center'},
  text: {fontSize: 16, color: Colors.black_262626},
  cancel: {height: 52, alignItems: 'center', justifyContent: 'center'},
});
