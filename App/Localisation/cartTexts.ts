export const cartTexts = {
  cart: 'Coșul meu',
  inCart: (count: number) => `${count} Produse in coș.`,
  reload: 'reincarca coș',
  remove: 'Șterge din coș',

  plan: 'Abonament',
  planForTwoYears: 'Abonament (24 luni)',
  sim: 'Cartela Quorvel',
  withPlan: 'Cu abonament',
  installments: (rate: string) => `24 rate x ${rate}`,

  summary: 'Sumar comandă',
  phonePrice: 'Preț telefon',
  phoneAdvance: 'Avans telefon',
  routerAdvance: 'Avans router',
  total: 'Total',

  voucher: 'Cod Voucher',
  applyVoucher: 'Aplica',
  voucherApplied: 'Voucher aplicat: ',
  removeVoucher: 'Renunță la voucher',
  continue: 'Continuă',
  isForNumber: (number: string) =>
    `Abonamentul din coș este pentru numărul ${number}. Alege acest număr în contul tău ca să îl comanzi.`,

  holdsMore:
    'În coș sunt mai multe produse decât vezi aici. Șterge-le din coș, apoi adaugă din nou ce vrei să comanzi.',
  forWhichNumber: 'Pentru ce număr este abonamentul?',
  ownNumber: (number: string) => `Pentru numărul meu, ${number}`,
  newNumber: 'Pentru un număr nou',

  empty: 'Coșul tău este gol!',
  emptyText: 'Pentru a adăuga produse în coș te rugăm să te întorci în magazin.',
  backToShop: 'Înapoi la shop',
};
