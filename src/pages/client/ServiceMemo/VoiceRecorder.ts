import type {BasePage} from '../../../core/BasePage';
import {RECORD_SUCC} from '../../../core/native/NativeResultCodes';
import {startSpeech, stopSpeech} from '../../../core/native/VoiceModule';
import {Toast} from '../../../tessara/Toast';

/** Of one recording, in seconds. */
export const MAX_RECORD_TIME = 60;

/** In less time nobody says anything: the button was tapped. */
const TAP_MS = 500;
const HOLD = '请按住说话';

/** How long the phone may take to write down what was said. */
const WORDS_MS = 10_000;

/** How long it may take to stop when nothing was said. It may begin to listen a moment after it was told not to. */
const SILENCE_MS = 1000;

/** What belongs to one press of the button: the next one has its own. */
type Recording = {startedAt: number; seconds: number; isCancelled: boolean; isTap: boolean};

/** Records what is said to a screen while a button is held, and covers the screen until the phone has written it down. */
export class VoiceRecorder {
  private recording?: Recording;
  /** Runs while the button is held. */
  private clock?: ReturnType<typeof setInterval>;
  private patience?: ReturnType<typeof setTimeout>;

  /** `onStop` is told when nobody is listened to any longer, whatever the finger does. */
  constructor(
    private page: Pick<BasePage, 'isUnmount' | 'showLoading' | 'hideLoading'>,
    private onStop: () => void,
    private onRecorded: (words: string, file: string, seconds: number) => void,
  ) {}

  /**
   * For `whileInSight`: nobody is listened to once the screen is out of sight. The first recording leads there by itself: the phone
   * asks for its microphone, which takes the finger away, and may begin to listen only after it was told to stop.
   */
  comeIntoSight = () => {
    if (this.recording) {
      this.awaitWords(this.recording);
    }
    return () => {
      this.stop();
      clearTimeout(this.patience);
      if (this.recording && !this.recording.isTap) {
        // Above a window it would keep that from being closed, and nobody could come back.
        this.page.hideLoading();
        this.recording.isTap = this.recording.seconds === 0;
      }
    };
  };

  start() {
    // After a tap the phone may still be opening its microphone, and whoever holds the button now is speaking.
    if (this.recording && !this.recording.isTap) {
      return;
    }
    clearTimeout(this.patience);
    const recording: Recording = {startedAt: performance.now(), seconds: 0, isCancelled: false, isTap: false};
    this.recording = recording;
    this.clock = setInterval(() => {
      recording.seconds += 1;
      if (recording.seconds >= MAX_RECORD_TIME) {
        this.stop();
        Toast.show(`最长录制${MAX_RECORD_TIME}s`);
      }
    }, 1000);
    startSpeech((code, words, file) => {
      // What comes too late is still worth having, unless somebody speaks again.
      if (this.page.isUnmount || (this.recording && this.recording !== recording)) {
        return;
      }
      this.end();
      if (code !== RECORD_SUCC) {
        Toast.show(file);
      } else if (recording.isCancelled) {
        return;
      } else if (recording.isTap) {
        Toast.show(HOLD);
      } else {
        // One word takes less than a second.
        this.onRecorded(words, file, Math.max(1, recording.seconds));
      }
    });
  }

  /** Whether there was anything to stop. */
  stop = () => {
    if (!this.clock || !this.recording) {
      return false;
    }
    this.recording.isTap = performance.now() - this.recording.startedAt < TAP_MS;
    this.stopClock();
    this.awaitWords(this.recording);
    return true;
  };

  /** Whether what is being said is unwanted. What the phone still writes down stays as it was: a new press doesn't mean it. */
  setCancelled = (isCancelled: boolean) => {
    if (this.clock && this.recording) {
      this.recording.isCancelled = isCancelled;
    }
  };

  private awaitWords({isTap}: Recording) {
    stopSpeech();
    if (!isTap) {
      // What was said is still being written down: whoever saves now would lack it, and nobody listens to more.
      this.page.showLoading(false);
    }
    clearTimeout(this.patience);
    this.patience = setTimeout(
      () => {
        stopSpeech();
        this.end();
        Toast.show(isTap ? HOLD : '无法录音');
      },
      isTap ? SILENCE_MS : WORDS_MS,
    );
  }

  private end() {
    clearTimeout(this.patience);
    this.stopClock();
    // A tap has covered nothing: an overlay that is there now belongs to what is being saved.
    if (this.recording && !this.recording.isTap) {
      this.page.hideLoading();
    }
    this.recording = undefined;
  }

  private stopClock() {
    clearInterval(this.clock);
    this.clock = undefined;
    this.onStop();
  }
}
