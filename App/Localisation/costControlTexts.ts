import { formatEuros } from './amounts';

/** Texts of the top-up dashboard. */
export const costControlTexts = {
  unknown: 'Indisponibil',
  title: 'Contul Meu',
  credit: 'credit',
  updatedAt: (time: string) => `Actualizat la ora\u00a0${time}`,
  unavailable:
    'Ne cerem scuze, dar aceste informații sunt indisponibile momentan. Te rugăm să încerci din nou, mai târziu.',
  unknownPlan: 'Acum nu putem afla dacă planul tău Flex trebuie plătit.',
  unlimited: 'Nelimitat',
  active: 'Activ',
  price: 'Preț',
  duration: 'Durată',
  /** Empty if the period is missing or 0. */
  days: (days: number | string = 0) => (Number(days) === 0 ? '' : `${days} zile`),
  activeSince: 'Activă de la',
  endsOn: 'Expiră la',
  details: 'Detalii',
  showMore: 'Vezi mai multe',
  showLess: 'Vezi mai puțin',
  roamingNeedsOffer: 'Pentru acces în roaming activează o altă ofertă',
  changeOffer: 'Schimbă oferta',
  renewsItself: 'reînnoire automată',
  /** Every second part is bold. */
  renewsEvery: (days: number | string) => ['', 'Se reactivează', ` la fiecare ${days} zile.`],
  nextPayment: (date: string) => ['', 'Următoarea plată automată:', ` ${date}`],
  planEndsOn: (date: string) => `Expiră la: ${date}`,
  renewalIsOff: ['Reactivarea automată a fost ', 'dezactivată', ' pentru acestă ofertă.'],
  stopRenewal: 'Opreşte recurența',
  deleteOffer: 'Șterge oferta',
  deactivate: 'Dezactivează',
  confirmDelete: 'Da, dezactivez oferta',
  confirmStop: 'Da, dezactivez recurența ofertei',
  checkBeforeRetry: {
    delete: 'Înainte să încerci din nou, verifică în contul tău dacă oferta mai este activă.',
    stop: 'Înainte să încerci din nou, verifică în contul tău dacă oferta se mai reînnoiește automat.',
  },
  /** For screen readers only. */
  flexPhones: 'Telefoane pentru clienții Flex',
  offers: 'Oferte',
  allOffers: 'Toate',
  vatIncluded: 'TVA inclus',
  inCredit: (price: number | string) => `${formatEuros(price)} credit`,
  history: 'Istoric și operațiuni credit',
  noHistory:
    'Momentan, nu ai tranzacții de reîncărcare pe acest cont. Istoricul va fi actualizat după prima reîncărcare.',
};
