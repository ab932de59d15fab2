import vm from 'node:vm';

interface Task {
  act: ((isLate: boolean) => unknown) | null;
}

/** React's work waits its turn among everything else, as the native scheduler has it. */
function createScheduler() {
  let priority = 3;
  return {
    unstable_scheduleCallback(level: number, act: Task['act']) {
      const task: Task = { act };
      const run = () => {
        if (!task.act) return;
        const before = priority;
        priority = level;
        try {
          const rest = task.act(false);
          task.act = typeof rest === 'function' ? (rest as Task['act']) : null;
        } finally {
          priority = before;
        }
        if (task.act) setImmediate(run);
      };
      setImmediate(run);
      return task;
    },
    unstable_cancelCallback(task: Task) {
      task.act = null;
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

/** What expo's native side puts into the engine before the app's code runs. */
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

/** An engine of its own for the app's code, which can be stopped with all that it has planned. */
export function createEngine(globals: object) {
  let isStopped = false;
  type Act = (...args: unknown[]) => unknown;
  const live =
    (act: Act): Act =>
    (...args) =>
      isStopped ? undefined : act(...args);
  const context = vm.createContext({
    nativeRuntimeScheduler: createScheduler(),
    nativePerformanceNow: () => performance.now(),
    nativeLoggingHook() {},
    TextEncoder,
    atob,
    btoa,
    queueMicrotask,
    setTimeout: (act: Act, ...rest: [number]) => setTimeout(live(act), ...rest),
    clearTimeout,
    setInterval: (act: Act, ms: number) => setInterval(live(act), ms),
    clearInterval,
    setImmediate: (act: Act, ...args: unknown[]) => setImmediate(live(act), ...args),
    clearImmediate,
    requestAnimationFrame: (act: Act) => setTimeout(() => live(act)(performance.now()), 16),
    cancelAnimationFrame: clearTimeout,
    requestIdleCallback: (act: Act) => setTimeout(() => live(act)({ didTimeout: false, timeRemaining: () => 10 }), 1),
    cancelIdleCallback: clearTimeout,
    ...globals,
  });
  const run = (code: string | vm.Script) =>
    typeof code === 'string' ? vm.runInContext(code, context) : code.runInContext(context);
  run(EXPO_CORE);
  return {
    run,
    globals: context,
    /** Nothing that the app has planned happens any more. */
    stop() {
      isStopped = true;
    },
  };
}
