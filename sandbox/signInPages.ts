import { randomInt } from 'node:crypto';
import type { FastifyInstance, FastifyReply } from 'fastify';
import type { WebUser } from '../App/Customer/appUser.ts';
import { escapeHtml, operatorPage } from './operatorPage.ts';
import { PASSWORD, type People, type Person } from './people.ts';
import type { SandboxPhone } from './phones.ts';
import { issueTokenId } from './session.ts';

const SSO = '/dxl-aws-sso';
/** Where every attempt ends; the app reads from the address what has come of it. */
const end = (outcome: string) => `${SSO}/connected?${outcome}`;
const CANCELLED = end(
  'error=access_denied&error_description=The%20authorization%20has%20been%20cancelled%20by%20the%20user',
);

const CODES_ALLOWED = 3;
const CONFIRMATION = '/asui/r/confirm/details';

const cancel = `<a class="other" href="${CANCELLED}">Renunță</a>`;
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
    </form>${cancel}`,
  );

const codePage = (number: string, fault?: string) =>
  operatorPage(
    'Introdu codul',
    `<p>Ți-am trimis un SMS cu un cod la numărul ${number}.</p>
    <form method="post" action="${SSO}/code">
      ${error(fault)}
      <label>Cod din SMS<input class="code" name="code" inputmode="numeric" autocomplete="one-time-code" maxlength="6" required></label>
      <button>Continuă</button>
    </form>${cancel}`,
  );

const confirmationPage = ({ email = '', phone_number = '' }: WebUser, returnTo: string) =>
  operatorPage(
    'Confirmă datele contului',
    `<p>Mai este un pas: spune-ne dacă te găsim aici.</p>
    <form method="post" action="${CONFIRMATION}?redirect_uri=${escapeHtml(returnTo)}">
      <dl><dt>E-mail</dt><dd>${escapeHtml(email)}</dd><dt>Telefon</dt><dd>${phone_number.replace(/^4/, '')}</dd></dl>
      <button>Confirm datele</button>
    </form>`,
  );

const waitingPage = (title: string, script = '') =>
  operatorPage(title, `<div class="wait"></div><script>${script}</script>`);

/** The number of the card in the phone; none for somebody with cable only. */
const mobileNumber = ({ contactRoles = [], lines = [] }: Person) =>
  [...lines, ...contactRoles].find(({ subscriber }) => subscriber)?.subscriber?.serialNumber;

/** The page that a phone shows: left alone for too long, it gives up. */
const html = (reply: FastifyReply, page: string, { pageLife }: SandboxPhone) =>
  reply.type('text/html').send(`${page}<meta http-equiv="refresh" content="${pageLife}; url=${end('error=timeout')}">`);

interface Attempt {
  code: string;
  wrongCodes: number;
  /** The mobile network has said whose phone it is; the page must load once more to tell the app. */
  isRecognised: boolean;
}
const attempts = new WeakMap<SandboxPhone, Attempt>();

const signedIn = (reply: FastifyReply, phone: SandboxPhone, person: keyof People) =>
  reply.redirect(end(`client=sca&tokens_id=${issueTokenId(phone, person)}&state=done`), 303);

/** The pages of the sign-in service, of the identity gateway and of the account's confirmation. */
export function serveSignInPages(site: FastifyInstance) {
  site.get(`${SSO}/login`, async ({ phone, people }, reply) =>
    html(reply, passwordPage(people[phone.person].webUser?.username), phone),
  );
  site.post<{ Body: URLSearchParams }>(`${SSO}/login`, async ({ phone, people, body }, reply) => {
    const username = body.get('username')?.trim().toLowerCase() ?? '';
    const person = (Object.keys(people) as (keyof People)[]).find((key) => people[key].webUser?.username === username);
    if (person && body.get('password') === PASSWORD) return signedIn(reply, phone, person);
    return html(reply, passwordPage(username, 'Utilizatorul sau parola nu sunt corecte.'), phone);
  });

  site.get<{ Querystring: { seamless?: string; otp?: string } }>(`${SSO}/scaLogin`, async (request, reply) => {
    const { phone, people, query } = request;
    const { webUser, ...person } = people[phone.person];
    attempts.delete(phone);
    if (!query.seamless && !query.otp) return html(reply, passwordPage(webUser?.username), phone);
    const number = mobileNumber(person);
    if (!number || (query.seamless && phone.network !== 'cellular'))
      return reply.redirect('/authorize#error=verify_msisdn');
    const code = String(randomInt(100_000, 1_000_000));
    attempts.set(phone, { code, wrongCodes: 0, isRecognised: false });
    if (query.seamless) return reply.redirect('/authorize');
    phone.messages.push(`Codul tau Quorvel este ${code}. Nu il spune nimanui.`);
    return html(reply, codePage(number.replace(/^4/, '')), phone);
  });
  site.post<{ Body: URLSearchParams }>(`${SSO}/code`, async ({ phone, people, body }, reply) => {
    const attempt = attempts.get(phone);
    if (!attempt) return reply.redirect(end('error=timeout'), 303);
    if (body.get('code') === attempt.code) return signedIn(reply, phone, phone.person);
    attempt.wrongCodes++;
    if (attempt.wrongCodes === CODES_ALLOWED) return reply.redirect(end('error=too_many_pins'), 303);
    const number = mobileNumber(people[phone.person])?.replace(/^4/, '') ?? '';
    return html(reply, codePage(number, 'Codul nu este corect. Mai încearcă o dată.'), phone);
  });
  site.get('/authorize', async ({ phone }, reply) => {
    const attempt = attempts.get(phone);
    if (attempt?.isRecognised) return signedIn(reply, phone, phone.person);
    if (attempt) attempt.isRecognised = true;
    return html(reply, waitingPage('Te recunoaștem după numărul tău', "location.hash ||= '/token/ready'"), phone);
  });

  site.get(`${SSO}/connected`, async (_, reply) => reply.type('text/html').send(waitingPage('Un moment…')));

  site.get<{ Querystring: { redirect_uri: string } }>(CONFIRMATION, async ({ phone, people, query }, reply) =>
    html(reply, confirmationPage(people[phone.person].webUser ?? {}, query.redirect_uri), phone),
  );
  site.post<{ Querystring: { redirect_uri: string } }>(CONFIRMATION, async ({ phone, people, query }, reply) => {
    Object.assign(people[phone.person].webUser ?? {}, { email_verified: true, phone_number_verified: true });
    return reply.redirect(new URL(query.redirect_uri).pathname, 303);
  });
}
