import { readdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import type { FastifyInstance } from 'fastify';

const folder = new URL('./pictures/', import.meta.url);
/** Then they fill the tile that they are stretched over, as photos do. */
const stretchable = (drawing: string) => drawing.replace('<svg ', '<svg preserveAspectRatio="none" ');

/** The pictures that the content files show. */
export function servePictures(site: FastifyInstance) {
  for (const file of readdirSync(folder))
    site.get(`/sca/prod/pictures/${file}`, async (_, reply) =>
      reply.type('image/svg+xml').send(stretchable(await readFile(new URL(file, folder), 'utf8'))),
    );
}
