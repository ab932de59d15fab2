import { formatEuros } from './amounts';
import { CHECK_BEFORE_RETRY } from './topUpTexts';

/** Texts for customers who already have a Flex plan. */
export const flexPlanTexts = {
  own: 'Activ pe contul tău',
  others: 'Alte variante disponibile',
  extraOptions: 'Extraopțiuni',
  deactivate: 'Dezactivează',
  activate: (name = '') => `Activează ${name}`,
};

export const flexStopTexts = {
  title: 'Dezactivare Flex',
  question: 'Vrei să dezactivezi Flex?',
  consequences: [
    'După dezactivare, poți folosi beneficiile până la expirarea celor 30 de zile de la ultima activare.',
    'Ulterior, poți primi apeluri sau mesaje, dar nu mai poți suna sau trimite mesaje decât dacă reactivezi Flex, activezi o ofertă Cartela Quorvel sau treci pe un abonament Quorvel.',
    'Plata automată lunară va fi dezactivată.',
  ].join('\n\n'),
  confirm: 'Da, vreau să dezactivez',
  keep: 'Nu, păstrez serviciul activ',
  done: 'Serviciu dezactivat',
  doneText: 'Ai dezactivat cu succes Quorvel Flex. Dacă te răzgândești, îl poți reactiva oricând.',
  failed: 'A apărut o eroare',
  failedText: 'Serviciul nu a fost dezactivat, din cauza unei erori tehnice. Te rugăm să încerci din nou.',
  /** No response: the plan may have been deactivated. */
  unknownText: 'Înainte să încerci din nou, verifică în contul tău dacă Flex mai este activ.',
};

export const flexSwitchTexts = {
  title: 'Activare Flex',
  question: (name = '') => `Vrei sa activezi ${name}?`,
  /** Every second part is bold. */
  charge: (amount: number | string) => [
    'Pentru activare, vor fi retrași ',
    formatEuros(amount),
    ' (TVA inclus) de pe cardul tău.',
  ],
  confirm: 'Activează oferta',
  keep: 'Păstrează oferta actuală',
  done: 'Serviciu activat',
  doneText: 'Ai activat cu succes noua ofertă Quorvel Flex. Bucură-te la maximum de noile beneficii!',
  failed: 'A apărut o eroare',
  failedText: 'Serviciul nu a fost activat, din cauza unei erori tehnice. Te rugăm să încerci din nou.',
  unknownText: CHECK_BEFORE_RETRY.payment,
};

/** Effect of a switch on the current plan, keyed by the new plan's name. */
export const ProductsDescMapperSwitch: Partial<Record<string, string>> = {
  'Flex 7':
    'După activare, vei folosi beneficiile ofertei inițiale, până la consumarea lor sau până la expirarea celor 30 de zile de valabilitate. Ulterior, vei folosi beneficiile noii oferte.',
  'Flex 9':
    'Activarea Flex 9 (ofertă națională, fără roaming inclus), va duce la dezactivarea automată a oricărei oferte cu roaming de pe contul tău.',
  'Flex 12':
    'Activarea Flex 12, cu roaming inclus, va duce la dezactivarea automată a oricărei oferte naționale de pe contul tău.',
};
