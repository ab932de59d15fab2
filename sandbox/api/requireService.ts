import { type ApiRoutes, prime } from '../apiHelpers.ts';
import { PHONES } from '../content/catalog.ts';

const DISCONTINUED_PHONES = [
  { mfg: 'A&B', name: 'A&B One' },
  { mfg: 'A&B', name: 'A&B Two' },
];
const REPAIRED = [...PHONES, ...DISCONTINUED_PHONES];

const NEEDED = ['producer', 'model', 'imei', 'invoiceNumber', 'purchaseDate', 'customerName', 'customerAddressCity'];

export const requireService: ApiRoutes = {
  'GET /api/service-claim/manufacturers': () => prime.success([...new Set(REPAIRED.map(({ mfg }) => mfg))].sort()),
  'GET /api/service-claim/devices': ({ query }) =>
    prime.success(REPAIRED.filter(({ mfg }) => mfg === query.manufacturer).map(({ name }) => name)),
  'POST /api/service-claim/send-request': ({ body }) =>
    NEEDED.every((field) => body[field]) ? prime.success({ requestId: '7001234' }) : prime.error('invalid_request'),
};
