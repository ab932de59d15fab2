let openCipher: typeof import('../../Platform/recordCipher').openCipher;
let storage: typeof import('../../Platform/storage').storage;
let secureStorage: typeof import('./secureStorage').secureStorage;

function rejectOpenCipher(times: number) {
  for (let i = 0; i < times; i++) jest.mocked(openCipher).mockRejectedValueOnce(new Error('locked'));
}

/** Simulates a restart, because the module keeps the key. */
beforeEach(() => {
  jest.useFakeTimers();
  jest.resetModules();
  ({ openCipher } = require('../../Platform/recordCipher'));
  ({ storage } = require('../../Platform/storage'));
  ({ secureStorage } = require('./secureStorage'));
});

test('does not overwrite data that it could not read, until the user logs out', async () => {
  await storage.setItem('a', 'of the last run');
  rejectOpenCipher(5);
  const pendingRead = expect(secureStorage.getItem('a')).rejects.toThrow('locked');
  await jest.advanceTimersByTimeAsync(2000);
  await pendingRead;
  await secureStorage.setItem('a', 'of this run');
  expect(await storage.getItem('a')).toBe('of the last run');

  secureStorage.removeUnreadable(); // called after a log-out
  await secureStorage.setItem('a', 'of the next customer');
  expect(await storage.getItem('a')).toBe('of the next customer');
});

test('keeps data that it could not decrypt, until the user logs out', async () => {
  await storage.setItem('g', 'of the last run');
  const decrypt = jest.fn(async (record: string) => record).mockRejectedValueOnce(new Error('out of memory'));
  jest.mocked(openCipher).mockResolvedValue({ encrypt: async (text) => text, decrypt });
  await expect(secureStorage.getItem('g')).rejects.toThrow('out of memory');
  await secureStorage.setItem('g', 'of this run');
  expect(await storage.getItem('g')).toBe('of the last run');
  secureStorage.removeUnreadable();
  await secureStorage.setItem('g', 'of this run');
  expect(await storage.getItem('g')).toBe('of this run');
});

test('reads what earlier versions have stored without encryption', async () => {
  await storage.setItem('h', '{"user":"null"}');
  jest.mocked(openCipher).mockRejectedValue(new Error('locked'));
  expect(await secureStorage.getItem('h')).toBe('{"user":"null"}');
});

test('removes what earlier versions have stored if the phone can’t encrypt newer data', async () => {
  await storage.setItem('i', '{"user":"{}"}');
  jest.mocked(openCipher).mockRejectedValue(new Error('broken'));
  await secureStorage.getItem('i');
  await expect(secureStorage.setItem('i', '{"user":"null"}')).rejects.toThrow('broken');
  expect(await storage.getItem('i')).toBeNull();
});

test('replaces a broken key, but only when no unread data needs it', async () => {
  await storage.setItem('d', 'of the last run');
  const readable = { encrypt: async (text: string) => text, decrypt: async (record: string) => record };
  jest.mocked(openCipher).mockImplementation(async (canReplaceKey) => {
    if (!canReplaceKey) throw new Error('broken');
    return readable;
  });
  const pendingRequests = Promise.all([
    expect(secureStorage.getItem('d')).rejects.toThrow('broken'),
    expect(secureStorage.setItem('e', 'of this run')).rejects.toThrow('broken'),
  ]);
  await jest.advanceTimersByTimeAsync(4000);
  await pendingRequests;

  secureStorage.removeUnreadable();
  await secureStorage.setItem('d', 'of the next customer');
  expect(await storage.getItem('d')).toBe('of the next customer');
});

test('saves data with a new key if the key store failed only after the read had been given up', async () => {
  await storage.setItem('f', 'of the last run');
  let fail = (_: Error) => {};
  jest.mocked(openCipher).mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));
  jest.mocked(openCipher).mockImplementation(async (canReplaceKey) => {
    if (!canReplaceKey) throw new Error('broken');
    return { encrypt: async (text) => text, decrypt: async (record) => record };
  });
  const pendingRead = expect(secureStorage.getItem('f')).rejects.toThrow('does not respond');
  await jest.advanceTimersByTimeAsync(8000);
  await pendingRead;
  secureStorage.removeUnreadable();
  const pendingWrite = secureStorage.setItem('f', 'of the next customer');
  fail(new Error('broken'));
  await jest.advanceTimersByTimeAsync(2000);
  await pendingWrite;
  expect(await storage.getItem('f')).toBe('of the next customer');
});

test('fails if the key store does not respond', async () => {
  await storage.setItem('c', 'of the last run');
  jest.mocked(openCipher).mockReturnValueOnce(new Promise(() => {}));
  const pendingRead = expect(secureStorage.getItem('c')).rejects.toThrow('does not respond');
  await jest.advanceTimersByTimeAsync(10_000);
  await pendingRead;
});

test('retries until the key store can be opened', async () => {
  await storage.setItem('b', 'of the last run');
  rejectOpenCipher(3);
  const record = secureStorage.getItem('b');
  await jest.advanceTimersByTimeAsync(2000);
  expect(await record).toBe('of the last run');
  await secureStorage.setItem('b', 'of this run');
  expect(await storage.getItem('b')).toBe('of this run');
});
