import { approvePayment, completeOrder, enterCard } from '../api/payment.ts';
import { escapeHtml, operatorPage, type Page, strangersPage, type WebPages } from '../webPage.ts';

type Query = Record<string, string>;

/** Passes the order, its amount and the return URL on to the next page. */
const address = (path: string, query: Query) => `${path}?${new URLSearchParams(query)}`;
const form = (path: string, query: Query, body: string) =>
  `<form method="post" action="${escapeHtml(address(path, query))}">${body}</form>`;

const gatewayPage = (title: string, body: string) => strangersPage('Procesator de plăți', title, body);

const CARD_FIELDS = `
  <label>Numărul cardului<input name="number" inputmode="numeric" required value="4000 0566 5566 5556"></label>
  <label>Expiră în<input name="expiry" required value="08/31"></label>
  <label>Cod CVV<input name="cvv" inputmode="numeric" maxlength="3" required value="123"></label>`;

const successPage: Page = ({ phone, query }) => {
  completeOrder(phone, query.order);
  return operatorPage('Plata a reușit');
};

export const payment: WebPages = {
  operator: { 'GET /payment/done': successPage, 'POST /payment/done': successPage },
  strangers: {
    'POST /gateway': ({ query }) => ({ to: address('/gateway', query) }),
    'GET /gateway': ({ query }) =>
      gatewayPage(
        'Plată cu cardul',
        form('/gateway/card', query, `${CARD_FIELDS}<button>Plătește ${escapeHtml(query.amount)}</button>`),
      ),
    'POST /gateway/card': ({ phone, query, body }) => {
      enterCard(phone, query.order, body.get('number'), body.get('expiry'));
      return { to: address('/bank', query) };
    },
    'GET /gateway/refused': ({ query }) =>
      gatewayPage(
        'Plata a fost refuzată',
        `<p>Banca ta nu a aprobat plata.</p><a href="${escapeHtml(address('/gateway', query))}">Încearcă alt card</a>`,
      ),

    'GET /bank': ({ query }) =>
      strangersPage(
        'Banca ta',
        `Plată de ${escapeHtml(query.amount)}`,
        form(
          '/bank',
          query,
          `<p>Ești tu cel care plătește la Quorvel?</p>
          <button name="answer" value="yes">Confirmă</button>
          <button class="other" name="answer" value="no">Refuză</button>`,
        ),
      ),
    'POST /bank': ({ phone, query, body }) => {
      if (body.get('answer') !== 'yes') return { to: query.refused ?? address('/gateway/refused', query) };
      approvePayment(phone, query.order);
      return { to: query.return };
    },
  },
};
