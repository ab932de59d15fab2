import { topUpTexts } from './topUpTexts';

/** The title where an answer was lost: what was asked for may have been done all the same. */
export const NO_RESPONSE_TITLE = 'Nu am primit răspunsul';

/** Beside the button that pays: what was paid a moment ago, and what nobody knows. */
export const paymentTexts = {
  running: 'Verificăm ultima plată. Te rugăm să aștepți.',
  done: 'Ai plătit acum câteva minute. Contul tău se actualizează în curând.',
  unanswered:
    'Nu știm dacă ultima plată a fost făcută. Înainte să plătești din nou, verifică dacă suma ți-a fost retrasă din cont.',
};

/** The same beside an option. */
export const activationTexts = {
  done: 'Ai activat opțiunea acum câteva minute. Beneficiile apar în contul tău în curând.',
  unanswered: topUpTexts.activationUnknown,
};
