import {createRef, type ReactNode} from 'react';
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {ActionSheetDialog} from '../../commonView/sheets/ActionSheetDialog';
import {
  addOrModifyMemorandum,
  type MemoVoice,
  queryMemorandumList,
  type ServiceMemo,
  serviceMemo,
  uploadVoiceFile,
} from '../../core/api/memos';
import {saving} from '../../core/asking/afterLost';
import {askBlocking} from '../../core/asking/askBlocking';
import {createOnce} from '../../core/asking/createOnce';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {MEMOS_CHANGED, NEW_DAY} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {Images} from '../../core/Images';
import {type Id, isSameId, type MaybeId} from '../../core/ids';
import {renameFile} from '../../core/native/VoiceModule';
import {getCurrentDate} from '../../core/texts/dates';
import {whileInSight} from '../../core/whileInSight';
import {DatePickerDialog} from '../../tessara/DatePickerDialog';
import {Header} from '../../tessara/Header';
import {KeyboardSpace} from '../../tessara/KeyboardSpace';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {TextInput} from '../../tessara/TextInput';
import {Toast} from '../../tessara/Toast';
import {RecordButton} from './ServiceMemo/RecordButton';
import {VoiceBar} from './ServiceMemo/VoiceBar';
import {VoicePlayer} from './ServiceMemo/VoicePlayer';
import {VoiceRecorder} from './ServiceMemo/VoiceRecorder';

/** Whether the stored memo is the one that was sent: a new one has no id to tell them by. */
const isSameMemo = (stored: ServiceMemo, sent: ServiceMemo) =>
  stored.date === sent.date &&
  stored.stage === sent.stage &&
  (stored.remark_content ?? '') === (sent.remark_content ?? '') &&
  (stored.voice ?? []).map(({voice_id}) => voice_id).join() === (sent.voice ?? []).map(({voice_id}) => voice_id).join();

const STAGES = ['新客户接触', '需求挖掘阶段', '方案定制阶段', '方案实施阶段', '售后跟踪阶段'];
const MAX_VOICES = 5;

type State = {memo: ServiceMemo; isEdited: boolean};

type Params = {
  client_id: Id;
  /** The memo to change. */
  memorandumItem: ServiceMemo;
  /** The ids of memos that the client has already. One of them may say the same as a new one. */
  known: MaybeId[];
  /** Called with true when a memo was saved. */
  callback: (isSaved: boolean) => void;
};

/** A note on a contact with a client, written or spoken. */
export class AddServiceMemoPage extends BasePage<State, Params> {
  override state: State = {
    // The form edits a copy. The list shows the memo as it was until the changes are saved.
    memo: {
      date: getCurrentDate(),
      stage: '',
      remark_content: '',
      ...serviceMemo(this.getParam('memorandumItem')),
    },
    isEdited: false,
  };

  private player = new VoicePlayer(() => !this.isUnmount && this.forceUpdate());
  private recorder = new VoiceRecorder(
    this,
    () => this.button.current?.stopVoice(),
    (words, file, length) => this.keep(words, file, length),
  );
  /** Asks what becomes of a recording that couldn't be uploaded. Undefined if there is none. */
  private askAboutRecording?: () => void;
  private button = createRef<RecordButton>();
  private stages = createRef<ActionSheetDialog>();
  private days = createRef<DatePickerDialog>();

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(whileInSight(this.props.navigation, this.recorder.comeIntoSight));
    this.whenGone(whileInSight(this.props.navigation, () => () => this.player.stop()));
    this.listen(NEW_DAY, (date) => {
      if (!this.state.isEdited && !this.getParam('memorandumItem')) {
        this.edit({date}, false);
      }
    });
  }

  override hasUnsaved() {
    return this.state.isEdited;
  }

  /** This may take the place of the question about a recording. If the user stays, that one is asked again. */
  override askToLeave(leave: () => void) {
    const stay = this.askAboutRecording;
    this.showTwoBtnDialog('提示', '当前内容未保存，是否离开？', '离开', '继续编辑', leave, stay, !stay);
  }

  // While the user is recording, the back key and the back arrow only end the recording.
  override handleHardwareBackPress() {
    return this.recorder.stop() || super.handleHardwareBackPress();
  }

  override pressLeftBackIcon() {
    if (!this.recorder.stop()) {
      super.pressLeftBackIcon();
    }
  }

  private add = createOnce<ServiceMemo, unknown>(addOrModifyMemorandum, async (memo) => {
    const latest = await queryMemorandumList(memo.client_id ?? '', 1, 10);
    const known = this.getParam('known', []);
    const isIt = (stored: ServiceMemo) => isSameMemo(stored, memo) && !known.some((id) => isSameId(id, stored.id));
    return latest.isSucc ? {...latest, data: latest.data.find(isIt)?.id} : latest;
  });

  private get voices() {
    return this.state.memo.voice ?? [];
  }

  private edit(changes: Partial<ServiceMemo>, isEdited = true) {
    this.setState((state) => ({memo: {...state.memo, ...changes}, isEdited: state.isEdited || isEdited}));
  }

  private addOrModify = () => {
    const {memo} = this.state;
    if (!memo.stage) {
      Toast.show('请选择客户所处阶段');
      return;
    }
    const remark_content = memo.remark_content?.trim();
    const client_id = String(this.getParam('client_id', ''));
    askBlocking(
      this,
      () =>
        saving((memo.id ? addOrModifyMemorandum : this.add)({...memo, remark_content, client_id}), () =>
          raiseEvent(MEMOS_CHANGED, client_id),
        ),
      () => {
        for (const {voice_id} of this.voices) {
          // ".temp" marks a recording whose memo hasn't been saved yet.
          renameFile(`${voice_id}.wav.temp`, `${voice_id}.wav`);
        }
        this.callback(true);
        this.closePage();
      },
    );
  };

  private chooseStage = () =>
    this.stages.current?.showView(
      STAGES.map((text) => ({text})),
      (index) => this.edit({stage: STAGES[index]}),
      {showCancelBtn: true},
    );

  private chooseDay = () =>
    this.days.current?.show(
      {startDateStr: '1990-01-01', endDateStr: getCurrentDate(), nowDateStr: this.state.memo.date},
      {title: '选择日期', onRightPress: (date) => this.edit({date})},
    );

  private removeVoice(voice: MemoVoice) {
    this.player.stop();
    this.edit({voice: this.voices.filter((one) => one !== voice)}, false);
  }

  private startRecording = () => {
    this.player.stop();
    this.setState({isEdited: true});
    this.recorder.start();
  };

  private keep(words: string, file: string, length: number) {
    // The words are kept even if the recording can't be uploaded.
    this.edit({remark_content: (this.state.memo.remark_content ?? '') + words});
    this.store(file, length);
  }

  private store(file: string, length: number) {
    this.showLoading(false);
    uploadVoiceFile(file, (isSucc, voice_id) => {
      this.hideLoading();
      if (!isSucc) {
        const giveUp = () => {
          this.askAboutRecording = undefined;
        };
        const tryAgain = () => {
          giveUp();
          this.store(file, length);
        };
        this.askAboutRecording = () =>
          this.showTwoBtnDialog('上传失败', '录音还没有加入备忘', '放弃录音', '重新试试', giveUp, tryAgain, false);
        this.askAboutRecording();
        return;
      }
      renameFile(file.slice(file.lastIndexOf('/') + 1), `${voice_id}.wav.temp`);
      this.edit({voice: [...this.voices, {voice_id, length}]});
    });
  }

  override renderPageTitle() {
    return (
      <Header
        title="添加备忘"
        leftView={<BarButton text="取消" onPress={() => this.pressLeftBackIcon()} />}
        rightView={<BarButton text="保存" isMain onPress={this.addOrModify} />}
        rightViewContainerStyle={styles.right}
      />
    );
  }

  override renderPage() {
    const {stage, date, remark_content} = this.state.memo;
    return (
      <View style={styles.page}>
        <ScrollView style={styles.page} keyboardShouldPersistTaps="handled">
          <Row label="客户所处阶段" value={stage} onPress={this.chooseStage} />
          <Row label="接触日期" value={date} onPress={this.chooseDay} />
          <Section title="备注信息">
            <TextInput
              style={styles.field}
              multiline
              textAlignVertical="top"
              value={remark_content ?? ''}
              placeholder="您可输入文字或语音转文字"
              onChangeText={(text) => this.edit({remark_content: text})}
            />
          </Section>
          <Section title="语音备忘">{this.voices.map(this.renderVoice)}</Section>
        </ScrollView>
        {this.voices.length < MAX_VOICES ? (
          <RecordButton
            ref={this.button}
            onPressIn={this.startRecording}
            onPressOut={this.recorder.stop}
            needCancel={this.recorder.setCancelled}
          />
        ) : null}
        <KeyboardSpace />
        <ActionSheetDialog ref={this.stages} useModal />
        <DatePickerDialog ref={this.days} useModal />
      </View>
    );
  }

  private renderVoice = (voice: MemoVoice) => (
    <View key={voice.voice_id} style={styles.voice}>
      <TouchableOpacity
        hitSlop={10}
        accessibilityRole="button"
        accessibilityLabel="删除录音"
        onPress={() => this.removeVoice(voice)}
      >
        <Image source={Images.ic_close_bwl} />
      </TouchableOpacity>
      <VoiceBar
        voice={voice}
        isPlaying={this.player.isPlaying(voice)}
        beside={122}
        onPress={() => this.player.toggle(voice)}
      />
    </View>
  );
}

const BarButton = ({text, isMain, onPress}: {text: string; isMain?: boolean; onPress: () => void}) => (
  <TouchableOpacity style={styles.barButton} accessibilityRole="button" onPress={onPress}>
    <Text style={[styles.barText, isMain && styles.main]}>{text}</Text>
  </TouchableOpacity>
);

const Row = ({label, value, onPress}: {label: string; value?: string; onPress: () => void}) => (
  <TouchableOpacity style={styles.row} accessibilityRole="button" onPress={onPress}>
    <Text style={styles.label}>{label}</Text>
    <Text style={[styles.value, !value && styles.none]}>{value || '请选择'}</Text>
    <Image source={Images.gray_right_arrow} />
  </TouchableOpacity>
);

const Section = ({title, children}: {title: string; children: ReactNode}) => (
  <View style={styles.section}>
    <Text style={styles.label}>{title}</Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  // The button has its own space beside it, which can be pressed, too.
  right: {right: 0},
  barButton: {height: 44, paddingHorizontal: 16, justifyContent: 'center'},
  barText: {fontSize: 16, color: Colors.black_262626},
  main: {color: Colors.blue_3377FF},
  row: {
    height: 52,
    marginLeft: 16,
    paddingRight: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  label: {flex: 1, fontSize: 15, color: Colors.black_262626},
  value: {fontSize: 15, color: Colors.black_262626},
  none: {color: Colors.gray_BBBBBB},
  section: {paddingHorizontal: 16, paddingTop: 16, gap: 12},
  field: {
    height: 126,
    padding: 12,
    fontSize: 15,
    lineHeight: 22,
    borderRadius: 6,
    color: Colors.black_262626,
    backgroundColor: Colors.gray_F5F5F7,
  },
  voice: {flexDirection: 'row', alignItems: 'center', gap: 12},
});
