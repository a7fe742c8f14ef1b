import {useSyncExternalStore} from 'react';
import {AppState} from 'react-native';
import {NO_TIME} from '../../core/texts/dates';

const now = () => ({wall: Date.now(), running: performance.now()});

/**
 * The clock of a paper. Views subscribe to it, so that a tick draws only the time anew and not the whole screen.
 *
 * While the app is in the background, a clock that counts up pauses, but one that counts down goes on. The phone has two clocks
 * to tell how long that was, and the larger value counts: `performance.now()` stands still while the phone sleeps, and the user
 * can set back the time of day.
 */
export class ExamClock {
  private ms: number;
  /** When the time was last counted. */
  private read = now();
  private timer?: ReturnType<typeof setInterval>;
  private listeners = new Set<() => void>();
  private appState = AppState.addEventListener('change', (state) => this.watchApp(state === 'active'));
  private isAway = false;

  constructor(
    seconds: number,
    private isCountdown = false,
  ) {
    this.ms = seconds * 1000;
  }

  get seconds() {
    return Math.max(0, Math.round(this.ms / 1000));
  }

  start() {
    if (!this.timer) {
      this.read = now();
      this.timer = setInterval(() => this.tick(), 1000);
    }
  }

  /** Pauses the clock until `start` is called again. */
  stop() {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  /** Stops the clock for good. Call it when the screen closes. */
  end() {
    this.stop();
    this.appState.remove();
    this.listeners.clear();
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  private tick() {
    if (!this.isAway) {
      this.count(now().running - this.read.running);
    }
  }

  private watchApp(isActive: boolean) {
    if (isActive === !this.isAway) {
      return;
    }
    this.isAway = !isActive;
    if (!this.timer) {
      return;
    }
    const {wall, running} = now();
    if (!isActive) {
      this.count(running - this.read.running);
    } else {
      this.count(this.isCountdown ? Math.max(wall - this.read.wall, running - this.read.running) : 0);
    }
  }

  private count(ms: number) {
    this.ms += this.isCountdown ? -ms : ms;
    this.read = now();
    for (const listener of [...this.listeners]) {
      listener();
    }
  }
}

export const useSeconds = (clock: ExamClock) => useSyncExternalStore(clock.subscribe, () => clock.seconds);

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** How long a paper took, or may take: "7分5秒". */
export const minutesText = (seconds?: number) =>
  seconds === undefined || Number.isNaN(seconds) ? NO_TIME : `${Math.floor(seconds / 60)}分${seconds % 60}秒`;

/** "03:07"; minutes may have more digits. */
export const clockText = (seconds: number) => `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
