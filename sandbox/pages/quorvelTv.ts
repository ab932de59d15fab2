import { operatorPage, type WebPages } from '../webPage.ts';

export const quorvelTv: WebPages = {
  operator: {
    'GET /qtv': () =>
      operatorPage(
        'Televizor oriunde',
        `<p>Peste 90 de canale pe televizor, tabletă și telefon, și șapte zile înapoi pentru tot ce ai pierdut.</p>
        <h2>Ce îți trebuie</h2>
        <p>O conexiune la internet și aplicația Quorvel TV. Poți înregistra până la cinci dispozitive.</p>`,
      ),
  },
};
