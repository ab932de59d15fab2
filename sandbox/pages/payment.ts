import { escapeHtml, operatorPage, strangersPage, type WebPages } from '../webPage.ts';

export const payment: WebPages = {
  operator: { 'GET /payment/done': () => operatorPage('Plata a reușit') },
  strangers: {
    'POST /payment': ({ body, query }) =>
      strangersPage(
        `Plată de ${escapeHtml(body.get('amount'))} lei`,
        `<a href="${escapeHtml(query.return)}">Confirmă</a>`,
      ),
  },
};
