import { type ApiRoutes, createRecords, MW } from '../apiHelpers.ts';
import { PLAN_WITH_PACKS, ROAMING_OPTIONS } from '../content/roaming.ts';
import type { SandboxPhone } from '../phones.ts';

/** After a change, the gateway returns the previous status for this long. */
export const CACHE_SECONDS = 2;

interface Line {
  isRoaming: boolean;
  /** In ms since 1970. */
  changedAt: number;
  /** Time of purchase, keyed by offer id. */
  bought: Record<string, number>;
}

const newLine = (isRoaming = true, ...offers: string[]): Line => ({
  isRoaming,
  changedAt: 0,
  bought: Object.fromEntries(offers.map((offer, i) => [offer, i + 1])),
});

/** Keyed by subscriber id, which is empty for prepaid lines. */
const lines = createRecords<Record<string, Line>>(
  {
    andrei: { S0104: newLine(true, '6203'), S0114: newLine(false) },
    elena: { '': newLine(false) },
    'SUB-40700100127': { '': newLine(false) },
    gabriela: { S0105: newLine(true, '6301') },
    stefan: { S0108: newLine(true, '6201', '6204') },
  },
  {},
);
const getLine = (phone: SandboxPhone, sid = '') => {
  const phoneLines = lines(phone);
  phoneLines[sid] ??= newLine();
  return phoneLines[sid];
};

export function roamingStatus(phone: SandboxPhone, sid?: string) {
  const { isRoaming, changedAt } = getLine(phone, sid);
  const isCached = Date.now() - changedAt < CACHE_SECONDS * 1000;
  return { isRoaming: isRoaming !== isCached, isInternational: true };
}

export function changeStatus(phone: SandboxPhone, isRoaming: boolean, sid?: string) {
  const line = getLine(phone, sid);
  if (line.isRoaming !== isRoaming) Object.assign(line, { isRoaming, changedAt: Date.now() });
  return MW.success({});
}

const OPTIONS = [...ROAMING_OPTIONS.post, ...ROAMING_OPTIONS.ebu];
const getMatrixId = (offerId: string) => `MX${offerId}`;

const eligible = (phone: SandboxPhone, sid: string, options: typeof OPTIONS) =>
  MW.success({
    eligibleOptionsCategories: [
      {
        category: 'Roaming',
        eligibleOffersList: options
          .filter(({ offerId }) => !getLine(phone, sid).bought[offerId])
          .map(({ offerId, offerName }) => ({ offerId, offerName, matrixId: getMatrixId(offerId) })),
      },
    ],
  });

/** Also switches roaming on. */
function buy(phone: SandboxPhone, sid: string, offer?: { offerId: string }) {
  if (!offer) return MW.error('EC04102', 'AOffer is incompatible with current price plan.');
  getLine(phone, sid).bought[offer.offerId] = Date.now();
  return changeStatus(phone, true, sid);
}

const getSid = (msisdn: string) => `S${msisdn.slice(-4)}`;
const GATEWAY = '/sso/api-gateway/offers';

/** Roaming status, and options for contracts. Options for prepaid numbers are in `offers.ts`. */
export const roaming: ApiRoutes = {
  [`GET ${GATEWAY}/eligibility`]: () => MW.success({}),
  [`GET ${GATEWAY}/eligibility/:sid/`]: () => MW.success({}),
  [`GET ${GATEWAY}/eligibility/ebu/:sid`]: () => MW.error('WC03802', 'Eligible'),

  [`PUT ${GATEWAY}/prepaid/available/4/`]: ({ phone, body }) => changeStatus(phone, body.operation === '1'),
  [`GET ${GATEWAY}/postpaid/roaming/:sid`]: ({ phone, params }) => MW.success(roamingStatus(phone, params.sid)),
  [`PUT ${GATEWAY}/postpaid/roaming/:msisdn/:sid/`]: ({ phone, params, body }) =>
    changeStatus(phone, body.operation === 'activateRoaming', params.sid),
  [`GET ${GATEWAY}/postpaid/roaming/ebu/:sid`]: ({ phone, params }) =>
    MW.success({ ...roamingStatus(phone, params.sid), productId: '81', productSpecName: 'Roaming' }),
  [`PUT ${GATEWAY}/postpaid/roaming/ebu/`]: ({ phone, body }) =>
    body.productId
      ? changeStatus(phone, body.operation === 'activateRoaming', getSid(body.phoneNumber))
      : MW.error('EC00040', 'Missing param: productId'),

  [`GET ${GATEWAY}/postpaid/current/:msisdn/:sid/`]: ({ phone, params }) => {
    const { bought } = getLine(phone, params.sid);
    const active = OPTIONS.filter(({ offerId }) => bought[offerId]);
    return MW.success({
      activeOffersList: active.map(({ offerId, offerName }) => ({
        offerId,
        offerName,
        instanceId: `I${bought[offerId]}`,
        offerType: 'roaming',
        isNational: false,
        allowOfferDelete: true,
      })),
      pricePlan: { offerId: PLAN_WITH_PACKS, offerName: 'Nelimitat 60 GB' },
    });
  },
  [`GET ${GATEWAY}/postpaid/available/:msisdn/:sid/`]: ({ phone, params }) =>
    eligible(phone, params.sid, ROAMING_OPTIONS.post),
  [`GET ${GATEWAY}/postpaid/ebu/:msisdn/`]: ({ phone, params }) =>
    eligible(phone, getSid(params.msisdn), ROAMING_OPTIONS.ebu),
  [`PUT ${GATEWAY}/postpaid/available/:msisdn/:sid/:matrixId/`]: ({ phone, params }) =>
    buy(
      phone,
      params.sid,
      ROAMING_OPTIONS.post.find(({ offerId }) => getMatrixId(offerId) === params.matrixId),
    ),
  /** Without the role "Chooser", the request only asks the chooser for approval. */
  [`PUT ${GATEWAY}/postpaid/ebu/:msisdn/:sid/:offerId/`]: ({ phone, params, headers }) =>
    headers.qlssouserrole === 'Chooser'
      ? buy(
          phone,
          params.sid,
          ROAMING_OPTIONS.ebu.find(({ offerId }) => offerId === params.offerId),
        )
      : MW.success({}),
  [`DELETE ${GATEWAY}/postpaid/current/:msisdn/:sid/:offerId/:instanceId/`]: ({ phone, params }) => {
    const { bought } = getLine(phone, params.sid);
    if (`I${bought[params.offerId]}` !== params.instanceId) return MW.error('EC04101', 'No price plan found');
    delete bought[params.offerId];
    return MW.success({});
  },
};
