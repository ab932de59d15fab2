import { downloadBill } from './billPdf';
import { SessionManager } from './http/sessionManager';

const mockFiles = new Map<string, string>();
const mockServer = { status: 200, text: 'PDF', headers: {}, requests: [] as unknown[], onRequest: () => {} };
const mockOpened = jest.fn(async () => {});

jest.mock('react-native-blob-util', () => ({
  config: ({ path }: { path: string }) => ({
    fetch: async (...call: unknown[]) => {
      mockServer.requests.push(call);
      mockServer.onRequest();
      mockFiles.set(path, mockServer.text);
      return { info: () => ({ status: mockServer.status, headers: mockServer.headers }) };
    },
  }),
  fs: {
    dirs: { DocumentDir: 'documents', CacheDir: 'cache' },
    stat: async (path: string) => ({ size: mockFiles.get(path)?.length }),
    exists: async (path: string) => mockFiles.has(path),
    unlink: async (path: string) => mockFiles.delete(path),
    mv: async (from: string, to: string) => {
      mockFiles.set(to, mockFiles.get(from) ?? '');
      mockFiles.delete(from);
    },
  },
  ios: { openDocument: () => mockOpened() },
}));

beforeEach(() => {
  mockFiles.clear();
  mockOpened.mockClear();
  Object.assign(mockServer, { status: 200, text: 'PDF', headers: {}, requests: [], onRequest: () => {} });
});

test.each([
  [{ id: '9', billNumber: '123-45' }, 'documents/Factura-123-45.pdf'],
  [{ id: '9', billNumber: '' }, 'documents/Factura-9.pdf'],
  [{ id: '9', billNumber: '../../A 1' }, 'documents/Factura-..-..-A-1.pdf'],
])('names the file after the bill: %j', async (bill, path) => {
  expect(await downloadBill({ ...bill, customerId: 'CID' })).toBe('opened');
  expect([...mockFiles]).toEqual([[path, 'PDF']]);
});

test('saves a bill that the user downloads again before the first download ends', async () => {
  const bill = { id: '9', customerId: 'CID' };
  await Promise.all([downloadBill(bill), downloadBill(bill)]);
  expect([...mockFiles]).toEqual([['documents/Factura-9.pdf', 'PDF']]);
});

test('saves a bill that is smaller than its compressed response', async () => {
  mockServer.headers = { 'Content-Encoding': 'gzip', 'Content-Length': '23' };
  await downloadBill({ id: '9', customerId: 'CID' });
  expect([...mockFiles]).toEqual([['documents/Factura-9.pdf', 'PDF']]);
});

test.each([
  ['the download is rejected', { status: 401, text: 'refused' }, '401'],
  ['the phone is full', { text: '' }, 'incomplete'],
  ['the phone has room for only a part', { text: 'PD', headers: { 'content-length': '3' } }, 'incomplete'],
])('keeps the previous file if %s', async (_, response, error) => {
  mockFiles.set('documents/Factura-9.pdf', 'previous PDF');
  Object.assign(mockServer, response);
  await expect(downloadBill({ id: '9', customerId: 'CID' })).rejects.toThrow(error);
  expect([...mockFiles]).toEqual([['documents/Factura-9.pdf', 'previous PDF']]);
});

test('requests the bill by its ID, with the customer’s ID and token', async () => {
  SessionManager.TOKEN_SESSSION = 'token';
  await downloadBill({ id: '9&x=1', customerId: 'CID' });
  const headers = { qlCid: 'CID', Authorization: 'Bearer token' };
  expect(mockServer.requests).toEqual([['GET', expect.stringMatching(/\/downloadBill\/\?billId=9%26x%3D1$/), headers]]);
});

test.each([
  [200, 'saved', ['documents/Factura-9.pdf']],
  [401, 'refused', []],
])('neither opens the bill nor retries after a log-out during the download: status %d', async (status, end, files) => {
  mockServer.status = status;
  mockServer.onRequest = () => {
    SessionManager.forgetSession();
    Object.assign(SessionManager, { TOKEN_SESSSION: 'next', REFRESH_TOKEN_SESSION: 'next' });
  };
  expect(await downloadBill({ id: '9', customerId: 'CID' }).catch(() => 'refused')).toBe(end);
  expect(mockServer.requests).toHaveLength(1);
  expect(mockOpened).not.toHaveBeenCalled();
  expect([...mockFiles.keys()]).toEqual(files);
});
