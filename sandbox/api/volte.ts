import type { Barrings, Diversions } from '../../App/Store/volte.ts';
import { type ApiRoutes, createRecords, prime, requireSession } from '../apiHelpers.ts';

interface CallServices {
  diversion: Diversions;
  outgoing: Barrings;
  incoming: Barrings;
}

const createInactiveBarrings = (...keys: string[]): Barrings =>
  Object.fromEntries(keys.map((key) => [key, { audio: { enabled: false } }]));

const services = createRecords<CallServices>(
  {},
  {
    diversion: {
      unconditional: { audio: { enabled: false, target: null } },
      busy: { audio: { enabled: false, target: null } },
      no_reply: { audio: { enabled: true, target: 'tel:+40722000333' } },
      not_reachable: { audio: { enabled: false, target: null } },
    },
    outgoing: createInactiveBarrings('outgoing_all', 'outgoing_international', 'outgoing_international_residence'),
    incoming: createInactiveBarrings('incoming_all', 'incoming_roaming'),
  },
);

/** Call diversion and barring. Changes respond with the new settings. */
export const volte: ApiRoutes = requireSession({
  'GET /volte/api/diversion': ({ phone }) => prime.success({ diversion: services(phone).diversion }),
  'POST /volte/api/diversion': ({ phone, body }) => {
    services(phone).diversion = body.diversion;
    return prime.success(body);
  },
  'GET /volte/api/barring/outgoing': ({ phone }) => prime.success({ barrings: services(phone).outgoing }),
  'POST /volte/api/barring/outgoing': ({ phone, body }) => {
    services(phone).outgoing = body.barrings;
    return prime.success(body);
  },
  'GET /volte/api/barring/incoming': ({ phone }) => prime.success({ barrings: services(phone).incoming }),
  'POST /volte/api/barring/incoming': ({ phone, body }) => {
    services(phone).incoming = body.barrings;
    return prime.success(body);
  },
});
