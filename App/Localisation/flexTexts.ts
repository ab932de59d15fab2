import { orderTexts } from './orderTexts';
import { CHECK_CARD_PAYMENT } from './paymentStatusTexts';

export const flexTexts = {
  name: 'Quorvel Flex',
  /** For screen readers only. */
  next: 'Mai departe',
  learnMore: 'Află mai multe despre Quorvel Flex',
  forMonth: ' TVA inclus/30 zile',
  noOffers: 'Ofertele Quorvel Flex nu pot fi afișate acum.',

  chooseVariant: 'Alege varianta potrivita',
  chooseNumber: 'Selectează un număr',

  steps: { cart: 'Coș', portIn: 'Portare', identity: 'Date CI', delivery: 'Livrare', summary: 'Sumar' },
  /** For screen readers only. */
  step: (number: number, count: number, title: string) => `Pasul ${number} din ${count}: ${title}`,

  cart: 'Coșul meu',
  totalCost: 'Cost total',
  withTax: 'TVA inclus',
  afterFreeMonth: 'Cost după primele 30 zile',
  deliveryCost: 'Cost livrare SIM',
  free: 'Gratuit',
  deliveryTime: 'Timp de livrare',
  cartDeliveryTime: 'până la 2 zile',
  summaryDeliveryTime: '48 ore',

  deliveryTitle: 'Adresa de livrare SIM',
  deliveryText:
    'Poți alege livrarea cartelei SIM la adresa de mai jos sau poți schimba cu altă adresă sau nr de telefon.',
  firstName: 'Prenume',
  lastName: 'Nume',
  deliveryAddress: 'Adresă de livrare',
  county: 'Județ',
  city: 'Alege localitate',
  contactNumber: 'Număr de contact',

  summary: 'Sumar comandă',
  checkOrder: 'Verifică dacă toate informațiile sunt corecte și apoi activează Quorvel Flex.',
  keptNumber: 'Număr de telefon',
  emailAddress: 'Adresa de email',
  enterEmail: 'Completează adresa de email.',
  editEmail: 'Modifică adresa de email',
  email: 'Email',
  delivery: 'Adresa de livrare',
  /** For screen readers only. */
  editDelivery: 'Modifică adresa de livrare',
  paymentMethod: 'Modalitatea de plată',
  creditCard: 'Card de credit',
  newCard: 'Plăteste cu un nou card',
  /** Every second part is bold. */
  cardCheck: [
    'Pentru autorizarea cardului, ',
    'suma de 1 RON',
    ' va fi blocată temporar în contul tău bancar. Suma va fi deblocată imediat după autorizarea cardului.',
  ],
  cardIsSafe:
    'Cardul tău este salvat în siguranță. Plata se face automat, la fiecare 30 zile, dar poți modifica sau anula în orice moment.',
  /** The links go between these parts. */
  consent: ['Am citit și sunt de acord cu ', ', ', ', ', ' și cu ', '.'],
  terms: 'termenii și condțiile',
  tariffs: 'Anexa 2 de tarife',
  internationalTariffs: 'Anexa de tarife internaționale standard',
  privacy: 'politică de confidențialitate',
  emailMissing: 'Nu ai introdus adresa de email. Verifică și încearcă din nou.',
  termsMissing: 'Pentru a continua, este necesar să accepți termenii și condițiile.',

  lastOrder: {
    ...orderTexts.lastOrder,
    unanswered: `Nu știm dacă ultima comandă a fost înregistrată. Înainte să trimiți alta, verifică dacă ai primit un mesaj de la noi. ${CHECK_CARD_PAYMENT}`,
  },

  cardData: 'Datele cardului tău',
  paid: 'Plată confirmată',
  backToAccount: 'Înapoi la contul tău',
};

/** Descriptions shown below a plan's price, keyed by plan name. */
export const ProductsDescMapper: Partial<Record<string, string>> = {
  'Flex 7':
    'Folosești internet, dar nu excesiv. 30 GB îți ajung. Tu preferi să vorbești cu prietenii și cu familia. Flex 7 e pentru tine!',
  'Flex 9':
    'Folosești internet pentru orice, chiar și să îți suni prietenii video, nu doar să te uiți la filme pe telefon. Flex 9 e pentru tine!',
  'Flex 12':
    'Îți place să călătorești și vrei să fii mereu conectat în roaming. Iar în țară, faci hotspot pentru toți prietenii. Flex 12 e pentru tine!',
};

export const CHECKOUT_MODAL_TITLE_CONFIG: Partial<Record<string, string>> = {
  editEmail: flexTexts.emailAddress,
  checkoutFlexError: 'Activare Flex',
  checkoutFlexNoFunds: 'Activare Flex',
};

const WELCOME = 'Bine ai venit pe Quorvel Flex! Găsești mai jos informații importante despre pașii următori.';
/** Shown after an order, keyed by the kind of order. Every second part is bold. */
export const FLEX_NEXT_STEPS = {
  ACQ_PRIME: {
    welcome: WELCOME,
    heading: ['', 'Cartela SIM', '\neste pe drum'],
    steps: [
      [
        'Pregătim coletul și livrăm în cel mai scurt timp posibil. Cartela SIM ajunge la tine în ',
        '2 zile lucrătoare',
        ' (în București) sau în ',
        '3 zile lucrătoare',
        ' (în orice altă localitate din țară).',
      ],
      ['După ce primești coletul, introdu cartela SIM în telefon și ', 'Quorvel Flex se va activa automat', '.'],
    ],
  },
  PORTIN_PRIME: {
    welcome: WELCOME,
    heading: ['Pașii următori\npentru ', 'portare'],
    steps: [
      [
        '1. În cel mai scurt timp, ',
        'vei fi contactat de un consultant Quorvel ',
        'pentru a confirma cererea de portare și pentru a stabili pașii următori.',
      ],
      ['2. Verificăm datele tale, inițiem procesul de portare și ', 'îți livrăm cartela SIM', '.'],
      [
        '3. Odată cu finalizarea portării, în maximum 3 zile lucrătoare, vei primi un ',
        'SMS de confirmare a portării ',
        '. În acest moment poți introduce SIM-ul Quorvel în telefon.',
      ],
      [
        '4. După introducerea SIM-ului în telefon, ',
        'Quorvel Flex se va activa automat',
        '. De acum, oferta e activă, iar numărul tău de telefon va fi transferat în rețea, pe noul SIM, în maximum o oră.',
      ],
    ],
  },
  PRE2_PRIME: {
    welcome: 'Quorvel Flex va fi activat pe numărul tău și vei primi o notificare.',
    heading: undefined,
    steps: [
      [
        'După ce primești notificarea, deconectează-te din aplicație și intră din nou în contul tău, pentru a vedea toate beneficiile și opțiunile.',
      ],
    ],
  },
};
