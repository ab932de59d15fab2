import { randomUUID } from 'node:crypto';
import type { ContactRole } from '../../App/Customer/contactRoles.ts';
import {
  type ApiRoutes,
  DXL,
  getSelectedLineId,
  prime,
  type SandboxRequest,
  type SandboxResponse,
} from '../apiHelpers.ts';
import type { Person } from '../people.ts';
import { createSignedOutSession, isSessionRefreshToken, issueTokens } from '../session.ts';

const REFUSED: SandboxResponse = { status: 401, body: { error: 'invalid_token' } };

const getAccountNumber = (line?: ContactRole) => line?.parentEntityId?.replace('BAN-', '');

/** Returns the line that the session acts for: the last chosen one, or the only one. */
function getSelectedLine({ phone, person }: SandboxRequest) {
  const { contactRoles = [], lines = [] } = person;
  const selectedLine = getSelectedLineId({ phone, person });
  const allLines = [...contactRoles, ...lines].filter(({ subscriber, orbSubscriber }) => subscriber ?? orbSubscriber);
  return allLines.length === 1 ? allLines[0] : allLines.find(({ entityId }) => entityId === selectedLine);
}

function profileOf({ legacyRole, webUser }: Person, line?: ContactRole) {
  if (!line || !legacyRole) return undefined;
  const number = line.subscriber?.serialNumber ?? webUser?.phone_number;
  const sid = line.subscriber?.subscriberNumber ?? line.orbSubscriber?.serialNo;
  return { qlOdsBan: getAccountNumber(line), ...legacyRole, qlPhoneNumber: number, qlSid: sid };
}

/** Only the topmost entities have an explicit role. Those below inherit it. */
function withRoleType(roles: ContactRole[]) {
  const ids = new Set<string | undefined>(roles.map(({ entityId }) => entityId));
  return roles.map(
    (role): ContactRole => ({ ...role, roleType: ids.has(role.parentEntityId) ? 'Implicit' : 'Explicit' }),
  );
}

const hash = (text: string) =>
  [...text].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 2 ** 45, 7).toString(36);

export const auth: ApiRoutes = {
  'POST /sso/api-gateway/obtaintoken/': ({ phone, person, body }) => {
    if (!phone.tokenId || body.get('tokens_id') !== phone.tokenId) return REFUSED;
    Object.assign(phone, { tokenId: '', refreshToken: '' });
    const number = person.lines?.[0]?.subscriber?.serialNumber ?? person.webUser?.phone_number ?? '';
    return { body: { ...issueTokens(phone), msisdn: btoa(number) } };
  },

  'GET /sso/api-gateway/userinfo/': (request) => {
    const { person } = request;
    const line = getSelectedLine(request);
    const selected = line && { selected_entity_id: line.entityId, selected_entity_class: line.entityClass };
    return {
      body: {
        webUser: { ...person.webUser, ...selected },
        legacyUser: person.legacyUser,
        legacyRole: profileOf(person, line),
      },
    };
  },

  'GET /sso/api-gateway/seamless/:msisdn': ({ person, params }) => {
    const line = [...(person.lines ?? []), ...(person.contactRoles ?? [])].find(
      ({ subscriber }) => subscriber?.serialNumber === params.msisdn,
    );
    if (!line) return { status: 404, body: {} };
    const [given_name, family_name] = person.name.split(' ');
    const type = person.legacyRole?.qlCustomerType;
    return {
      body: {
        seamlessHeaders: { ...profileOf(person, line), qlSsoUsername: params.msisdn },
        webUserSeamless: { given_name, family_name },
        subscriberHierarchy: {
          subscriber: { isPrepaid: type === 'prepaid', isHybrid: type === 'hybrid' },
          ban: getAccountNumber(line) && { crmBanFaId: getAccountNumber(line) },
          customer: { crmCustomerSegment: person.legacyRole?.subscriberType },
        },
      },
    };
  },

  'GET /dxl-identity-selector/contact-roles': ({ person }) => DXL.success(withRoleType(person.contactRoles ?? [])),
  'POST /dxl-identity-selector/bans/subscribers': ({ person, body }) =>
    DXL.success((person.lines ?? []).filter(({ parentEntityId }) => parentEntityId === body.entityId)),

  'POST /dxl-aws-sso/api/identity/selectedidentity/sca': (request) => {
    const { phone, person, body } = request;
    phone.chosenLines[phone.person] = body.entityId;
    const role = profileOf(person, getSelectedLine(request));
    if (!role) return { status: 404, body: {} };
    const { banId } = body.orb_ban_extension ?? {};
    const response = banId
      ? {
          orbLegacyRole: {
            orbCustomerType: role.qlCustomerType,
            orbCID: role.qlCid,
            orbSID: role.qlSid,
            orbCustomerMobilePhone: role.qlPhoneNumber,
            orbSubscriberResourceType: role.subscriberType,
            qlCRMRole: role.qlCRMRole,
            qlEntityType: body.entityClass,
            qlEntityID: body.entityId,
          },
          orbAncestors: { orb_ban_extension: body.orb_ban_extension },
        }
      : { legacyRole: role, ancestors: role.qlOdsBan ? { ban: { crmBanFaId: role.qlOdsBan } } : {} };
    return { body: { payload: { tokens: issueTokens(phone), response } } };
  },

  'POST /dxl-aws-sso/refresh/sca': ({ phone, body }) =>
    isSessionRefreshToken(phone, body.refreshToken) ? { body: issueTokens(phone, body.refreshToken) } : REFUSED,
  'POST /dxl-aws-sso/logout/sca': ({ phone, body }) => {
    if (!isSessionRefreshToken(phone, body.refreshToken)) return REFUSED;
    Object.assign(phone, createSignedOutSession(), {
      tokenLifetimeSeconds: phone.tokenLifetimeSeconds,
      tokenId: phone.tokenId, // the next sign-in may have started already
    });
    return { body: {} };
  },

  'POST /oidc/api/user/seamlessLoginSso': ({ phone, body }) => {
    if (body.token !== phone.accessToken) return REFUSED;
    phone.primeToken = randomUUID();
    return prime.success({
      access_token: phone.primeToken,
      refresh_token: randomUUID(),
      id_token: randomUUID(),
      expiresIn: 300,
      refresh_expires_in: 1800,
      scope: 'openid',
      token_type: 'Bearer',
    });
  },

  'POST /oauth2/token': ({ body }) =>
    body.get('client_secret') ? { body: { access_token: 'api-exchange', expires_in: 3600 } } : REFUSED,
  'POST /v1/acr': ({ headers, body }) =>
    headers.authorization === 'Bearer api-exchange' ? { body: { acr: hash(body.msisdn) } } : REFUSED,
};
