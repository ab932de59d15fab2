type Callback = (...args: unknown[]) => unknown;

interface Timer {
  callback: Callback;
  args: unknown[];
  /** Infinity once it is about to run for the last time. */
  targetTime: number;
  intervalMs?: number;
}

const FRAME_MS = 16;

/**
 * Runs the app's tasks and timers. As on phones, expired timers run together in the next frame. The system can pause the
 * timers, suspend everything, or end the process.
 */
export function createAppProcess() {
  let isEnded = false;
  let areTimersPaused = false;
  /** Tasks that wait until the app is no longer suspended. */
  let delayedTasks: (() => void)[] | undefined;
  const timers = new Map<number, Timer>();
  let lastTimerId = 0;
  let nextFrame: { time: number; timeout: NodeJS.Timeout } | undefined;

  /** Everything that native code tells the app goes through here. */
  function runTask(task: () => void) {
    if (isEnded) return;
    if (delayedTasks) delayedTasks.push(task);
    else task();
  }

  function cancelFrame() {
    clearTimeout(nextFrame?.timeout);
    nextFrame = undefined;
  }

  function runTimer(id: number) {
    const timer = timers.get(id); // an earlier timer of the same frame may have cleared this one
    if (!timer) return;
    if (timer.intervalMs === undefined) timers.delete(id);
    timer.callback(...timer.args);
  }

  function runFrame() {
    nextFrame = undefined;
    const now = performance.now();
    const expiredTimers = [...timers]
      .filter(([, { targetTime }]) => targetTime <= now)
      .sort(([, first], [, second]) => first.targetTime - second.targetTime);
    for (const [id, timer] of expiredTimers) {
      timer.targetTime = now + (timer.intervalMs ?? Number.POSITIVE_INFINITY);
      setImmediate(runTask, () => runTimer(id));
    }
    scheduleFrame();
  }

  function scheduleFrame() {
    const targetTime = Math.min(...[...timers.values()].map((timer) => timer.targetTime));
    if (isEnded || areTimersPaused || targetTime === Number.POSITIVE_INFINITY) return;
    const now = performance.now();
    const time = Math.ceil(Math.max(targetTime, now + 1) / FRAME_MS) * FRAME_MS;
    if (nextFrame && nextFrame.time <= time) return;
    cancelFrame();
    nextFrame = { time, timeout: setTimeout(runFrame, time - now) };
  }

  function addTimer(callback: Callback, delayMs: unknown, args: unknown[], isRepeating = false) {
    const delay = Math.max(Number(delayMs) || 0, 0);
    const targetTime = performance.now() + delay;
    timers.set(++lastTimerId, { callback, args, targetTime, ...(isRepeating && { intervalMs: delay }) });
    scheduleFrame();
    return lastTimerId;
  }

  return {
    runTask,
    setTimeout: (callback: Callback, delayMs?: unknown, ...args: unknown[]) => addTimer(callback, delayMs, args),
    setInterval: (callback: Callback, delayMs?: unknown, ...args: unknown[]) => addTimer(callback, delayMs, args, true),
    clearTimer: (id: number) => void timers.delete(id),
    pauseTimers() {
      areTimersPaused = true;
      cancelFrame();
    },
    resumeTimers() {
      areTimersPaused = false;
      scheduleFrame();
    },
    isSuspended: () => delayedTasks !== undefined,
    suspend() {
      delayedTasks ??= [];
    },
    resume() {
      const tasks = delayedTasks ?? [];
      delayedTasks = undefined;
      for (const task of tasks) setImmediate(runTask, task);
    },
    end() {
      isEnded = true;
      cancelFrame();
    },
  };
}

export type AppProcess = ReturnType<typeof createAppProcess>;
