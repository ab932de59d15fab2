import type { Product } from '../../App/Store/catalog.ts';

export const COLORS: Record<string, string> = {
  Negru: '#22252b',
  Alb: '#ffffff',
  Albastru: '#7aa7c7',
  Verde: '#8fae9b',
  Roșu: '#c8102e',
  Auriu: '#e9d9b8',
};

/** A series and its models, with prices in euro, keyed by manufacturer. */
const RANGES: Record<string, [series: string, models: Record<string, number>]> = {
  Zefir: [
    'Brisa',
    { Mini: 189, 7: 249, '7 Pro': 449, 8: 379, '8+': 429, '8 Ultra': 899, Lite: 119, Note: 599, Fold: 1299 },
  ],
  Kaleo: [
    'Nomad',
    { One: 329, 'One Max': 529, K3: 159, K4: 219, 'K4 Pro': 399, K5: 289, Zoom: 699, Slim: 479, Go: 89 },
  ],
  Vantis: [
    'Alto',
    { V10: 139, V20: 209, 'V20+': 269, V30: 349, 'V30 Pro': 549, Aero: 649, Edge: 799, Flip: 999, Solid: 309 },
  ],
  Orvia: [
    'Lira',
    { S: 229, M: 339, L: 459, XL: 569, 'XL Signature Edition': 1149, Nano: 99, Duo: 739, Foto: 849, Play: 389 },
  ],
};
const SOLD_OUT = ['Nomad K3', 'Lira Duo'];
const PREORDERS = ['Brisa Fold', 'Nomad One Max'];
/** Promotional prices. Flex customers are sent to a list of these phones. */
const PROMOTION: Record<string, number> = { 'Brisa Mini': 149, 'Nomad K4': 179, 'Alto V20+': 219, 'Lira S': 189 };

function featuresOf(price: number) {
  const isSmall = price < 220;
  const isBig = price >= 550;
  return {
    displayTechnology: isSmall ? 'LCD' : 'OLED',
    ramType: isSmall ? '4 GB' : isBig ? '12 GB' : '8 GB',
    processorType: isSmall ? 'Quad core' : 'Octa core',
    phoneStorage: isSmall ? ['64', '128'] : isBig ? ['256', '512', '1'] : ['128', '256'],
  };
}

/** A phone model. Each colour and memory size is a separate product, see `productOf`. */
export interface Phone extends ReturnType<typeof featuresOf> {
  name: string;
  mfg: string;
  os: string;
  price: number;
  retailPrice: number;
  phoneColor: string[];
}

export const PHONES: Phone[] = Object.entries(RANGES)
  .flatMap(([mfg, [series, models]], maker) =>
    Object.entries(models).map(([model, price], index) => ({
      name: `${series} ${model}`,
      mfg,
      os: mfg === 'Orvia' ? 'Orvia OS' : 'Android',
      price: PROMOTION[`${series} ${model}`] ?? price,
      retailPrice: price,
      phoneColor: Object.keys(COLORS).filter((_, color) => (color + index + maker) % 3 !== 1),
      ...featuresOf(price),
      index,
    })),
  )
  .sort((one, other) => one.index - other.index); // alternates between manufacturers

const pictures = (maker: string, color: string) =>
  ['030', '010', '020'].map((view) => {
    const path = `/${view}/${maker.toLowerCase()}-${COLORS[color].slice(1)}.svg`;
    return { '40x40': path, '144x144': path, '208x208': path };
  });

const describe = ({ mfg, name, displayTechnology, ramType, processorType, os }: Phone) =>
  [
    'Pe scurt',
    `<p>${mfg} ${name} îți ține companie toată ziua: <b>baterie de 5000 mAh</b>, încărcare rapidă și un ecran pe care se vede bine și la soare.</p>`,
    'Specificații',
    `<ul><li>Ecran ${displayTechnology} de 6,4"</li><li>Memorie RAM ${ramType}</li><li>Procesor ${processorType}</li><li>${os}</li></ul>`,
    'În cutie',
    '<p>Telefonul, un cablu USB-C și o cheiță pentru SIM.</p>',
  ].join(',_,_,');

/** Id of the first model. The others follow consecutively. */
export const FIRST_ID = 1000;

/** Returns the product for one colour and memory size. More memory costs more. */
export function productOf(phone: Phone, color: string, storage: string): Product {
  const { name, mfg, price, retailPrice, phoneStorage } = phone;
  const extra = phoneStorage.indexOf(storage) * 60;
  const id = FIRST_ID + PHONES.indexOf(phone);
  return {
    id,
    name,
    manufacturer: mfg,
    longDescription: describe(phone),
    productAttributes: PREORDERS.includes(name) ? [{ attributeName: 'preorder' }] : [],
    defaultSku: {
      id: `${id}-${color}-${storage}`,
      name,
      color,
      storage,
      active: !SOLD_OUT.includes(name),
      salePrice: { amount: price + extra, currency: '€' },
      retailPrice: { amount: retailPrice + extra },
      imageUrls: pictures(mfg, color),
    },
  };
}

export const isPromoted = ({ name }: Phone) => name in PROMOTION;
