/** @jest-environment node */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { enableRequests } from '../../../test/xmlHttpRequest';
import { createClient, type HttpClient, type HttpError, type HttpRequest, type HttpResponse } from './createClient';

let server: Server;
let client: HttpClient;
let received: { line: string; headers: IncomingMessage['headers']; body: string }[];
let respond: (response: ServerResponse) => unknown;

beforeAll(async () => {
  server = createServer(async (request, response) => {
    let body = '';
    for await (const chunk of request) body += chunk;
    received.push({ line: `${request.method} ${request.url}`, headers: request.headers, body });
    respond(response);
  }).listen(0, '127.0.0.1');
  await new Promise((resolve) => server.once('listening', resolve));
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  enableRequests(address);
  client = createClient({ baseURL: `${address}/base/`, timeout: 30_000 });
});
afterAll(async () => {
  const closed = new Promise((resolve) => server.close(resolve));
  server.closeAllConnections();
  await closed;
});
beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(); // jsdom reports lost connections
  received = [];
  respond = (response) => response.end();
});

const FORM = 'application/x-www-form-urlencoded';

test.each<[string, HttpRequest, expected: { line: string; type?: string; body?: string }]>([
  [
    'parameters',
    { url: 'a', params: { q: 'Ș & b:1,2$', all: true, no: undefined } },
    { line: 'GET /base/a?q=%C8%98+%26+b:1,2$&all=true' },
  ],
  ['parameters after a query', { url: '/a?b=1', params: { c: 2 } }, { line: 'GET /base/a?b=1&c=2' }],
  ['nothing to another server', { url: 'https://example.ro/a' }, { line: 'GET /base/https://example.ro/a' }],
  ['no data', { method: 'post', url: 'a' }, { line: 'POST /base/a' }],
  [
    'JSON',
    { method: 'put', url: 'a', data: { name: 'Ștefan' } },
    { line: 'PUT /base/a', type: 'application/json', body: '{"name":"Ștefan"}' },
  ],
  [
    'a form',
    { method: 'post', url: 'a', data: { id: 'a+b=' }, headers: { 'Content-Type': FORM } },
    { line: 'POST /base/a', type: FORM, body: 'id=a%2Bb%3D' },
  ],
  [
    'a text',
    { method: 'post', url: 'a', data: '07', headers: { 'Content-Type': 'text/plain' } },
    { line: 'POST /base/a', type: 'text/plain', body: '07' },
  ],
])('sends %s', async (_, request, { line, type, body = '' }) => {
  await client.request(request);
  expect(received).toMatchObject([{ line, body }]);
  expect(received[0].headers['content-type']).toBe(type);
});

test('sends headers as UTF-8, without missing ones', async () => {
  await client.request({ url: 'a', headers: { name: ' Ștefan\n', role: undefined, sid: null } });
  const { name, ...others } = received[0].headers;
  expect(Buffer.from(String(name), 'latin1').toString()).toBe('Ștefan');
  expect(others).toMatchObject({ accept: 'application/json, text/plain, */*' });
  expect(others).not.toHaveProperty('role');
  expect(others).not.toHaveProperty('sid');
});

test.each<[string, typeof respond, expected: HttpResponse | undefined]>([
  ['JSON without nulls', (response) => response.end('{"a":null,"b":[null]}'), { status: 200, data: { b: [null] } }],
  ['a web page', (response) => response.end('<html>'), { status: 200, data: '<html>' }],
  ['an empty response', (response) => response.writeHead(204).end(), { status: 204, data: '' }],
  ['an error', (response) => response.writeHead(409).end('{"code":"E1"}'), { status: 409, data: { code: 'E1' } }],
  ['a closed connection', (response) => response.destroy(), undefined],
  ['half a response', (response) => response.writeHead(200, { 'Content-Length': 9 }).write('{"a"'), undefined],
  ['no response in time', () => {}, undefined],
])('returns the status and content of %s', async (_, respondWith, expected) => {
  respond = respondWith;
  if (!expected) jest.replaceProperty(client.defaults, 'timeout', 300);
  const result = client.request({ url: 'a' });
  expect(await result.catch((error: HttpError) => error.response)).toEqual(expected);
  if (!expected || expected.status >= 300) await expect(result).rejects.toThrow();
});

test.each([
  ['before it is sent', 0],
  ['while it waits for a response', 1],
])('aborts a request %s', async (_, count) => {
  const controller = new AbortController();
  respond = () => controller.abort();
  const result = client.request({ url: 'a', signal: controller.signal });
  if (count === 0) controller.abort();
  await expect(result).rejects.toThrow('abort');
  expect(received).toHaveLength(count);
});
