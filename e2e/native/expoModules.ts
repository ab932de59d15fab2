import { randomUUID } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { createCryptoModule } from './cryptoModule.ts';
import type { Modules } from './modules.ts';
import type { Memory } from './nativeModules.ts';

const LIBRARIES: Record<string, string> = {
  ExpoCamera: 'expo-camera',
  ExpoImage: 'expo-image',
  ExpoLinearGradient: 'expo-linear-gradient',
};

/** Reads the props and events of a library's view from its native source code. */
export function readViewConfig(module: string, isIOS: boolean) {
  if (!LIBRARIES[module]) return null;
  const folder = `node_modules/${LIBRARIES[module]}/${isIOS ? 'ios' : 'android/src'}`;
  const source = readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith(isIOS ? 'Module.swift' : 'Module.kt'))
    .map((file) => readFileSync(`${folder}/${file}`, 'utf8'))
    .filter((text) => text.includes('View('))
    .join('\n');
  const names = (pattern: RegExp) => [...new Set([...source.matchAll(pattern)].map(([, name]) => name))];
  return {
    validAttributes: Object.fromEntries(names(/\bProp\("(\w+)"/g).map((name) => [name, true])),
    directEventTypes: Object.fromEntries(
      names(/"(on[A-Z]\w+)"/g).map((name) => [`top${name.slice(2)}`, { registrationName: name }]),
    ),
  };
}

const EXIF_WITH_TURN =
  'ffe1002245786966' + '0000' + '4d4d002a00000008' + '0001' + '011200030000000100060000' + '00000000';

/**
 * Returns a photo of a document on a table, taken sideways. While a phone lies flat, it doesn't notice that it has been
 * turned. An iPhone then turns the photo by 90° in its Exif data. On Android, `expo-camera` turns the pixels, unless it is
 * asked for the Exif data; on some phones, the camera has turned them before.
 */
function createPhoto(isIOS: boolean, arePixelsTurned: boolean) {
  const comment = `fffe00030${Number(arePixelsTurned)}`; // for tests, which can't see the pixels
  const base64 = Buffer.from(`ffd8${isIOS ? EXIF_WITH_TURN : ''}${comment}`, 'hex').toString('base64');
  const isPortrait = isIOS || arePixelsTurned;
  return { width: isPortrait ? 3000 : 4000, height: isPortrait ? 4000 : 3000, base64 };
}

interface SecretOptions {
  keychainService?: string;
}

/** Each keychain service encrypts its secrets with a key of its own. */
function createSecureStore({ secrets, brokenKeychains = [] }: Memory) {
  const getFullName = (name: string, { keychainService = 'default' }: SecretOptions) => {
    if (brokenKeychains.includes(keychainService)) throw new Error('Keystore operation failed');
    return `${keychainService}-${name}`;
  };
  return {
    getValueWithKeyAsync: async (name: string, options: SecretOptions) =>
      secrets.get(getFullName(name, options)) ?? null,
    setValueWithKeyAsync: async (value: string, name: string, options: SecretOptions) =>
      void secrets.set(getFullName(name, options), value),
    deleteValueWithKeyAsync: async (name: string, options: SecretOptions) =>
      void secrets.delete(getFullName(name, options)),
  };
}

/** Mocks of the Expo modules whose results the app needs. */
export function createExpoModules(
  isIOS: boolean,
  memory: Memory,
  runInApp: (code: string) => unknown,
  report: (problem: string) => void,
): Modules {
  const SharedObject = runInApp('expo.SharedObject') as new () => object;
  class SystemFile extends SharedObject {
    constructor(private uri: string) {
      super();
    }
    validatePath() {}
    delete() {
      if (!memory.files.delete(this.uri)) throw new Error(`There is no file ${this.uri}`);
    }
  }
  const runningCopies = new Set<string>();
  /** On Android, copies a file of the app to the cache. */
  async function downloadAsset(file: string) {
    if (!isIOS && runningCopies.has(file))
      report(`${file} may be damaged, because it is copied twice at the same time`);
    runningCopies.add(file);
    await new Promise(setImmediate);
    runningCopies.delete(file);
    return 'file://asset';
  }
  async function takePicture({ exif }: { exif?: boolean }) {
    const photo = createPhoto(isIOS, !isIOS && (!exif || Boolean(memory.turnsPhotos)));
    if (memory.isFull && isIOS) return photo;
    if (memory.isFull) throw new Error('An unknown I/O exception has occurred.');
    const uri = `file:///${randomUUID()}.jpg`;
    memory.files.set(uri, 'photo');
    return { ...photo, uri };
  }
  const mocks: Record<string, object> = {
    ExpoCamera: { ViewPrototypes: { ExpoCamera: { takePicture } } },
    FileSystem: { FileSystemFile: SystemFile },
    ExponentConstants: { manifest: '{"name":"x","slug":"x"}', executionEnvironment: 'bare', statusBarHeight: 24 },
    ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: async () => {} },
    ExpoAsset: { downloadAsync: downloadAsset },
    ExpoSecureStore: createSecureStore(memory),
    ExpoCryptoAES: createCryptoModule(isIOS, memory, runInApp),
  };
  return mocks as Modules;
}
