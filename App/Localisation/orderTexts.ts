import { NO_RESPONSE_TITLE } from './paymentStatusTexts';

export const orderTexts = {
  personalData: 'Datele tale personale',
  firstName: 'Prenume',
  familyName: 'Nume familie',
  cnp: 'CNP',
  idSeries: 'Serie CI',
  idNumber: 'Număr CI',
  idAddress: 'Adresă din CI',
  county: 'Județ',
  chooseCity: 'Alege localitate',
  iBringNumber: 'Vreau sa portez un numar de ',
  plan: 'abonament',
  prepaid: 'cartela',
  planChoice: 'Abonament',
  prepaidChoice: 'Cartela',
  /** The links go between these parts. */
  consent: ['Am citit și sunt de acord cu ', ' generale și cu ', '.'],
  terms: 'termenii și condțiile',
  privacy: 'politică de confidențialitate',
  confirm: 'Confirmă datele',

  deliveryData: 'Datele tale de livrare',
  lastName: 'Nume',
  deliveryAddress: 'Adresa de livrare',
  city: 'Localitate',
  choosePhoto: 'Încarcă poză buletin',
  photo: 'Imagine încărcată',
  billTotals: 'Te rugăm să completezi totalul de plată, în Lei, din ultimele trei facturi ale operatorului actual.',
  billTotal: (number: number) => `Pret Factura ${number}`,
  chooseBills: 'Încarcă facturile',
  bills: 'Documente încărcate',

  summary: 'Sumar comandă',
  delivery: 'Detalii de livrare',
  change: 'modifică',
  payment: 'Modalitatea de plată',
  choosePayment: 'Alege modalitatea de plată',
  cash: 'Plată la livrare, în numerar',
  byCard: 'Plată online, cu cardul',
  expires: 'Expiră pe ',
  inCart: 'Coșul meu',
  notes: {
    plan: 'Echivalentul în RON pentru abonament este calculat la cursul valutar din data emiterii facturii',
    phone:
      'Echivalentul în RON pentru ratele telefonului și abonament este calculat la cursul valutar din data emiterii facturii',
  },
  send: 'Trimite comanda',
  sending: 'Înregistrăm comanda...',
  lastOrder: {
    running: 'Înregistrăm comanda. Te rugăm să aștepți.',
    done: 'Ai trimis o comandă acum câteva minute.',
    unanswered:
      'Nu știm dacă ultima comandă a fost înregistrată. Înainte să trimiți alta, așteaptă să te contactăm. Dacă ai plătit cu cardul, verifică și contul bancar.',
  },
  alreadyProcessing: 'Ai deja o comanda in procesare!',
  cartChanged: 'Coșul tău s-a schimbat între timp. Verifică produsele și prețurile înainte să trimiți comanda.',
  orderChanged:
    'Comanda nu a fost trimisă, pentru că ai revenit la datele ei. Verifică livrarea și plata, apoi trimite-o din nou.',
  flexReplaced: 'Comanda ta Flex nu a fost trimisă, pentru că între timp coșul tău s-a schimbat.',
  dataRefused: 'Datele tale de livrare nu au putut fi salvate. Verifică-le înainte să trimiți comanda.',
  documentMissing:
    'Documentele tale nu au putut fi încărcate. Modifică detaliile de livrare ca să încerci din nou, sau trimite comanda fără documente.',
  checkData: 'Verifică datele',

  paymentWays: 'Modalități de plată',
  myCards: 'Cardurile mele',
  otherCard: 'Plăteste cu un alt card',
  cardsFull: ['', 'Ai atins limita de carduri salvate.', ' Poți plăti cu un alt card fără să îl salvezi.'],
  saveCard: 'Salvează cardul pentru plăți rapide în viitor. Îl poți șterge sau înlocui oricând.',
  chooseWay: {
    'new card': 'Alege plata cu un card nou',
    cash: 'Alege plată la livrare',
    'saved card': 'Alege plata cu acest card',
  },

  cardData: 'Datele cardului tău',
  noCardForm: 'Pagina de plată nu poate fi afișată. Comanda ta a fost înregistrată, dar nu este încă plătită.',
  toOrder: 'Vezi comanda',
  placed: 'Comandă plasată cu succes',
  /** Every second part is highlighted. */
  orderNumber: (number: string) => [
    'Am preluat comanda ta cu numărul',
    ` #${number} `,
    'și te vom anunța imediat ce aceasta va fi expediată.',
  ],
  chargePending: 'Plata cu cardul nu a fost confirmată. Verifică dacă suma a fost retrasă din contul bancar.',
  notPaid: 'Comanda nu este încă plătită.',
  chargeNeedsApproval: 'Dacă banca ta nu a aprobat plata cu cardul, comanda nu este încă plătită.',
  weWillCall: 'Te vom contacta pentru mai multe detalii.',
  backToAccount: 'Înapoi la contul tău',
  failed: 'A apărut o eroare',
  notSent:
    'Din cauza unei erori tehnice, comanda nu a fost trimisă. Te rugăm să încerci din nou și să plasezi o nouă comandă.',
  orderAgain: 'Plasează o nouă comandă',
  noAnswer: NO_RESPONSE_TITLE,
};

export const PURCHASE_TEXTS = {
  plan: { name: 'Abonament', value: 'Valoare abonament', total: 'Total lunar' },
  sim: { name: 'Cartela', value: 'Valoare cartela', total: 'Total' },
  phone: { advance: 'Avans telefon', total: 'Total telefon' },
  router: { advance: 'Avans', total: 'Total router' },
  rate: 'Rată lunară telefon (24 luni)',
  withPlan: 'Abonament',
  monthly: 'Valoare lunară abonament',
  forNumber: 'Număr de telefon',
  newNumber: 'număr nou',
  totalMonthly: 'Total lunar',
};
