/*
 * Draws the tab's name, the account and one button that signs in or out. What it shows comes from
 * `GlobalData` and `isLogin()` at the time of drawing, not from React state. A press changes
 * nothing in the component itself: the new look comes with the login and logout events.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {BasePage} from '../core/BasePage';
import {Colors} from '../core/Colors';
import {CommonStyles} from '../core/CommonStyles';
import {MSG_LOGIN, MSG_LOGOUT} from '../core/EventNames';
import {GlobalData, isLogin} from '../core/GlobalData';
import {openLoginPage} from '../core/openLoginPage';
import {setLogout} from '../core/session';
import {Text} from '../tessara/Text';

/** Holds the place of a tab whose screen is still to come: its name, and who is signed in. */
export class EmptyTab extends BasePage<object, {name: string}> {
  override isPage = false;

  override componentDidMount() {
    super.componentDidMount();
    // React doesn't notice a change in `GlobalData`, so without these two listeners the old name
    // and button label would stay.
    this.listen(MSG_LOGIN, () => this.forceUpdate());
    this.listen(MSG_LOGOUT, () => this.forceUpdate());
  }

  /**
   * Asks `isLogin()` at the press, not when the button was drawn.
   */
  private pressAccount = () => (isLogin() ? setLogout() : openLoginPage(this.props, null, true));

  override renderPage() {
    // An empty `nickName` falls through to `userName`.
    const {nickName, userName} = GlobalData.userInfo;
    return (
      <View style={[CommonStyles.container, styles.page]}>
        <Text style={styles.name}>{this.props.name}</Text>
        <Text style={styles.user}>{isLogin() ? nickName || userName : '尚未登录'}</Text>
        <Pressable style={styles.button} onPress={this.pressAccount} accessibilityRole="button">
          <Text style={styles.label}>{isLogin() ? '退出登录' : '登录'}</Text>
        </Pressable>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {backgroundColor: Colors.white},
  name: {fontSize: 20, fontWeight: '600', color: Colors.black_323232},
  user: {marginTop: 8, fontSize: 14, color: Colors.gray_999999},
  button: {
    marginTop: 24,
    height: 40,
    paddingHorizontal: 32,
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: Colors.blue_1379FF,
  },
  label: {fontSize: 15, color: Colors.white},
});
