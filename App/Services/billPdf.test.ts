import { downloadBill } from './billPdf';
import { SessionManager } from './sessionManager';

/** The phone's files by path, and what the server answers next. */
const mockFiles = new Map<string, string>();
const mockServer = { status: 200, requests: [] as unknown[], onRequest: () => {} };
const mockOpened = jest.fn(async () => {});

jest.mock('react-native-blob-util', () => ({
  config: () => ({
    fetch: async (...call: unknown[]) => {
      mockServer.requests.push(call);
      mockServer.onRequest();
      mockFiles.set('cache/1.pdf', mockServer.status === 200 ? 'PDF' : 'refused');
      return {
        info: () => ({ status: mockServer.status }),
        path: () => 'cache/1.pdf',
        flush: async () => mockFiles.delete('cache/1.pdf'),
      };
    },
  }),
  fs: {
    dirs: { DocumentDir: 'documents' },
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
  Object.assign(mockServer, { status: 200, requests: [], onRequest: () => {} });
});

test.each([
  [{ id: '9', billNumber: '123-45' }, 'documents/Factura-123-45.pdf'],
  [{ id: '9', billNumber: '' }, 'documents/Factura-9.pdf'],
  [{ id: '9', billNumber: '../../A 1' }, 'documents/Factura-..-..-A-1.pdf'],
])('the file of %j', async (bill, path) => {
  expect(await downloadBill({ ...bill, customerId: 'CID' })).toBe('opened');
  expect([...mockFiles]).toEqual([[path, 'PDF']]);
});

test('a refused download leaves the file of the last time', async () => {
  mockFiles.set('documents/Factura-9.pdf', 'PDF of the last time');
  mockServer.status = 401;
  await expect(downloadBill({ id: '9', customerId: 'CID' })).rejects.toThrow('401');
  expect([...mockFiles]).toEqual([['documents/Factura-9.pdf', 'PDF of the last time']]);
});

test('a bill is asked for by its id, in the name of the customer', async () => {
  SessionManager.TOKEN_SESSSION = 'token';
  await downloadBill({ id: '9&x=1', customerId: 'CID' });
  const headers = { qlCid: 'CID', Authorization: 'Bearer token' };
  expect(mockServer.requests).toEqual([['GET', expect.stringMatching(/\/downloadBill\/\?billId=9%26x%3D1$/), headers]]);
});

test.each([
  [200, 'saved', ['documents/Factura-9.pdf']],
  [401, 'refused', []],
])('who logs out while it loads, and the next customer, see nothing of it: %d', async (status, end, files) => {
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
