/*
 * Asks for a contest's pass code and checks it with the servers. The input lives in
 * `state.password`, which also decides whether the button can be tapped and whether leaving would
 * lose something. If the code is accepted, the answer names the contest, and its main page opens
 * with that `match_code`. If not, the user stays here with the input unchanged and sees the reason
 * in a toast.
 */
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {titleBarHeight} from '../../commonView/bars/FadingTitleBar';
import {authCompetition, EXCLUDED_FROM_CONTEST} from '../../core/api/contest';
import {COMMON_BUSS_CODE_BUSINESS_ERROW} from '../../core/api/NetWorkUtils';
import {askBlocking} from '../../core/asking/askBlocking';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {FROM_TOP_TO_BOTTOM, LinearGradientView} from '../../tessara/LinearGradientView';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {TextInputWithClearIcon} from '../../tessara/TextInputWithClearIcon';
import {Toast} from '../../tessara/Toast';

/**
 * Own texts for certain error codes. For codes that aren't listed, the message that came with the
 * error is shown.
 */
const REFUSALS: Partial<Record<string, string>> = {
  [COMMON_BUSS_CODE_BUSINESS_ERROW]: '认证失败，请确认口令是否正确',
  [EXCLUDED_FROM_CONTEST]: '参赛资格已被管理员收回',
};

/** Here the user types the pass code of a contest to enter it. */
export class MoniChaojiSignUpPage extends BasePage<{password: string}> {
  override pageTitle = '模拟投资大赛';
  override state = {password: ''};
  override asksOnWayBack = false;

  /**
   * Any typed character counts, even a space, as the text is compared untrimmed.
   */
  override hasUnsaved() {
    return this.state.password !== '';
  }

  /**
   * The code is sent just as it was typed. `String(code)` turns a numeric error code into text, to
   * match the keys of `REFUSALS`.
   */
  private enter = () =>
    askBlocking(
      this,
      () => authCompetition(this.state.password),
      ({match_code}) => {
        this.gotoPage('MoniChaojiMainPage', {match_code}, false, true);
        Toast.show('认证成功');
      },
      (message, code) => Toast.show(REFUSALS[String(code)] ?? message),
    );

  override renderPage() {
    const {password} = this.state;
    // The gradient comes first, so everything else is drawn over it. Its negative `bottom` makes
    // it reach below the page by the height of the title bar.
    return (
      <View style={styles.page}>
        <View style={[styles.ground, {bottom: -titleBarHeight()}]}>
          <LinearGradientView
            style={styles.gradient}
            startColor="#FF9700"
            endColor="#FFC74A"
            gradientDirection={FROM_TOP_TO_BOTTOM}
          />
        </View>
        <Image source={Images.sign_up_background} style={[styles.picture, {top: 30}]} />
        <Image source={Images.sign_up_title} style={[styles.picture, {top: 16}]} />
        <View style={styles.card}>
          <Text style={styles.label}>比赛口令</Text>
          <TextInputWithClearIcon
            wrapStyle={styles.field}
            placeholder="请输入口令"
            maxLength={20}
            value={password}
            onChangeText={(text) => this.setState({password: text})}
          />
          <TouchableOpacity
            style={[styles.button, !password && styles.faded]}
            disabled={!password}
            accessibilityRole="button"
            onPress={this.enter}
          >
            <Text style={styles.buttonText}>进入比赛</Text>
          </TouchableOpacity>
        </View>
      </View>
    );
  }
}

/**
 * Both pictures are absolute and take no room, so the card's top margin of 128 keeps it below the
 * page's top, where they are. `ground` fills the page, and the inline `bottom` wins because it
 * comes later in the style array.
 */
const styles = StyleSheet.create({
  page: {flex: 1},
  ground: StyleSheet.absoluteFill,
  gradient: {width: '100%', height: '100%'},
  picture: {position: 'absolute', alignSelf: 'center'},
  card: {
    marginTop: 128,
    marginHorizontal: 16,
    padding: 16,
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  label: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  field: {height: 48, borderBottomWidth: onePx, borderBottomColor: Colors.gray_EBEBEB},
  button: {
    height: 48,
    marginTop: 25,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: '#3377FF',
  },
  faded: {opacity: 0.4},
  buttonText: {fontSize: 16, fontWeight: '500', color: Colors.white},
});
