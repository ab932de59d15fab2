import { operatorPage, type WebPages } from '../webPage.ts';

/**
 * Takes the title when the table below is built and returns the handler, so each entry can be a
 * plain call. The page itself is put together when that handler runs.
 */
const document = (title: string) => () =>
  operatorPage(title, '<p>Documentul întreg stă pe site-ul operatorului. Aici ajunge să știi că s-a deschis.</p>');

export const flex: WebPages = {
  operator: {
    'GET /flex': () =>
      operatorPage(
        'Ce este Quorvel Flex?',
        `<p>Un abonament fără contract: plătești luna aceasta, iar luna viitoare hotărăști din nou.</p>
        <dl>
          <dt>Cum îl iei</dt><dd>Din aplicație, în câteva minute</dd>
          <dt>Cum plătești</dt><dd>Cu cardul, automat, la fiecare 30 de zile</dd>
          <dt>Ce număr ai</dt><dd>Al tău sau unul nou</dd>
          <dt>Cum renunți</dt><dd>Tot din aplicație, oricând</dd>
        </dl>`,
      ),
    'GET /documente/flex-termeni-si-conditii': document('Termeni și condiții Quorvel Flex'),
    'GET /documente/flex-anexa-2-tarife': document('Anexa 2 de tarife'),
    'GET /documente/tarife-internationale-standard': document('Anexa de tarife internaționale standard'),
    'GET /documente/termeni-generali': document('Termeni și condiții generale'),
    'GET /privacy': document('Politica de confidențialitate'),
  },
};
