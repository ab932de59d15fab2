import { operatorPage, strangersPage, type WebPages } from '../webPage.ts';

const OWNER = 'Quorvel Zoom';

export const platform: WebPages = {
  operator: {
    'GET /magazine-quorvel': () =>
      operatorPage(
        'Magazine Quorvel',
        `<dl>
          <dt>București, Piața Romană 4</dt><dd>luni–sâmbătă, 9–20</dd>
          <dt>Cluj-Napoca, Str. Memorandumului 12</dt><dd>luni–vineri, 9–19</dd>
          <dt>Iași, Bd. Ștefan cel Mare 8</dt><dd>luni–sâmbătă, 10–20</dd>
        </dl>
        <a class="other" href="/articole/acoperire">Vezi și acoperirea</a>`,
      ),
  },
  strangers: {
    'GET /': () => strangersPage(OWNER, 'Povești despre tehnologie', '<p>Un articol nou în fiecare zi.</p>'),
    'GET /poze-de-iarna': () =>
      strangersPage(OWNER, 'Cinci trucuri pentru poze de iarnă', '<p>Ține telefonul la cald, iar zăpada la soare.</p>'),
  },
};
