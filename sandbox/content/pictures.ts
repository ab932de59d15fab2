import { readdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import type { FastifyInstance } from 'fastify';
import { phonePicture, VIEWS } from './phonePicture.ts';

const folder = new URL('./pictures/', import.meta.url);
/** Lets an SVG fill its tile regardless of its aspect ratio, like photos do. */
const stretchable = (drawing: string) => drawing.replace('<svg ', '<svg preserveAspectRatio="none" ');

export function servePictures(site: FastifyInstance) {
  for (const view of Object.keys(VIEWS))
    site.get<{ Params: Record<string, string> }>(`/${view}/:maker-:color.svg`, ({ params }, reply) =>
      reply.type('image/svg+xml').send(phonePicture(view, params.maker, `#${params.color}`)),
    );
  for (const file of readdirSync(folder))
    site.get(`/sca/prod/pictures/${file}`, async (_, reply) =>
      reply.type('image/svg+xml').send(stretchable(await readFile(new URL(file, folder), 'utf8'))),
    );
}
