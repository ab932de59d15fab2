import { PHONES } from '../content/catalog.ts';
import { prime, type Server } from '../server.ts';

/** Sold once, and still repaired. */
const FORMER = [
  { mfg: 'A&B', name: 'A&B One' },
  { mfg: 'A&B', name: 'A&B Two' },
];
const REPAIRED = [...PHONES, ...FORMER];

const NEEDED = ['producer', 'model', 'imei', 'invoiceNumber', 'purchaseDate', 'customerName', 'customerAddressCity'];

export const requireService: Server = {
  'GET /api/service-claim/manufacturers': () => prime.given([...new Set(REPAIRED.map(({ mfg }) => mfg))].sort()),
  'GET /api/service-claim/devices': ({ query }) =>
    prime.given(REPAIRED.filter(({ mfg }) => mfg === query.manufacturer).map(({ name }) => name)),
  'POST /api/service-claim/send-request': ({ body }) =>
    NEEDED.every((field) => body[field]) ? prime.given({ requestId: '7001234' }) : prime.refused('invalid_request'),
};
