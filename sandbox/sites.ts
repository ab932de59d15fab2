import Fastify, { type FastifyInstance } from 'fastify';
import { serveFlags } from './content/flags.ts';
import { servePictures } from './content/pictures.ts';
import { identifyPhone, type SandboxPhone } from './phones.ts';
import { allowAppOrigin, serveApi } from './serveApi.ts';
import { serveExport, serveMetro } from './serveApp.ts';
import { serveControlApi } from './serveControlApi.ts';
import { servePages } from './servePages.ts';

/** Creates the sites of the app, the operator and third parties. They have separate origins, as in production. */
export function createSites(phones: Map<string, SandboxPhone>, appPort: number, metroPort?: number) {
  const identify = identifyPhone(phones);
  const create = async (...plugins: ((site: FastifyInstance) => void)[]) => {
    const site = Fastify({ bodyLimit: 32 * 1024 * 1024 }); // for uploaded photos
    for (const plugin of plugins) plugin(site);
    await site.ready();
    return site;
  };
  return Promise.all([
    create(identify, serveControlApi, metroPort ? serveMetro(metroPort) : serveExport('dist/web')),
    create(allowAppOrigin(appPort), identify, serveApi, servePictures, serveFlags, servePages('operator', appPort)),
    create(identify, servePages('strangers', appPort)),
  ]);
}
