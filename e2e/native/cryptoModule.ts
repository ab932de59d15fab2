import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import type { Memory } from './nativeModules.ts';

const IV_SIZE = 12;
const TAG_SIZE = 16;

const isBytes = (value: unknown): value is Uint8Array =>
  Object.prototype.toString.call(value) === '[object Uint8Array]';

function toBytes(input: unknown): Buffer {
  if (isBytes(input)) return Buffer.from(input);
  if (typeof input === 'string' && /^[\w+/]+=*$/.test(input)) return Buffer.from(input, 'base64');
  throw new Error('Expected a Uint8Array or base64');
}

/** Mocks the module behind `expo-crypto`. Encrypts data, and accepts only what the native code of each system accepts. */
export function createCryptoModule(
  isIOS: boolean,
  { androidVersion = 34 }: Memory,
  runInApp: (code: string) => unknown,
) {
  const SharedObject = runInApp('expo.SharedObject') as new () => object;
  const AppBytes = runInApp('Uint8Array') as typeof Uint8Array;

  class EncryptionKey extends SharedObject {
    constructor(readonly secret: Buffer) {
      super();
    }
    static generate = async () => new EncryptionKey(randomBytes(32));
    static import = async (text: string, encoding: 'base64' | 'hex') => new EncryptionKey(Buffer.from(text, encoding));
    encoded = async (encoding: 'base64' | 'hex') => this.secret.toString(encoding);
  }

  class SealedData extends SharedObject {
    ivSize = IV_SIZE;
    tagSize = TAG_SIZE;
    combinedSize: number;
    constructor(readonly content: Buffer) {
      super();
      this.combinedSize = content.length;
      if (content.length < IV_SIZE + TAG_SIZE) throw new Error('Invalid SealedData config');
    }
    static fromParts = (iv: unknown, ciphertextWithTag: unknown) =>
      new SealedData(Buffer.concat([toBytes(iv), toBytes(ciphertextWithTag)]));
    static fromCombined(combined: unknown) {
      if (!isIOS && !isBytes(combined)) throw new Error('Android expected a Uint8Array');
      return new SealedData(toBytes(combined));
    }
    combined = async (encoding?: 'base64') => (encoding ? this.content.toString(encoding) : new AppBytes(this.content));
  }

  return {
    EncryptionKey,
    SealedData,
    async encryptAsync(plain: unknown, { secret }: EncryptionKey) {
      const iv = randomBytes(IV_SIZE);
      const cipher = createCipheriv('aes-256-gcm', secret, iv);
      return new SealedData(Buffer.concat([iv, cipher.update(toBytes(plain)), cipher.final(), cipher.getAuthTag()]));
    },
    async decryptAsync({ content }: SealedData, { secret }: EncryptionKey) {
      const decipher = createDecipheriv('aes-256-gcm', secret, content.subarray(0, IV_SIZE));
      decipher.setAuthTag(content.subarray(-TAG_SIZE));
      const plain = Buffer.concat([decipher.update(content.subarray(IV_SIZE, -TAG_SIZE)), decipher.final()]);
      // Before Android 10, the system asks for too much space, and the rest of it stays empty.
      return new AppBytes(androidVersion < 29 ? Buffer.concat([plain, Buffer.alloc(TAG_SIZE)]) : plain);
    },
  };
}
