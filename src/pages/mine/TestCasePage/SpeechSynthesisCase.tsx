import {type EmitterSubscription, StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Logger} from '../../../core/Logger';
import {
  addVoiceModuleListener,
  SPEECH_STATUS_CHANGE,
  setSpeechListener,
  speechSynthesisControl,
} from '../../../core/native/VoiceModule';
import {recordOf} from '../../../core/texts/json';
import {whileInSight} from '../../../core/whileInSight';
import {Text} from '../../../tessara/Text';
import {CaseButton} from './CaseButton';
import {spokenReport} from './spokenReport';
import {TestCaseBase} from './TestCaseBase';

type Playback = 'idle' | 'playing' | 'paused';
type State = {playback: Playback; status: string};

export class SpeechSynthesisCase extends TestCaseBase<State> {
  override caseName = '语音合成';
  override state: State = {playback: 'idle', status: '点击开始合成播放'};

  private subscription?: EmitterSubscription;
  private endWatch?: () => void;

  override componentDidMount() {
    this.endWatch = whileInSight(this.props.navigation, () => () => speechSynthesisControl('stop'));
    setSpeechListener('reg');
    this.subscription = addVoiceModuleListener(SPEECH_STATUS_CHANGE, (event) => {
      Logger.log('SpeechSynthesisCase', `speech result ${JSON.stringify(event)}`);
      const {statusCode, statusMsg} = recordOf(event);
      if (statusCode === 0 || statusCode === -1) {
        this.setState({playback: 'idle', status: statusMsg});
      }
    });
  }

  override componentWillUnmount() {
    setSpeechListener('unReg');
    this.subscription?.remove();
    this.endWatch?.();
  }

  private turn(playback: Playback, status: string, ...command: Parameters<typeof speechSynthesisControl>) {
    this.setState({playback, status});
    speechSynthesisControl(...command);
  }

  private buttons = {
    idle: [{text: '开始', press: () => this.turn('playing', '播放中。。。', 'start', spokenReport, 'xiaohua')}],
    playing: [
      {text: '暂停', press: () => this.turn('paused', '已暂停', 'pause')},
      {text: '结束', press: () => this.turn('idle', '已结束', 'stop')},
    ],
    paused: [{text: '继续', press: () => this.turn('playing', '继续播放中。。。', 'resume')}],
  };

  override renderCaseView() {
    const {playback, status} = this.state;
    return (
      <>
        <Text style={styles.text}>{spokenReport}</Text>
        <Text style={styles.status}>{status}</Text>
        <View style={styles.buttons}>
          {this.buttons[playback].map(({text, press}) => (
            <CaseButton key={text} text={text} onPress={press} />
          ))}
        </View>
      </>
    );
  }
}

const styles = StyleSheet.create({
  text: {fontSize: 14, lineHeight: 22, color: Colors.black_666666},
  status: {fontSize: 14, color: Colors.red_FF3D33},
  buttons: {flexDirection: 'row', gap: 8},
});
