/*
 * Supplies the texts for roaming offers, packs and rates, and a table that turns a gateway error
 * code into a reason for the customer. Several codes point to the same constant, so editing one
 * constant changes the message of each of them. Prices pass through a formatter that also covers a
 * missing price.
 */
import { NO_PRICE } from './amounts';

/**
 * Takes the unit first and returns the formatter, so `perMonth(5)` gives "5€/lună". Only undefined
 * becomes NO_PRICE: a price of 0 is still printed, and nothing is rounded.
 */
const inUnit = (unit: string) => (price?: number | string) => (price === undefined ? NO_PRICE : `${price}${unit}`);
const BUSY = 'Serviciu momentan indisponibil';
const PENDING = 'Aveți o solicitare în așteptare';
const NO_OFFER = 'Pe acest număr nu există o ofertă activă';

/** Reasons why an option was refused, keyed by the gateway's error code. */
export const GATEWAY_FAULT_CODES: Record<string, string> = {
  EC00001: BUSY,
  EC00002: BUSY,
  EC00003: BUSY,
  EC00004: BUSY,
  EC00040: BUSY,
  EC00050: 'Nu sunteți autorizat să efectuați această operațiune.',
  EC00099: BUSY,
  EC03901: NO_OFFER,
  EC03902: BUSY,
  EC04101: NO_OFFER,
  EC04102: 'Oferta nu este compatibilă cu serviciile dumneavoastră',
  EC04103: PENDING,
  EC06201: 'Solicitarea dumneavoastră nu s-a putut realiza',
  EC06202: PENDING,
};

export const roamingTexts = {
  /** Link from the warning about unusual use to the page that explains it. */
  here: 'aici.',
  nationalOffer: 'Oferta curenta nu iti ofera beneficii in roaming. Vrei sa vorbesti la tarife standard?',
  deleteOffer: 'Sterge oferta',
  perMonth: inUnit('€/lună'),
  perPack: inUnit('€/pack'),
  preferredNumber: 'Număr preferat',
  option: { localCalls: 'Local calls', internationalCalls: 'International calls', sms: 'SMS', data: 'Data' },
  rates: {
    callRo: 'Apel către România',
    internet: 'Trafic internet',
    smsSent: 'SMS trimis',
    callReceived: 'Apel primit',
    callNonEU: 'Apel internațional non-UE',
    callEU: 'Apel către UE',
    /** Followed by the country's name. */
    callLocal: 'Apel către',
  },
  packData: 'Traffic Internet',
  packVoice: 'Local calls',
  packVoiceNote: '(incoming or outcoming) or SMSs',
};
