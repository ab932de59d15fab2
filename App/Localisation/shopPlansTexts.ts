/** Texts for everything that the shop sells without a phone: plans, SIM cards and routers. */
export const shopPlansTexts = {
  plans: 'Abonamente',
  sims: 'Cartela Quorvel',
  routers: 'Routere',
  perMonth: '/ luna',
  details: 'Mai multe detalii',

  planPrice: 'Pret abonament lunar pe o perioada de 24 de luni',
  newNumber: 'Vreau numar nou',
  planGone: 'Abonamentul nu mai este disponibil',
  otherPlans: 'Vezi celelalte abonamente',
  simPrice: 'Pret cartela',
  addToCart: 'Adauga in cos',

  hello: 'Salut,',
  noRenewal:
    'Mulțumim pentru loialitate! Ofertele pentru reînnoirea abonamentului tău nu sunt disponibile încă, dar te-ar putea interesa oferta noastră de abonamente cu număr nou.',
  seeNewPlans: 'Vezi oferta de abonamente',

  advance: '/avans',
  monthly: '/lunar',
  // The default stands in for undefined, which the template would otherwise print as a word. The
  // name goes in the middle of the sentence: 'Start' gives "cu abonament Start (fara contract)".
  // The part in brackets is fixed, so the text suits only prices that come without a contract.
  withPlan: (plan = '') => `cu abonament ${plan} (fara contract)`,
  hasCable: 'Am televiziune sau internet fix Quorvel',
  cableCode: 'Cod ORB',
  cableFamilyName: 'Nume',
  cableFirstName: 'Prenume',
  continue: 'Continua',
};
