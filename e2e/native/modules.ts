// biome-ignore lint/suspicious/noExplicitAny: native functions take what each of them takes
export type Functions = Record<string, (...args: any[]) => unknown>;
export type Modules = Record<string, Functions>;
/** Functions that a test puts in the place of others; undefined stands for one that the phone or its host lacks. */
export type Natives = Record<string, Partial<Functions>>;

interface Table {
  played: Modules;
  natives: Natives;
  /** Told of each call that nobody plays. */
  note: (name: string, ...args: unknown[]) => void;
  create: () => object;
  /** What a module's classes are, unless they are played. */
  Kind?: unknown;
}

/** Modules for development, and those of other apps: the built app finds none of them on a phone. */
const MISSING = /Expo(Go|Observe)|Kernel|Updates|DevL|DevMenu|LogBox|DevSettings|HMR|Redbox|Inspector|JSCHeap/;

/** Gives the native module of a name. The app finds each that it asks for, and in it each function. */
export function byName({ played, natives, note, create, Kind }: Table) {
  const known = new Map<string, object | null>();
  const open = (name: string) =>
    new Proxy(create(), {
      get(own, member) {
        if (typeof member !== 'string' || member === 'then') return undefined;
        if (natives[name] && member in natives[name]) return natives[name][member];
        const found = played[name]?.[member] ?? Reflect.get(own, member);
        if (found !== undefined) return found;
        return /^[A-Z]/.test(member) ? Kind : (...args: unknown[]) => note(`${name}.${member}`, ...args);
      },
    });
  return (name: string) => {
    if (!known.has(name)) known.set(name, MISSING.test(name) ? null : open(name));
    return known.get(name);
  };
}

/** The modules as a record, for code that reads `modules.Name` instead of calling a function. */
export const tableOf = (find: ReturnType<typeof byName>) =>
  new Proxy({}, { get: (_, name) => (typeof name === 'string' ? (find(name) ?? undefined) : undefined) });
