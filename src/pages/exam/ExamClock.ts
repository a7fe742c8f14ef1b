import {useSyncExternalStore} from 'react';
import {AppState} from 'react-native';
import {NO_TIME} from '../../core/texts/dates';

const now = () => ({wall: Date.now(), running: performance.now()});

/**
 * The clock of a paper, in whole seconds. It tells those who show it, so that a tick draws nothing else. While the app is
 * out of sight, a clock that counts down goes on, by the larger of the phone's two clocks: one stands still while the phone
 * sleeps, the other can be set back. One that counts up rests.
 */
export class ExamClock {
  private ms: number;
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

  /** Rests until it is started again. */
  stop() {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  /** For good. */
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
