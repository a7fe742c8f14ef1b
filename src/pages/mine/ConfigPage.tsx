import {type ReactNode, useState} from 'react';
import {Keyboard, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {openBrowserPage} from '../../commonView/BrowserPage/openBrowserPage';
import {BottomButtonBar} from '../../commonView/bars/BottomButtonBar';
import {TickChip} from '../../commonView/labels/TickChip';
import {addressIn} from '../../core/addresses';
import {CHANNEL, RAZOR_APP_KEY} from '../../core/api/statistics';
import {BasePage} from '../../core/BasePage';
import {GitBranch, GitCommit, MakePackageTime} from '../../core/build.json';
import {Colors} from '../../core/Colors';
import {API} from '../../core/environment';
import {GlobalData} from '../../core/GlobalData';
import {isOpenLog} from '../../core/Logger';
import {killApp} from '../../core/native/UserModule';
import {setConfigServer, setOpenLog, setshowConsole} from '../../core/StorageUtils';
import {setLogout} from '../../core/session';
import {Text} from '../../tessara/Text';
import {TextInput} from '../../tessara/TextInput';
import {Toast} from '../../tessara/Toast';

const ON_OFF = [
  {text: '开启', value: true},
  {text: '关闭', value: false},
];

const ENVIRONMENTS = [
  {text: '生产', value: 2},
  {text: '预发布', value: 3},
  {text: '外网测试', value: 1},
  {text: '内网测试', value: 4},
  {text: '开发', value: 0},
];

/** How long the app still runs after a tap on "重新启动", so that it can store the settings and finish the logout. */
const LAST_WRITES_MS = 500;

/** Which build runs, and with which servers. For developers. */
export class ConfigPage extends BasePage<{server: number}> {
  override isPage = false;
  override pageTitle = '配置';
  override state = {server: API.domain_index};

  private open = (address: string) => {
    if (!address) {
      return;
    }
    Keyboard.dismiss();
    if (address.startsWith('http')) {
      openBrowserPage(this.navigate, address);
    } else {
      Toast.show('请输入正确的地址');
    }
  };

  private turnLog = (isOn: boolean) => {
    GlobalData.openLog = isOn;
    this.forceUpdate();
  };

  private turnProposals = (isOn: boolean) => {
    GlobalData.isOpenJianYiShu = isOn;
    this.forceUpdate();
  };

  private restart = () => {
    setConfigServer(String(this.state.server));
    setOpenLog(String(isOpenLog()));
    setshowConsole(String(GlobalData.showConsole));
    setLogout();
    setTimeout(killApp, LAST_WRITES_MS);
  };

  override renderPage() {
    const facts = [
      ['打包时间: ', MakePackageTime],
      ['git分支: ', GitBranch],
      ['commit号: ', GitCommit],
      ['userId: ', GlobalData.userInfo.userId],
      ['渠道名: ', CHANNEL()],
      ['渠道id: ', RAZOR_APP_KEY()],
    ];
    return (
      <View style={styles.page}>
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          {facts.map(([label, value]) => (
            <Text key={label} style={styles.text} selectable>
              {label}
              {value}
            </Text>
          ))}
          <AddressField onOpen={this.open} />
          <Choice
            label="开启日志: "
            options={ON_OFF}
            chosen={isOpenLog()}
            onChoose={this.turnLog}
            note="切换日志开关立即生效,无需重新启动"
          />
          <Choice
            label="开启建议书: "
            options={ON_OFF}
            chosen={GlobalData.isOpenJianYiShu}
            onChoose={this.turnProposals}
            note="切换建议书开关立即生效,无需重新启动"
          />
          <Choice
            label="切换环境: "
            options={ENVIRONMENTS}
            chosen={this.state.server}
            onChoose={(server) => this.setState({server})}
            note="切换环境会清空您之前的登录状态及缓存数据,点击下方重启按钮生效"
          />
        </ScrollView>
        <BottomButtonBar bottomBtnTxt="重新启动" bottomBtnBg={Colors.blue_2E6CFF} onClickBottom={this.restart} />
      </View>
    );
  }
}

const AddressField = ({onOpen}: {onOpen: (address: string) => void}) => {
  const [address, setAddress] = useState('');
  return (
    <View style={styles.row}>
      <TextInput
        style={styles.field}
        placeholder="请输入地址"
        returnKeyType="done"
        autoCapitalize="none"
        value={address}
        onChangeText={setAddress}
      />
      <TouchableOpacity
        style={styles.open}
        accessibilityRole="button"
        onPress={() => onOpen(addressIn(address.trim()))}
      >
        <Text style={styles.openText}>跳转</Text>
      </TouchableOpacity>
    </View>
  );
};

type ChoiceProps<Value> = {
  label: string;
  options: {text: string; value: Value}[];
  chosen: Value;
  onChoose: (value: Value) => void;
  note: ReactNode;
};

const Choice = <Value,>({label, options, chosen, onChoose, note}: ChoiceProps<Value>) => (
  <View style={styles.choice}>
    <Text style={styles.text}>{label}</Text>
    <View style={styles.chips}>
      {options.map(({text, value}) => (
        <TickChip
          key={text}
          text={text}
          isChosen={value === chosen}
          style={styles.chip}
          onPress={() => onChoose(value)}
        />
      ))}
    </View>
    <Text style={styles.note}>{note}</Text>
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  content: {padding: 16, gap: 10},
  text: {fontSize: 15, lineHeight: 22, color: Colors.black_262626},
  row: {flexDirection: 'row', gap: 8, marginVertical: 8},
  field: {
    flex: 1,
    minWidth: 0,
    height: 40,
    paddingHorizontal: 12,
    fontSize: 15,
    borderRadius: 4,
    backgroundColor: '#F5F5F7',
  },
  open: {height: 40, paddingHorizontal: 20, justifyContent: 'center', borderRadius: 4, backgroundColor: '#3377FF'},
  openText: {fontSize: 15, color: Colors.white},
  choice: {marginTop: 8, gap: 8},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  chip: {width: 80},
  note: {fontSize: 12, lineHeight: 18, color: Colors.red_FF3D33},
});
