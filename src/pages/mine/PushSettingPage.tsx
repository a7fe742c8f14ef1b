import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {PendingView} from '../../commonView/lists/PendingView';
import {modifyPushSetting, type PushSetting, queryPushSetting} from '../../core/api/account';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Toast} from '../../tessara/Toast';
import {SettingRow} from './SettingRow';

const SWITCHES = [
  {title: '客户访问主页推送', type: 'home_page'},
  {title: '客户进入对话页推送', type: 'talk_tab'},
  {title: '客户邀请开通商城推送', type: 'client_invest'},
  {title: '访客推送', type: 'visitor'},
];

type State = {
  /** By type. */
  settings?: Partial<Record<string, Partial<PushSetting>>>;
  hasFailed: boolean;
  /** The one that the server is being told of. */
  changing?: string;
};

/** What the user is told of while the app is closed. */
export class PushSettingPage extends BasePage<State> {
  override pageTitle = '推送设置';
  override state: State = {hasFailed: false};

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  private load = () =>
    askFirst(
      this,
      () => queryPushSetting(),
      (settings) => this.setState({settings}),
    );

  private turn(type: string) {
    const {settings, changing} = this.state;
    if (changing) {
      return;
    }
    const {id, value = false} = settings?.[type] ?? {};
    this.setState({changing: type});
    modifyPushSetting(id, !value, (isSucc, message) => {
      this.setState({changing: undefined});
      if (isSucc) {
        this.setState({settings: {...settings, [type]: {id, value: !value}}});
      } else {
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
          return (
            <SettingRow key={type} title={title}>
              <TouchableOpacity
                style={[styles.box, changing === type && styles.waiting]}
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
