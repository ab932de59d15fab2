import type { TurboModule } from 'react-native';

/** Wraps a native module of the host app. Reading a function that the host doesn't have throws a clear error. */
export const hostModule = <Module extends TurboModule>(name: string, module: Module | null) =>
  new Proxy({} as Module, {
    get(_, member: keyof Module & string) {
      const call = module?.[member];
      if (!call) throw new Error(`The host application has no ${name}.${member}.`);
      return call;
    },
  });
