import type {ReactNode} from 'react';
import {Image, type ImageURISource, Keyboard, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {type GradeQueryResult, queryKaoshiImgCode, queryKaoshiResult, WRONG_CHECK_CODE} from '../../../core/api/exams';
import {askBlocking} from '../../../core/asking/askBlocking';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {GlobalData} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {ImageView} from '../../../tessara/ImageView';
import {KeyboardSpace} from '../../../tessara/KeyboardSpace';
import {adjustScale, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {TextInput} from '../../../tessara/TextInput';
import {Toast} from '../../../tessara/Toast';
import {GradeList} from './GradeList';

/** After this many pictures in a row that fail to load, no other is fetched. */
const TRIES = 3;

/** The cookies for the picture. By them, the site knows which code it has shown to whom. */
const cookieHeader = () =>
  Object.entries(GlobalData.examResultCookie)
    .map(([name, value]) => `${name}=${value.replace('!', '')}; `)
    .join('');

/** Removes blanks and cuts to the length. A copied number may have blanks between its groups, which must not count. */
const shorten = (typed: string, length: number) => typed.replace(/\s/g, '').slice(0, length);

type State = {
  /** The number of the identity card. It's kept nowhere else, and is gone when the screen closes. */
  sfzh: string;
  /** What the user reads in the picture. */
  yzm: string;
  /** Undefined while a picture is being fetched, null if there is none. */
  picture?: ImageURISource | null;
  result?: GradeQueryResult;
};

/** The official grades of a person. The user types the number of the identity card, and a code from a picture. */
export class ExamResultPage extends BasePage<State> {
  override pageTitle = '查询从业考试成绩';
  override asksOnWayBack = false;
  override state: State = {sfzh: '', yzm: ''};

  private isFetching = false;
  private failures = 0;

  override componentDidMount() {
    super.componentDidMount();
    this.getKaoshiImgCode();
  }

  override hasUnsaved() {
    return this.state.sfzh !== '' && !this.state.result;
  }

  /** Fetches a new picture with a code. Each code is only valid for one query. */
  private getKaoshiImgCode = () => {
    if (this.isFetching) {
      return;
    }
    this.isFetching = true;
    this.setState({yzm: '', picture: undefined});
    const {userId} = GlobalData.userInfo;
    queryKaoshiImgCode(GlobalData.examResultCookie, (isSucc, code) => {
      if (isSucc && code.icon && GlobalData.userInfo.userId === userId) {
        Object.assign(GlobalData.examResultCookie, code.cookie);
        this.setState({picture: {uri: code.icon, headers: {Cookie: cookieHeader()}, cache: 'reload'}});
      } else {
        this.isFetching = false;
        this.setState({picture: null});
      }
    });
  };

  private takePicture = () => {
    this.isFetching = false;
    this.failures = 0;
  };

  private missPicture = () => {
    this.isFetching = false;
    this.failures += 1;
    if (this.failures < TRIES) {
      this.getKaoshiImgCode();
    } else {
      this.failures = 0;
      this.setState({picture: null});
    }
  };

  private queryResult = () => {
    const {sfzh, yzm} = this.state;
    Keyboard.dismiss();
    const take = (message: string, result?: GradeQueryResult) => {
      this.getKaoshiImgCode();
      Toast.show(message);
      this.setState({result});
    };
    askBlocking(
      this,
      () => queryKaoshiResult(sfzh, yzm, GlobalData.examResultCookie),
      (result) => take(result.fund_grade.length + result.sac_grade.length > 0 ? '' : '未查询到结果,请重试', result),
      (_message, code) => take(code === WRONG_CHECK_CODE ? '验证码错误' : '查询失败,请重试'),
    );
  };

  override renderPage() {
    const {sfzh, yzm, result} = this.state;
    const isReady = Boolean(sfzh && yzm);
    return (
      <View style={styles.page}>
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          {this.renderField('身份证', '请输入18位身份证号', sfzh, (typed) => this.setState({sfzh: shorten(typed, 18)}))}
          {this.renderField(
            '验证码',
            '请输入验证码',
            yzm,
            (typed) => this.setState({yzm: shorten(typed, 6)}),
            this.renderPicture(),
          )}
          <WideButton
            text="查询"
            disabled={!isReady}
            style={[styles.button, {backgroundColor: isReady ? '#1379ff' : '#92c1ff'}]}
            onPress={this.queryResult}
          />
          {result ? <GradeList {...result} /> : null}
        </ScrollView>
        <KeyboardSpace />
      </View>
    );
  }

  private renderField(
    label: string,
    placeholder: string,
    value: string,
    onChangeText: (typed: string) => void,
    picture?: ReactNode,
  ) {
    return (
      <View style={styles.field}>
        <Text style={styles.label}>{label}</Text>
        <TextInput
          style={styles.input}
          value={value}
          placeholder={placeholder}
          placeholderTextColor="#b3b3b3"
          returnKeyType="done"
          autoComplete="off"
          autoCorrect={false}
          importantForAutofill="no"
          onChangeText={onChangeText}
        />
        {value ? (
          <TouchableOpacity
            style={styles.clear}
            accessibilityRole="button"
            accessibilityLabel={`清空${label}`}
            onPress={() => onChangeText('')}
          >
            <Image source={Images.clear} />
          </TouchableOpacity>
        ) : null}
        {picture}
      </View>
    );
  }

  private renderPicture() {
    const {picture} = this.state;
    return (
      <TouchableOpacity accessibilityRole="button" accessibilityLabel="换一张验证码" onPress={this.getKaoshiImgCode}>
        {picture === null ? (
          <Image source={Images.icon_def_yzm} style={styles.picture} />
        ) : (
          <ImageView
            key={picture ? 'picture' : 'none'}
            source={picture ?? {}}
            style={styles.picture}
            onLoad={this.takePicture}
            onError={this.missPicture}
          />
        )}
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  content: {paddingBottom: 40},
  field: {
    height: 56,
    marginHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: '#E2E4EA',
  },
  label: {width: 90, fontSize: 15 * adjustScale, color: Colors.black_41475D},
  input: {flex: 1, minWidth: 0, height: 56, padding: 0, fontSize: 15 * adjustScale, color: Colors.black_262626},
  clear: {height: 56, paddingHorizontal: 10, justifyContent: 'center'},
  picture: {width: 90, height: 30},
  button: {height: 50, marginTop: 33, marginHorizontal: 15, borderRadius: 5},
});
