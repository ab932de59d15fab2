import { flagOf } from './flags.ts';

/** All countries except Romania, keyed by tariff zone. */
const ZONES: Record<number, string> = {
  1: 'AT BE BG CY CZ DE DK EE ES FI FR GR HR HU IE IS IT LI LT LU LV MT NL NO PL PT SE SI SK',
  2: 'AD AL BA CH FO GB GG GI IM JE MC MD ME MK RS SM TR UA VA XK',
  3: 'AE AM AU AZ BY CA CN EG GE HK IL IN JO JP KR KZ MA MO MX MY NZ QA RU SA SG TH TN TW US ZA',
  4: `AF AG AO AR BB BD BF BH BI BJ BM BN BO BR BS BT BW BZ CD CF CG CI CL CM CO CR CV CW DJ DM DO DZ EC ER ET FJ FM GA
    GD GH GL GM GN GQ GT GW GY HN HT ID IQ IR JM KE KG KH KI KM KN KW KY LA LB LC LK LR LS LY MG MH ML MM MN MR MU MV
    MW MZ NA NE NG NI NP NR OM PA PE PG PH PK PR PS PW PY RW SB SC SD SL SN SO SR SS ST SV SY SZ TD TG TJ TL TM TO TT
    TV TZ UG UY UZ VC VE VN VU WS YE ZM ZW`,
  5: 'CU KP',
};
const splitCodes = (codes: string) => codes.split(/\s+/);
const POPULAR = splitCodes('AE AT BG CH DE ES FR GB GR IT TR US');
const WITHOUT_OPTIONS = splitCodes('AF KP SO SS SY YE');
/** The list of packs doesn't contain this country's zone. */
const WITHOUT_PACKS = 'GL';

/** One tariff file per customer type. "ebu" is for business customers. */
export const TARIFF_KINDS = ['prep', 'post', 'ebu'] as const;
type TariffKind = (typeof TARIFF_KINDS)[number];

interface RoamingOption {
  offerId: string;
  offerName: string;
  /** In euro. */
  offerPrice: number;
  zones: number[];
  data?: string;
  localCalls?: string;
  internationalCalls?: string;
  sms?: string;
}

export const ROAMING_OPTIONS: Record<TariffKind, RoamingOption[]> = {
  prep: [
    {
      offerId: '6101',
      offerName: 'Roaming Europa 3 GB',
      offerPrice: 5,
      zones: [1],
      data: '3 GB',
      localCalls: '100 min',
    },
    { offerId: '6102', offerName: 'Roaming Vecini 1 GB', offerPrice: 6, zones: [2], data: '1 GB', sms: '50' },
    { offerId: '6103', offerName: 'Roaming Mondial 500 MB', offerPrice: 12, zones: [2, 3, 4], data: '500 MB' },
  ],
  post: [
    { offerId: '6201', offerName: 'Europa Plus', offerPrice: 4, zones: [1], data: '10 GB', localCalls: '300 min' },
    {
      ...{ offerId: '6202', offerName: 'Extra Vecini', offerPrice: 8, zones: [2], data: '3 GB' },
      ...{ localCalls: '100 min', internationalCalls: '50 min', sms: '100' },
    },
    {
      offerId: '6203',
      offerName: 'Mondial 1 GB',
      offerPrice: 15,
      zones: [2, 3, 4],
      data: '1 GB',
      localCalls: '30 min',
    },
    {
      offerId: '6204',
      offerName: 'Mondial 5 GB',
      offerPrice: 39.5,
      zones: [3, 4, 5],
      data: '5 GB',
      localCalls: '60 min',
    },
  ],
  ebu: [
    {
      offerId: '6301',
      offerName: 'Business Europa',
      offerPrice: 10,
      zones: [1, 2],
      data: '20 GB',
      localCalls: '500 min',
    },
    {
      ...{ offerId: '6302', offerName: 'Business Călătorii Internaționale', offerPrice: 45, zones: [2, 3, 4, 5] },
      ...{ data: '10 GB', localCalls: '200 min', internationalCalls: '100 min', sms: '200' },
    },
  ],
};

/** Only customers with this plan can buy packs. */
export const PLAN_WITH_PACKS = 7104;

const rates = (zoneId: number, call: string, internet: string, sms: string) => ({
  zoneId,
  operator: 'Toți operatorii',
  callRo: `${call}€/min`,
  internet: `${internet}€/MB`,
  smsSent: `${sms}€/SMS`,
  callReceived: zoneId === 1 ? '0€/min' : '0.45€/min',
  callNonEU: '2.5€/min',
  callEU: `${call}€/min`,
  callLocal: `${call}€/min`,
});

const countryNames = new Intl.DisplayNames(['ro'], { type: 'region' });

function countries(kind: TariffKind, server: string) {
  const toCountryCodes = ([zone, codes]: [string, string]) =>
    splitCodes(codes).map((code) => ({ code, zoneId: Number(zone) }));
  return Object.entries(ZONES)
    .flatMap(toCountryCodes)
    .map(({ code, zoneId }) => ({
      countryName: countryNames.of(code) ?? code,
      countryCodeISO: code,
      flagURL: flagOf(code) && `${server}${flagOf(code)}`,
      isPopular: POPULAR.includes(code),
      zoneId,
      newZoneId: code === WITHOUT_PACKS ? 6 : zoneId === 1 ? 0 : zoneId,
      RelatedOffers: WITHOUT_OPTIONS.includes(code)
        ? []
        : ROAMING_OPTIONS[kind].filter(({ zones }) => zones.includes(zoneId)).map(({ offerId }) => offerId),
    }))
    .sort((one, other) => one.countryName.localeCompare(other.countryName, 'ro'));
}

export const roamingTariffs = (kind: TariffKind, server: string) => ({
  transactionStatus: 0,
  transactionSuccess: {
    countryList: countries(kind, server),
    zonesList: [
      rates(1, '0.02', '0.002', '0.01'),
      rates(2, '0.75', '0.5', '0.25'),
      rates(3, '1.5', '1.2', '0.35'),
      rates(4, '2.5', '4', '0.5'),
      rates(5, '3.5', '9', '0.9'),
    ],
    offersList: ROAMING_OPTIONS[kind].map(({ zones, ...option }) => ({
      ...option,
      offerShortDescription: 'Valabil 30 de zile',
      available: true,
    })),
    roamingPacks: {
      eligiblePricePlans: [String(PLAN_WITH_PACKS)],
      roamingPacksList: [
        { zone: 2, title: 'Pachet Vecini', price: 3, data: '100 MB', voice: '20 min' },
        { zone: 3, title: 'Pachet Mondial', price: 7, data: '100 MB', voice: '20 min' },
        { zone: 3, title: 'Pachet Mondial Internet', price: 10, data: '300 MB' },
        { zone: 4, title: 'Pachet Îndepărtat', price: 12, data: '50 MB', voice: '10 min' },
      ],
    },
  },
});
