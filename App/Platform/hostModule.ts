import type { TurboModule } from 'react-native';

/** A module that the host application provides; what the host lacks fails with a clear word when it is called. */
export const hostModule = <Module extends TurboModule>(name: string, module: Module | null) =>
  new Proxy({} as Module, {
    get(_, member: keyof Module & string) {
      const call = module?.[member];
      if (!call) throw new Error(`The host application has no ${name}.${member}.`);
      return call;
    },
  });
