import { operatorPage, type WebPages } from '../webPage.ts';

export const roaming: WebPages = {
  operator: {
    'GET /roaming/': () =>
      operatorPage(
        'Întrebări frecvente despre roaming',
        `<h2>Ce înseamnă o utilizare excesivă a serviciului de roaming în SEE?</h2>
        <p>Când în ultimele patru luni ai folosit telefonul mai mult în străinătate decât acasă, se pot aplica taxe
        suplimentare.</p>`,
      ),
  },
};
