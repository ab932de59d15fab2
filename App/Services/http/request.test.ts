/** @jest-environment node */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { enableRequests } from '../../../test/xmlHttpRequest';
import { crashService } from '../../Platform/crashService';
import { createStore } from '../../Shell/createStore';
import { anything, list, optional, record, type Schema, text } from '../../Store/tools/schema';
import { clients } from './clients';
import { payload, request, transaction } from './request';

/** The server's next response. Without a status, it closes the connection. */
let response: { status?: number; body: unknown };
let server: Server;

beforeAll(async () => {
  createStore();
  server = createServer((_, res) => {
    const { status, body } = response;
    if (!status) return void res.destroy();
    res.writeHead(status).end(typeof body === 'string' ? body : JSON.stringify(body));
  }).listen(0, '127.0.0.1');
  await new Promise((resolve) => server.once('listening', resolve));
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  enableRequests(address);
  clients.MW.defaults.baseURL = address;
});
afterAll(() => new Promise((resolve) => server.close(resolve)));
beforeEach(() => jest.spyOn(console, 'error').mockImplementation());

const getOutcome = (url: string, schema: Schema<unknown>) =>
  request('MW', { url }, schema).then(
    (data) => ({ data }),
    (error) => ({ error }),
  );

const bill = record({ id: text });
const billBody = { id: '7', more: true };
const success = { data: billBody };
const emptySuccess = { data: undefined };
const error = (status?: number, code?: string) => ({ error: { name: 'ApiError', status, code } });
const transactionFault = { faultCode: 'EC02406', faultMessage: 'no' };
const gatewayFault = { transactionStatus: 2, transactionFault };

test.each<[string, Schema<unknown>, number | undefined, unknown, object]>([
  ['a body without an envelope', bill, 200, billBody, success],
  ['a body without a required field', bill, 200, { more: true }, error(200)],
  [
    'a body with nulls, which are removed',
    (body) => JSON.stringify(body),
    200,
    { id: null, lines: [null, { sid: null, name: 'A' }] },
    { data: '{"lines":[null,{"name":"A"}]}' },
  ],
  ['an HTTP error with a code', bill, 404, { code: 'EC1001' }, error(404, 'EC1001')],
  ['a transaction', transaction(bill), 200, { transactionStatus: 0, transactionSuccess: billBody }, success],
  ['a transaction without a status', transaction(bill), 200, { transactionSuccess: billBody }, success],
  [
    'an empty transaction with an optional schema',
    transaction(optional(bill)),
    200,
    { transactionStatus: 0 },
    emptySuccess,
  ],
  ['an empty transaction with a required schema', transaction(bill), 200, { transactionStatus: 0 }, error(200)],
  ['an error with status 200', transaction(bill), 200, gatewayFault, error(200, 'EC02406')],
  [
    'an error with status 200 instead of a body without an envelope',
    record({}),
    200,
    gatewayFault,
    error(200, 'EC02406'),
  ],
  ['an error without a transaction status', transaction(anything), 200, { transactionFault }, error(200, 'EC02406')],
  ['a payload', payload(bill), 200, { errorCode: 'no_error', payload: billBody }, success],
  ['a payload without a code', payload(bill), 200, { payload: billBody }, success],
  ['success without a payload', payload(optional(bill)), 200, { errorCode: 'no_error' }, emptySuccess],
  [
    'an error code with a payload',
    payload(bill),
    200,
    { errorCode: 'no_stock', payload: billBody },
    error(200, 'no_stock'),
  ],
  ['a body with neither code nor payload', payload(optional(bill)), 200, {}, error(200)],
  ['a web page', anything, 200, '\n<!doctype html>', error(200)],
  ['an empty body', transaction(optional(bill)), 200, '', error(200)],
  ['a closed connection', bill, undefined, '', error()],
])('returns the data or an error for %s', async (_, schema, status, body, outcome) => {
  response = { status, body };
  expect(await getOutcome('bill/', schema)).toMatchObject(outcome);
});

test.each([
  ['aborted at once', { signal: AbortSignal.abort() }],
  ['with half an emoji in a header', { headers: { name: 'Ana \ud83d' } }],
])('never reports a request that wasn’t sent as possibly carried out: %s', async (_, call) => {
  const result = request('MW', { url: 'bill/', ...call }, anything);
  await expect(result).rejects.toMatchObject({ isSent: false, isOutcomeUnknown: false });
});

test.each<[string, Schema<unknown>, object]>([
  ['an invalid optional field', list(record({ id: optional(text) })), { data: [{}, {}, { id: 'A' }] }],
  ['an invalid response', record({ lines: text }), error(200)],
])('reports %s only once for all list items, lines and requests', async (_, schema, outcome) => {
  jest.mocked(crashService.recordError).mockClear();
  response = { status: 200, body: [{ id: 1 }, { id: 2 }, { id: 'A' }] };
  for (const line of ['40700100104', '40700100107'])
    expect(await getOutcome(`lines/${line}/`, schema)).toMatchObject(outcome);
  expect(crashService.recordError).toHaveBeenCalledTimes(1);
});
