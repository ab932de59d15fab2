import vm from 'node:vm';

interface Task {
  callback: ((isLate: boolean) => unknown) | null;
}

/** Runs React's tasks one by one between other work, like the native scheduler. */
function createScheduler() {
  let priority = 3;
  return {
    unstable_scheduleCallback(level: number, callback: Task['callback']) {
      const task: Task = { callback };
      const run = () => {
        if (!task.callback) return;
        const before = priority;
        priority = level;
        try {
          const rest = task.callback(false);
          task.callback = typeof rest === 'function' ? (rest as Task['callback']) : null;
        } finally {
          priority = before;
        }
        if (task.callback) setImmediate(run);
      };
      setImmediate(run);
      return task;
    },
    unstable_cancelCallback(task: Task) {
      task.callback = null;
    },
    unstable_getCurrentPriorityLevel: () => priority,
    unstable_shouldYield: () => false,
    unstable_requestPaint() {},
    unstable_now: () => performance.now(),
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
  };
}

/** Globals that Expo's native code defines before the app's code runs. */
const EXPO_CORE = `
  var global = globalThis, window = globalThis, self = globalThis;
  class EventEmitter {
    heard = new Map();
    addListener(name, act) {
      const all = this.heard.get(name) ?? new Set();
      all.add(act);
      this.heard.set(name, all);
      return { remove: () => all.delete(act) };
    }
    removeListener(name, act) { this.heard.get(name)?.delete(act); }
    removeAllListeners(name) { this.heard.delete(name); }
    emit(name, ...args) { for (const act of this.heard.get(name) ?? []) act(...args); }
    listenerCount(name) { return this.heard.get(name)?.size ?? 0; }
  }
  class NativeModule extends EventEmitter {}
  class SharedObject extends EventEmitter { release() {} }
  class SharedRef extends SharedObject {}
  globalThis.expo = { EventEmitter, NativeModule, SharedObject, SharedRef, uuidv4: () => 'u', uuidv5: () => 'u' };
`;

/** Runs the app's code in its own context, and can stop it together with its timers. */
export function createEngine(globals: object) {
  let isStopped = false;
  type Callback = (...args: unknown[]) => unknown;
  const unlessStopped =
    (callback: Callback): Callback =>
    (...args) =>
      isStopped ? undefined : callback(...args);
  const context = vm.createContext({
    nativeRuntimeScheduler: createScheduler(),
    nativePerformanceNow: () => performance.now(),
    nativeLoggingHook() {},
    TextEncoder,
    atob,
    btoa,
    queueMicrotask,
    setTimeout: (callback: Callback, ...rest: [number]) => setTimeout(unlessStopped(callback), ...rest),
    clearTimeout,
    setInterval: (callback: Callback, ms: number) => setInterval(unlessStopped(callback), ms),
    clearInterval,
    setImmediate: (callback: Callback, ...args: unknown[]) => setImmediate(unlessStopped(callback), ...args),
    clearImmediate,
    requestAnimationFrame: (callback: Callback) => setTimeout(() => unlessStopped(callback)(performance.now()), 16),
    cancelAnimationFrame: clearTimeout,
    requestIdleCallback: (callback: Callback) =>
      setTimeout(() => unlessStopped(callback)({ didTimeout: false, timeRemaining: () => 10 }), 1),
    cancelIdleCallback: clearTimeout,
    ...globals,
  });
  const run = (code: string | vm.Script) =>
    typeof code === 'string' ? vm.runInContext(code, context) : code.runInContext(context);
  run(EXPO_CORE);
  return {
    run,
    globals: context,
    stop() {
      isStopped = true;
    },
  };
}
