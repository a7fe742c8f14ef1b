import {createRef, type ReactNode} from 'react';
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {ActionSheetDialog} from '../../commonView/sheets/ActionSheetDialog';
import {
  addOrModifyMemorandum,
  type MemoVoice,
  type ServiceMemo,
  serviceMemo,
  uploadVoiceFile,
} from '../../core/api/memos';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {NEW_DAY} from '../../core/EventNames';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import {RECORD_SUCC} from '../../core/native/NativeResultCodes';
import {renameFile, startSpeech, stopSpeech} from '../../core/native/VoiceModule';
import {writeDate} from '../../core/texts/dates';
import {whileInSight} from '../../core/whileInSight';
import {DatePickerDialog} from '../../tessara/DatePickerDialog';
import {Header} from '../../tessara/Header';
import {KeyboardSpace} from '../../tessara/KeyboardSpace';
import {onePx, windowWidth} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {TextInput} from '../../tessara/TextInput';
import {Toast} from '../../tessara/Toast';
import {MAX_RECORD_TIME, RecordButton} from './ServiceMemo/RecordButton';
import {VoiceBar} from './ServiceMemo/VoiceBar';
import {VoicePlayer} from './ServiceMemo/VoicePlayer';

const STAGES = ['新客户接触', '需求挖掘阶段', '方案定制阶段', '方案实施阶段', '售后跟踪阶段'];
const MAX_VOICES = 5;

/** In less time nobody says anything: the button was tapped. */
const TAP_MS = 500;
const HOLD = '请按住说话';

/** How long the phone may take to write down what was said. */
const WORDS_MS = 10_000;

/** How long it may take to stop when nothing was said. It may begin to listen a moment after it was told not to. */
const SILENCE_MS = 1000;

const today = () => writeDate(new Date(), 'yyyy-MM-dd');

/** What belongs to one press of the button: the next one has its own. */
type Recording = {startedAt: number; seconds: number; isCancelled: boolean; isTap: boolean};

type State = {memo: ServiceMemo; isEdited: boolean};

type Params = {
  client_id: Id;
  /** The memo to change. */
  memorandumItem: ServiceMemo;
  /** Called with true when one was saved. */
  callback: (isSaved: boolean) => void;
};

/** A note on a contact with a client, written or spoken. */
export class AddServiceMemoPage extends BasePage<State, Params> {
  override state: State = {
    // The list keeps its own until this one is saved.
    memo: {
      date: today(),
      stage: '',
      remark_content: '',
      ...serviceMemo(this.getParam('memorandumItem')),
    },
    isEdited: false,
  };

  private player = new VoicePlayer(() => !this.isUnmount && this.forceUpdate());
  private recording?: Recording;
  /** From the press of the button until the servers refuse: two quick presses are one memo. */
  private isSaving = false;
  /** Runs while the button is held. */
  private timer?: ReturnType<typeof setInterval>;
  private patience?: ReturnType<typeof setTimeout>;
  private button = createRef<RecordButton>();
  private stages = createRef<ActionSheetDialog>();
  private days = createRef<DatePickerDialog>();

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(whileInSight(this.props.navigation, this.comeIntoSight));
    this.listen(NEW_DAY, (date: string) => {
      if (!this.state.isEdited && !this.recording && !this.getParam('memorandumItem')) {
        this.edit({date}, false);
      }
    });
  }

  /**
   * Nobody is listened to, and nothing is heard, once the screen is out of sight. The first recording leads there by itself: the
   * phone asks for its microphone, which takes the finger away, and may begin to listen only after it was told to stop.
   */
  private comeIntoSight = () => {
    if (this.recording) {
      this.awaitWords(this.recording);
    }
    return () => {
      this.endRecording();
      clearTimeout(this.patience);
      if (this.recording && !this.recording.isTap) {
        // Above a window it would keep that from being closed, and nobody could come back.
        this.hideLoading();
        this.recording.isTap = this.recording.seconds === 0;
      }
      this.player.stop();
    };
  };

  override hasUnsaved() {
    return this.state.isEdited;
  }

  /** Whether there was one to stop: the way back does no more then. */
  private stopRecording() {
    const isRecording = this.timer !== undefined;
    this.endRecording();
    return isRecording;
  }

  override handleHardwareBackPress() {
    return this.stopRecording() || super.handleHardwareBackPress();
  }

  override pressLeftBackIcon() {
    if (!this.stopRecording()) {
      super.pressLeftBackIcon();
    }
  }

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
    if (this.isSaving) {
      return;
    }
    this.isSaving = true;
    this.showLoading(false);
    const remark_content = memo.remark_content?.trim();
    const client_id = String(this.getParam('client_id', ''));
    addOrModifyMemorandum({...memo, remark_content, client_id}, (isSucc, message) => {
      this.hideLoading();
      if (!isSucc) {
        this.isSaving = false;
        Toast.show(message);
        return;
      }
      for (const {voice_id} of this.voices) {
        renameFile(`${voice_id}.wav.temp`, `${voice_id}.wav`);
      }
      this.callback(true);
      this.closePage();
    });
  };

  private chooseStage = () =>
    this.stages.current?.showView(
      STAGES.map((text) => ({text})),
      (index) => this.edit({stage: STAGES[index]}),
      {showCancelBtn: true},
    );

  private chooseDay = () =>
    this.days.current?.show(
      {startDateStr: '1990-01-01', endDateStr: today(), nowDateStr: this.state.memo.date},
      {title: '选择日期', onRightPress: (date) => this.edit({date})},
    );

  private removeVoice(voice: MemoVoice) {
    this.player.stop();
    this.edit({voice: this.voices.filter((one) => one !== voice)}, false);
  }

  private startRecording = () => {
    // After a tap the phone may still be opening its microphone, and whoever holds the button now is speaking.
    if (this.recording && !this.recording.isTap) {
      return;
    }
    clearTimeout(this.patience);
    this.player.stop();
    const recording: Recording = {startedAt: performance.now(), seconds: 0, isCancelled: false, isTap: false};
    this.recording = recording;
    this.setState({isEdited: true});
    this.timer = setInterval(() => {
      recording.seconds += 1;
      if (recording.seconds >= MAX_RECORD_TIME) {
        this.endRecording();
        Toast.show(`最长录制${MAX_RECORD_TIME}s`);
      }
    }, 1000);
    startSpeech((code, words, file) => {
      // What comes too late is still worth having, unless somebody speaks again.
      if (this.isUnmount || (this.recording && this.recording !== recording)) {
        return;
      }
      this.recording = undefined;
      clearTimeout(this.patience);
      this.stopClock();
      this.hideLoading();
      if (code !== RECORD_SUCC) {
        Toast.show(file);
      } else if (recording.isCancelled) {
        return;
      } else if (recording.isTap) {
        Toast.show(HOLD);
      } else {
        // One word takes less than a second.
        this.keep(words, file, Math.max(1, recording.seconds));
      }
    });
  };

  private endRecording = () => {
    if (this.timer && this.recording) {
      this.recording.isTap = performance.now() - this.recording.startedAt < TAP_MS;
      this.stopClock();
      this.awaitWords(this.recording);
    }
  };

  private awaitWords({isTap}: Recording) {
    stopSpeech();
    if (!isTap) {
      // What was said is still being written down: a memo saved now would lack it, and nobody listens to more.
      this.showLoading(false);
    }
    clearTimeout(this.patience);
    this.patience = setTimeout(
      () => {
        stopSpeech();
        this.hideLoading();
        Toast.show(isTap ? HOLD : '无法录音');
        this.recording = undefined;
      },
      isTap ? SILENCE_MS : WORDS_MS,
    );
  }

  private stopClock() {
    clearInterval(this.timer);
    this.timer = undefined;
    this.button.current?.stopVoice();
  }

  private keep(words: string, file: string, length: number) {
    // What was said is there even if the recording can't be stored.
    this.edit({remark_content: (this.state.memo.remark_content ?? '') + words});
    this.store(file, length);
  }

  private store(file: string, length: number) {
    this.showLoading(false);
    uploadVoiceFile(file, (isSucc, voice_id) => {
      this.hideLoading();
      if (!isSucc) {
        const tryAgain = () => this.store(file, length);
        this.showTwoBtnDialog('上传失败', '录音还没有加入备忘', '放弃录音', '重新试试', null, tryAgain, false);
        return;
      }
      renameFile(file.slice(file.lastIndexOf('/') + 1), `${voice_id}.wav.temp`);
      this.edit({voice: [...this.voices, {voice_id, length}]});
    });
  }

  private setCancelled = (isCancelled: boolean) => {
    if (this.recording) {
      this.recording.isCancelled = isCancelled;
    }
  };

  override renderPageTitle() {
    return (
      <Header
        title="添加备忘"
        leftView={<BarButton text="取消" onPress={() => this.pressLeftBackIcon()} />}
        rightView={<BarButton text="保存" isMain onPress={this.addOrModify} />}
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
            onPressOut={this.endRecording}
            needCancel={this.setCancelled}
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
        range={windowWidth - 122}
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
