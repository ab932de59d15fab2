import { readFileSync } from 'node:fs';
import type { FastifyInstance } from 'fastify';

type Size = [width: number, height: number];
const TILE: Size = [366, 180];
const SQUARE: Size = [366, 384];
const BANNER: Size = [720, 384];
const CARD: Size = [720, 720];

interface Picture {
  size: Size;
  colours: [from: string, to: string];
  icon: string;
  title: string;
  text?: string;
}

const RED: Picture['colours'] = ['#e60000', '#990000'];
const PURPLE: Picture['colours'] = ['#9c2aa0', '#5e2750'];
const TEAL: Picture['colours'] = ['#00b0ca', '#007c92'];
const NIGHT: Picture['colours'] = ['#3b4466', '#0e0e11'];

/** The pictures that the content files show. */
const PICTURES: Record<string, Picture> = {
  club: { size: TILE, colours: PURPLE, icon: 'offer', title: 'Quorvel Club' },
  games: { size: TILE, colours: NIGHT, icon: 'game', title: 'Mystery box' },
  shop: { size: TILE, colours: RED, icon: 'eShop', title: 'Magazin' },
  services: { size: TILE, colours: TEAL, icon: 'servicii', title: 'Serviciile tale' },
  bigGames: { size: SQUARE, colours: PURPLE, icon: 'game', title: 'Mystery box', text: 'Joacă și câștigă' },
  flex: { size: BANNER, colours: RED, icon: 'watch', title: 'Quorvel Flex', text: 'Abonamentul fără contract' },
  flexLanding: {
    size: [750, 413],
    colours: RED,
    icon: 'watch',
    title: 'Quorvel Flex',
    text: 'Abonamentul fără contract',
  },
  join: { size: BANNER, colours: PURPLE, icon: 'mobile-icon', title: 'Vino la Quorvel', text: 'Cu numărul tău cu tot' },
  television: { size: BANNER, colours: NIGHT, icon: 'ic_tv', title: 'Quorvel TV', text: 'Filmele tale, oriunde' },
  internet: { size: BANNER, colours: TEAL, icon: 'ic_router', title: 'Fibră de 1 Gbps', text: 'În tot apartamentul' },
  roaming: { size: CARD, colours: TEAL, icon: 'airplane2', title: 'În vacanță?', text: 'Vezi ofertele de roaming' },
  phones: { size: CARD, colours: RED, icon: 'mobile-icon', title: 'Telefoane noi', text: 'În rate fără dobândă' },
};

const SIZES = { title: 0.115, text: 0.07 };

function draw(picture: Picture) {
  const { size, colours, icon, title, text = '' } = picture;
  const [width, height] = size;
  const drawing = readFileSync(new URL(`../../App/Images/${icon}.svg`, import.meta.url), 'utf8')
    .replace(/^<svg[^>]*>|<\/svg>\s*$/g, '')
    .replaceAll('#333', '#fff');
  const unit = Math.min(width, height * 1.6);
  const [titleSize, textSize] = [unit * SIZES.title, unit * SIZES.text];
  const bottom = height - unit * 0.08;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
  <linearGradient id="fill" x2="1" y2="1"><stop stop-color="${colours[0]}"/><stop offset="1" stop-color="${colours[1]}"/></linearGradient>
  <path fill="url(#fill)" d="M0 0h${width}v${height}H0z"/>
  <circle cx="${width * 0.9}" cy="${height * 0.2}" r="${unit * 0.45}" fill="#fff" opacity=".09"/>
  <circle cx="${width}" cy="${height * 0.1}" r="${unit * 0.3}" fill="#fff" opacity=".09"/>
  <svg x="${width - unit * 0.31}" y="${unit * 0.07}" width="${unit * 0.24}" height="${unit * 0.24}" viewBox="0 0 24 24">${drawing}</svg>
  <g fill="#fff" font-family="Nunito, Arial, sans-serif">
    <text x="${unit * 0.07}" y="${text ? bottom - textSize * 1.5 : bottom}" font-size="${titleSize}" font-weight="700">${title}</text>
    <text x="${unit * 0.07}" y="${bottom}" font-size="${textSize}">${text}</text>
  </g>
</svg>`;
}

export function servePictures(site: FastifyInstance) {
  for (const [name, picture] of Object.entries(PICTURES))
    site.get(`/sca/prod/pictures/${name}.svg`, async (_, reply) => reply.type('image/svg+xml').send(draw(picture)));
}
