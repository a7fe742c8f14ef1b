import {Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {Colors} from '../core/Colors';
import {privacy_policy_url, user_policy_url} from '../core/environment';
import {PageView} from '../core/PageView';
import {onePx, windowHeight} from '../tessara/ScreenMetrics';
import {Text} from '../tessara/Text';

const points = [
  '重点内容如下:',
  '1.当您注册账号和使用服务时，需要您同意授权我方获取手机号码和包含UUID，ICCID，IMSI，IMEI，MAC地址在内的设备信息',
  '2.我们提供附加功能来提升用户体验，包括:推送通知设置等',
  '3.我们会使用Cookie和同类技术来确保服务运转正常',
  '4.未成年人提交个人信息需要在父母或监护人的指导与同意下进行',
  '5.您可以通过协议所列的途径访问更正与删除个人信息，也可以注销账户，撤回同意等',
  '6.未经您的许可，我们不会向任何三方提供您的信息，除法律要求外',
  '7.具体内容点击上方蓝色链接查看，并以它为准',
];

type Props = {agree: () => void; disAgree: () => void};

/** Asks for consent to the privacy terms, as the content of the launch screen's dialog. */
export class PrivacyConsentDialog extends PageView<object, object, Props> {
  override isPage = false;

  private openPolicy(url: string, title: string) {
    this.gotoPage('BrowserPage', {url, title, showShare: 0});
  }

  override render() {
    return (
      <View style={styles.panel}>
        <Text style={styles.title}>隐私政策与用户协议</Text>
        <ScrollView style={[styles.text, {height: windowHeight() / 2}]}>
          <Text style={styles.running}>
            尊敬的的用户:在使用软件之前，为了让您更好地了解我们是如何保护用户的个人信息，请您仔细阅读
            <Text style={styles.link} onPress={() => this.openPolicy(privacy_policy_url(), '隐私政策')}>
              《隐私政策》
            </Text>
            和
            <Text style={styles.link} onPress={() => this.openPolicy(user_policy_url(), '用户协议')}>
              《用户协议》
            </Text>
            。{`\n${points.join('\n')}\n`}
          </Text>
        </ScrollView>
        <View style={styles.buttons}>
          <Pressable style={styles.button} onPress={this.props.disAgree}>
            <Text style={styles.label}>不同意</Text>
          </Pressable>
          <View style={styles.separator} />
          <Pressable style={styles.button} onPress={this.props.agree}>
            <Text style={[styles.label, styles.link]}>同意并继续</Text>
          </Pressable>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  panel: {width: '80%', backgroundColor: Colors.white, borderRadius: 10},
  title: {marginTop: 20, textAlign: 'center', fontSize: 17, fontWeight: '600', color: Colors.black_323232},
  text: {marginTop: 20, paddingHorizontal: 16},
  running: {fontSize: 14, lineHeight: 22, color: Colors.black_323232},
  link: {color: Colors.blue_1379FF},
  buttons: {flexDirection: 'row', borderTopWidth: onePx, borderTopColor: Colors.gray_E9E9E9},
  button: {flex: 1, height: 48, alignItems: 'center', justifyContent: 'center'},
  separator: {width: onePx, backgroundColor: Colors.gray_E9E9E9},
  label: {fontSize: 16, color: Colors.black_323232},
});
