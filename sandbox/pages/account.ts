/*
 * Serves the operator's web forms for editing the profile and for adding a service to the account.
 * A GET shows the form and carries the app's `redirect_uri` along in the form's address; the POST
 * changes the person in memory and redirects there. `associateService` does the adding and is
 * exported, so it also works without the form.
 */
import { ban, mobileLine, type Person, profile } from '../people.ts';
import { escapeHtml, operatorPage, type WebPages } from '../webPage.ts';

const PROFILE = '/asui/r/selfcare';
const SERVICES = '/asui/r/associate/services';

/**
 * Counts what the person has: one role and two lines give 40700191003. The next number differs
 * only after the previous line has been pushed.
 */
const newNumber = ({ contactRoles = [], lines = [] }: Person) => `4070019${1000 + contactRoles.length + lines.length}`;

export function associateService(person: Person, service: string | null) {
  // Covers a missing field as well as the empty value of the "Nimic acum" button.
  if (!service) return;
  const { contactRoles = [], lines = [] } = person;
  // Stores the default arrays on the person. Without this, pushes to a list that was absent would
  // be lost.
  Object.assign(person, { contactRoles, lines });
  if (service === 'line') contactRoles.push(mobileLine(newNumber(person)));
  else {
    const account = ban(`44009${contactRoles.length}0`);
    contactRoles.push(account);
    // `newNumber` runs after each push, so the two lines get consecutive numbers. Both carry the
    // id of the new account.
    for (let line = 0; line < 2; line++) lines.push(mobileLine(newNumber(person), account.ban?.crmBanFaId));
  }
  // This also turns non-customers into customers.
  person.legacyRole ??= profile('postpaid', 'ResCorp', '1900', { qlCRMRole: 'Chooser' });
  if (person.webUser) person.webUser.contact_id ??= 'C-1900';
}

/** Forms return to the `redirect_uri` that the app waits for. */
const form = (path: string, { redirect_uri: end }: Record<string, string>, body: string) =>
  `<form method="post" action="${path}?redirect_uri=${escapeHtml(end)}">${body}</form>
  <a class="other" href="${escapeHtml(end)}?error=Cancelled">Renunță</a>`;
const field = (label: string, name: string, value = '') =>
  `<label>${label}<input name="${name}" required value="${escapeHtml(value)}"></label>`;

export const account: WebPages = {
  operator: {
    [`GET ${PROFILE}`]: ({ person: { webUser }, query }) =>
      operatorPage(
        'Profilul tău',
        form(
          PROFILE,
          query,
          `${field('Prenume', 'given_name', webUser?.given_name)}
          ${field('Nume', 'family_name', webUser?.family_name)}
          <button>Salvează</button>`,
        ),
      ),
    [`POST ${PROFILE}`]: ({ person, query, body }) => {
      Object.assign(person.webUser ?? {}, Object.fromEntries(body));
      // Only the path is kept, so the redirect stays on this host. `redirect_uri` must be a full
      // address, as `new URL` throws on a bare path.
      return { to: new URL(query.redirect_uri).pathname };
    },

    [`GET ${SERVICES}`]: ({ query }) =>
      operatorPage(
        'Asociază un serviciu',
        form(
          SERVICES,
          query,
          `<p>Ce vrei să adaugi în contul tău?</p>
          <button name="service" value="account">Un cont de facturare cu două numere</button><br><br>
          <button name="service" value="line">Un număr de telefon</button><br><br>
          <button name="service" value="">Nimic acum</button>`,
        ),
      ),
    [`POST ${SERVICES}`]: ({ person, query, body }) => {
      associateService(person, body.get('service'));
      return { to: new URL(query.redirect_uri).pathname };
    },
  },
};
