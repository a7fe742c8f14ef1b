import {type MemoVoice, voiceAddress} from '../../../core/api/memos';
import type {Id} from '../../../core/ids';
import {PLAY_SUCC} from '../../../core/native/NativeResultCodes';
import {startPlay, stopPlay} from '../../../core/native/VoiceModule';
import {Toast} from '../../../tessara/Toast';

/** Plays the recordings of a screen, one at a time. */
export class VoicePlayer {
  /** The `voice_id` of what is heard. */
  playing?: Id;

  constructor(private onChange: () => void) {}

  /** Plays a recording, or ends it. */
  toggle({voice_id}: MemoVoice) {
    if (this.playing === voice_id) {
      this.stop();
      return;
    }
    this.playing = voice_id;
    this.onChange();
    startPlay(voice_id, voiceAddress(voice_id), (code) => {
      // Another may be playing by now, which has ended this one.
      if (this.playing === voice_id) {
        this.playing = undefined;
        this.onChange();
        if (code !== PLAY_SUCC) {
          Toast.show('播放失败');
        }
      }
    });
  }

  stop() {
    if (this.playing !== undefined) {
      this.playing = undefined;
      stopPlay();
      this.onChange();
    }
  }
}
