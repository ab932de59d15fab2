// biome-ignore lint/suspicious/noExplicitAny: native functions take what each of them takes
export type Functions = Record<string, (...args: any[]) => unknown>;
export type Modules = Record<string, Functions>;
/** Functions that a test puts in the place of others; undefined stands for one that the phone or its host lacks. */
export type NativeOverrides = Record<string, Partial<Functions>>;

interface ModuleLookupOptions {
  mocks: Modules;
  overrides: NativeOverrides;
  /** Told of each call that nobody plays. */
  onUnmockedCall: (name: string, ...args: unknown[]) => void;
  create: () => object;
  /** What a module's classes are, unless they are played. */
  DefaultClass?: unknown;
}

/** Modules for development, and those of other apps: the built app finds none of them on a phone. */
const UNAVAILABLE_MODULES =
  /Expo(Go|Observe)|Kernel|Updates|DevL|DevMenu|LogBox|DevSettings|HMR|Redbox|Inspector|JSCHeap/;

/** Gives the native module of a name. The app finds each that it asks for, and in it each function. */
export function createModuleLookup({ mocks, overrides, onUnmockedCall, create, DefaultClass }: ModuleLookupOptions) {
  const known = new Map<string, object | null>();
  const createModule = (name: string) =>
    new Proxy(create(), {
      get(own, member) {
        if (typeof member !== 'string' || member === 'then') return undefined;
        if (overrides[name] && member in overrides[name]) return overrides[name][member];
        const found = mocks[name]?.[member] ?? Reflect.get(own, member);
        if (found !== undefined) return found;
        return /^[A-Z]/.test(member)
          ? DefaultClass
          : (...args: unknown[]) => onUnmockedCall(`${name}.${member}`, ...args);
      },
    });
  return (name: string) => {
    if (!known.has(name)) known.set(name, UNAVAILABLE_MODULES.test(name) ? null : createModule(name));
    return known.get(name);
  };
}

/** The modules as a record, for code that reads `modules.Name` instead of calling a function. */
export const toModuleRecord = (find: ReturnType<typeof createModuleLookup>) =>
  new Proxy({}, { get: (_, name) => (typeof name === 'string' ? (find(name) ?? undefined) : undefined) });
