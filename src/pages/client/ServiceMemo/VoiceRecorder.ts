import type {BasePage} from '../../../core/BasePage';
import {RECORD_SUCC} from '../../../core/native/NativeResultCodes';
import {startSpeech, stopSpeech} from '../../../core/native/VoiceModule';
import {Toast} from '../../../tessara/Toast';

/** The longest recording, in seconds. */
export const MAX_RECORD_TIME = 60;

/** A shorter press is only a tap: nobody can say anything in that time. */
const TAP_MS = 500;
const HOLD = '请按住说话';

/** How long the phone may take to write down what was said. */
const WORDS_MS = 10_000;

/** How long the phone may take to answer after a tap. It may begin to listen a moment after it was told to stop. */
const SILENCE_MS = 1000;

/** Belongs to one press of the button. The next press makes a new one. */
type Recording = {startedAt: number; seconds: number; isCancelled: boolean; isTap: boolean};

/** Records what is said to a screen while a button is held, and covers the screen until the phone has written it down. */
export class VoiceRecorder {
  private recording?: Recording;
  /** Runs while the button is held. */
  private clock?: ReturnType<typeof setInterval>;
  /** Ends the wait if the phone never answers. */
  private patience?: ReturnType<typeof setTimeout>;

  /** `onStop` is called when the recording ends, even if the user still holds the button. */
  constructor(
    private page: Pick<BasePage, 'isUnmount' | 'showLoading' | 'hideLoading'>,
    private onStop: () => void,
    private onRecorded: (words: string, file: string, seconds: number) => void,
  ) {}

  /**
   * For `whileInSight`: the recording ends when the screen goes out of sight.
   *
   * That happens in the very first recording, too. The system asks whether the app may use the microphone, and its question ends
   * the touch. The phone may then begin to listen although it was told to stop already. So it's told again when the screen is
   * back.
   */
  comeIntoSight = () => {
    if (this.recording) {
      this.awaitWords(this.recording);
    }
    return () => {
      this.stop();
      clearTimeout(this.patience);
      if (this.recording && !this.recording.isTap) {
        // The overlay would lie above the dialog that covers the screen, and the user couldn't close that.
        this.page.hideLoading();
        this.recording.isTap = this.recording.seconds === 0;
      }
    };
  };

  start() {
    // The words of the last recording are still on their way, and must not be lost. After a tap there are none to wait for.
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
      // Words that come after the wait was given up are still used, unless another recording has begun.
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
        // A single word may take less than a second.
        this.onRecorded(words, file, Math.max(1, recording.seconds));
      }
    });
  }

  /** Ends the recording. Returns whether there was one. */
  stop = () => {
    if (!this.clock || !this.recording) {
      return false;
    }
    this.recording.isTap = performance.now() - this.recording.startedAt < TAP_MS;
    this.stopClock();
    this.awaitWords(this.recording);
    return true;
  };

  /**
   * Sets whether the recording will be thrown away. It changes nothing after the recording has ended: the next press of the
   * button calls this before it begins a new one.
   */
  setCancelled = (isCancelled: boolean) => {
    if (this.clock && this.recording) {
      this.recording.isCancelled = isCancelled;
    }
  };

  private awaitWords({isTap}: Recording) {
    stopSpeech();
    if (!isTap) {
      // The overlay keeps the user from saving without the words, and from speaking again before they have come.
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
    // After a tap there is no overlay of ours. If there is one, it belongs to a save.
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
