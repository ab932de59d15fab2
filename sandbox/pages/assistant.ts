/*
 * Serves the chat page of the virtual assistant, which talks to the app through
 * `ReactNativeWebView.postMessage`. Asking the question posts to `/kiru`, and the reply page hands
 * fresh tokens to the app.
 */
import { issueTokens } from '../session.ts';
import { operatorPage, type Page, type WebPages } from '../webPage.ts';

/**
 * Its links lead to the next port, so from 8080 to 8081, which the browser treats as another
 * origin. The name appears only if storage also has an access token. On a message, `setTimeout`
 * delays the greeting until the current handlers have finished.
 */
const chat = (message: string) => `
  <p id="hello">Bună! Sunt Kiru, asistentul tău virtual.</p>
  <p>${message}</p>
  <form method="post" action="/kiru"><button>De ce e factura mai mare?</button></form><br>
  <button onclick="ReactNativeWebView.postMessage('LOGIN')">Intră cu alt cont</button>
  <a class="other" id="magazine">Citește Quorvel Zoom</a>
  <a class="other" id="survey" href="">Răspunde la un sondaj</a>
  <script>
    const strangers = 'http://' + location.hostname + ':' + (Number(location.port) + 1);
    magazine.href = strangers + '/';
    survey.onclick = (event) => {
      event.preventDefault(); // navigate without asking the app
      location.href = strangers + '/given';
    };
    const greet = () => {
      const name = localStorage.getItem('fullName');
      const isKnown = name && localStorage.getItem('accessToken');
      hello.textContent = 'Bună' + (isKnown ? ', ' + name : '') + '! Sunt Kiru, asistentul tău virtual.';
    };
    addEventListener('message', () => setTimeout(greet));
    greet();
  </script>`;

/** Greets the user by name if the app has stored it in the page's storage. */
export const assistantPage: Page = () => operatorPage('Kiru', chat('Cu ce te pot ajuta?'));

export const assistant: WebPages = {
  operator: {
    'POST /kiru': ({ phone }) => {
      const { accessToken, refreshToken } = issueTokens(phone);
      // The marker `ACCESSTOKENEND` is all that separates the tokens, so its spelling matters.
      const message = `accessToken=${accessToken}ACCESSTOKENENDrefreshToken=${refreshToken}`;
      return operatorPage(
        'Kiru',
        `${chat('Luna aceasta ai vorbit mai mult în afara țării. Mai vrei să afli ceva?')}
        <script>ReactNativeWebView.postMessage(${JSON.stringify(message)})</script>`,
      );
    },
  },
};
