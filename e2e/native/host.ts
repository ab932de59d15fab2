import { readdirSync } from 'node:fs';
import { TypeScriptParser } from '@react-native/codegen/lib/parsers/typescript/parser';
import type { AppProcess } from './appProcess.ts';
import type { Functions, Modules } from './modules.ts';

interface HostOptions {
  isIOS: boolean;
  /** Offer of the host's campaign service. */
  campaign?: object;
  appProcess: AppProcess;
  emit: (event: string, ...args: unknown[]) => void;
  onCall: (name: string, text: string) => void;
}

type ParameterType = { type: string; typeAnnotation?: unknown };

const TYPES: Record<string, string> = {
  StringTypeAnnotation: 'string',
  NumberTypeAnnotation: 'number',
  BooleanTypeAnnotation: 'boolean',
  FunctionTypeAnnotation: 'function',
  GenericObjectTypeAnnotation: 'object',
};

/** Reads the parameters of the host's functions like React Native's code generator, keyed by "Module.function". */
function readParameters() {
  const parser = new TypeScriptParser();
  const folder = 'App/Platform';
  const parameters = new Map<string, ParameterType[]>();
  for (const file of readdirSync(folder).filter((name) => name.startsWith('Native')))
    for (const module of Object.values(parser.parseFile(`${folder}/${file}`).modules))
      if (module.type === 'NativeModule')
        for (const { name, typeAnnotation } of module.spec.methods)
          if ('params' in typeAnnotation)
            parameters.set(
              `${module.moduleName}.${name}`,
              typeAnnotation.params.map((parameter) => parameter.typeAnnotation),
            );
  return parameters;
}

function accepts({ type, typeAnnotation }: ParameterType, argument: unknown): boolean {
  if (type === 'NullableTypeAnnotation') return argument == null || accepts(typeAnnotation as ParameterType, argument);
  return argument !== null && typeof argument === TYPES[type];
}

/** Simulates the host app's modules. They are as strict as React Native, which throws if the arguments don't match. */
export function createHost({ isIOS, campaign, appProcess, emit, onCall }: HostOptions) {
  const parameters = readParameters();
  /** On iOS, a function has only one callback, with (error, result). */
  function findParameters(name: string) {
    const types = parameters.get(name);
    const firstCallback = types?.findIndex(({ type }) => type === 'FunctionTypeAnnotation') ?? -1;
    return isIOS && firstCallback >= 0 ? types?.slice(0, firstCallback + 1) : types;
  }

  function checkArguments(name: string, call: Functions[string]): Functions[string] {
    const types = findParameters(name);
    if (!types) return call;
    return (...args) => {
      if (args.length !== types.length || !types.every((type, index) => accepts(type, args[index])))
        throw new Error(`${name} doesn't accept (${args.map((arg) => typeof arg).join(', ')})`);
      return call(...args);
    };
  }

  /** Returns a function that calls the app back with a result. */
  const respond =
    (name: string, getResult: (text: string) => string): Functions[string] =>
    (text, ...callbacks) => {
      onCall(`HostBridge.${name}`, text);
      const result = getResult(text);
      setTimeout(appProcess.runTask, 0, () => (isIOS ? callbacks[0](null, result) : callbacks[1](result)));
    };

  let listenerCount = 0;
  const modules: Modules = {
    HostBridge: {
      encryptString: respond('encryptString', btoa),
      adobeTargetRequest: respond('adobeTargetRequest', () => (campaign ? JSON.stringify([campaign]) : '')),
    },
    SSOManager: {
      addListener() {
        listenerCount++;
      },
      removeListeners(count: number) {
        listenerCount -= count;
      },
    },
  };
  return {
    modules,
    missingModules: isIOS ? [] : ['HostBridgeModule', 'SSOManager'],
    checkArguments,
    /** Sends an event to the app. On iOS, it comes from `SSOManager`, which drops it if nothing listens to this module. */
    sendEvent(event: string, payload?: object) {
      if (!isIOS || listenerCount > 0) emit(event, ...(payload ? [payload] : []));
    },
  };
}
