import { type ApiRoutes, createRecords, prime, requireSession } from '../apiHelpers.ts';

interface Sim {
  puk1: string;
  srn: string;
  imsi: string;
}
const sims = createRecords<Sim>({}, { puk1: '48120377', srn: '8940010200300400500', imsi: '226010000000001' });

/** First digits of the operator's blank SIM cards. Other serial numbers are refused. */
const OPERATOR_PREFIX = '89400';
const getImsi = (serial: string) => `22601${serial.slice(-10)}`;

export const simReplacement: ApiRoutes = requireSession({
  'GET /ppb/api/sr/simInfo': ({ phone }) => prime.success({ value: sims(phone) }),
  'GET /ppb/api/sr/blank/:serial': ({ phone, params: { serial } }) => {
    const [, digits] = /^(\d{19})F$/.exec(serial) ?? [];
    if (!digits?.startsWith(OPERATOR_PREFIX) || digits === sims(phone).srn) return prime.error('sim_not_blank');
    return prime.success({ value: { srn: digits, imsi: getImsi(digits) } });
  },
  'POST /ppb/api/sr/changeSim': ({ phone, body }) => {
    const sim = sims(phone);
    if (body.old_imsi !== sim.imsi || !body.new_imsi) return prime.error('sim_unknown');
    Object.assign(sim, { imsi: body.new_imsi, srn: `894001020${body.new_imsi.slice(-10)}`, puk1: '90215566' });
    return prime.success({ status: 'done' });
  },
});
