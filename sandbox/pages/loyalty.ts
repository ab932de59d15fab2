import { escapeHtml, operatorPage, type WebPages, waitingPage } from '../webPage.ts';
import { assistantPage } from './assistant.ts';

/** Submits the token as soon as the app has put it into the page's storage. */
const ENTER = `
  const enter = () => {
    const token = localStorage.getItem('X-React-Cookie');
    if (!token || enter.isDone) return;
    enter.isDone = true;
    const form = document.createElement('form');
    form.method = 'post';
    form.action = '/club';
    form.innerHTML = '<input type="hidden" name="token">';
    form.token.value = token;
    document.body.append(form);
    form.submit();
  };
  addEventListener('message', ({ data }) => data.type === 'entries' && setTimeout(enter));`;

export const loyalty: WebPages = {
  operator: {
    // The assistant has the same path, but another query.
    'GET /': (request) =>
      request.query.flow === 'withAuth' ? assistantPage(request) : waitingPage('Quorvel Club', ENTER),
    'POST /club': ({ phone, person, body }) => {
      const isKnown = body.get('token') === phone.accessToken && Date.now() < phone.accessTokenExpiresAt;
      if (!isKnown) return { to: '/token-is-expired' };
      return operatorPage(
        'Quorvel Club',
        `<p>Bine ai revenit, ${escapeHtml(person.name)}! Ai 320 de puncte.</p>
        <dl><dt>Săptămâna aceasta</dt><dd>Două bilete la film pentru 300 de puncte</dd></dl>`,
      );
    },
    'GET /token-is-expired': () => waitingPage('Te recunoaștem imediat'),

    'GET /gamification/': ({ headers }) =>
      operatorPage(
        'Mystery box',
        `<p id="player">${'uid' in headers ? 'Te-am recunoscut. Joacă și câștigă!' : 'Nu știm cine ești.'}</p>
        <dl>${Object.entries(headers)
          .map(([name, value]) => `<dt>${escapeHtml(name)}</dt><dd>${escapeHtml(String(value))}</dd>`)
          .join('')}</dl>
        <button onclick="ReactNativeWebView.postMessage('requestContact')">Trimite o cutie unui prieten</button>
        <p id="friend" role="status"></p>
        <script>
          let sent = 0;
          function onContactRequestSucces(name, number) {
            friend.textContent = 'Cutia ' + ++sent + ' a plecat spre ' + name + ', ' + number;
          }
        </script>`,
      ),
  },
};
