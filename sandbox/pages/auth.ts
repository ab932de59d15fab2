/*
 * Plays the operator's sign-in site: by password, by a code from an SMS, or by recognising the
 * phone on the mobile network. `scaLogin` chooses the way and, for the last two, stores an
 * `Attempt` for the phone, which `/code` and `/authorize` then read. Success, cancelling, a
 * timeout and too many wrong codes lead to `/connected` with the outcome in the query. A separate
 * form confirms the contact data and returns to the app's own address.
 */
import { randomInt } from 'node:crypto';
import type { WebUser } from '../../App/Customer/appUser.ts';
import { PASSWORD, type People, type Person } from '../people.ts';
import type { SandboxPhone } from '../phones.ts';
import { issueTokenId } from '../session.ts';
import { escapeHtml, operatorPage, type WebPages, waitingPage } from '../webPage.ts';

const SSO = '/dxl-aws-sso';
/** Every attempt ends on this page. The app reads the outcome from its URL. */
const getResultUrl = (outcome: string) => `${SSO}/connected?${outcome}`;
const CANCELLED = getResultUrl(
  'error=access_denied&error_description=The%20authorization%20has%20been%20cancelled%20by%20the%20user',
);

/**
 * The first two wrong codes show the form again, and the third ends with `too_many_pins`.
 */
const CODES_ALLOWED = 3;
const CONFIRMATION = '/asui/r/confirm/details';

/**
 * The address goes into the attribute as it is, so a caller with a variable address escapes it
 * first, as `confirmationPage` does.
 */
const cancel = (address = CANCELLED) => `<a class="other" href="${address}">Renunță</a>`;
const error = (text?: string) => (text ? `<p class="error" role="alert">${text}</p>` : '');

const passwordPage = (username = '', fault?: string) =>
  operatorPage(
    'Intră în cont',
    `<p>Folosește datele contului tău My Quorvel.</p>
    <form method="post" action="${SSO}/login">
      ${error(fault)}
      <label>Utilizator<input name="username" autocomplete="username" autocapitalize="none" required value="${escapeHtml(username)}"></label>
      <label>Parolă<input name="password" type="password" autocomplete="current-password" required></label>
      <button>Intră în cont</button>
    </form>${cancel()}`,
  );

const codePage = (number: string, fault?: string) =>
  operatorPage(
    'Introdu codul',
    `<p>Ți-am trimis un SMS cu un cod la numărul ${number}.</p>
    <form method="post" action="${SSO}/code">
      ${error(fault)}
      <label>Cod din SMS<input class="code" name="code" inputmode="numeric" autocomplete="one-time-code" maxlength="6" required></label>
      <button>Continuă</button>
    </form>${cancel()}`,
  );

/**
 * Shows the number without its leading 4, so 40700191003 reads 0700191003.
 */
const confirmationPage = ({ email = '', phone_number = '' }: WebUser, returnTo: string) =>
  operatorPage(
    'Confirmă datele contului',
    `<p>Mai este un pas: spune-ne dacă te găsim aici.</p>
    <form method="post" action="${CONFIRMATION}?redirect_uri=${escapeHtml(returnTo)}">
      <dl><dt>E-mail</dt><dd>${escapeHtml(email)}</dd><dt>Telefon</dt><dd>${phone_number.replace(/^4/, '')}</dd></dl>
      <button>Confirm datele</button>
    </form>${cancel(escapeHtml(`${returnTo}?error=Cancelled`))}`,
  );

/** Number of the SIM card in the phone. Customers with only cable services have none. */
const mobileNumber = ({ contactRoles = [], lines = [] }: Person) =>
  [...lines, ...contactRoles].find(({ subscriber }) => subscriber)?.subscriber?.serialNumber;

/** Redirects to an error if the user does nothing for too long. */
const withTimeout = ({ signInPageTimeoutSeconds }: SandboxPhone, page: string) =>
  `${page}<meta http-equiv="refresh" content="${signInPageTimeoutSeconds}; url=${getResultUrl('error=timeout')}">`;

/**
 * Progress of one sign-in by SMS code or by network, from `scaLogin` until the next one starts.
 */
interface Attempt {
  code: string;
  wrongCodes: number;
  /** Set on the first load, when the network has identified the phone. The second load completes the sign-in. */
  isRecognised: boolean;
}
/**
 * Keyed by the phone object, so a phone has one attempt at most, and the entry doesn't keep a
 * discarded phone in memory.
 */
const attempts = new WeakMap<SandboxPhone, Attempt>();

/**
 * Issues a token id for the person and passes it in the result URL, where the app picks it up.
 */
const completeSignIn = (phone: SandboxPhone, person: keyof People) => ({
  to: getResultUrl(`client=sca&tokens_id=${issueTokenId(phone, person)}&state=done`),
});

export const auth: WebPages = {
  operator: {
    [`GET ${SSO}/login`]: ({ phone, person }) => withTimeout(phone, passwordPage(person.webUser?.username)),
    [`POST ${SSO}/login`]: ({ phone, people, body }) => {
      // The typed name is trimmed and put in lower case, so the usernames in `people` must be in
      // lower case to match.
      const username = body.get('username')?.trim().toLowerCase() ?? '';
      const names = Object.keys(people) as (keyof People)[];
      // People without a `webUser` can't match, not even a blank name, because `undefined` differs
      // from an empty string.
      const name = names.find((key) => people[key].webUser?.username === username);
      // Signs in the owner of the username, who may be someone other than the phone's current
      // person.
      if (name && body.get('password') === PASSWORD) return completeSignIn(phone, name);
      return withTimeout(phone, passwordPage(username, 'Utilizatorul sau parola nu sunt corecte.'));
    },

    [`GET ${SSO}/scaLogin`]: ({ phone, person, query }) => {
      // Comes before all the checks, so a code or a recognition from an earlier attempt can't
      // complete this one.
      attempts.delete(phone);
      if (!query.seamless && !query.otp) return withTimeout(phone, passwordPage(person.webUser?.username));
      const number = mobileNumber(person);
      // Recognition needs the cellular network, whereas a code can also be requested on Wi-Fi.
      // Both need a mobile number. The attempt is already deleted here, so `/authorize` shows its
      // waiting page and doesn't sign in.
      if (!number || (query.seamless && phone.network !== 'cellular')) return { to: '/authorize#error=verify_msisdn' };
      // The upper bound is exclusive, so the code runs from 100000 to 999999 and has six digits,
      // as many as the field accepts.
      const code = String(randomInt(100_000, 1_000_000));
      attempts.set(phone, { code, wrongCodes: 0, isRecognised: false });
      // Leaves before the SMS is sent, since the network takes the place of the code.
      if (query.seamless) return { to: '/authorize' };
      phone.messages.push(`Codul tau Quorvel este ${code}. Nu il spune nimanui.`);
      return withTimeout(phone, codePage(number.replace(/^4/, '')));
    },
    [`POST ${SSO}/code`]: ({ phone, person, body }) => {
      const attempt = attempts.get(phone);
      // Without an attempt there is no code to compare with, so this counts as a timeout.
      if (!attempt) return { to: getResultUrl('error=timeout') };
      // The code went to the phone's own number, so the phone's person is signed in.
      if (body.get('code') === attempt.code) return completeSignIn(phone, phone.person);
      attempt.wrongCodes++;
      if (attempt.wrongCodes === CODES_ALLOWED) return { to: getResultUrl('error=too_many_pins') };
      const number = mobileNumber(person)?.replace(/^4/, '') ?? '';
      return withTimeout(phone, codePage(number, 'Codul nu este corect. Mai încearcă o dată.'));
    },
    'GET /authorize': ({ phone }) => {
      // The first load sets `isRecognised` and shows the waiting page, whose script sets the hash
      // to `/token/ready`. The next load finds the flag and completes the sign-in. `||=` keeps a
      // hash that is already there, such as `#error=verify_msisdn`.
      const attempt = attempts.get(phone);
      if (attempt?.isRecognised) return completeSignIn(phone, phone.person);
      if (attempt) attempt.isRecognised = true;
      return withTimeout(phone, waitingPage('Te recunoaștem după numărul tău', "location.hash ||= '/token/ready'"));
    },

    [`GET ${SSO}/connected`]: () => waitingPage('Un moment…'),

    [`GET ${CONFIRMATION}`]: ({ phone, person, query }) =>
      withTimeout(phone, confirmationPage(person.webUser ?? {}, query.redirect_uri)),
    // Marks the e-mail and the phone number as verified, whatever they contain. For a person
    // without a `webUser` the flags go to a temporary object and are lost.
    [`POST ${CONFIRMATION}`]: ({ person, query }) => {
      Object.assign(person.webUser ?? {}, { email_verified: true, phone_number_verified: true });
      return { to: new URL(query.redirect_uri).pathname };
    },
  },
};
