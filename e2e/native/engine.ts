import vm from 'node:vm';
import type { AppProcess } from './appProcess.ts';

interface Task {
  callback: ((isLate: boolean) => unknown) | null;
}

/** Runs React's tasks one by one between other work, like the native scheduler. */
function createScheduler({ runTask }: AppProcess) {
  let priority = 3;
  return {
    unstable_scheduleCallback(level: number, callback: Task['callback']) {
      const task: Task = { callback };
      const run = () => {
        if (!task.callback) return;
        const previousPriority = priority;
        priority = level;
        try {
          const continuation = task.callback(false);
          task.callback = typeof continuation === 'function' ? (continuation as Task['callback']) : null;
        } finally {
          priority = previousPriority;
        }
        if (task.callback) setImmediate(runTask, run);
      };
      setImmediate(runTask, run);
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
    listeners = new Map();
    addListener(name, listener) {
      const current = this.listeners.get(name) ?? new Set();
      current.add(listener);
      this.listeners.set(name, current);
      return { remove: () => current.delete(listener) };
    }
    removeListener(name, listener) { this.listeners.get(name)?.delete(listener); }
    removeAllListeners(name) { this.listeners.delete(name); }
    emit(name, ...args) { for (const listener of this.listeners.get(name) ?? []) listener(...args); }
    listenerCount(name) { return this.listeners.get(name)?.size ?? 0; }
  }
  class NativeModule extends EventEmitter {}
  class SharedObject extends EventEmitter { release() {} }
  class SharedRef extends SharedObject {}
  globalThis.expo = { EventEmitter, NativeModule, SharedObject, SharedRef, uuidv4: () => 'u', uuidv5: () => 'u' };
`;

type Callback = (...args: unknown[]) => unknown;

/** Runs the app's code in its own context. */
export function createEngine(appProcess: AppProcess, globals: object) {
  const { runTask, clearTimer } = appProcess;
  const context = vm.createContext({
    nativeRuntimeScheduler: createScheduler(appProcess),
    nativePerformanceNow: () => performance.now(),
    nativeLoggingHook() {},
    TextEncoder,
    atob,
    btoa,
    queueMicrotask,
    setTimeout: appProcess.setTimeout,
    clearTimeout: clearTimer,
    setInterval: appProcess.setInterval,
    clearInterval: clearTimer,
    setImmediate: (callback: Callback, ...args: unknown[]) => setImmediate(runTask, () => callback(...args)),
    clearImmediate,
    requestAnimationFrame: (callback: Callback) => appProcess.setTimeout(() => callback(performance.now())),
    cancelAnimationFrame: clearTimer,
    requestIdleCallback: (callback: Callback) =>
      setTimeout(runTask, 1, () => callback({ didTimeout: false, timeRemaining: () => 10 })),
    cancelIdleCallback: clearTimeout,
    ...globals,
  });
  const run = (code: string | vm.Script) =>
    typeof code === 'string' ? vm.runInContext(code, context) : code.runInContext(context);
  run(EXPO_CORE);
  return { run, globals: context };
}
