import { escapeHtml, type Page, strangersPage, type WebPages } from '../webPage.ts';

/** Shows what the app has passed to it: request headers, storage entries and the output of injected scripts. */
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

/** For testing the app's web frame. */
export const webFrame: WebPages = {
  operator: { 'GET /given': receivedDataPage },
  strangers: {
    'GET /given': receivedDataPage,
    'GET /html-host': () => '<!doctype html><script src="/frame-helper.js" data-host></script>',
  },
};
