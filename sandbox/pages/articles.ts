/*
 * Serves the operator's articles as plain web pages with fixed text. Each key joins the HTTP
 * method and the path, and its handler builds the page through `article` when called.
 */
import { operatorPage, type WebPages } from '../webPage.ts';

/**
 * Wraps each paragraph in a `<p>` and joins them without a separator. The texts go in as HTML, so
 * a literal `<` or `&` has to be written as an entity. Without paragraphs, the page has just its
 * title.
 */
const article = (title: string, ...paragraphs: string[]) =>
  operatorPage(title, paragraphs.map((text) => `<p>${text}</p>`).join(''));

export const articles: WebPages = {
  operator: {
    'GET /articole/sfaturi': () =>
      article(
        'Bateria ține mai mult',
        'Scade luminozitatea ecranului și închide aplicațiile pe care nu le folosești.',
        'Noaptea, modul avion economisește cât o oră de convorbiri.',
      ),
    'GET /articole/abonamente': () =>
      article(
        'Ce abonament ți se potrivește',
        'Pentru navigat și mesaje ajung 30 GB. Pentru filme ia un abonament cu internet nelimitat.',
        'Le găsești pe toate în Magazin.',
      ),
    'GET /articole/firme': () =>
      article('Oferte pentru firme', 'Consultantul firmei tale îți pregătește o ofertă cu telefoane și abonamente.'),
    'GET /articole/acoperire': () =>
      article(
        'Acoperire',
        'Rețeaua 5G este în toate orașele cu peste 20.000 de locuitori.',
        'Vezi și harta magazinelor.',
      ),
    'GET /articole/comunitate': () => article('Comunitatea Quorvel', 'Întreabă alți clienți, sau răspunde-le tu.'),
    'GET /personal/servicii-si-tarife/cartela-quorvel/oferta-in-avans/index.htm': () =>
      article('Ofertă în avans', 'Oferta ta se reînnoiește și când nu ai destul credit. Îl returnezi în 7 zile.'),
    'GET /articole/flex': () => article('Quorvel Flex', 'Un abonament fără contract, pe care îl plătești cu cardul.'),
  },
};
