/** `isAtRest` ignores longer timers, such as time-outs of requests, toasts that disappear, and polls. */
const SOON_MS = 700;

/** The phone's timers, with numbers for ids, and a way to wait until nothing is about to happen. */
export const createClock = (guard: (task: () => void) => void) => {
  const timers = new Map<number, {stop: () => void; isSoon: boolean; due: number; run: () => void}>();
  let lastId = 0;
  let busy = 0;
  /** How far the phone's time has run ahead of ours. */
  let ahead = 0;
  const now = () => performance.now() + ahead;

  const start = (task: (...values: any[]) => void, delay: number, values: unknown[], isRepeated: boolean) => {
    const id = ++lastId;
    const run = () => {
      if (isRepeated) {
        timer.due = now() + delay;
      } else {
        stop(id);
      }
      guard(() => task(...values));
    };
    const ours = isRepeated ? setInterval(run, delay) : setTimeout(run, delay);
    const timer = {stop: () => clearInterval(ours), isSoon: !isRepeated && delay <= SOON_MS, due: now() + delay, run};
    timers.set(id, timer);
    return id;
  };
  const stop = (id: number) => {
    timers.get(id)?.stop();
    timers.delete(id);
  };

  return {
    setTimeout: (task: () => void, delay = 0, ...values: unknown[]) => start(task, delay, values, false),
    setInterval: (task: () => void, delay = 0, ...values: unknown[]) => start(task, delay, values, true),
    requestAnimationFrame: (task: (time: number) => void) => start(() => task(performance.now()), 1, [], false),
    clearTimeout: stop,
    clearInterval: stop,
    cancelAnimationFrame: stop,
    /** Counts a request until it is answered. */
    whileBusy: async <Result>(work: Promise<Result>) => {
      busy += 1;
      try {
        return await work;
      } finally {
        busy -= 1;
      }
    },
    now,
    /** Puts the clock forward without running any timer. */
    skip: (ms: number) => {
      ahead += ms;
    },
    /** Puts the clock forward to the next timer that is due by `until`, and runs it. Returns false if there is none. */
    runAhead: (until: number) => {
      const [next] = [...timers.values()].filter(({due}) => due <= until).sort((one, other) => one.due - other.due);
      ahead += Math.max(0, (next?.due ?? until) - now());
      next?.run();
      return next !== undefined;
    },
    isBusy: () => busy > 0,
    isAtRest: () => busy === 0 && ![...timers.values()].some(({isSoon}) => isSoon),
    stopAll: () => {
      for (const id of [...timers.keys()]) {
        stop(id);
      }
    },
  };
};

export type Clock = ReturnType<typeof createClock>;
