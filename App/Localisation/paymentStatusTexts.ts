import { topUpTexts } from './topUpTexts';

/** Title shown when there was no response. The request may have succeeded. */
export const NO_RESPONSE_TITLE = 'Nu am primit confirmarea';

/** Follows a text about a purchase whose outcome is unknown, if it may have been paid by card. */
export const CHECK_CARD_PAYMENT = 'Dacă ai plătit cu cardul, verifică și contul bancar.';

/** Default texts of `PaymentStatusNote`, shown next to the button that pays. */
export const paymentStatusTexts = {
  running: 'Verificăm ultima plată. Te rugăm să aștepți.',
  done: 'Ai plătit acum câteva minute. Plata se înregistrează în curând.',
  unanswered:
    'Nu știm dacă ultima plată a fost făcută. Înainte să plătești din nou, verifică dacă suma a fost retrasă din contul bancar.',
};

/** For a top-up by card or with a code, of any number. */
export const topUpStatusTexts = {
  running: 'Verificăm ultima reîncărcare. Te rugăm să aștepți.',
  done: 'Ai reîncărcat acum câteva minute. Creditul se actualizează în curând.',
  unanswered:
    'Nu știm dacă ultima reîncărcare a reușit. Înainte să încerci din nou, verifică peste câteva minute creditul și, dacă ai plătit cu cardul, contul bancar.',
};

export const activationTexts = {
  running: 'Activăm opțiunea. Te rugăm să aștepți.',
  done: 'Ai activat opțiunea acum câteva minute. Beneficiile apar în contul tău în curând.',
  /** Users may see this after paying by card, although they are about to use their credit, or the other way round. */
  unanswered: `${topUpTexts.activationUnknown} ${CHECK_CARD_PAYMENT}`,
};
