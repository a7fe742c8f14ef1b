/*
 * Draws a bottom sheet with an apology and the row of source apps. It doesn't open an app itself:
 * a press closes the sheet and hands the app to the page through `onPress`.
 */
import {Image, Pressable, StyleSheet, View} from 'react-native';
import {Images} from '../../../core/Images';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {Text} from '../../../tessara/Text';
import {type NewsSourceApp, newsSources} from '../newsSources';
import {SourceApps} from './SourceApps';

/** Says that the link leads to no article that can be edited, and offers the apps that have such articles. */
export class NotDetectedDialog extends BaseDialog<{onPress: (app: NewsSourceApp) => void}> {
  override renderChildren() {
    // The sheet is hidden first because `onPress` may bring up a dialog or another page, which
    // shouldn't have this sheet lying over it.
    const open = (app: NewsSourceApp) => {
      this.hide();
      this.props.onPress(app);
    };
    return (
      <View style={styles.sheet}>
        <Text style={styles.title}>提示</Text>
        <Pressable style={styles.close} onPress={() => this.hide()} accessibilityRole="button" aria-label="关闭">
          <Image source={Images.ic_close_big} />
        </Pressable>
        <Text style={styles.text}>{'抱歉，暂时检测不到该资讯～\n转发精灵目前支持对以下平台的资讯编辑'}</Text>
        <SourceApps apps={newsSources} onPress={open} />
      </View>
    );
  }
}

/**
 * The closing button is taken out of the flow and is 52 high like the title, so the title stays
 * centred over the full width.
 */
const styles = StyleSheet.create({
  sheet: {borderTopLeftRadius: 12, borderTopRightRadius: 12, backgroundColor: '#ffffff'},
  title: {height: 52, lineHeight: 52, fontSize: 18, fontWeight: '600', textAlign: 'center', color: '#262626'},
  close: {position: 'absolute', right: 16, top: 0, height: 52, justifyContent: 'center'},
  text: {marginTop: 12, marginBottom: 28, fontSize: 15, lineHeight: 24, textAlign: 'center', color: '#333849'},
});
