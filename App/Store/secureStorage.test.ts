let openCipher: typeof import('../Platform/recordCipher').openCipher;
let storage: typeof import('../Platform/storage').storage;
let secureStorage: typeof import('./secureStorage').secureStorage;

/** How often the key store refuses its key from now on. */
function rejectOpenCipher(times: number) {
  for (let i = 0; i < times; i++) jest.mocked(openCipher).mockRejectedValueOnce(new Error('locked'));
}

/** Each test is a run of its own: the key is kept once it is there. */
beforeEach(() => {
  jest.useFakeTimers();
  jest.resetModules();
  ({ openCipher } = require('../Platform/recordCipher'));
  ({ storage } = require('../Platform/storage'));
  ({ secureStorage } = require('./secureStorage'));
});
afterEach(() => jest.useRealTimers());

test('what could not be read is still there for the next run', async () => {
  await storage.setItem('a', 'of the last run');
  rejectOpenCipher(5);
  const read = expect(secureStorage.getItem('a')).rejects.toThrow('locked');
  await jest.advanceTimersByTimeAsync(2000);
  await read;
  await secureStorage.setItem('a', 'of this run');
  expect(await storage.getItem('a')).toBe('of the last run');

  secureStorage.removeUnreadable(); // its customer has signed out
  await secureStorage.setItem('a', 'of the next customer');
  expect(await storage.getItem('a')).toBe('of the next customer');
});

test('a key store that never answers has refused', async () => {
  await storage.setItem('c', 'of the last run');
  jest.mocked(openCipher).mockReturnValueOnce(new Promise(() => {}));
  const read = expect(secureStorage.getItem('c')).rejects.toThrow('silent');
  await jest.advanceTimersByTimeAsync(10_000);
  await read;
});

test('a key store that opens late gives its records all the same', async () => {
  await storage.setItem('b', 'of the last run');
  rejectOpenCipher(3);
  const record = secureStorage.getItem('b');
  await jest.advanceTimersByTimeAsync(2000);
  expect(await record).toBe('of the last run');
  await secureStorage.setItem('b', 'of this run');
  expect(await storage.getItem('b')).toBe('of this run');
});
