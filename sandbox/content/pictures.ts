import { createReadStream, readdirSync } from 'node:fs';
import type { FastifyInstance } from 'fastify';

const folder = new URL('./pictures/', import.meta.url);

/** The pictures that the content files show. */
export function servePictures(site: FastifyInstance) {
  for (const file of readdirSync(folder))
    site.get(`/sca/prod/pictures/${file}`, async (_, reply) =>
      reply.type('image/svg+xml').send(createReadStream(new URL(file, folder))),
    );
}
