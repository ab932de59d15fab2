import { readFileSync } from 'node:fs';
import type { FastifyInstance } from 'fastify';
import { toSandboxRequest } from './apiHelpers.ts';
import { refusePage, withFaults } from './faultInjection.ts';
import * as features from './pages/index.ts';
import type { SandboxPhone } from './phones.ts';
import type { WebPages } from './webPage.ts';

const frameHelperScript = readFileSync(new URL('browser/frame-helper.js', import.meta.url), 'utf8');

const CLEANING_PAGE = `<!doctype html><script>
  const names = location.search.slice(1);
  if (names) for (const name of names.split(',')) localStorage.removeItem(name);
  else localStorage.clear();
</script>`;

const addressesOf = ({ operator = {}, strangers = {} }: WebPages) => [operator, strangers].flatMap(Object.keys);
export const pageRoutes = Object.values<WebPages>(features).flatMap(addressesOf);

export const servePages = (owner: keyof WebPages, appPort: number) => (site: FastifyInstance) => {
  site.addContentTypeParser('application/x-www-form-urlencoded', { parseAs: 'string' }, (_request, body, done) =>
    done(null, new URLSearchParams(String(body))),
  );
  site.get('/frame-helper.js', async ({ hostname }, reply) =>
    reply.type('text/javascript').send(frameHelperScript.replace('__APP_ORIGIN__', `http://${hostname}:${appPort}`)),
  );
  site.get('/favicon.ico', async (_request, reply) => reply.code(204).send()); // requested for pages in a tab of their own
  // `PageStorage.web.tsx` loads this page to remove the storage entries that the query names, or all.
  site.get('/page-storage', async (_request, reply) => reply.type('text/html').send(CLEANING_PAGE));
  // Request headers for the phone's next page. The app posts them here, because an iframe can't set headers.
  const nextPageHeaders = new WeakMap<SandboxPhone, Record<string, string>>();
  site.post('/frame-headers', async ({ phone, body }) => {
    const headers = Object.entries<string>(JSON.parse(String(body)));
    nextPageHeaders.set(phone, Object.fromEntries(headers.map(([name, value]) => [name.toLowerCase(), value])));
    return '';
  });
  for (const pages of Object.values<WebPages>(features))
    for (const [address, renderPage] of Object.entries(pages[owner] ?? {})) {
      const [method, url] = address.split(' ');
      site.route({
        method,
        url,
        handler: withFaults(
          address,
          (request) => {
            const headers = nextPageHeaders.get(request.phone) ?? {};
            nextPageHeaders.delete(request.phone);
            const page = renderPage({ ...toSandboxRequest(request), headers });
            return (reply) =>
              typeof page === 'string' ? reply.type('text/html').send(page) : reply.redirect(page.to, 303);
          },
          refusePage,
        ),
      });
    }
};
