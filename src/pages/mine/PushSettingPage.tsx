import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {PendingView} from '../../commonView/lists/PendingView';
import {modifyPushSetting, type PushSetting, type PushSettings, queryPushSetting} from '../../core/api/account';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {isLogin} from '../../core/GlobalData';
import {Images} from '../../core/Images';
import {Toast} from '../../tessara/Toast';
import {SettingRow} from './SettingRow';

const SWITCHES: {title: string; type: keyof PushSettings}[] = [
  {title: '客户访问主页推送', type: 'home_page'},
  {title: '客户进入对话页推送', type: 'talk_tab'},
  {title: '客户邀请开通商城推送', type: 'client_invest'},
  {title: '访客推送', type: 'visitor'},
];

type State = {
  settings?: {[Type in keyof PushSettings]?: Partial<PushSetting>};
  hasFailed: boolean;
  /** The switches whose change is being sent. Only these are disabled meanwhile. */
  changing: readonly string[];
};

/** Switches for the push messages that the user wants to get. */
export class PushSettingPage extends BasePage<State> {
  override pageTitle = '推送设置';
  override state: State = {hasFailed: false, changing: []};

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  /** A push message may have opened this screen a second time, above this one, and the user may have changed switches there. */
  override onResume(isInit: boolean) {
    if (!isInit && isLogin()) {
      this.load();
    }
  }

  private load = () =>
    askFirst(
      this,
      () => queryPushSetting(),
      (settings) => this.setState({settings}),
    );

  private turn(type: keyof PushSettings) {
    const {id, value = false} = this.state.settings?.[type] ?? {};
    this.setState(({changing}) => ({changing: [...changing, type]}));
    modifyPushSetting(id, !value, (isSucc, message) => {
      this.setState(({settings, changing}) => ({
        settings: {...settings, [type]: {id, value: isSucc ? !value : value}},
        changing: changing.filter((one) => one !== type),
      }));
      if (!isSucc) {
        Toast.show(message as string);
      }
    });
  }

  override renderPage() {
    const {settings, hasFailed, changing} = this.state;
    if (!settings) {
      return <PendingView hasFailed={hasFailed} onRetry={this.load} />;
    }
    return (
      <View style={styles.page}>
        {SWITCHES.map(({title, type}) => {
          const checked = Boolean(settings[type]?.value);
          const isChanging = changing.includes(type);
          return (
            <SettingRow key={type} title={title}>
              <TouchableOpacity
                style={[styles.box, isChanging && styles.waiting]}
                disabled={isChanging}
                accessibilityRole="checkbox"
                accessibilityLabel={title}
                aria-checked={checked}
                onPress={() => this.turn(type)}
              >
                <Image source={checked ? Images.ic_checked : Images.ic_uncheck} />
              </TouchableOpacity>
            </SettingRow>
          );
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  box: {width: 48, height: 48, marginRight: -14, alignItems: 'center', justifyContent: 'center'},
  waiting: {opacity: 0.5},
});
