/** Timers that take longer are not waited for: time-outs of requests, a toast that goes away, polls. */
const SOON_MS = 700;

/** The phone's timers, with numbers for ids, and a way to wait until nothing is about to happen. */
export const createClock = (guard: (task: () => void) => void) => {
  const timers = new Map<number, {stop: () => void; isSoon: boolean}>();
  let lastId = 0;
  let busy = 0;

  const start = (task: (...values: any[]) => void, delay: number, values: unknown[], isRepeated: boolean) => {
    const id = ++lastId;
    const run = () => {
      if (!isRepeated) {
        timers.delete(id);
      }
      guard(() => task(...values));
    };
    const timer = isRepeated ? setInterval(run, delay) : setTimeout(run, delay);
    timers.set(id, {stop: () => clearInterval(timer), isSoon: !isRepeated && delay <= SOON_MS});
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
    isAtRest: () => busy === 0 && ![...timers.values()].some(({isSoon}) => isSoon),
    stopAll: () => {
      for (const id of [...timers.keys()]) {
        stop(id);
      }
    },
  };
};

export type Clock = ReturnType<typeof createClock>;
