const SEVEN_DAYS = 'ai la dispoziție 7 zile să reîncarci valoarea creditului primit, ca să păstrezi Oferta activă.';

/** Every second part of a list is bold. */
export const offerInAdvanceTexts = {
  header: 'Ofertă în avans',
  more: 'Află mai multe',
  failed: 'Nu am putut verifica dacă serviciul este disponibil pentru numărul tău.',
  eligible: [
    [
      'Cu serviciul',
      ' Ofertă în avans ',
      'îți reînnoiești Oferta chiar și atunci când nu ai suficient credit pe cont.',
    ],
    [
      `Noi îți acordăm în avans creditul necesar, în ziua reînnoirii, iar Oferta se va reînnoi automat. Ulterior, tu ${SEVEN_DAYS}`,
    ],
  ],
  tooFewRenewals: [
    [
      'Serviciul „Ofertă în avans” va fi disponibil pentru numărul tău după ce vei avea pe cont două reînnoiri consecutive ale Ofertei actuale.',
    ],
    [
      `După activarea serviciului, în ziua reînnoiri, îți acordăm în avans creditul necesar și Oferta se va reînnoi automat. Ulterior, ${SEVEN_DAYS}`,
    ],
  ],
  mustRepayFirst: [
    [
      'Serviciul “Ofertă în avans” va fi disponibil din nou pentru numărul tău după ce vei returna creditul în avans primit anterior.',
    ],
    [
      `După returnarea creditului, îți acordăm în avans creditul necesar pentru următoarea reînnoire automată a Ofertei. Ulterior, ${SEVEN_DAYS}`,
    ],
  ],

  details: 'Detalii credit',
  credit: 'Valoare credit primit în avans',
  creditDate: 'Data primirii creditului',
  debt: 'Datorie',
  lastRefundDate: 'Data ultimei returnari',
  detailsFailed: 'Nu am putut încărca detaliile creditului tău.',
  switchFailed: 'Nu am putut afla dacă serviciul este activ.',
  giveBack: 'Returnează creditul primit',
  nothingOwed: 'Nu ai credit în avans de returnat',
  service: 'Serviciul Ofertă în avans',
  switchOff: 'Dezactivează serviciul',
  switchOn: 'Activează serviciul',

  hello: 'Salut!',
  switchedOn: [
    'Ai ales ca de acum înainte să primești credit în avans pentru reînnoirea ofertelor tale.',
    'Acestea se vor reînnoi automat chiar și atunci când nu ai sufficient credit pe cont. Ulterior, ai la dispoziție 7 zile să reîncarci valoarea creditului primit în avans.',
  ],
  switchedOff: [
    'Ai ales să nu mai primești credit în avans pentru reînnoirea ofertelor tale.',
    'Acestea se vor reînnoi automat doar atunci când ai suficient credit pe cont și dacă nu ai solicitat înainte dezactivarea lor.',
  ],
  back: 'Înapoi la contul tău',

  /** Without diacritics, like the web page below it. */
  pageHeader: 'Oferta in avans',
};
