import { removeDiacritics } from './removeDiacritics';

/** `code` is "BS1" to "BS6" for the sectors of Bucharest. */
export interface County {
  code: string;
  name: string;
}

export const isSector = ({ code }: County) => /^BS[1-6]$/.test(code);

/** Spelt like in the back end: with cedillas (ş, ţ), not commas (ș, ț). */
const NAMES = {
  BS1: 'Sector 1',
  BS2: 'Sector 2',
  BS3: 'Sector 3',
  BS4: 'Sector 4',
  BS5: 'Sector 5',
  BS6: 'Sector 6',
  AB: 'Alba',
  AR: 'Arad',
  AG: 'Argeş',
  BC: 'Bacău',
  BH: 'Bihor',
  BN: 'Bistriţa-Năsăud',
  BT: 'Botoşani',
  BR: 'Brăila',
  BV: 'Braşov',
  BZ: 'Buzău',
  CL: 'Călăraşi',
  CS: 'Caraş-Severin',
  CJ: 'Cluj',
  CT: 'Constanţa',
  CV: 'Covasna',
  DJ: 'Dolj',
  DB: 'Dâmboviţa',
  GL: 'Galaţi',
  GR: 'Giurgiu',
  GJ: 'Gorj',
  HR: 'Harghita',
  HD: 'Hunedoara',
  IL: 'Ialomiţa',
  IS: 'Iaşi',
  MM: 'Maramureş',
  MH: 'Mehedinţi',
  MS: 'Mureş',
  NT: 'Neamţ',
  OT: 'Olt',
  PH: 'Prahova',
  SJ: 'Sălaj',
  SM: 'Satu Mare',
  SB: 'Sibiu',
  SV: 'Suceava',
  TR: 'Teleorman',
  TM: 'Timiş',
  TL: 'Tulcea',
  VS: 'Vaslui',
  VN: 'Vrancea',
  VL: 'Vâlcea',
  IF: 'Ilfov',
};

export const COUNTIES: readonly County[] = Object.entries(NAMES).map(([code, name]) => ({ code, name }));

/** Without diacritics, which the couriers don't support. */
export const SIMPLE_COUNTIES: readonly County[] = COUNTIES.map(({ code, name }) => ({
  code,
  name: removeDiacritics(name),
}));
