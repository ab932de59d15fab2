import type { FastifyInstance } from 'fastify';

type Size = [width: number, height: number];
const TILE: Size = [366, 180];
const SQUARE: Size = [366, 384];
const BANNER: Size = [720, 384];
const CARD: Size = [720, 720];

interface Picture {
  size: Size;
  colours: [from: string, to: string];
  icon: keyof typeof ICONS;
  title: string;
  text?: string;
}

const RED: Picture['colours'] = ['#e60000', '#990000'];
const PURPLE: Picture['colours'] = ['#9c2aa0', '#5e2750'];
const TEAL: Picture['colours'] = ['#00b0ca', '#007c92'];
const NIGHT: Picture['colours'] = ['#3b4466', '#0e0e11'];

/** Lines in a square of 24. */
const ICONS = {
  gift: 'M3 9a1 1 0 0 1 1-1h16a1 1 0 0 1 1 1v2a1 1 0 0 1-1 1H4a1 1 0 0 1-1-1zm9-1v13M19 12v7a2 2 0 0 1-2 2H7a2 2 0 0 1-2-2v-7m2.5-4a2.5 2.5 0 0 1 0-5A4.8 8 0 0 1 12 8a4.8 8 0 0 1 4.5-5 2.5 2.5 0 0 1 0 5',
  game: 'M12 5h3.5a5 5 0 0 1 0 10H10l-4.015 4.227a2.3 2.3 0 0 1-3.923-2.035l1.634-8.173A5 5 0 0 1 8.6 5zM14 15l4.07 4.284a2.3 2.3 0 0 0 3.925-2.023l-1.6-8.232M8 9v2m-1-1h2m5 0h2',
  cart: 'M4 19a2 2 0 1 0 4 0 2 2 0 1 0-4 0m11 0a2 2 0 1 0 4 0 2 2 0 1 0-4 0M17 17H6V3H4M6 5l14 1-1 7H6',
  devices:
    'M13 9a1 1 0 0 1 1-1h6a1 1 0 0 1 1 1v10a1 1 0 0 1-1 1h-6a1 1 0 0 1-1-1zM18 8V5a1 1 0 0 0-1-1H4a1 1 0 0 0-1 1v12a1 1 0 0 0 1 1h9m3-9h2',
  clock: 'M3 12a9 9 0 1 0 18 0 9 9 0 0 0-18 0M12 7v5l3 3',
  phone: 'M6 5a2 2 0 0 1 2-2h8a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H8a2 2 0 0 1-2-2zm5-1h2m-1 13v.01',
  television: 'M3 9a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2zm13-6-4 4-4-4',
  router:
    'M3 15a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2v4a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2zm14 2v.01M13 17v.01M15 13v-2m-3.25-2.25a4 4 0 0 1 6.5 0M8.5 6.5a8 8 0 0 1 13 0',
  plane: 'M16 10h4a2 2 0 0 1 0 4h-4l-4 7H9l2-7H7l-2 2H2l2-4-2-4h3l2 2h4L9 3h3z',
};

/** The pictures that the content files show. */
const PICTURES: Record<string, Picture> = {
  club: { size: TILE, colours: PURPLE, icon: 'gift', title: 'Quorvel Club' },
  games: { size: TILE, colours: NIGHT, icon: 'game', title: 'Mystery box' },
  shop: { size: TILE, colours: RED, icon: 'cart', title: 'Magazin' },
  services: { size: TILE, colours: TEAL, icon: 'devices', title: 'Serviciile tale' },
  bigGames: { size: SQUARE, colours: PURPLE, icon: 'game', title: 'Mystery box', text: 'Joacă și câștigă' },
  flex: { size: BANNER, colours: RED, icon: 'clock', title: 'Quorvel Flex', text: 'Abonamentul fără contract' },
  flexLanding: {
    size: [750, 413],
    colours: RED,
    icon: 'clock',
    title: 'Quorvel Flex',
    text: 'Abonamentul fără contract',
  },
  join: { size: BANNER, colours: PURPLE, icon: 'phone', title: 'Vino la Quorvel', text: 'Cu numărul tău cu tot' },
  television: { size: BANNER, colours: NIGHT, icon: 'television', title: 'Quorvel TV', text: 'Filmele tale, oriunde' },
  internet: { size: BANNER, colours: TEAL, icon: 'router', title: 'Fibră de 1 Gbps', text: 'În tot apartamentul' },
  roaming: { size: CARD, colours: TEAL, icon: 'plane', title: 'În vacanță?', text: 'Vezi ofertele de roaming' },
  phones: { size: CARD, colours: RED, icon: 'phone', title: 'Telefoane noi', text: 'În rate fără dobândă' },
};

const SIZES = { title: 0.115, text: 0.07 };

function draw(picture: Picture) {
  const { size, colours, icon, title, text = '' } = picture;
  const [width, height] = size;
  const unit = Math.min(width, height * 1.6);
  const [titleSize, textSize] = [unit * SIZES.title, unit * SIZES.text];
  const bottom = height - unit * 0.08;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
  <linearGradient id="fill" x2="1" y2="1"><stop stop-color="${colours[0]}"/><stop offset="1" stop-color="${colours[1]}"/></linearGradient>
  <path fill="url(#fill)" d="M0 0h${width}v${height}H0z"/>
  <circle cx="${width * 0.9}" cy="${height * 0.2}" r="${unit * 0.45}" fill="#fff" opacity=".09"/>
  <circle cx="${width}" cy="${height * 0.1}" r="${unit * 0.3}" fill="#fff" opacity=".09"/>
  <svg x="${width - unit * 0.31}" y="${unit * 0.07}" width="${unit * 0.24}" height="${unit * 0.24}" viewBox="0 0 24 24"><path fill="none" stroke="#fff" stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round" d="${ICONS[icon]}"/></svg>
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
