import type { FastifyInstance } from 'fastify';
import { multiplyLines } from './longLists.ts';
import { associateService } from './pages/account.ts';
import type { People, Person } from './people.ts';
import { PHONE_COOKIE, type SandboxPhone } from './phones.ts';
import { apiRoutes } from './serveApi.ts';
import { pageRoutes } from './servePages.ts';
import { issueTokenId } from './session.ts';

const cookieNames = (header = '') => header.split(/;\s*/).map((cookie) => cookie.split('=')[0]);

const faultTargets = [...new Set([...apiRoutes.map(([call]) => call), ...pageRoutes])];

/** Used by the workbench and the end-to-end tests. */
export function serveControlApi(site: FastifyInstance) {
  site.get('/sandbox/calls', async () => faultTargets);
  site.get('/sandbox/people', async ({ people }) => people);
  site.get('/sandbox/phone', async ({ phone }) => phone);
  site.patch<{ Body: Partial<SandboxPhone> }>('/sandbox/phone', async ({ phone, people, body }, reply) => {
    const unknown = Object.keys(body.faults ?? {}).find((name) => !faultTargets.includes(name));
    if (unknown) return reply.code(400).send({ error: `Unknown call: ${unknown}` });
    if (body.dataFactor) multiplyLines(people, body.dataFactor);
    return Object.assign(phone, body);
  });
  site.post<{ Params: { person: keyof People } }>('/sandbox/sign-in/:person', async ({ phone, people, params }) => ({
    tokenId: issueTokenId(phone, params.person),
    isSeamless: !people[params.person].webUser,
  }));
  // Links a line to the signed-in customer and selects it, as if they did so on the operator's website.
  site.post('/sandbox/new-line', async ({ phone, people }) => {
    const person: Person = people[phone.person];
    associateService(person, 'line');
    const entityId = person.contactRoles?.at(-1)?.entityId;
    phone.chosenLines[phone.person] = entityId;
    return { entityId };
  });
  site.delete('/sandbox/cookies', async ({ headers }, reply) => {
    const names = cookieNames(headers.cookie).filter((name) => name !== PHONE_COOKIE);
    return reply
      .header(
        'set-cookie',
        names.map((name) => `${name}=; Max-Age=0; Path=/`),
      )
      .send({});
  });
}
