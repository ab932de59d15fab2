/**
 * Supplies the Romanian texts of the shop, from the tiles and the phone list with its filters to a
 * phone's configuration and purchase, along with three lookup tables for labels. FACET_LABELS and
 * SORT_LABELS accept any string and may return undefined, so their callers need a fallback for a
 * name that isn't listed. BUY_LABELS has three fixed keys, so the type checker rejects others.
 */
export const shopTexts = {
  shop: 'Magazin',
  nothingForYou: 'Momentan nu avem oferte pentru tine',
  phonesTile: 'Telefoane la prețuri speciale',
  simTile: 'Cartela Quorvel',
  plansTile: 'Abonamente',
  accessoriesTile: 'Accesorii',

  searchTab: 'Cauta',
  homeTab: 'Acasa',
  cartTab: 'Cosul meu',

  phoneOffers: 'Oferte Telefoane',
  filterBy: 'Filtrează:',
  sort: 'Sortează',
  cancel: 'Anulează',
  filters: 'Filtre',
  resetFilters: 'șterge filtre',
  applyFilters: 'Aplica filtre',
  // The count is printed without grouping digits: 12 gives "12 telefoane".
  phones: (count: number) => `${count} telefoane`,
  more: 'mai multe',
  noPhones: 'Niciun telefon nu are tot ce ai ales',
  preorder: 'Precomanda',
  inStock: 'în stoc',
  soldOut: 'stoc epuizat',

  search: 'Caută',
  noneFound: 'Nu am găsit niciun telefon cu acest nume',

  chosenPhone: 'Telefonul ales',
  /** The filters of the phone list also apply to the phone's page. */
  notInFilters: 'Telefonul nu se găsește cu filtrele alese',
  seeInAnyForm: 'Vezi telefonul fără filtre',
  moreInformation: 'Mai multe informații',
  description: 'Descriere',

  configuration: 'Configurare telefon',
  chooseColor: 'Alege culoarea',
  chooseStorage: 'Alege spatiul de stocare',
  selected: 'Selectat',
  withContract: 'Cu abonament',
  withoutContract: 'Preț la liber, fără contract',
  noPlans: 'Momentan nu avem abonamente pentru acest telefon',
  advance: 'Avans',
  rate: 'Rata',
  withInstallments: 'Cu rate',
  withoutInstallments: 'Fără rate',
  addToCart: 'Adaugă în coș',
  buyWithNewNumber: 'Cumpără cu număr nou',
  buyWithOwnNumber: 'Cumpără cu numărul tău',

  orbOfferOn: 'S-a activat oferta pentru clienti ORB',
  orbOfferOff: 'S-a dezactivat oferta pentru clienti ORB',
};

/** Keyed by the catalogue's English names. */
export const FACET_LABELS: Partial<Record<string, string>> = {
  'Display Technology': 'Tehnologia ecranului',
  'Phone Color': 'Culoarea telefonului',
  'Ram Type': 'Memoria RAM',
  'Phone Storage': 'Spatiul de stocare',
  'Operating System': 'Sistemul de operare',
  'Processor Type': 'Tipul procesorului',
  Manufacturer: 'Producator',
  Price: 'Pret',
};
/**
 * The keys mix English and Romanian and have to match the looked-up name character for character,
 * including the missing diacritics. Correcting the spelling of a key would break its lookup, while
 * the label on the right can be reworded freely.
 */
export const SORT_LABELS: Partial<Record<string, string>> = {
  'Price descrescator': 'Pret descrescator',
  'Price crescator': 'Pret crescator',
};

/** Labels for orders on the customer's own number, keyed by the kind of order. */
export const BUY_LABELS = {
  RET: 'Reinnoiesc abonamentul',
  MFP: 'Schimb cartela pe abonament',
  MNP: 'Ma portez in retea',
};
