// biome-ignore lint/suspicious/noExplicitAny: native functions have different parameters
export type Functions = Record<string, (...args: any[]) => unknown>;
export type Modules = Record<string, Functions>;
/** Replaces native functions for a test. `undefined` removes a function, as if the phone or the host didn't have it. */
export type NativeOverrides = Record<string, Partial<Functions>>;

interface ModuleLookupOptions {
  mocks: Modules;
  overrides: NativeOverrides;
  onUnmockedCall: (name: string, ...args: unknown[]) => void;
  /** Returns a function to use instead of "Module.function". */
  decorate: (name: string, call: Functions[string]) => Functions[string];
  create: () => object;
  /** Names of modules that this phone or its host doesn't have. */
  missing?: string[];
  /** Used for the classes of modules, if they have no mock. */
  DefaultClass?: unknown;
}

/** Modules for development and for other apps. They don't exist in a release build. */
const UNAVAILABLE_MODULES =
  /Expo(Go|Observe)|Kernel|Updates|DevL|DevMenu|LogBox|DevSettings|HMR|Redbox|Inspector|JSCHeap/;

/** Returns a function that finds native modules by name. It creates every module and function that the app requests. */
export function createModuleLookup({
  mocks,
  overrides,
  onUnmockedCall,
  decorate,
  create,
  missing = [],
  DefaultClass,
}: ModuleLookupOptions) {
  const moduleCache = new Map<string, object | null>();
  function findMember(target: object, name: string, member: string) {
    if (overrides[name] && member in overrides[name]) return overrides[name][member];
    const found = mocks[name]?.[member] ?? Reflect.get(target, member);
    if (found !== undefined) return found;
    return /^[A-Z]/.test(member) ? DefaultClass : (...args: unknown[]) => onUnmockedCall(`${name}.${member}`, ...args);
  }
  const createModule = (name: string) =>
    new Proxy(create(), {
      get(target, member) {
        if (typeof member !== 'string' || member === 'then') return undefined;
        const found = findMember(target, name, member);
        return typeof found === 'function' ? decorate(`${name}.${member}`, found as Functions[string]) : found;
      },
    });
  return (name: string) => {
    const isMissing = UNAVAILABLE_MODULES.test(name) || missing.includes(name);
    if (!moduleCache.has(name)) moduleCache.set(name, isMissing ? null : createModule(name));
    return moduleCache.get(name);
  };
}

/** For code that reads `modules.Name` instead of calling a function. */
export const toModuleRecord = (find: ReturnType<typeof createModuleLookup>) =>
  new Proxy({}, { get: (_, name) => (typeof name === 'string' ? (find(name) ?? undefined) : undefined) });
