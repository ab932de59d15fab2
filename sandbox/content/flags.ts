import type { FastifyInstance } from 'fastify';

const R = '#D2232A';
const W = '#FFFFFF';
const B = '#1F4E9E';
const G = '#1E8A44';
const Y = '#FCD116';
const K = '#222222';

/** Stripes of equal width. A colour listed twice gets a double stripe. */
const VERTICAL_STRIPES: Record<string, string[]> = {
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
const HORIZONTAL_STRIPES: Record<string, string[]> = {
  AM: [R, B, '#F2A800'],
  AT: [R, W, R],
  BG: [W, G, R],
  BO: [R, Y, G],
  CO: [Y, Y, B, R],
  DE: [K, R, Y],
  EE: ['#0072CE', K, W],
  ES: [R, Y, Y, R],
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
/** Colours of the background, the cross and, optionally, an inner cross. */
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

const OTHER_FLAGS: Record<string, string> = {
  AE: '<path fill="#fff" d="M0 0h30v20H0z"/><path fill="#1e8a44" d="M0 0h30v6.7H0z"/><path fill="#222" d="M0 13.3h30V20H0z"/><path fill="#d2232a" d="M0 0h8v20H0z"/>',
  CH: '<path fill="#d2232a" d="M0 0h30v20H0z"/><path stroke="#fff" stroke-width="4" d="M15 4v12M9 10h12"/>',
  GB: '<path fill="#1f4e9e" d="M0 0h30v20H0z"/><path stroke="#fff" stroke-width="4" d="m0 0 30 20M30 0 0 20"/><path stroke="#d2232a" stroke-width="1.5" d="m0 0 30 20M30 0 0 20"/><path stroke="#fff" stroke-width="7" d="M15 0v20M0 10h30"/><path stroke="#d2232a" stroke-width="4" d="M15 0v20M0 10h30"/>',
  GR: '<path fill="#1f4e9e" d="M0 0h30v20H0z"/><path stroke="#fff" stroke-width="2.2" d="M0 3.3h30M0 7.8h30M0 12.2h30M0 16.7h30"/><path fill="#1f4e9e" d="M0 0h11v11H0z"/><path stroke="#fff" stroke-width="2.2" d="M5.5 0v11M0 5.5h11"/>',
  TR: '<path fill="#d2232a" d="M0 0h30v20H0z"/><circle cx="11" cy="10" r="5" fill="#fff"/><circle cx="12.3" cy="10" r="4" fill="#d2232a"/><path fill="#fff" d="m15.5 10 4-1.4-2.5 3.5V7.9l2.5 3.5z"/>',
  US: '<path fill="#fff" d="M0 0h30v20H0z"/><path stroke="#d2232a" stroke-width="1.54" d="M0 .8h30M0 3.9h30M0 6.9h30M0 10h30M0 13.1h30M0 16.2h30M0 19.2h30"/><path fill="#1f4e9e" d="M0 0h13v10.8H0z"/>',
};

const box = (x: number, y: number, width: number, height: number, colour: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${colour}"/>`;
const cross = (width: number, colour: string) =>
  box(10 - width / 2, 0, width, 20, colour) + box(0, 10 - width / 2, 30, width, colour);

function drawFlag(code: string) {
  if (OTHER_FLAGS[code]) return OTHER_FLAGS[code];
  const [verticalStripes, horizontalStripes] = [VERTICAL_STRIPES[code], HORIZONTAL_STRIPES[code]];
  if (verticalStripes) return verticalStripes.map((colour, i) => box(i * 10, 0, 10, 20, colour)).join('');
  if (horizontalStripes)
    return horizontalStripes
      .map((colour, i) => box(0, (i * 20) / horizontalStripes.length, 30, 20 / horizontalStripes.length, colour))
      .join('');
  if (DISCS[code])
    return `${box(0, 0, 30, 20, DISCS[code][0])}<circle cx="15" cy="10" r="6" fill="${DISCS[code][1]}"/>`;
  const [background, outer, inner] = CROSSES[code];
  return box(0, 0, 30, 20, background) + cross(inner ? 6 : 4, outer) + (inner ? cross(3, inner) : '');
}

const countriesWithFlag = [VERTICAL_STRIPES, HORIZONTAL_STRIPES, CROSSES, DISCS, OTHER_FLAGS].flatMap(Object.keys);
export const flagOf = (code: string) => (countriesWithFlag.includes(code) ? `/sca/prod/flags/${code}.svg` : undefined);

export function serveFlags(site: FastifyInstance) {
  for (const code of countriesWithFlag)
    site.get(`/sca/prod/flags/${code}.svg`, async (_, reply) =>
      reply
        .type('image/svg+xml')
        .send(
          `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 30 20" width="30" height="20">${drawFlag(code)}</svg>`,
        ),
    );
}
