import type { FastifyInstance } from 'fastify';
import { calls } from './operator.ts';
import type { People } from './people.ts';
import { COOKIE, type SandboxPhone } from './phones.ts';
import { pageAddresses } from './servePages.ts';
import { issueTokenId } from './session.ts';

const cookieNames = (header = '') => header.split(/;\s*/).map((cookie) => cookie.split('=')[0]);

/** What can be told to meet trouble. */
const troublesome = [...new Set([...calls.map(([call]) => call), ...pageAddresses])];

/** What the workbench and the journeys ask of a phone. */
export function controlPhones(site: FastifyInstance) {
  site.get('/sandbox/calls', async () => troublesome);
  site.get('/sandbox/people', async ({ people }) => people);
  site.get('/sandbox/phone', async ({ phone }) => phone);
  site.patch<{ Body: Partial<SandboxPhone> }>('/sandbox/phone', async ({ phone, body }, reply) => {
    const unknown = Object.keys(body.troubles ?? {}).find((name) => !troublesome.includes(name));
    return unknown ? reply.code(400).send({ error: `no server answers ${unknown}` }) : Object.assign(phone, body);
  });
  site.post<{ Params: { person: keyof People } }>('/sandbox/sign-in/:person', async ({ phone, people, params }) => ({
    tokenId: issueTokenId(phone, params.person),
    isSeamless: !people[params.person].webUser,
  }));
  site.delete('/sandbox/cookies', async ({ headers }, reply) => {
    const names = cookieNames(headers.cookie).filter((name) => name !== COOKIE);
    return reply
      .header(
        'set-cookie',
        names.map((name) => `${name}=; Max-Age=0; Path=/`),
      )
      .send({});
  });
}
