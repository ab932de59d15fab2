import { escapeHtml, type Page, strangersPage, type WebPages } from '../webPage.ts';

/** Shows what the app has given it: request headers, entries of the page's storage, and whatever a script says. */
const receivedDataPage: Page = ({ headers }) =>
  strangersPage(
    'Altcineva',
    'Ce am primit',
    `<p>${escapeHtml(JSON.stringify(headers))}</p><p id="storage"></p><p id="script"></p>
    <script>
      const show = () => (storage.textContent = JSON.stringify({ ...localStorage }));
      addEventListener('message', () => setTimeout(show));
      show();
    </script>
    <a href="/given?again">Mai departe</a>`,
  );

/** For the app's web frame itself. */
export const webFrame: WebPages = {
  operator: { 'GET /given': receivedDataPage },
  strangers: {
    'GET /given': receivedDataPage,
    'GET /html-host': () => '<!doctype html><script src="/frame-helper.js" data-host></script>',
  },
};
