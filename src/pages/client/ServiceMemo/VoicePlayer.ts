import {type MemoVoice, voiceAddress} from '../../../core/api/memos';
import type {Id} from '../../../core/ids';
import {PLAY_SUCC} from '../../../core/native/NativeResultCodes';
import {startPlay, stopPlay} from '../../../core/native/VoiceModule';
import {Toast} from '../../../tessara/Toast';

/** Plays the recordings of a screen, one at a time. */
export class VoicePlayer {
  /**
   * What is being played. Each playback has an object of its own: when the user plays the same recording again, the host may
   * still answer the first playback.
   */
  private playback?: {voice_id: Id};

  constructor(private onChange: () => void) {}

  isPlaying({voice_id}: MemoVoice) {
    return this.playback?.voice_id === voice_id;
  }

  /** Plays a recording, or ends it. */
  toggle(voice: MemoVoice) {
    if (this.isPlaying(voice)) {
      this.stop();
      return;
    }
    const {voice_id} = voice;
    const playback = {voice_id};
    this.playback = playback;
    this.onChange();
    startPlay(voice_id, voiceAddress(voice_id), (code) => {
      // Otherwise the user has stopped this playback or started another.
      if (this.playback === playback) {
        this.playback = undefined;
        this.onChange();
        if (code !== PLAY_SUCC) {
          Toast.show('播放失败');
        }
      }
    });
  }

  stop() {
    if (this.playback) {
      this.playback = undefined;
      stopPlay();
      this.onChange();
    }
  }
}
