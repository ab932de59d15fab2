import type { Product } from '../../App/Store/catalog.ts';
import type { ServicePlan } from '../../App/Store/productDetails.ts';

const euro = (amount: number) => ({ amount, currency: '€' });

interface Described {
  id: string;
  name: string;
  /** One-off price of a SIM card, or monthly price of a plan. */
  price: number;
  upfrontValue?: number;
  benefits: string[];
  description?: string;
}

const offer = ({ id, name, price, upfrontValue, benefits, description }: Described): ServicePlan => ({
  name,
  salePrice: euro(price),
  defaultSku: { id, name, upfrontValue, salePrice: euro(price) },
  productAttributes: benefits.map((attributeValue, index) => ({
    attributeName: `Benefit${index + 1}`,
    attributeValue,
  })),
  longDescription: description,
});

export const SIMS = [
  offer({
    id: 'SIM-START',
    name: 'Start',
    price: 5,
    benefits: ['5 € credit inclus', '200 minute naționale', '10 GB internet'],
    description: '<p>Se activează la primul apel. Creditul este valabil <b>30 de zile</b>.</p>',
  }),
  offer({
    id: 'SIM-PLUS',
    name: 'Plus & Roaming',
    price: 8,
    benefits: [
      '8 € credit inclus',
      'NELIMITAT minute naționale',
      '40 GB internet 5G',
      '5 GB roaming în Uniunea Europeană',
    ],
    description: [
      'Ce primești',
      '<p>O cartelă în trei mărimi: standard, micro și nano.</p>',
      'Activarea',
      '<p>Se activează la primul apel.</p>',
    ].join(',_,_,'),
  }),
];

export const ROUTER: Product = {
  name: 'Mini Router WiFi mobil',
  manufacturer: 'Quorvel',
  defaultSku: { id: 'ROUTER', name: 'Mini Router WiFi mobil', salePrice: euro(59) },
  longDescription: [
    'Specificații',
    '<ul><li>4G, până la 150 Mbps</li><li>10 dispozitive conectate</li><li>Baterie de 2100 mAh</li></ul>',
    'În cutie',
    '<p>Routerul, o cartelă SIM și un cablu USB.</p>',
  ].join(',_,_,'),
};

const INTERNET = ['100 GB internet', 'Prioritate în rețea la orele aglomerate'];
/** The router's plan, with a lower price for cable customers. */
export const ROUTER_PLANS = {
  usual: offer({ id: 'ROUTER-PLAN', name: 'Net Mobil 100', price: 9, upfrontValue: 29, benefits: INTERNET }),
  cable: offer({ id: 'ROUTER-PLAN-ORB', name: 'Net Mobil 100 ORB', price: 5, upfrontValue: 0, benefits: INTERNET }),
};
