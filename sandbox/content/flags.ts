import type { FastifyInstance } from 'fastify';

const R = '#D2232A';
const W = '#FFFFFF';
const B = '#1F4E9E';
const G = '#1E8A44';
const Y = '#FCD116';
const K = '#222222';

/** Stripes of equal width; a colour named twice takes twice as much. */
const STANDING: Record<string, string[]> = {
  BE: [K, Y, R],
  CI: ['#F77F00', W, G],
  FR: [B, W, R],
  GN: [R, Y, G],
  IE: [G, W, '#FF8200'],
  IT: [G, W, R],
  ML: [G, Y, R],
  NG: [G, W, G],
  PE: [R, W, R],
  TD: [B, Y, R],
};
const LYING: Record<string, string[]> = {
  AM: [R, B, '#F2A800'],
  AT: [R, W, R],
  BG: [W, G, R],
  BO: [R, Y, G],
  CO: [Y, Y, B, R],
  DE: [K, R, Y],
  EE: ['#0072CE', K, W],
  GA: [G, Y, '#3A75C4'],
  HU: [R, W, G],
  ID: [R, W],
  LT: [Y, G, R],
  LU: [R, W, '#00A3E0'],
  LV: ['#9D2235', '#9D2235', W, '#9D2235', '#9D2235'],
  MC: [R, W],
  MU: [R, B, Y, G],
  NL: [R, W, B],
  PL: [W, R],
  RU: [W, B, R],
  SL: [G, W, B],
  TH: [R, W, B, B, W, R],
  UA: ['#0057B7', Y],
  YE: [R, W, K],
};
/** The ground, the cross, and what is drawn into it. */
const CROSSES: Record<string, [string, string, string?]> = {
  DK: [R, W],
  FI: [W, B],
  IS: [B, W, R],
  NO: [R, W, B],
  SE: ['#006AA7', '#FECC02'],
};
const DISCS: Record<string, [string, string]> = {
  BD: ['#006A4E', R],
  JP: [W, '#BC002D'],
  PW: ['#4AADD6', Y],
};

const box = (x: number, y: number, width: number, height: number, colour: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${colour}"/>`;
const cross = (width: number, colour: string) =>
  box(10 - width / 2, 0, width, 20, colour) + box(0, 10 - width / 2, 30, width, colour);

function drawFlag(code: string) {
  const [standing, lying] = [STANDING[code], LYING[code]];
  if (standing) return standing.map((colour, i) => box(i * 10, 0, 10, 20, colour)).join('');
  if (lying) return lying.map((colour, i) => box(0, (i * 20) / lying.length, 30, 20 / lying.length, colour)).join('');
  if (DISCS[code])
    return `${box(0, 0, 30, 20, DISCS[code][0])}<circle cx="15" cy="10" r="6" fill="${DISCS[code][1]}"/>`;
  const [ground, outer, inner] = CROSSES[code];
  return box(0, 0, 30, 20, ground) + cross(inner ? 6 : 4, outer) + (inner ? cross(3, inner) : '');
}

const drawn = [STANDING, LYING, CROSSES, DISCS].flatMap(Object.keys);
/** Where the flag of a country is served; most have none. */
export const flagOf = (code: string) => (drawn.includes(code) ? `/sca/prod/flags/${code}.svg` : undefined);

export function serveFlags(site: FastifyInstance) {
  for (const code of drawn)
    site.get(`/sca/prod/flags/${code}.svg`, async (_, reply) =>
      reply
        .type('image/svg+xml')
        .send(
          `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 30 20" width="30" height="20">${drawFlag(code)}</svg>`,
        ),
    );
}
