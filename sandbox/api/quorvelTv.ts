import {
  type ApiRoutes,
  createRecords,
  inDays,
  prime,
  type SandboxRequest,
  type SandboxResponse,
} from '../apiHelpers.ts';
import { spendCredit } from './offers.ts';

interface Device {
  udid: string;
  name: string;
  activatedOn: string;
}
interface Television {
  type: string;
  /** Phone numbers are in national format here, but have the country code 40 in requests. */
  value: string;
  role: string;
  /** Missing if the service was ordered but isn't active yet. */
  families?: { name: string; devices: Device[] }[];
  deleteRestricted?: boolean;
}

let devices = 0;
const device = (name: string, daysAgo: number, time: string): Device => {
  devices += 1;
  return { udid: `QTV-${devices}`, name, activatedOn: inDays(-daysAgo).replace('00:00', time) };
};

const televisions = createRecords<Television[]>(
  {
    ana: [
      {
        type: 'Cable TV Service ID',
        value: '7100201',
        role: 'Owner',
        families: [
          { name: 'STB', devices: [device('Decodor sufragerie', 410, '10:20')] },
          { name: 'Telefoane', devices: [device('Telefonul Anei', 12, '21:47')] },
        ],
      },
    ],
    andrei: [
      {
        type: 'MSISDN',
        value: '0700100104',
        role: 'Owner',
        families: [
          { name: 'Telefoane', devices: [device('Telefonul lui Andrei', 35, '14:05')] },
          {
            name: 'Tablete',
            devices: [device('Tableta copiilor, cea cu husă albastră și ecran spart', 3, '08:30')],
          },
          { name: 'Televizoare', devices: [device('Televizor dormitor', 121, '19:12')] },
        ],
      },
      {
        type: 'TVPM',
        value: 'TVPM-0104-BUC',
        role: 'Member',
        deleteRestricted: true,
        families: [
          { name: 'STB', devices: [device('Decodor principal', 800, '11:00')] },
          { name: 'SetupBox', devices: [device('Decodor bucătărie', 95, '12:34')] },
        ],
      },
      { type: 'QTV Service ID', value: 'QTV-9900104', role: 'Owner' },
    ],
    irina: [{ type: 'MSISDN', value: '0700100109', role: 'Owner', families: [] }],
  },
  [],
);

/** Errors have status 200, too. */
const success = (transactionSuccess?: unknown): SandboxResponse => ({ body: { transactionSuccess } });
const error = (faultCode: string): SandboxResponse => ({ body: { transactionFault: { faultCode } } });
const NOT_ACTIVE = error('WC07202');
const UNKNOWN = error('WC07204');

const getIds = (value: string) => ({
  externalId: `E-${value}`,
  masterUser_id: `M-${value}`,
  defaultUser_id: `D-${value}`,
});

/** Finds a TV service by one of its ids. The request also needs the customer's role for that service. */
function findTelevision({ phone, body, headers }: SandboxRequest, id: keyof ReturnType<typeof getIds>) {
  const found = televisions(phone).find(({ value }) => getIds(value)[id] === body[id]);
  return found?.role === headers.qtvuserrole ? found : undefined;
}

interface Option {
  offerName: string;
  offerPrice: number;
  offerShortDescription: string;
}
const OPTIONS: Option[] = [
  {
    offerName: 'Sport Total',
    offerPrice: 6.5,
    offerShortDescription: 'Opt canale de sport, toate meciurile în direct',
  },
  { offerName: 'Film Premium', offerPrice: 5, offerShortDescription: 'Filme noi în fiecare săptămână' },
  { offerName: 'Familie', offerPrice: 3, offerShortDescription: 'Desene animate și documentare' },
];
const getPromoId = ({ offerName }: Option) => `TV-${offerName}`;

const bought = createRecords<string[]>({}, []);
const available = ({ phone }: SandboxRequest) =>
  success({
    eligibleServicesCategories: [
      { category: 'Servicii utile', eligibleOffersList: [] },
      {
        category: 'Quorvel TV',
        eligibleOffersList: OPTIONS.filter(({ offerName }) => !bought(phone).includes(offerName)).map((option) => ({
          ...option,
          operation: '1',
          applyCharge: true,
          promoId: getPromoId(option),
          msgId: `M-${getPromoId(option)}`,
        })),
      },
    ],
  });
function buy({ phone }: SandboxRequest, option?: Option) {
  if (!option) return error('EC04102');
  if (!spendCredit(phone, option.offerPrice)) return error('EC04105');
  bought(phone).push(option.offerName);
  return success({});
}

const API = '/dxl-sca-qtv';
const DEVICES = `${API}/api-ott/qtv/devices/action`;

export const quorvelTv: ApiRoutes = {
  [`GET ${API}/api/v1/get-qtv-services`]: ({ phone, headers }) => {
    const customerServices = televisions(phone);
    if (headers.channel !== 'SCA' || customerServices.length === 0) return prime.error('no_services');
    const resourceValue = customerServices.map(({ type, value, role }) => ({
      PrimaryResourceType: type,
      PrimaryResourceValue: value,
      qtvUserRole: role,
    }));
    return prime.success({ ResponseSuccess: { resourceValue } });
  },

  [`GET ${DEVICES}/getbyoperator/`]: ({ phone, query, headers }) => {
    const requestedService = televisions(phone).find(({ value }) => value.replace(/^0/, '40') === query.msisdn);
    if (!requestedService?.families || requestedService.role !== headers.qtvuserrole) return NOT_ACTIVE;
    const { families: deviceFamilies, deleteRestricted = false, value } = requestedService;
    return success({ deviceFamilies, ...getIds(value), deleteRestricted });
  },
  [`POST ${DEVICES}/rename`]: (request) => {
    const all = findTelevision(request, 'externalId')?.families?.flatMap((family) => family.devices);
    const renamed = all?.find(({ udid }) => udid === request.body.udid);
    if (!renamed) return UNKNOWN;
    renamed.name = request.body.alias;
    return success();
  },
  [`DELETE ${DEVICES}/delete`]: (request) => {
    const television = findTelevision(request, 'masterUser_id');
    const family = television?.families?.find((one) => one.devices.some(({ udid }) => udid === request.body.udid));
    if (!television || !family || television.deleteRestricted) return UNKNOWN;
    family.devices = family.devices.filter(({ udid }) => udid !== request.body.udid);
    television.families = television.families?.filter((one) => one.devices.length > 0);
    return success();
  },
  [`POST ${DEVICES}/resetpin`]: ({ phone, body }) =>
    televisions(phone).some(({ value }) => getIds(value).defaultUser_id === body.defaultUser_id) ? success() : UNKNOWN,

  [`GET ${API}/offers/prepaid/available`]: available,
  [`PUT ${API}/offers/prepaid/available`]: (request) =>
    buy(
      request,
      OPTIONS.find((option) => getPromoId(option) === request.body.promoId),
    ),
  [`GET ${API}/offers/postpaid/available/:msisdn/:sid/`]: available,
  [`PUT ${API}/offers/postpaid/available/:msisdn/:sid/`]: (request) =>
    buy(
      request,
      OPTIONS.find(({ offerName }) => offerName === request.body.offerName),
    ),
};
